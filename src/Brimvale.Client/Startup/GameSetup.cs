using Brimvale.Client.Audio;
using Brimvale.Client.Onboarding;
using Brimvale.Client.QuickPlay;
using Brimvale.Client.Session;
using BV.UI;
using KYR.Online;

namespace Brimvale.Client.Startup;

/// <summary>The game's scenes and what outlives them, with or without a window.</summary>
public static class GameSetup
{
    /// <exception cref="GameDataException">The files beside the program are broken.</exception>
    public static GameTables ReadGameData() => new(name => File.ReadAllText(Path.Combine(Folders.PackagedGameData, name)));

    /// <summary>Opens the first scene; all else follows by itself.</summary>
    public static void Launch()
    {
        var names = DefineSettings();
        (OnlineHooks.HardRestartWanted, OnlineHooks.SoftRestartWanted) = (GameLoader.HardRestartToPreLoad, GameLoader.SoftReloadMetaGame);
        Scenes.Define(names.splashScreenSceneName, () => SplashScreen.Build([names.loadingScreenSceneName, names.preloadSceneName]));
        Scenes.Define(names.loadingScreenSceneName, () => LoadingScreen.Build());
        Scenes.Define(names.preloadSceneName, BuildPreload);
        Scenes.Define(names.cleanToPreloadScene, () => new Node("Cleaner").Attach<PersistentObjectsCleaner>());
        Scenes.Define(names.OnBoardingSceneName, OnBoardingManager.BuildScene);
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

    /// <summary>The game without server and menu, for its raids alone. The loading screen is up; the flow says what comes next.</summary>
    public static QuickPlayFlow Build(GameTables data)
    {
        LoadingScreen.Build().ShowInstantly(true);
        DefineSettings();
        SingletonBVAPI.Create(data.Parameters, data.Catalogue, data.Misc);
        GameAudio.Build();
        PopupManager.Build();
        return BuildSession();
    }

    /// <summary>What plays raids. It needs the game's context.</summary>
    public static QuickPlayFlow BuildSession()
    {
        ArenaScenes.Define();

        // In the order of their steps: what the server sends in a frame reaches the clock in that frame.
        var session = new Node("Session");
        session.MakePersistent();
        var server = session.Attach(new OfflineGameplayServer { IsPrivate = true });
        var connection = session.Attach<OfflineGameplayClient>();
        var client = session.Attach<GameplayClient>();
        var launcher = session.Attach(new RaidLauncher(session.Attach(new OnlineGameplayClient(client)), client));
        session.Attach<DriftingClock>();
        session.Attach<BVObjectScheduler>();
        var quickPlay = session.Attach(new QuickPlayFlow(server, connection, client));
        Scenes.Define(GameParametersScriptable.Instance!.raidSceneViewName, () =>
        {
            if (launcher.IsUnderWay) launcher.BuildRaidScene();
            else quickPlay.BuildRaidScene();
        });
        return quickPlay;
    }

    static void BuildPreload()
    {
        PopupManager.Build();
        GameAudio.Build();
        TerraceStudio.Create();
        var online = BuildOnline().Node;
        online.Attach<LoadingTimeManager>();
        online.Add(new ConnectionPanels(online.Get<OnlineConnectionState>()!));
        new Node(nameof(GameLoader)).Attach<GameLoader>();
    }

    static GameParametersScriptable DefineSettings()
    {
        if (!GameParametersScriptable.HasAsset)
            Assets.Define(() => new GameParametersScriptable { careerXPFillColors = [.. Theme.Careers.Select(ramp => ramp.Base)] });
        return GameParametersScriptable.Instance!;
    }
}
