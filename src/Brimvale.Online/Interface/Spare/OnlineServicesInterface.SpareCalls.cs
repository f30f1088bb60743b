namespace KYR.Online;

public sealed partial class OnlineServicesInterface
{
    /// <summary>A null result is a failure too.</summary>
    public JobContextWithResult<ChestContentDTO?> OpenInventoryChest(int inventoryChestIndex) =>
        Job.Jobifier!.CreateSeqJob(() => PlayerTransaction.OpenChest(inventoryChestIndex));

    /// <summary>A cheat. The job's result is a <see cref="UserResourceInfo"/>.</summary>
    public static AsyncJob DoKeyOperation(int amount)
    {
        var context = new JobContextWithResult<UserResourceInfo>();
        return Queued<AsyncJob>(OfflineMode
            ? new(context, OnlineServicesProxy.DoKeyOperation(context, amount), "GetKeyInfoOffline")
            : new(context, OnlineJobFactory.DoKeyOperation(context, amount, OnlineConstantValues.SharedKey), "GetKeyInfo"));
    }

    /// <summary>The job's result is the <see cref="FarmingSettings"/>. Offline there is no job.</summary>
    public static AsyncJob? GetFarmingSettings()
    {
        if (OfflineMode)
        {
            EngineLog.Error("Implement me");
            return null;
        }
        var context = new JobContextWithResult<FarmingSettings>();
        var job = new AsyncJob(context, OnlineJobFactory.GetFarmingSettings(context), "GetFarmingSettings");
        JobScheduler.Instance.PushParallelizedJob(job);
        return job;
    }
}
