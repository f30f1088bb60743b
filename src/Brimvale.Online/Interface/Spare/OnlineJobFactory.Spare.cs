/*
 * Holds routines that make a server call and finish the context they are given. Send serves calls
 * without a result, Fetch those that deliver one, and SendIfOnline those that are skipped offline.
 * The call is passed as a delegate, so it starts when the routine is stepped and not when it is
 * created. The scene routines set the context themselves, and the two task routines have no
 * context at all.
 */
using BV.CharacterCusto;

namespace KYR.Online;

public static partial class OnlineJobFactory
{
    /// <summary>
    /// The log text is put together when the routine is created, for instance
    /// "UpgradeSpellRank:12"; the request waits for the first step.
    /// </summary>
    public static IEnumerator UpgradeSpellRank(JobContext context, int spellID) => Send(
        context, () => Watched(OnlineServices.UpgradeSpellRank(spellID)), $"UpgradeSpellRank:{spellID}", "->UpgradeSpellRank completed ->");

    /// <summary>
    /// Offline nothing is sent and the context still ends in success.
    /// </summary>
    public static IEnumerator AddSpellToDeck(CareerType career, string spellId, JobContext context) => SendIfOnline(
        context, () => OnlineServices.AddSpellToDeck(career, spellId), $"AddSpellToDeck. Id:{spellId}", "->AddSpellToDeck completed ->");

    /// <summary>
    /// The closing text is logged after a failure too, only in red.
    /// </summary>
    public static IEnumerator ReplaceInDeck(CareerType career, string spellId, int index, JobContext context) => SendIfOnline(
        context, () => OnlineServices.ReplaceSpellInDeck(career, spellId, index), $"ReplaceSpellToDeck. Id:{spellId}",
        "ReplaceSpellToDeck spell in Model");

    public static IEnumerator LoadCharacterCusto(JobContextWithResult<CharacterBodyCusto> context) =>
        Fetch(context, () => Watched(OnlineServices.GetCharacterCusto()), "LoadCharacterCusto", "GetCharacterCusto completed.");

    public static IEnumerator SaveCharacterCusto(JobContext context, CharacterBodyCusto custo) =>
        Send(context, () => Watched(OnlineServices.SaveCharacterCusto(custo)), "SaveCharacterCusto", "SaveCharacterCusto completed.");

    public static IEnumerator GetGeneratorsStatesSnapshot(JobContextWithResult<GeneratorStateStoreDTO> context) => Fetch(
        context, () => Watched(OnlineServices.GetGeneratorsStatesSnapshot()), "Starting GetGeneratorsStatesSnapshot".InYellow(),
        "GetGeneratorsStatesSnapshot completed.");

    public static IEnumerator GetChannelToServer(JobContextWithResult<AbstractGameplayChannel> context, string sceneId)
    {
        var acquiring = OnlineServicesInterface.Acquire(sceneId);
        yield return acquiring.AsIEnumerator();
        // A failed or cancelled task and a null channel all end as a failed context, so a caller
        // that sees success has a channel.
        if (acquiring is { IsCompletedSuccessfully: true, Result: { } channel }) context.SuccessWithResult(channel);
        else context.SetFailed();
    }

    public static IEnumerator ReleaseRaidServerCnx(JobContext context, string sceneId)
    {
        // Success is reported as soon as this returns; nothing further is awaited.
        ClientProvider.DisconnectScene(sceneId);
        context.SetSuccessful();
        yield break;
    }

    /// <param name="task">Not started yet.</param>
    public static IEnumerator RunOnlineTask(Task<long> task)
    {
        // Start accepts only a task that was built with a constructor and never started; one from
        // an async method would throw. The default scheduler puts it on the thread pool, whichever
        // scheduler is current here.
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
    /// The service takes an int, so larger amounts are clamped: 3,000,000,000 is sent as
    /// 2,147,483,647, where a plain cast would turn negative. The log shows the amount before
    /// clamping.
    /// </summary>
    public static IEnumerator AddGlobalXP(long xp, JobContext context, string? secretKey) =>
        SendIfOnline(context, () => OnlineServices.AddXp(int.CreateSaturating(xp), secretKey), $"AddGlobalXP: {xp}");

    public static IEnumerator AddGlobalLevel(int levels, JobContext context, string? secretKey) => SendIfOnline(
        context, () => OnlineServices.AddLevel(levels, secretKey), $"AddGlobalLevel: {levels}", "->AddGlobalLevel completed ->");

    public static IEnumerator AddCareerXP(CareerType career, long xp, JobContext context, string? secretKey) => SendIfOnline(
        context, () => OnlineServices.AddXp(career, int.CreateSaturating(xp), secretKey), $"AddCareerXP: {xp}",
        "->AddCareerXP completed ->");

    public static IEnumerator GiveCheatChest(int chestLevel, JobContextWithResult<ChestInstance> context, string? secretKey) => Fetch(
        context, () => Watched(OnlineServices.GiveCheatChest(chestLevel, secretKey)), $"GiveCheatChest. {chestLevel}",
        "->GiveCheatChest completed ->");

    /// <summary>
    /// The doubled braces print as single ones: rank 3, region 2, counter 1 and gate 4 give "{
    /// career, 3, 2, 1, 4 }", with the career's own name first.
    /// </summary>
    public static IEnumerator GiveRaidChest(
        CareerType career, int rank, int region, int counter, int gate, JobContextWithResult<ChestInstance> context, string? secretKey) =>
        Fetch(
            context, () => Watched(OnlineServices.GiveRaidChest(career, rank, region, counter, gate, secretKey)),
            $"GiveRaidChest. {{ {career}, {rank}, {region}, {counter}, {gate} }}", "->GiveRaidChest completed ->");

    /// <summary>
    /// Uses Send and not SendIfOnline, so the request is attempted offline as well.
    /// </summary>
    public static IEnumerator ResetGenerators(JobContext context, string? secretKey) => Send(
        context, () => Watched(OnlineServices.ResetGenerators(secretKey)), "Starting ResetGenerators".InYellow(),
        "ResetGenerators completed.");

    public static IEnumerator BenchmarkRaid(JobContextWithResult<BenchmarkResultsDTO> context, string? secretKey) =>
        Fetch(context, () => OnlineServices.BenchmarkRaid(secretKey), "BenchmarkRaid", "BenchmarkRaid completed.");

    /// <summary>
    /// The mode is read when the delegate runs, not when the routine is created. The completed task
    /// stands in for an answer, which Send counts as success.
    /// </summary>
    static IEnumerator SendIfOnline(JobContext context, Func<Task> call, string begun, string? ended = null) =>
        Send(context, () => OfflineMode ? Task.CompletedTask : Watched(call()), begun, ended);
}
