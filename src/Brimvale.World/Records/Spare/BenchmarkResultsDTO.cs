namespace BVModels;

public sealed class BenchmarkResultsDTO : IRecord<BenchmarkResultsDTO>
{
    public int RaidSessionDone;

    public static RecordLayout<BenchmarkResultsDTO> Layout => new() { r => ref r.RaidSessionDone };
}
