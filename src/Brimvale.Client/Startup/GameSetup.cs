using Brimvale.Client.Accounts;
using Brimvale.Client.Developer;
using Brimvale.Client.Onboarding;
using BV.UI;
using KYR.Online;
using KYR.Online.DAT;

namespace Brimvale.Client.Startup;

/// <summary>The game's scenes and what outlives them, with or without a window.</summary>
public static partial class GameSetup
{
    /// <summary>Opens the first scene; all else follows by itself.</summary>
    public static void Launch()
    {
        var names = DefineSettings();
        Platform.AnalyticsStore ??= AnalyticsBucket.FromEnvironment();
        OnlineHooks.HardRestartWanted = GameLoader.HardRestartToPreLoad;
        OnlineHooks.SoftRestartWanted = GameLoader.SoftReloadMetaGame;
        Scenes.Define(names.splashScreenSceneName, () => SplashScreen.Build([names.loadingScreenSceneName, names.preloadSceneName]));
        Scenes.Define(names.loadingScreenSceneName, () => GameLoader.OnHardRestart += LoadingScreen.Build().Tips.OnHardRestart);
        Scenes.Define(names.preloadSceneName, BuildPreload);
        Scenes.Define(names.cleanToPreloadScene, () => new Node("Cleaner").Attach<PersistentObjectsCleaner>());
        Scenes.Define(names.OnBoardingSceneName, OnBoardingManager.BuildScene);
        DefineSpare(names);
        Scenes.Define(names.metaGameStartSceneName, GameStart.BuildScene);
        Scenes.LoadNow(names.splashScreenSceneName, SceneMode.Alone);
    }

    /// <summary>Builds the online object, and answers what it asks of the loading screen and the own server.</summary>
    public static OnlineServicesInterface BuildOnline()
    {
        DefineSettings();
        OnlineHooks.OwnServerWanted = async () => (await LocalServer.Start()).Url;
        OnlineHooks.LoadingTextChanged = LoadingScreen.SafeOverrideProgressText;
        OnlineHooks.LoadingProgressed = LoadingScreen.SafeSetProgress;
        if (OnlineConstantValues.SecretKey is not null) Platform.Store = new TestStore();
        return OnlineServicesInterface.Create();
    }

    /// <summary>What plays raids. It needs the game's context.</summary>
    public static void BuildSession()
    {
        ArenaScenes.Define();

        // In the order of their steps: what the server sends in a frame reaches the clock in that frame.
        var session = new Node("Session");
        session.MakePersistent();
        session.Attach(new OfflineGameplayServer { IsPrivate = true });
        session.Attach<OfflineGameplayClient>();
        session.Attach(new OnlineGameplayClient(session.Attach<GameplayClient>()));
        session.Attach<DriftingClock>();
        session.Attach<BVObjectScheduler>();
        Scenes.Define(GameParametersScriptable.Instance!.raidSceneViewName, RaidScene.Build);
    }

    /// <summary>Scenes to which only the developer menu leads.</summary>
    static partial void DefineSpare(GameParametersScriptable names);

    static void BuildPreload()
    {
        PopupManager.Build();
        GameAudio.Build(
            isNewcomer: OnBoardingPhases.GetPlayerOnBoardingPhase()
                is OnBoardingPhases.OnBoardingPhase_NotStarted or OnBoardingPhases.OnBoardingPhase_IntroSlides);
        ShowroomStudio.Create();
        var online = BuildOnline().Node;
        online.Attach<LoadingTimeManager>();
        online.Add(new ConnectionPanels(online.Get<OnlineConnectionState>()!));
        BuildAccounts();
        DeveloperMode.BuildMenu();
        new Node(nameof(GameLoader)).Attach<GameLoader>();
    }

    public static void BuildAccounts()
    {
        var accounts = new Node("Accounts");
        var gameService = accounts.Attach<GooglePlayClient>();
        accounts.Attach<FacebookClient>();
        accounts.Attach<AppsFlyerClient>();
        OnlineHooks.SignInWanted = (job, silently) =>
            silently ? gameService.SilentAuthentication(job) : gameService.Authentication(job);
    }

    /// <returns>The names of the scenes among them.</returns>
    public static GameParametersScriptable DefineSettings()
    {
        if (!GameParametersScriptable.HasAsset)
            Assets.Define(() => new GameParametersScriptable { careerXPFillColors = [.. Theme.Careers.Select(ramp => ramp.Light)] });
        if (!CheatSettings.HasAsset)
            Assets.Define(() => new CheatSettings { menuItemSizeInInch = new(2, 0.4f), menuItemPosInInch = Vector2.Zero });
        return GameParametersScriptable.Instance!;
    }
}
