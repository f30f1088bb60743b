using StatesJob = KYR.Online.JobContextWithResult<BVModels.GeneratorStateStoreDTO>;

namespace BV;

/// <summary>
/// The client's mirror of the key generators. Between two snapshots it runs the server's rule on the server's clock, so that keys come
/// back on screen without anybody being asked.
/// </summary>
/// <param name="mb">Runs its routines.</param>
public sealed partial class GeneratorsController(Component mb)
{
    const float TickSeconds = 0.1f, RepeatSeconds = 0.25f;

    GeneratorInstanceStore? instanceStore;
    Routine? generatorsUpdater;
    bool started;
    bool resetToDefaultRequested, clearTokensRequested, maxTokensRequested;

    /// <summary>The last start got its snapshot, or needed none.</summary>
    public bool IsReady { get; private set; }

    int? BossKeys => Find(TokenGeneratorType.BossRaidKey)?.state.Accumulator;

    public IEnumerator Start()
    {
        Clean();
        EngineLog.Info((started ? "GeneratorsRestart" : "GeneratorsStart").InGreen());
        IsReady = OnlineServicesInterface.OfflineMode;
        if (IsReady) yield break;

        yield return SyncStoreWithServer();
        if (instanceStore is null) EngineLog.Error("GeneratorsController.instanceStore Is null!!!!");
        // Another start may have ended meanwhile.
        Clean();
        generatorsUpdater = mb.StartRoutine(GeneratorsUpdate());
        started = true;
    }

    public void Clean() => mb.DestroyCoroutine(ref generatorsUpdater);

    public GeneratorInstance GetGeneratorInstance(TokenGeneratorType type, out bool success)
    {
        if (instanceStore is null)
            CoreDebug.LogError("Tried to get a GeneratorInstance but GeneratorInstanceStore is not ready yet! (null)");
        var found = Find(type);
        success = found is not null;
        return found ?? default;
    }

    /// <summary>The caller announces it. False: there is no such generator.</summary>
    public bool UpdateGeneratorState(GeneratorStateDTO state) => instanceStore?.UpdateInstance(state) == true;

    public TimeSpan NextTokenInDate(TokenGeneratorType type) =>
        Find(type) is { } found ? GeneratorUpdater.NextSpawnInDate(found, ServerTime.Now()) : TimeSpan.Zero;

    public TimeSpan DelayUntilTokensAreFull(TokenGeneratorType type) =>
        Find(type) is { } found ? GeneratorUpdater.DelayUntilTokensAreFull(found, ServerTime.Now()) : TimeSpan.Zero;

    // Cheats, which the next tick carries out

    public void RequestResetGeneratorsToDefault() => resetToDefaultRequested = true;
    public void RequestClearTokens() => clearTokensRequested = true;
    public void RequestMaxTokens() => maxTokensRequested = true;

    GeneratorInstance? Find(TokenGeneratorType type) =>
        instanceStore is not null && instanceStore.TryGetInstance(type, out var found) ? found : null;

    IEnumerator SyncStoreWithServer()
    {
        var snapshot = new StatesJob();
        yield return Replace(snapshot, Generators.Snap_3);
        IsReady = snapshot.Result is not null;
        if (!IsReady)
            EngineLog.Info((snapshot.IsFailed ? "Get Generators states failed. Aborting" : "NULL Generators states. Aborting").InRed());
    }

    IEnumerator GeneratorsUpdate()
    {
        // Once more, for the widgets that were not listening yet.
        yield return Wait.Seconds(RepeatSeconds);
        TellObservers();
        for (var tick = Wait.Every(TickSeconds); ;)
        {
            yield return tick;
            UpdateGenerators();
            if (resetToDefaultRequested || clearTokensRequested || maxTokensRequested) yield return ApplyCheatsIfNeeded();
        }
    }

    void UpdateGenerators()
    {
        if (instanceStore is null) return;
        var now = ServerTime.Now();
        var before = BossKeys;
        GeneratorUpdater.Update(now, instanceStore, out _);
        if (BossKeys == before) return;
        EngineLog.Info("UpdateGenerators. Accumulators has changed.".InOrange());
        var change = $"Type:'{TokenGeneratorType.BossRaidKey}' Old:'{before}'.Now:'{BossKeys}'";
        EngineLog.Info($"Generator state.Accumulator has changed.ServerTime:{now} {change}".InOrange());
        TellObservers();
    }

    IEnumerator ApplyCheatsIfNeeded()
    {
        var reset = resetToDefaultRequested;
        var clear = clearTokensRequested;
        var max = maxTokensRequested;
        resetToDefaultRequested = clearTokensRequested = maxTokensRequested = false;
        if (reset)
        {
            EngineLog.Info("GeneratorsUpdate.Cheat Code. Reseting generators to default".InGreen());
            var answer = new StatesJob();
            yield return Replace(answer, Generators.ResetGeneratorsToDefault);
            EngineLog.Info(answer.IsSuccessful ? "Cheat Reseting Success".InGreen() : "Cheat Reseting failure".InRed());
        }
        if (clear) yield return Replace(new(), Generators.ClearGenerators);
        if (max) yield return Replace(new(), Generators.GiveMaxTokens);
    }

    /// <summary>Without an answer the mirror stays as it is.</summary>
    IEnumerator Replace(StatesJob answer, Func<StatesJob, Task> ask)
    {
        yield return ask(answer).AsIEnumerator();
        if (answer.Result is not { } states) yield break;
        instanceStore = GeneratorInstanceStore.Create(BVCharacterController.Tables.Metagame, states);
        TellObservers();
    }

    /// <summary>The event names no generator, and every listener takes it for the boss keys.</summary>
    void TellObservers()
    {
        if (Find(TokenGeneratorType.BossRaidKey) is { } keys) SingletonBVAPI.Events.BossRaidKeysChanged.Invoke(keys.AccAndCapacity);
    }
}
