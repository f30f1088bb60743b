namespace KYR.Online;

/// <summary>Asks for a raid benchmark. No server of the game offers the service, so the job fails.</summary>
public sealed class Benchmark(NetworkMode mode, OnlineServicesCache cache) : BaseOSI(mode, cache)
{
    public JobContextWithResult<BenchmarkResultsDTO?> BenchmarkRaid()
    {
        if (OfflineMode) throw new OnlineException("Unable to benchmark raid in offline mode.");
        EngineLog.Info("BenchmarkRaid");
        return Job.Jobifier!.CreateSeqJob(() => OnlineServices.BenchmarkRaid(OnlineConstantValues.SharedKey));
    }
}

public sealed class Cheats(NetworkMode mode, OnlineServicesCache cache) : BaseOSI(mode, cache);
