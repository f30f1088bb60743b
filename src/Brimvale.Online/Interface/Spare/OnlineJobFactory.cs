/*
 * Turns server calls into routines that a job can step through. The public methods mostly choose a
 * call and its log texts; Fetch and Send hand these to Run, which logs, starts the call, waits for
 * it and then lets a finishing step set the context. Fetch passes on the task's result, Send only
 * success or failure, and SendIfOnline replaces the call with a completed task when offline. Run
 * is an iterator, so nothing is sent before the routine is stepped.
 */
using BV.CharacterCusto;
using Veltrane.Plugins.Friends.Dto;

namespace KYR.Online;

/// <summary>
/// The older way to the server: routines that make one call and finish the caller's context. A call that fails or that the server
/// refuses is a failure. The game's own calls go through the sub-services.
/// </summary>
public static class OnlineJobFactory
{
    static bool OfflineMode => OnlineServicesInterface.OfflineMode;

    public static IEnumerator DeleteProfile(JobContext context)
    {
        if (!OfflineMode)
        {
            // Online, Profiles.Delete receives the context and the offline steps below are left
            // out. Whoever runs this routine must also run the nested one that it yields.
            yield return Profiles.Delete(context);
            yield break;
        }
        EngineLog.Info("Delete profile");
        // Offline there is no server to ask: the deletion is announced with the context, and then
        // the meta game is reloaded.
        Profiles.AnnounceDeletion(context);
        OnlineHooks.SoftReloadMetaGame();
    }

    public static IEnumerator DoKeyOperation(JobContextWithResult<UserResourceInfo> context, int amount, string? secretKey) =>
        Fetch(context, () => OnlineServices.DoKeyOperation(amount, secretKey).Watched());

    public static IEnumerator GetFarmingSettings(JobContextWithResult<FarmingSettings> context)
    {
        // The next line reads context.Result, so the nested routine must have run to its end
        // first.
        yield return Fetch(context, () => OnlineServices.GetFarmingSettings().Watched());
        EngineLog.Info($"->GetFarmingSettings completed:\n){context.Result}".InGreen());
    }

    /// <summary>
    /// Leaves the whole exchange, including finishing the context, to DailyRaids.
    /// </summary>
    public static IEnumerator GetDailyRaidScore(int ladderId, JobContextWithResult<int> context) =>
        DailyRaids.FetchScore(ladderId, context);

    /// <summary>The result says whether the invitation went out.</summary>
    public static IEnumerator InviteFriend(JobContextWithResult<FriendsErrorCode> context, string friendId) =>
        Fetch(context, () => OnlineServicesInterface.Instance.Friends.InviteFriend(friendId).Watched());

    public static IEnumerator SellResource(JobContext context, ResourceAmountData resourceAmountData) =>
        Send(context, () => OnlineServices.SellResource(resourceAmountData), "SellResource.", "->SellResource completed ->");

    public static IEnumerator UpgradeSpellRank(JobContext context, int spellID) => Send(
        context, () => OnlineServices.UpgradeSpellRank(spellID).Watched(), $"UpgradeSpellRank:{spellID}",
        "->UpgradeSpellRank completed ->");

    public static IEnumerator AddSpellToDeck(CareerType career, string spellId, JobContext context)
    {
        // Yielded rather than returned, so that the log line below comes after the call has ended,
        // whatever its outcome.
        yield return SendIfOnline(
            context, () => OnlineServices.AddSpellToDeck(career, spellId), $"AddSpellToDeck. Id:{spellId}",
            "->AddSpellToDeck completed ->");
        EngineLog.Info("Adding spell in Model");
    }

    /// <summary>
    /// Offline the context succeeds without a request, as for the other calls through SendIfOnline.
    /// </summary>
    public static IEnumerator ReplaceInDeck(CareerType career, string spellId, int index, JobContext context) => SendIfOnline(
        context, () => OnlineServices.ReplaceSpellInDeck(career, spellId, index), $"ReplaceSpellToDeck. Id:{spellId}",
        "ReplaceSpellToDeck spell in Model");

