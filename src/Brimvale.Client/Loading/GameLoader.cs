using Brimvale.Client.Accounts;
using Brimvale.Client.Startup;
using BV.UI;
using KYR.Online;
using KYR.Online.DAT;
using Veltrane;

namespace BV;

/// <summary>Drives the pre-load scene: consent, then the loading job, then the scene that this names. It also has both restarts.</summary>
public sealed class GameLoader : KYRMono
{
    static readonly SavedInt Consent = new("GDPR_Signed", shared: true);

    static bool raisingError;

    /// <summary>The scene that a restart will load once the curtain has fallen.</summary>
    static string? restartingTo;

    static GameLoader() => FrameLoop.Resetting += () =>
    {
        OnHardRestart = null;
        restartingTo = null;
    };

    /// <summary>Runs first in a hard restart, while the old context still stands.</summary>
    public static Action? OnHardRestart { get; set; }

    /// <summary>Who has agreed while analytics were off is asked again once they are on.</summary>
    public static bool gdprSigned
    {
        get => Consent >= WantedConsent;
        set => Consent.Value = value ? WantedConsent : 0;
    }

    /// <summary>Until the old scenes and their raid have gone. Whoever loaded a scene alone meanwhile would undo the restart.</summary>
    public static bool IsRestarting => restartingTo is not null;

    static int WantedConsent => Platform.AnalyticsStore is null ? 1 : 2;

    static GameParametersScriptable Names => GameParametersScriptable.Instance!;

    /// <summary>Drops the connection and everything that was loaded, and starts again as from the launch.</summary>
    public static void HardRestartToPreLoad()
    {
        if (restartingTo == Names.cleanToPreloadScene) return;
        foreach (var listener in Delegate.EnumerateInvocationList(OnHardRestart)) EngineLog.Guard(listener);
        if (OnlineServicesInterface.Exists)
        {
            var online = OnlineServicesInterface.Instance;
            // Or he would wait in vain for their next start.
            if (online.Initialised && online.RaidGroups.IsInGroup())
                StartupNotices.Add("Out of your group", "The game had to connect anew, and you lost your place in the raid group.");
            online.Stop();
        }
        Shop.IsWaitingForStore = false;
        BeginRestart(Names.cleanToPreloadScene);
        BVSceneManager.ReloadApplication(OnLoaded: EndRestart);
    }

    /// <summary>Keeps the connection, loads the profile again and opens a new menu.</summary>
    public static void SoftReloadMetaGame()
    {
        if (IsRestarting) return;
        var menu = Names.metaGameStartSceneName;
        BeginRestart(menu);
        LoadingScreen.SafeSetProgress(0, "Loading Main Menu.");
        LoadingScreen.SafeFadeIn(() =>
        {
            // A hard restart may have overtaken this one while the curtain fell.
            if (restartingTo == menu) BVSceneManager.LoadSceneAsync(menu, SceneMode.Alone, OnLoaded: EndRestart);
        });
    }

    public static IEnumerator ShowGDPRPopupIfNeeded()
    {
        if (gdprSigned) yield break;
        // The splash screen would hide it.
        while (!LoadingScreen.Instance!.IsShown) yield return null;
        LoadingScreen.SafeOverrideProgressText("");
        var popup = PopupManager.PopWindow(GameParametersScriptable.privacyPolicyPopup, wantedCanvas: (Canvas)LoadingScreen.Instance.Node);
        while (popup.Exists()) yield return null;
        gdprSigned = true;
    }

    public override IEnumerator Init()
    {
        CoreDebug.SetLogErrorFunction(OnError);
        yield return ShowGDPRPopupIfNeeded();
        DataAnalytics.StartIfAllowed();
        if (FacebookClient.Instance is { } socialNetwork) socialNetwork.StartRoutine(socialNetwork.Initialize());
        AppsFlyerClient.Instance?.Initialize();
        LoadingScreen.SafeSetProgress(0.33f, "After Facebook&Analytics");

        var hasMadeHero = !OnBoardingPhases.ShouldStartOnBoarding();
        var job = new JobContextWithResult<GameLoadingJobResult>();
        yield return GameLoadingJob.InitializeOnlineServicesInterfaceJob(this, job);
        if (!job.IsSuccessful) yield break;
        EngineLog.Info($"GameLoader.InitializeOnlineServicesInterfaceJob.Success.Time: {Time.RealNow}");

        // He may have meant to join his friends, and would think his hero there lost.
        if (hasMadeHero && OnBoardingPhases.ShouldStartOnBoarding() && LocalServer.IsWanted && DataFolder.HasBeenOnServers)
        {
            StartupNotices.Add("Playing alone",
                "You have no hero here. If you have made one on a friend's server, he is safe there: quit, and join it as you did then.");
        }

        EngineLog.Info($"GameLoader.InitNetworkClient.Time: {Time.RealNow}");
        GameSetup.BuildSession();
        this.Listen(SingletonBVAPI.Events.cleanPreload, () =>
        {
            EngineLog.Info($"CleanPreLoad.Time: {Time.RealNow}");
            Scenes.Unload(Names.preloadSceneName);
        });
        EngineLog.Info($"LoadStartScene.Time: {Time.RealNow}");
        BVSceneManager.LoadSceneAsync(job.Result!.sceneName!, SceneMode.Added);
    }

    static void BeginRestart(string scene)
    {
        restartingTo = scene;
        GameLoadingJob.ForceNextInit = true;
        // The curtain falls in game time.
        TimeScale.Reset();
        MusicManager.Instance?.Stop(fadeOut: true);
    }

    static void EndRestart()
    {
        // The scene of a running raid went without ending it.
        GameplayClient.Instance?.StopClient();
        OfflineGameplayServer.Instance?.StopServer();
        if (SingletonBVAPI.IsReady && SingletonBVAPI.API.gameScheduler.GameInitialized) SingletonBVAPI.Events.endGame.Invoke();
        restartingTo = null;
    }

    /// <summary>Any thread may log an error, and so may whoever hears of one.</summary>
    static void OnError(string message)
    {
        EngineLog.Error(message);
        if (MainThread.IsCurrent) Raise();
        else if (MainThread.IsInitialized) MainThread.Post(Raise);

        void Raise()
        {
            if (raisingError || !SingletonBVAPI.IsReady) return;
            raisingError = true;
            EngineLog.Guard(message, SingletonBVAPI.Events.errorOccured.Invoke);
            raisingError = false;
        }
    }
}

/// <summary>The middle of a hard restart: it destroys whatever has outlived the scenes, and goes back to the pre-load scene.</summary>
public sealed class PersistentObjectsCleaner : KYRMono
{
    static readonly string[] Kept = [LoadingScreen.CanvasName, QuarnIAPImpl.NodeName];

    public override IEnumerator Init()
    {
        foreach (var root in Scenes.Persistent.Roots.Where(root => !Kept.Contains(root.Name)).ToList()) root.Destroy();
        yield return null;
        Scenes.Load(GameParametersScriptable.Instance!.preloadSceneName, SceneMode.Alone);
    }
}
