using KYR.Core.Records;

namespace KYR.Online;

/// <summary>Asks for a raid benchmark. No server offers the service, so the job fails.</summary>
public sealed class Benchmark(NetworkMode mode, OnlineServicesCache cache) : BaseOSI(mode, cache)
{
    public JobContextWithResult<BenchmarkResultsDTO?> BenchmarkRaid()
    {
        if (OfflineMode) throw new OnlineException("Unable to benchmark raid in offline mode.");
        EngineLog.Info("BenchmarkRaid");
        return Job.Jobifier!.CreateSeqJob(() => OnlineServices.BenchmarkRaid(OnlineConstantValues.SecretKey));
    }
}

public sealed class Cheats(NetworkMode mode, OnlineServicesCache cache) : BaseOSI(mode, cache);

/// <summary>No plug-in registers it.</summary>
public sealed class BenchmarkService(Scene scene)
{
    public Task<BenchmarkResultsDTO?> BenchmarkRaids(string? secretKey) =>
        scene.Call("benchmark.benchmarkraids").With(secretKey).Answer<BenchmarkResultsDTO?>();
}

public sealed class BenchmarkResultsDTO : IRecord<BenchmarkResultsDTO>
{
    public int RaidSessionDone;

    public static RecordLayout<BenchmarkResultsDTO> Layout => new() { r => ref r.RaidSessionDone };
}
