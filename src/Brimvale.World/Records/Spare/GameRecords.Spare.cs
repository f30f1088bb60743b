namespace BVModels;

public static partial class GameRecords
{
    static partial void AddSpare(CodecTable table) => table.Record<BenchmarkResultsDTO>();
}
