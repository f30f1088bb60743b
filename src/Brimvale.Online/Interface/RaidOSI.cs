using ClientServerShared.RaidServiceNs;

namespace KYR.Online;

/// <summary>Asks for the raid of a group by its number. The game reaches its raids by matchmaking instead.</summary>
public sealed class RaidOSI(NetworkMode networkMode, OnlineServicesCache cache) : BaseOSI(networkMode, cache)
{
    public bool IsInitialized { get; private set; }

    public IEnumerator AsyncInitialize()
    {
        if (IsInitialized) yield break;
        yield return null;
        IsInitialized = true;
        EngineLog.Info($"RaidService Initialized = {IsInitialized}");
    }

    public IEnumerator JoinRaid(JobContextWithResult<RaidHandle> result, int raidGroupId) =>
        Job.WaitFor(RaidStartTask(result, raidGroupId));

    /// <summary>The outcome is in the context; the task never fails.</summary>
    public async Task RaidStartTask(JobContextWithResult<RaidHandle> jobContext, int raidGroupId)
    {
        try
        {
            var service = onlineServicesCache.GetService<RaidService>() ?? throw new OnlineException("There is no raid service.");
            jobContext.Result = await service.JoinRaidTask(raidGroupId);
            EngineLog.Info($"JoinRaid.RaidId:'{jobContext.Result.RaidId}'".InYellow());
        }
        catch (Exception failure)
        {
            EngineLog.Error($"{failure}");
            jobContext.SetFailed();
            return;
        }
        jobContext.SetSuccessful();
    }
}
