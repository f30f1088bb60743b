namespace KYR.Online;

public sealed partial class OnlineServicesInterface
{
    public static InitCareer InitCareer(Character model) => Queued(new InitCareer(new(), OfflineMode, model, "CharacterLoad"));

    /// <summary>A null result is a failure too.</summary>
    public JobContextWithResult<ChestContentDTO?> OpenInventoryChest(int inventoryChestIndex) =>
        Job.Jobifier!.CreateSeqJob(() => PlayerTransaction.OpenChest(inventoryChestIndex));

    /// <summary>
    /// The call leaves at once: were it to wait for its job's turn, a later call could count on gold that is not there yet.
    /// </summary>
    public static AsyncJob SellResource(ResourceAmountData resourceAmountData)
    {
        var context = new JobContext();
        if (OfflineMode) return Queued(new AsyncJob(context, OnlineServicesProxy.SellResource(context), "SellResourceOffline"));
        var job = Queued(new AsyncJob(context, context.WaitUntilFinished(), "SellResource"));
        JobScheduler.Instance.StartRoutine(OnlineJobFactory.SellResource(context, resourceAmountData));
        return job;
    }

    /// <summary>A cheat. The job's result is a <see cref="UserResourceInfo"/>.</summary>
    public static AsyncJob DoKeyOperation(int amount)
    {
        var context = new JobContextWithResult<UserResourceInfo>();
        return Queued<AsyncJob>(OfflineMode
            ? new(context, OnlineServicesProxy.DoKeyOperation(context, amount), "GetKeyInfoOffline")
            : new(context, OnlineJobFactory.DoKeyOperation(context, amount, OnlineConstantValues.SecretKey), "GetKeyInfo"));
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

    /// <param name="onFinished">After a success only; online up to a frame after the job has ended.</param>
    public static JobContext SwitchCareer(CareerType careerType, Action<CareerType> onFinished)
    {
        if (!OfflineMode) return Job.Jobifier!.CreateSeqJob(() => OnlineServices.SwitchCareerAsync(careerType, onFinished));
        OnlineServicesProxy.SwitchCareer(careerType, onFinished);
        return new JobContext().SetSuccessful();
    }

    static TJob Queued<TJob>(TJob job) where TJob : AsyncJob
    {
        JobScheduler.Instance.PushSequentialJob(job);
        return job;
    }
}
