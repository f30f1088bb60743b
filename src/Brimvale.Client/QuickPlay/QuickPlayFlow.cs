using Brimvale.Client.Audio;
using Brimvale.Client.Session;
using BV.UI;

namespace Brimvale.Client.QuickPlay;

/// <summary>The round from the start screen into a raid with two AI team-mates, against a server in this process, and back.</summary>
public sealed class QuickPlayFlow(OfflineGameplayServer server, OfflineGameplayClient connection, GameplayClient client)
    : Singleton<QuickPlayFlow>
{
    const string StartScene = "QuickPlay", EmptyScene = "BetweenRaids";

    Routine? leaving;

    /// <summary>The raid under way; null on the start screen.</summary>
    public Outing? Current { get; private set; }

    public List<Destination> Destinations => field ??= Destination.All(SingletonBVAPI.API.objectMapper);

    public void ShowStartScreen() => Leave(next: null);

    public void Launch(Outing outing) => Leave(outing);

    /// <summary>Gives up a change of scene that is under way.</summary>
    public void StopLeaving() => leaving?.Stop();

    protected override void OnEnable()
    {
        Scenes.Define(StartScene, BuildStartScene, () => StartStage.Prepare(Outing.Remembered(Destinations)));
        Scenes.Define(EmptyScene, static () => { });

        var events = SingletonBVAPI.Events;
        this.Listen(events.onClientConnected, OnConnected);
        this.Listen(events.onClientRoleGiven, OnRoleGiven);
        this.Listen(events.startGame, OnStartGame);
        this.Listen(events.onClientDisconnected, OnDisconnected);
    }

    void BuildStartScene()
    {
        (Time.TargetFrameRate, Input.MultiTouch) = (SingletonBVAPI.API.gameParameters.metaGameTargetFrameRate, false);
        MusicManager.Instance?.Play(Soundtrack.Menu, crossFade: true);
        _ = new StartScreen(Destinations, Launch, home: OnlineHooks.SoftRestartWanted, client.Trouble);
    }

    public void BuildRaidScene()
    {
        Outing? next = null;
        var tally = new Node(nameof(RaidTally)).Attach<RaidTally>();
        RaidScene.Build(ShowResult, returnToMenus: () => Leave(next));

        void ShowResult(RaidEnd end, Action finished)
        {
            var onward = end is { Defeat: false, EndlessScore: null } ? Current!.Next(Destinations) : Current;
            onward?.Remember();
            HUD.UI_MainCanvas.Instance?.MakeRoomForResult();
            _ = new ResultScreen(end, tally, Current!, onward, chosen =>
            {
                next = chosen;
                finished();
            });
        }
    }

    void Leave(Outing? next)
    {
        if (leaving is not { IsDone: false } && !GameLoader.IsRestarting) leaving = StartRoutine(ChangeTo(next));
    }

    /// <summary>Clears away whatever is on the screen, behind the curtain, and begins the raid or shows the start screen.</summary>
    IEnumerator ChangeTo(Outing? next)
    {
        TimeScale.Reset();
        MusicManager.Instance?.Stop(fadeOut: true);
        // Workers sculpt what comes next while the curtain still falls.
        foreach (var scene in next?.ArenaScenes(SingletonBVAPI.API.objectMapper) ?? [StartScene])
            if (Scenes.IsDefined(scene)) Scenes.Prepare(scene);
        LoadingScreen.SafeSetProgress(0, nameof(ChangeTo));
        var covered = false;
        LoadingScreen.SafeFadeIn(() => covered = true);
        while (!covered) yield return null;

        yield return Scenes.Load(EmptyScene, SceneMode.Alone);
        Current = null;
        connection.StopClient();
        server.StopServer();
        SingletonBVAPI.Events.endGame.Invoke();
        LoadingScreen.SafeSetProgress(0.2f, "Cleared");

        if (next != null) Connect(next);
        else
        {
            yield return Scenes.Load(StartScene, SceneMode.Alone);
            LoadingScreen.SafeSetProgress(1, "Start screen");
            // A scene's first frame is long, and would swallow the fade.
            yield return null;
            LoadingScreen.SafeFadeOut();
        }
    }

    void Connect(Outing outing)
    {
        Current = outing;
        server.StartServer(outing.Raid, serverSeed: outing.Seed);
        foreach (var mate in outing.TeamMates(SingletonBVAPI.API)) server.ForceAddClient(mate);
        connection.StartClient();
    }

    void OnConnected()
    {
        if (Current != null)
            client.SendMessageToServer(MyMsgType.PlayerData, new PlayerDataMessage { teamMate = Current.Hero(SingletonBVAPI.API) });
    }

    void OnRoleGiven(int role)
    {
        if (Current == null) return;
        if (role != (int)Current.Career)
        {
            client.Abandon(RaidTrouble.RoleRefused);
            return;
        }
        SingletonBVAPI.API.gameScheduler.playerCharacterID = role;
        client.SendMessageToServer(MyMsgType.StartGame, new IntMessage());
    }

    void OnStartGame(StartGameVariables variables)
    {
        if (Current != null) BVSceneManager.Instance.LoadRaidSceneView(variables);
    }

    // Once the raid's scene stands, it sees to the way back itself.
    void OnDisconnected()
    {
        if (Current != null && !GameSchedulerView.Exists) ShowStartScreen();
    }
}
