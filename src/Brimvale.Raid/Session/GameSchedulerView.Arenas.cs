using BV.UI;

namespace BV;

// The next arena is ready while the heroes still fight and walk away, and takes the old one's place while the screen is black.
public sealed partial class GameSchedulerView
{
    const float FadeToBlackSeconds = 1.5f, FadeFromBlackSeconds = 0.5f;

    string[] currentlyLoadedScenes = [];
    Routine? blackScreen, waitForLoading;
    int loadsUnderWay;

    /// <summary>The screen is black, or nothing is shown yet.</summary>
    bool readyToEnableScene;

    void OnRaidSceneViewReady(StartGameVariables startGameVariables)
    {
        try
        {
            readyToEnableScene = true;
            var arenas = ArenasOf(startGameVariables);
            StartRoutine(Begin(arenas[0], Sculpt(arenas), startGameVariables));
        }
        catch (GameDataException unknown)
        {
            GiveUp(RaidTrouble.UnknownPlace, unknown);
        }
        catch (Exception failure)
        {
            // The start message was well formed, and yet made no sense.
            GiveUp(RaidTrouble.Broken, failure);
        }
    }

    RaidArenaData[] ArenasOf(StartGameVariables raid)
    {
        var data = raid.InstanceEntry(api.objectMapper).Data(api.objectMapper);
        if (data.GetFirstRaidArenaDataID() == 0)
            throw new GameDataException("GameSchedulerView.GetFirstArenaAssociatedScenes() first RaidArenaDataID is null.");
        return [.. data.RaidArenaDataIDs.Select(api.objectMapper.Require<RaidArenaData>)];
    }

    // PERF: sculpting makes much garbage. Done for the whole raid at once, and cleared away before it begins, it cannot stutter a fight.
    Task Sculpt(RaidArenaData[] arenas)
    {
        var scenes = arenas.SelectMany(arena => arena.associatedScenes ?? []).Distinct().Where(Scenes.IsDefined);
        var music = GameAudio.Instance?.Soundtrack.PrepareRaid(scenes.FirstOrDefault("")) ?? Task.CompletedTask;
        return Task.WhenAll(scenes.Select(Scenes.Prepare).Append(RaidStage.Preload(World.teamMates)).Append(music));
    }

    IEnumerator Begin(RaidArenaData firstArena, Task sculpting, StartGameVariables startGameVariables)
    {
        yield return LoadArena(firstArena);
        yield return sculpting;
        if (Window.IsOpen) GC.Collect();
        LoadingScreen.SafeSetProgress(1, "OnRaidSceneViewReady");
        try
        {
            // The connection may have gone while nobody here was listening yet.
            if (GameplayClient.Instance is { started: false }) api.Events.endGame.Invoke();
            else World.InitializeGame(startGameVariables);
        }
        catch (Exception failure)
        {
            GiveUp(RaidTrouble.Broken, failure);
        }
    }

    void StartNextArenaLoading()
    {
        var next = World.RaidInstance!.GetNextRaidArenaData();
        if (next.IsNull()) return;
        readyToEnableScene = false;
        StartRoutine(LoadArena(next));
    }

    /// <summary>Scenes that the old and the new arena share stay as they are.</summary>
    IEnumerator LoadArena(RaidArenaData arena)
    {
        if (arena.associatedScenes is not [var main, ..] scenes || !scenes.All(Scenes.IsDefined))
        {
            // Not inside the tick that brought us here: ending the game clears the world under it.
            yield return null;
            GiveUp(RaidTrouble.UnknownPlace);
            yield break;
        }
        loadsUnderWay++;
        var leaving = currentlyLoadedScenes.Except(scenes).ToArray();
        var loads = scenes.Except(currentlyLoadedScenes).Select(name => Scenes.Load(name, SceneMode.Added)).ToList();
        loads.ForEach(load => load.AllowActivation = false);
        currentlyLoadedScenes = scenes;

        while (!readyToEnableScene) yield return null;
        EngineLog.Info("Scenes can be enabled!");
        loads.ForEach(load => load.AllowActivation = true);
        foreach (var load in loads) yield return load;
        EngineLog.Info("Loading is Done!");
        LoadingScreen.SafeSetProgress(0.8f, "Arena Loading is Done!");

        foreach (var unload in Array.ConvertAll(leaving, Scenes.Unload)) yield return unload;
        // A load from between two waves ends together with the one for the next arena, whose light must win.
        if (currentlyLoadedScenes == scenes) Light(main);
        loadsUnderWay--;
    }

    void Light(string sceneName)
    {
        var known = Stage.raidSceneDataScriptables;
        var data = known.FirstOrDefault(entry => entry.sceneName == sceneName);
        if (data == null) EngineLog.Error($"RaidScene '{sceneName}' is not associated with any RaidSceneDataScriptable.");
        data ??= known[0];
        data.scriptableLightingSettings.SetSceneLightingParameters();
        GameCamera.Instance?.SetProstProcessingProfile(data.postProcessingProfile);
    }

    void OnMoveOutOfCombatPhaseStarted(IMoveOutOfCombatPhase phase)
    {
        this.StopAndStartCoroutine(ref blackScreen, Darken(phase.GetMaximumPhaseDuration() / 1000f - FadeToBlackSeconds));

        IEnumerator Darken(float delay)
        {
            if (delay > 0) yield return Wait.Seconds(delay);
            Stage.blackOverlay.FadeIn(FadeToBlackSeconds, () => readyToEnableScene = true);
        }
    }

    void OnMoveOutOfCombatPhaseEnded()
    {
        this.DestroyCoroutine(ref blackScreen);
        Stage.blackOverlay.ForceToBlack();
        readyToEnableScene = true;
    }

    void OnPreparationPhaseStarted()
    {
        this.StopAndStartCoroutine(ref waitForLoading, Reveal());

        IEnumerator Reveal()
        {
            while (loadsUnderWay > 0) yield return null;
            Stage.blackOverlay.FadeOut(FadeFromBlackSeconds, null);
        }
    }
}
