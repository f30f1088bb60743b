using BV.UI;
using KYR.Online;

namespace BV;

/// <summary>Loads scenes for the rest of the game, plainly or behind the loading screen.</summary>
public sealed class BVSceneManager : AutoSingleton<BVSceneManager>
{
    static GameParametersScriptable Names =>
        GameParametersScriptable.Instance ?? throw new InvalidOperationException("The names of the scenes are not defined.");

    public static void LoadSceneAsync(string sceneName, SceneMode mode, Action? OnLoadStart = null, Action? OnLoaded = null)
    {
        OnLoadStart?.Invoke();
        Scenes.Load(sceneName, mode).Completed += OnLoaded;
    }

    public static void LoadSceneSynchronously(string sceneName, SceneMode mode, Action? OnLoadStart = null, Action? OnLoaded = null)
    {
        OnLoadStart?.Invoke();
        Scenes.LoadNow(sceneName, mode);
        OnLoaded?.Invoke();
    }

    public static void LoadSceneAsyncWithSafeFadeIn(
        string sceneName, SceneMode mode, Action? OnLoadStart = null, Action? OnLoaded = null) =>
        LoadingScreen.SafeFadeIn(() => LoadSceneAsync(sceneName, mode, OnLoadStart, OnLoaded));

    /// <summary>The scenes after the first are added to it.</summary>
    public void LoadMultipleScenesAsyncWithSafeFadeIn(
        IReadOnlyList<string> sceneNames, SceneMode firstSceneLoadMode,
        Action? OnLoadStart = null, Action? OnLoaded = null, Action<int>? OnSceneWithIndexLoaded = null)
    {
        StartRoutine(Loading());

        IEnumerator Loading()
        {
            var firstStarted = false;
            var loaded = 0;
            Action Counting(int index) => (() => loaded++) + new Action(() => OnSceneWithIndexLoaded?.Invoke(index));

            LoadSceneAsyncWithSafeFadeIn(sceneNames[0], firstSceneLoadMode, (() => firstStarted = true) + OnLoadStart, Counting(0));
            // A first scene that replaces all others must stand before they come.
            yield return Wait.Until(() => firstStarted && (firstSceneLoadMode == SceneMode.Added || loaded > 0));
            for (var i = 1; i < sceneNames.Count; i++) LoadSceneAsync(sceneNames[i], SceneMode.Added, null, Counting(i));
            while (loaded < sceneNames.Count) yield return null;
            OnLoaded?.Invoke();
        }
    }

    /// <summary>Puts the raid's scene in place of the menus', and then raises <c>raidSceneViewReady</c>.</summary>
    public void LoadRaidSceneView(StartGameVariables startGameVariables)
    {
        LoadingScreen.SafeSetProgress(0.3f, "LoadRaidSceneView");
        string[] menus =
            [.. new[] { Names.FTUESceneName, Names.metaGameStartSceneName, Names.showroomBackgroundScene }.Where(Scenes.IsLoaded)];
        LoadSceneAsyncWithSafeFadeIn(Names.raidSceneViewName, SceneMode.Added, OnLoaded: () => StartRoutine(Unloading()));

        IEnumerator Unloading()
        {
            foreach (var unload in Array.ConvertAll(menus, Scenes.Unload)) yield return unload;
            LoadingScreen.SafeSetProgress(0.5f, "LoadRaidSceneView#2");
            SingletonBVAPI.Events.raidSceneViewReady.Invoke(startGameVariables);
        }
    }

    /// <summary>Leaves everything for the scene that clears away what outlives scenes, and then starts again as from the launch.</summary>
    public static void ReloadApplication(Action? OnLoaded = null)
    {
        EngineLog.Info("Reloading Application...".InRed().InBold());
        LoadingScreen.SafeSetProgress(0, "reloading App");
        LoadSceneAsyncWithSafeFadeIn(Names.cleanToPreloadScene, SceneMode.Alone, OnLoaded: OnLoaded);
    }

    /// <summary>Loads the profile anew and then the first-time flow, both behind the curtain.</summary>
    public IEnumerator ReloadFromFTUECoroutine(JobResult result)
    {
        EngineLog.Info(nameof(ReloadFromFTUECoroutine).InRed());
        LoadingScreen.SafeFadeIn();
        var job = new JobContextWithResult<GameLoadingJobResult>();
        GameLoadingJob.ForceNextInit = true;
        yield return GameLoadingJob.InitializeOnlineServicesInterfaceJob(this, job);
        result.Success = job.IsSuccessful;
        if (result.Success) LoadSceneAsyncWithSafeFadeIn(Names.FTUESceneName, SceneMode.Alone);
        else EngineLog.Error("[BVSceneManager] The first-time flow cannot begin: reload the game.");
    }
}
