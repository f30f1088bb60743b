using Scripts.InAppPurchase.ClientServerShared;

namespace KYR.Online;

/// <summary>The scores and rewards of the daily raid's ladders. A job without a result has failed, as each does offline.</summary>
public sealed class DailyRaids(ShopData shopData, NetworkMode networkMode)
{
    public const int NoScore = -1;

    public bool OfflineMode => networkMode.OfflineMode;

    public Dictionary<int, LadderState> GetLadderStates() => shopData.CurrentClientOffersState?.LadderRewards?.LadderToState ?? [];

    public bool DailyRaidRewardCanBeClaimed(int ladderId, int rewardIndex) =>
        GetLadderStates().GetValueOrDefault(ladderId)?.CanIClaimReward(rewardIndex) ?? false;

    public AsyncJob GetDailyRaidScore(int ladderId)
    {
        var context = new JobContextWithResult<int>();
        var operation = OfflineMode ? AsyncJob.EmptyOperation() : FetchScore(ladderId, context);
        var job = new AsyncJob(context, operation, nameof(GetDailyRaidScore));
        if (OfflineMode) context.SuccessWithResult(NoScore);
        JobScheduler.Instance.PushSequentialJob(job);
        return job;
    }

    public JobContextWithResult<ClientOffersUpdate?> RefreshDailyRaidRewardStates() =>
        Job.Jobifier!.CreateSeqJob(RefreshDailyRaidRewardStatesTask);

    public JobContextWithResult<ClientOffersUpdate?> ClaimDailyRaidReward(int ladderId, int rewardIndex) =>
        Job.Jobifier!.CreateSeqJob(() => ClaimDailyRaidRewardTask(ladderId, rewardIndex));

    public Task<ClientOffersUpdate?> RefreshDailyRaidRewardStatesTask() =>
        Ask(nameof(RefreshDailyRaidRewardStates), rewards => rewards.GetDailyRaidRewardStates());

    public Task<ClientOffersUpdate?> ClaimDailyRaidRewardTask(int ladderId, int rewardIndex) =>
        Ask(nameof(ClaimDailyRaidReward), rewards => rewards.ClaimDailyRaidReward(ladderId, rewardIndex));

    internal static IEnumerator FetchScore(int ladderId, JobContextWithResult<int> context)
    {
        var call = OnlineServices.Call((RewardServices rewards) => rewards.GetDailyRaidScore(ladderId)).Watched();
        yield return call.AsIEnumerator();
        context.SetResultAndStateFromTask(call);
        if (context.IsFailed) EngineLog.Error("[↓]GetDailyRaidScore Failed ->");
        else EngineLog.Info($"[↓]GetDailyRaidScore completed.ladderId:{ladderId} Score: {context.Result}".InBold());
    }

    async Task<ClientOffersUpdate?> Ask(string name, Func<RewardServices, Task<ClientOffersUpdate?>> call)
    {
        if (OfflineMode) return null;
        EngineLog.Info($"{name}Task...");
        return await shopData.Ask(name, call);
    }
}
