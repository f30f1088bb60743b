using Brimvale.Client.Audio;
using Brimvale.Client.QuickPlay;
using Brimvale.Client.Session;
using BV.UI;
using KYR.Online;

namespace Brimvale.Client.Startup;

/// <summary>What lives as long as the game, with or without a window.</summary>
public static class GameSetup
{
    /// <exception cref="GameDataException">The files beside the program are broken.</exception>
    public static GameTables ReadGameData() => new(name => File.ReadAllText(Path.Combine(Folders.PackagedGameData, name)));

    /// <summary>Builds the online object, and answers what it asks of the client.</summary>
    public static OnlineServicesInterface BuildOnline()
    {
        DefineSettings();
        OnlineHooks.OwnServerWanted = async () => (await LocalServer.Start()).Url;
        OnlineHooks.LoadingTextChanged = LoadingScreen.SafeOverrideProgressText;
        OnlineHooks.LoadingProgressed = LoadingScreen.SafeSetProgress;
        if (OnlineConstantValues.SecretKey is not null) Platform.Store = new TestStore();
        return OnlineServicesInterface.Create();
    }

    /// <summary>Leaves the loading screen up; the flow that it returns says what comes next.</summary>
    public static QuickPlayFlow Build(GameTables data)
    {
        if (!LoadingScreen.HasInstance) LoadingScreen.Build().ShowInstantly(true);
        DefineSettings();
        if (!SingletonBVAPI.HasInstance) SingletonBVAPI.Create(data.Parameters, data.Catalogue, data.Misc);
        ArenaScenes.Define();
        GameAudio.Build();
        PopupManager.Build();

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

    static void DefineSettings() =>
        Assets.Define(() => new GameParametersScriptable { careerXPFillColors = [.. Theme.Careers.Select(ramp => ramp.Base)] });
}
