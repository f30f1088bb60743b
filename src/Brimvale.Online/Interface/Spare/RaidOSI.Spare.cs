using ClientServerShared.RaidServiceNs;

namespace KYR.Online;

public sealed partial class RaidOSI
{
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
