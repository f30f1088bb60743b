/*
 * Answers questions about token generators and fetches their states from the server. The instance
 * methods read the client's mirror, or make up a full generator offline. The static ones do not
 * look at the mode: SetGenerator writes one state into the mirror, and the snapshot and the cheats
 * go through Fill, which puts the server's answer into the caller's context.
 */
using StatesJob = KYR.Online.JobContextWithResult<BVModels.GeneratorStateStoreDTO>;

namespace KYR.Online;

/// <summary>
/// What screens ask about keys. Online the answers come from the client's mirror, where a generator that it lacks counts as empty;
/// offline every generator is full.
/// </summary>
public sealed partial class Generators(NetworkMode mode, OnlineServicesCache cache) : BaseOSI(mode, cache)
{
    const int OfflineTokens = 20;

    static GeneratorsController Mirror => BVCharacterController.Instance.GeneratorsController;
    /// <summary>
    /// Read again at each use and possibly null; the cheats send it, the snapshot does not.
    /// </summary>
    static string? Key => OnlineConstantValues.SharedKey;

    public GeneratorInstance GetGeneratorInstance(TokenGeneratorType type, out bool success)
    {
        if (!OfflineMode) return Mirror.GetGeneratorInstance(type, out success);
        success = true;
        // Made anew for each call, with 20 tokens of 20 whatever the type.
        return new(new() { Accumulator = OfflineTokens }, new() { CapacitySettings = new(OfflineTokens) });
    }

    /// <summary>
    /// A null state also gives 0, so check success before taking 0 for a count.
    /// </summary>
    public int GetAccumulator(TokenGeneratorType type, out bool success) => GetGeneratorInstance(type, out success).state?.Accumulator ?? 0;

    /// <summary>
    /// The var pattern matches anything; it names the result and makes the call run before success
    /// is tested. Without success the answer is (0, 0), so a caller must not divide by the capacity
    /// unchecked.
    /// </summary>
    public (int Accumulator, int Capacity) GetAccAndCapacity(TokenGeneratorType type) =>
        GetGeneratorInstance(type, out var success) is var generator && success ? generator.AccAndCapacity : default;

    public TimeSpan NextTokenInDate(TokenGeneratorType type) => OfflineMode ? TimeSpan.Zero : Mirror.NextTokenInDate(type);
    public TimeSpan DelayUntilTokensAreFull(TokenGeneratorType type) => OfflineMode ? TimeSpan.Zero : Mirror.DelayUntilTokensAreFull(type);

    public static bool SetGenerator(GeneratorStateDTO state)
    {
        // False means that the mirror did not know the generator; this is logged and left to the
        // caller.
        var known = Mirror.UpdateGeneratorState(state);
        if (!known) EngineLog.Error("SetGenerator");
        return known;
    }

    /// <summary>The snapshot without a place in the queue of jobs.</summary>
    public static Task Snap_3(StatesJob context) => Fill(context, service => service.GetGeneratorsStatesSnapshot());

    // Cheats

    public static Task ResetGeneratorsToDefault(StatesJob context) =>
        Fill(context, service => service.ResetGeneratorsToDefault(Key), "ResetGeneratorsToDefault(this is cheat)");

    public static Task GiveMaxTokens(StatesJob context) =>
        Fill(context, service => service.GiveMaxTokens(Key), "Starting TokensMax(this is cheat)");

    public static Task ClearGenerators(StatesJob context) =>
        Fill(context, service => service.ClearGenerators(Key), "Starting ClearTokens(this is cheat)");

    static async Task Fill(StatesJob context, Func<GeneratorsService, Task<GeneratorStateStoreDTO?>> call, string? begun = null)
    {
        if (begun is not null) EngineLog.Info(begun.InYellow());
        var answer = OnlineServices.Call(call);
        // Only waits: a failure stays in the task, for the next line to carry into the context.
        // ContinueOnCapturedContext must be named, since giving other options alone would drop the
        // return to the caller's synchronization context.
        await ((Task)answer).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing | ConfigureAwaitOptions.ContinueOnCapturedContext);
        context.SetResultAndStateFromTask(answer!);
    }
}
