using BV.UI;
using KYR.Online;
using Veltrane.Plugins.GameSession;

namespace BV;

// The next arena is ready while the heroes still fight and walk away, and takes the old one's place while the screen is black.
public sealed partial class GameSchedulerView
{
    const float FadeToBlackSeconds = 1.5f, FadeFromBlackSeconds = 0.5f;

    Routine? blackScreen, waitForLoading;

    /// <summary>The one that stands, and the one in which the raid goes on. They differ from a fight's end to the next camp.</summary>
    RaidArenaData arena, nextArena;

    /// <summary>The screen is black, or nothing is shown yet.</summary>
    bool readyToEnableScene;

    bool ArenaStands => arena.raidArenaDataID == nextArena.raidArenaDataID;

    void OnRaidSceneViewReady(StartGameVariables startGameVariables)
    {
        try
        {
            readyToEnableScene = true;
            var arenas = ArenasOf(startGameVariables);
            var sculpting = Sculpt(arenas);
            nextArena = arenas[0];
            StartRoutine(ChangeArenas());
            StartRoutine(Begin(sculpting, startGameVariables));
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

    IEnumerator Begin(Task sculpting, StartGameVariables startGameVariables)
    {
        while (!ArenaStands) yield return null;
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
        yield return NameTheLate();
    }

    /// <summary>The raid begins when the slowest machine has loaded it, and the curtain stays down until then.</summary>
    IEnumerator NameTheLate()
    {
        const float SecondsBetweenLooks = 0.5f;
        while (!World.RaidStarted)
        {
            var loading = (OnlineServicesInterface.Exists ? OnlineServicesInterface.Instance.Matchmaking.Company?.ConnectedPlayers : null)
                ?.Where(player => player.Status == PlayerStatus.Connected).Select(player => player.UserId).ToHashSet();
            var late = World.Heroes.Where(hero =>
                    hero.characterID != World.playerCharacterID && hero.GetDrovikID() is { } player && loading?.Contains(player) == true)
                .Select(hero => RichText.Neutralise(hero.DisplayName)).ToList();
            if (late.Count > 0) LoadingScreen.SafeOverrideProgressText($"Waiting for {string.Join(" and ", late)}...");
            yield return Wait.RealSeconds(SecondsBetweenLooks);
        }
    }

    // Between two waves it is the same arena, and there is nothing to do.
    void StartNextArenaLoading()
    {
        var next = World.RaidInstance!.GetNextRaidArenaData();
        if (next.IsNull()) return;
        readyToEnableScene = false;
        nextArena = next;
    }

    /// <summary>Runs as long as the raid. Scenes that the old and the new arena share stay as they are.</summary>
    IEnumerator ChangeArenas()
    {
        while (true)
        {
            while (ArenaStands) yield return null;
            var next = nextArena;
            if (next.associatedScenes is not [var main, ..] scenes || !scenes.All(Scenes.IsDefined))
            {
                // Not inside the event that brought us here: ending the game clears the world under it.
                yield return null;
                GiveUp(RaidTrouble.UnknownPlace);
                yield break;
            }
            var standing = arena.associatedScenes ?? [];
            var loads = scenes.Except(standing).Select(name => Scenes.Load(name, SceneMode.Added)).ToList();
            loads.ForEach(load => load.AllowActivation = false);

            while (!readyToEnableScene) yield return null;
            EngineLog.Info("Scenes can be enabled!");
            loads.ForEach(load => load.AllowActivation = true);
            foreach (var load in loads) yield return load;
            EngineLog.Info("Loading is Done!");
            LoadingScreen.SafeSetProgress(0.8f, "Arena Loading is Done!");

            foreach (var unload in standing.Except(scenes).Select(Scenes.Unload).ToArray()) yield return unload;
            Light(main);
            arena = next;
        }
    }

    void Light(string sceneName)
    {
        var known = Stage.raidSceneDataScriptables;
        var data = known.FirstOrDefault(entry => entry.sceneName == sceneName);
        if (data is null) EngineLog.Error($"RaidScene '{sceneName}' is not associated with any RaidSceneDataScriptable.");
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
            while (!ArenaStands) yield return null;
            Stage.blackOverlay.FadeOut(FadeFromBlackSeconds, null);
        }
    }
}