    public static IEnumerator LoadCharacterCusto(JobContextWithResult<CharacterBodyCusto> context) =>
        Fetch(context, () => OnlineServices.GetCharacterCusto().Watched(), "LoadCharacterCusto", "GetCharacterCusto completed.");

    public static IEnumerator SaveCharacterCusto(JobContext context, CharacterBodyCusto custo) =>
        Send(context, () => OnlineServices.SaveCharacterCusto(custo).Watched(), "SaveCharacterCusto", "SaveCharacterCusto completed.");

    public static IEnumerator GetGeneratorsStatesSnapshot(JobContextWithResult<GeneratorStateStoreDTO> context) => Fetch(
        context, () => OnlineServices.GetGeneratorsStatesSnapshot().Watched(), "Starting GetGeneratorsStatesSnapshot".InYellow(),
        "GetGeneratorsStatesSnapshot completed.");

    public static IEnumerator GetChannelToServer(JobContextWithResult<AbstractGameplayChannel> context, string sceneId)
    {
        var acquiring = OnlineServicesInterface.Acquire(sceneId);
        // Waits step by step instead of blocking the thread; Result may be read only once this has
        // ended.
        yield return acquiring.AsIEnumerator();
        // Success needs both a task that ended well and a channel that is not null; anything else
        // fails the context.
        if (acquiring is { IsCompletedSuccessfully: true, Result: { } channel }) context.SuccessWithResult(channel);
        else context.SetFailed();
    }

    public static IEnumerator ReleaseRaidServerCnx(JobContext context, string sceneId)
    {
        ClientProvider.DisconnectScene(sceneId);
        // Set directly, because DisconnectScene hands back no task to wait for here.
        context.SetSuccessful();
        yield break;
    }

    /// <param name="task">Not started yet.</param>
    public static IEnumerator RunOnlineTask(Task<long> task)
    {
        // The task must still be unstarted, or Start throws. Naming the default scheduler keeps
        // the work on the thread pool even if the caller runs under another scheduler.
        task.Start(TaskScheduler.Default);
        yield return task.AsIEnumerator();
    }

    public static IEnumerator RunFakeTask(Task task)
    {
        yield return null;
    }

    // Cheats

    public static IEnumerator Cheat_SetCareerLevel(CareerType career, int level, JobContext context, string? secretKey) => SendIfOnline(
        context, () => OnlineServices.SetLevel(career, level, secretKey), "SetCareerLevel.Running Task", "->SetCareerLevel Completed ->");

    /// <summary>
    /// Clamps to the range of int before sending: 3,000,000,000 becomes 2,147,483,647 and
    /// -3,000,000,000 becomes -2,147,483,648. The log keeps the unclamped amount.
    /// </summary>
    public static IEnumerator AddGlobalXP(long xp, JobContext context, string? secretKey) =>
        SendIfOnline(context, () => OnlineServices.AddXp(int.CreateSaturating(xp), secretKey), $"AddGlobalXP: {xp}",
            running: "AddGlobalXP.Running Task");

    public static IEnumerator AddGlobalLevel(int levels, JobContext context, string? secretKey) => SendIfOnline(
        context, () => OnlineServices.AddLevel(levels, secretKey), $"AddGlobalLevel: {levels}", "->AddGlobalLevel completed ->",
        "AddGlobalLevel.Running Task");

    /// <summary>
    /// The amount is clamped to int as in AddGlobalXP, here for a single career.
    /// </summary>
    public static IEnumerator AddCareerXP(CareerType career, long xp, JobContext context, string? secretKey) => SendIfOnline(
        context, () => OnlineServices.AddXp(career, int.CreateSaturating(xp), secretKey), $"AddCareerXP: {xp}",
        "->AddCareerXP completed ->", "AddCareerXP.Running Task");

