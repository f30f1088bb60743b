using BV.UI;
using KYR.Online;
using KYR.Online.DAT;

namespace BV;

/// <summary>Drives the start scene: it loads the profile, opens the main window and lifts the curtain.</summary>
public sealed class GameStart : Singleton<GameStart>
{
    /// <summary>What the log says at the first moment in which the menu takes taps.</summary>
    public const string ReadyLine = "The menu is open.";

    const float LongestPainting = 3;

    bool opened;

    public static bool MetaGameLoaded => Exists && Instance!.opened;

    public static void BuildScene()
    {
        NotificationManager.Build();
        NotificationPelletManager.Build();
        PopupManager.BuildMainCanvas().Attach<GameStart>();
    }

    public override IEnumerator Init()
    {
        var job = new JobContextWithResult<GameLoadingJobResult>();
        yield return GameLoadingJob.InitializeOnlineServicesInterfaceJob(this, job);
        if (!job.IsSuccessful)
        {
            if (!GameLoader.IsRestarting)
                CoreDebug.LogError($"[GameStart] InitializeOnlineServicesInterfaceJob failed! Reason: {job.Result?.failReason}");
            yield break;
        }
        if (job.Result!.sceneName is { } other && other != GameParametersScriptable.Instance!.metaGameStartSceneName)
        {
            EngineLog.Info($"Loading scene '{other}' from GameStart.".InRed());
            Scenes.Load(other, SceneMode.Alone);
            yield break;
        }

        DataAnalytics.StartIfAllowed();
        var api = SingletonBVAPI.API;
        var events = SingletonBVAPI.Events;
        Time.TargetFrameRate = api.gameParameters.metaGameTargetFrameRate;
        Input.MultiTouch = false;
        LoadingScreen.SafeSetProgress(1, "Loading Scene done");
        PopupManager.PopWindow<MainWindow>();
        yield return null;
        MusicManager.Instance?.Play(Soundtrack.Menu, crossFade: true);
        EngineLog.Guard(events.metagameAboutToStart.Invoke);

        yield return Showroom.Instance?.Sculpted;
        var giveUp = Time.RealNow + LongestPainting;
        do yield return null;
        while (FrameLoop.IsPreparing && Time.RealNow < giveUp);
        opened = true;
        LoadingScreen.SafeFadeOut();
        EngineLog.Guard(events.cleanPreload.Invoke);
        yield return null;
        EngineLog.Guard(events.metagameStarted.Invoke);
        UnfinishedRaid.Tell();
        StartupNotices.Tell();

        while (LoadingScreen.Instance is { TakesTaps: true }) yield return null;
        EngineLog.Info(ReadyLine);
    }
}
