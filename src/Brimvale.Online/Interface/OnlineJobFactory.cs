using Veltrane.Plugins.Friends.Dto;

namespace KYR.Online;

/// <summary>
/// Routines that make one server call, under the watchdog's eye, and finish the caller's context. A call that fails or that the
/// server refuses is a failure.
/// </summary>
public static partial class OnlineJobFactory
{
    static bool OfflineMode => OnlineServicesInterface.OfflineMode;

    public static IEnumerator DeleteProfile(JobContext context)
    {
        EngineLog.Info("Delete profile");
        if (OfflineMode)
        {
            Deleted();
            OnlineHooks.SoftReloadMetaGame();
            yield break;
        }
        var call = Watched(OnlineServices.DeleteProfile(BVCharacterController.GetName()));
        yield return call.AsIEnumerator();
        if (call is { IsCompletedSuccessfully: true, Result: true }) Deleted();
        else context.SetFailed();

        void Deleted()
        {
            EngineLog.Info("->Deleted->".InGreen());
            SingletonBVAPI.Events.ProfileDeletion.Invoke();
            context.SetSuccessful();
        }
    }

    public static IEnumerator DoKeyOperation(JobContextWithResult<UserResourceInfo> context, int amount, string? secretKey) =>
        Fetch(context, () => Watched(OnlineServices.DoKeyOperation(amount, secretKey)));

    public static IEnumerator GetFarmingSettings(JobContextWithResult<FarmingSettings> context)
    {
        yield return Fetch(context, () => Watched(OnlineServices.GetFarmingSettings()));
        EngineLog.Info($"->GetFarmingSettings completed:\n){context.Result}".InGreen());
    }

    public static IEnumerator GetDailyRaidScore(int ladderId, JobContextWithResult<int> context)
    {
        yield return Fetch(context, () => Watched(OnlineServices.GetDailyRaidScore(ladderId)));
        if (context.IsFailed) EngineLog.Error("[↓]GetDailyRaidScore Failed ->");
        else EngineLog.Info($"[↓]GetDailyRaidScore completed.ladderId:{ladderId} Score: {context.Result}".InBold());
    }

    /// <summary>A screen runs it as a routine of its own. The result says whether the invitation went out.</summary>
    public static IEnumerator InviteFriend(JobContextWithResult<FriendsErrorCode> context, string friendId) => Fetch(
        context, () => Watched(OnlineServicesInterface.Instance.Friends.InviteFriend(friendId)), "InviteFriend.",
        "->InviteFriend completed ->");

    public static IEnumerator SellResource(JobContext context, ResourceAmountData resourceAmountData) =>
        Send(context, () => OnlineServices.SellResource(resourceAmountData), "SellResource.", "->SellResource completed ->");

    internal static TTask Watched<TTask>(this TTask call) where TTask : Task
    {
        OnlineConnectionState.Instance?.RegisterOnlineTask(call);
        return call;
    }

    static IEnumerator Fetch<T>(JobContextWithResult<T> context, Func<Task<T?>> call, string? begun = null, string? ended = null) =>
        Run(context, call, task => context.SetResultAndStateFromTask(task!), begun, ended);

    static IEnumerator Send(JobContext context, Func<Task> call, string begun, string? ended = null) => Run(
        context,
        call,
        task => context.SetState(task.IsCompletedSuccessfully && task is not Task<bool> { Result: false }
            ? JobState.Success
            : JobState.Failure),
        begun,
        ended);

    static IEnumerator Run<TTask>(JobContext context, Func<TTask> call, Action<TTask> finish, string? begun, string? ended)
        where TTask : Task
    {
        if (begun is not null) EngineLog.Info(begun);
        var task = call();
        yield return task.AsIEnumerator();
        finish(task);
        if (ended is not null) EngineLog.Info(context.IsFailed ? ended.InRed() : ended.InGreen());
    }
}
