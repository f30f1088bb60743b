namespace KYR.Online;

public sealed partial class OnlineServicesInterface
{
    /// <summary>
    /// The call leaves at once: were it to wait for its job's turn, a later call could count on gold that is not there yet.
    /// </summary>
    public static AsyncJob SellResource(ResourceAmountData resourceAmountData)
    {
        var context = new JobContext();
        if (OfflineMode) return Queued(new AsyncJob(context, OnlineServicesProxy.SellResource(context), "SellResourceOffline"));
        EngineLog.Info("SellResource.");
        var call = OnlineServices.Call((RewardServices rewards) => rewards.SellResource(resourceAmountData));
        return Queued(new AsyncJob(context, Report(), "SellResource"));

        IEnumerator Report()
        {
            yield return call.AsIEnumerator();
            context.SetState(call is { IsCompletedSuccessfully: true, Result: true } ? JobState.Success : JobState.Failure);
            EngineLog.Info("->SellResource completed ->".InColor(context.IsFailed ? Color.Red : Color.Green));
        }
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
