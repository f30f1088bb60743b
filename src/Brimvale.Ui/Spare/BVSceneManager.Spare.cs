using BV.UI;
using KYR.Online;

namespace BV;

public sealed partial class BVSceneManager
{
    public static void LoadSceneSynchronously(string sceneName, SceneMode mode, Action? OnLoadStart = null, Action? OnLoaded = null)
    {
        OnLoadStart?.Invoke();
        Scenes.LoadNow(sceneName, mode);
        OnLoaded?.Invoke();
    }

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
