using BV.UI;

namespace BV;

/// <summary>Loads scenes for the rest of the game, plainly or behind the loading screen.</summary>
public sealed partial class BVSceneManager : AutoSingleton<BVSceneManager>
{
    static GameParametersScriptable Names =>
        GameParametersScriptable.Instance ?? throw new InvalidOperationException("The names of the scenes are not defined.");

    public static void LoadSceneAsync(string sceneName, SceneMode mode, Action? OnLoadStart = null, Action? OnLoaded = null)
    {
        OnLoadStart?.Invoke();
        Scenes.Load(sceneName, mode).Completed += OnLoaded;
    }

    public static void LoadSceneAsyncWithSafeFadeIn(
        string sceneName, SceneMode mode, Action? OnLoadStart = null, Action? OnLoaded = null) =>
        LoadingScreen.SafeFadeIn(() => LoadSceneAsync(sceneName, mode, OnLoadStart, OnLoaded));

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
}