    /// <summary>
    /// Has no offline branch: Fetch makes the call in either mode, and the chest arrives through
    /// the context.
    /// </summary>
    public static IEnumerator GiveCheatChest(int chestLevel, JobContextWithResult<ChestInstance> context, string? secretKey) => Fetch(
        context, () => OnlineServices.GiveCheatChest(chestLevel, secretKey).Watched(), $"GiveCheatChest. {chestLevel}",
        "->GiveCheatChest completed ->");

    public static IEnumerator GiveRaidChest(
        CareerType career, int rank, int region, int counter, int gate, JobContextWithResult<ChestInstance> context, string? secretKey) =>
        Fetch(
            context, () => OnlineServices.GiveRaidChest(career, rank, region, counter, gate, secretKey).Watched(),
            $"GiveRaidChest. {{ {career}, {rank}, {region}, {counter}, {gate} }}", "->GiveRaidChest completed ->");

    /// <summary>
    /// Sent in offline mode too, since it goes through Send directly.
    /// </summary>
    public static IEnumerator ResetGenerators(JobContext context, string? secretKey) => Send(
        context, () => OnlineServices.ResetGenerators(secretKey).Watched(), "Starting ResetGenerators".InYellow(),
        "ResetGenerators completed.");

    public static IEnumerator BenchmarkRaid(JobContextWithResult<BenchmarkResultsDTO> context, string? secretKey) =>
        Fetch(context, () => OnlineServices.BenchmarkRaid(secretKey), "BenchmarkRaid", "BenchmarkRaid completed.");

    static IEnumerator SendIfOnline(JobContext context, Func<Task> call, string begun, string? ended = null, string? running = null) =>
        Send(context, () =>
        {
            // Comes before the running text, so that text in the log means a request was really
            // about to be made, while the begun text appears offline as well.
            if (OfflineMode) return Task.CompletedTask;
            if (running is not null) EngineLog.Info(running);
            return call().Watched();
        }, begun, ended);

    /// <summary>
    /// The finishing step gives the whole task to the context, which takes both result and state
    /// from it. The exclamation mark only silences the nullability warning; a null result is still
    /// passed on.
    /// </summary>
    static IEnumerator Fetch<T>(JobContextWithResult<T> context, Func<Task<T?>> call, string? begun = null, string? ended = null) =>
        Run(context, call, task => context.SetResultAndStateFromTask(task!), begun, ended);

    /// <summary>
    /// A task that failed or was cancelled is a failure, and so is a Task&lt;bool&gt; that ended
    /// with false, which is how the server refuses. A plain Task that completed is a success.
    /// Completion is tested first, because reading Result would block on an unfinished task and
    /// throw on a failed one. The bool is looked for at run time, as the delegate promises only a
    /// Task.
    /// </summary>
    static IEnumerator Send(JobContext context, Func<Task> call, string begun, string? ended = null) => Run(
        context,
        call,
        task => context.SetState(task.IsCompletedSuccessfully && task is not Task<bool> { Result: false }
            ? JobState.Success
            : JobState.Failure),
        begun,
        ended);

    /// <summary>
    /// TTask keeps the task's exact type, so that Fetch's finishing step can reach the result while
    /// Send's sees a plain Task.
    /// </summary>
    static IEnumerator Run<TTask>(JobContext context, Func<TTask> call, Action<TTask> finish, string? begun, string? ended)
        where TTask : Task
    {
        if (begun is not null) EngineLog.Info(begun);
        // Runs on the routine's first step. The call has to return a task, since only failures
        // inside that task reach the finishing step.
        var task = call();
        yield return task.AsIEnumerator();
        // Must come before the log line, which picks red or green from the state that is set here.
        finish(task);
        if (ended is not null) EngineLog.Info(context.IsFailed ? ended.InRed() : ended.InGreen());
    }
}
