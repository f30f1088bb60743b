/*
 * Runs the raid benchmark on the server and can turn its answer into a plain result object.
 */
namespace KYR.Online;

public sealed class BenchmarkPlugin() : ServicePlugin<BenchmarkService>("brimvale.benchmark", scene => new(scene));

public sealed class BenchmarkService(Scene scene)
{
    public const string BENCHMARK_RAIDS = "benchmark.benchmarkraids";

    public Task<BenchmarkResultsDTO?> BenchmarkRaids(string? secretKey) =>
        scene.Call(BENCHMARK_RAIDS).With(secretKey).Answer<BenchmarkResultsDTO?>();
}

public sealed class BenchmarkResults
{
    public int RaidSessionDone;

    /// <summary>
    /// Needs a non-null dto, although BenchmarkRaids may answer null; check before converting.
    /// </summary>
    public static BenchmarkResults FromDTO(BenchmarkResultsDTO dto) => new() { RaidSessionDone = dto.RaidSessionDone };
}
