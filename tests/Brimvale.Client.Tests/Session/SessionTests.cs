using System.Net;
using Brimvale.Net.Peers;
using Brimvale.Raid;

namespace Brimvale.Client.Tests.Session;

public sealed class SessionTests : IDisposable
{
    static readonly MatchMakingParamsDTO FirstGate = new(11, 21, 0);

    readonly HeadlessRun run = new();
    readonly BVAPI api;
    readonly Node session;
    readonly GameplayClient client;

    public SessionTests()
    {
        var data = Packaged.Read();
        data.Parameters.driftingClockMinimumTicks = 3;
        data.Parameters.driftingClockMaximumTicks = 6;
        data.Parameters.serverPortNumber = 0;
        api = SingletonBVAPI.Create(data.Parameters, data.Catalogue);
        session = new Node();
        client = session.Attach<GameplayClient>();
    }

    public void Dispose() => run.Dispose();

    [Theory]
    [InlineData("1 2 0", "0 1 2")]
    [InlineData("0 0 2 1 1", "0 1 2")]
    [InlineData("0 2 3", "0")]
    public void Ticks_are_released_in_order_and_once(string arriving, string released)
    {
        List<int> heard = [];
        session.Listen(api.Events.onServerTickReceived, tick => heard.Add(tick.currentTick));
        var channel = new OfflineServerConnection();
        client.StartClient(channel);
        foreach (var tick in arriving.Split(' '))
            client.HandleMessage(MyMsgType.ServerTick, new($$"""{"currentTick":{{tick}}}""", channel));
        Assert.Equal(released, string.Join(' ', heard));
    }

    [Theory]
    [InlineData(0, 0.027f)]
    [InlineData(1, 0)]
    [InlineData(2, 0.3f)]
    [InlineData(6, 1)]
    [InlineData(15, 2)]
    public void The_clock_paces_itself_by_its_distance_from_the_server(int gap, float speed)
    {
        session.Attach<DriftingClock>();
        api.Events.onServerTickReceived.Invoke(new ServerTick { currentTick = 99 });
        run.Step();
        Assert.Equal(0, DriftingClock.cursorTime);

        api.Events.startGame.Invoke(default);
        api.Events.onServerTickReceived.Invoke(new ServerTick { currentTick = gap });
        run.FrameSeconds = 0.01f;
        run.Step();
        Assert.Equal(speed, DriftingClock.cursorTime / run.FrameSeconds, 0.001f);
    }

    [Fact]
    public void A_faulty_view_does_not_stop_a_raise_and_a_disabled_one_hears_nothing()
    {
        var heard = 0;
        var view = new Node().Attach<BVObjectScheduler>();
        view.Listen(api.Events.raidStarted, () => throw new InvalidDataException());
        view.Listen(api.Events.raidStarted, () => heard++);
        api.Events.raidStarted.Invoke();
        view.Enabled = false;
        api.Events.raidStarted.Invoke();
        Assert.Equal((1, 1), (heard, run.Logged(LogType.Exception).Count()));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_own_server_leads_a_raid_as_authority_or_as_relay(bool relay)
    {
        var host = session.Attach(new OfflineGameplayServer { IsPrivate = true });
        session.Attach<BVObjectScheduler>();
        host.SetIsDebug(relay);
        host.StartServer(FirstGate, serverSeed: 3);
        Assert.Equal(relay, host.server!.api == api);
        PlayIntoTheFirstFight(address: "", pump: () => { });
    }

    [Fact]
    public void The_game_logs_what_differs_from_the_servers_world()
    {
        session.Attach(new OfflineGameplayServer { IsPrivate = true }).StartServer(FirstGate, serverSeed: 3);
        session.Attach<BVObjectScheduler>();
        PlayIntoTheFirstFight(address: "", pump: () => { });
        api.gameScheduler.Heroes[2].SetName("Impostor");
        InRealTime(() => run.Logged(LogType.Error).Count() == 2);
        Assert.Matches(@"What differs:\n\[2\] server .* \| client Impostor, .*$", run.Logged(LogType.Error).Last());
    }

    [Fact]
    public void A_raid_runs_over_a_real_socket_and_its_end_is_noticed()
    {
        // Another device's server: a context of its own behind a socket.
        var mail = new Mailbox();
        var socket = new LanEndpoint(mail, new PeerOptions { Address = IPAddress.Loopback, MaxIncoming = 1 });
        var server = new BVAPI(api.gameParameters, api.objectMapper).CreateObject<GameplayServer>();
        server.ResetServer(3, FirstGate.RaidRegionID, FirstGate.RaidCounterID, FirstGate.RaidGateID);
        api.gameParameters.serverPortNumber = socket.Port;
        var produced = -1;
        server.Announced += message => produced = (message as ServerTick)?.currentTick ?? produced;
        var received = -1;
        session.Listen(api.Events.onServerTickReceived, tick => received = tick.currentTick);

        using (socket)
            PlayIntoTheFirstFight("127.0.0.1", pump: () =>
            {
                mail.Deliver(
                    letter => server.HandleMessage(letter.Type, new(letter.Body, new OfflineClientConnection { Link = letter.Link })));
                if (produced - received < 20 && produced - api.gameScheduler.CurrentTick < 40) server.api.StepObjects();
            });
        InRealTime(() => !client.started);
        Assert.Equal(RaidTrouble.ConnectionLost, client.Trouble);
    }

    [Fact]
    public void A_served_raid_hangs_up_on_a_peer_that_talks_nonsense_and_answers_those_who_look_for_it()
    {
        var host = session.Attach<OfflineGameplayServer>();
        host.StartServer(FirstGate, "127.0.0.1");
        var mail = new Mailbox();
        var heard = new List<MyMsgType>();
        using var peer = new LanEndpoint(mail, new PeerOptions { Address = IPAddress.Loopback, HearsAnnouncements = true });
        _ = peer.Connect(new IPEndPoint(IPAddress.Loopback, host.Port!.Value));
        InRealTime(() =>
        {
            peer.Search(host.Port!.Value);
            mail.Deliver(letter =>
            {
                heard.Add(letter.Type);
                letter.Link.Send(MyMsgType.PlayerData, "nonsense");
            });
            return heard.Contains(MyMsgType.Disconnect) && peer.Found is not null;
        });
        Assert.Equal([MyMsgType.Connect, MyMsgType.Disconnect], heard);
        Assert.Equal((host.Port, GameplayServer.ServerState.Started), (peer.Found?.Port, host.server!.state));
    }

    void PlayIntoTheFirstFight(string address, Action pump)
    {
        var events = api.Events;
        var world = api.gameScheduler;
        var hero = new Recruiter(api.gameParameters, api.objectMapper, 1).Recruit(CareerType.Cook, 0);
        hero.extraData = null;
        session.Listen(events.onClientConnected,
            () => client.SendMessageToServer(MyMsgType.PlayerData, new PlayerDataMessage { teamMate = hero }));
        session.Listen(events.onClientRoleGiven, role => world.playerCharacterID = role);
        session.Listen(events.onClientRoleGiven, () => client.SendMessageToServer(MyMsgType.StartGame, new IntMessage()));
        session.Listen(events.startGame, variables => Veltrane.MainThread.Post(() => world.InitializeGame(variables)));
        session.Listen(events.preparationPhaseStarted, () => events.playerWantsToBeReadyInPreparation.Invoke(world.Heroes[hero.role]));
        session.Attach<OfflineGameplayClient>().StartClient(address);
        session.Attach<DriftingClock>();

        InRealTime(() =>
        {
            pump();
            return world.phase == GameScheduler.Phase.Combat;
        });
        // Had the hero's "ready" not arrived, the camp would have waited its twenty seconds.
        Assert.InRange(world.CurrentTick, 1, 15 * api.gameParameters.ticksPerSecond);
        Assert.Null(world.FirstDesynchronisedTick);
    }

    /// <summary>Sockets do not follow stepped time, so the frames must not run far ahead of them.</summary>
    void InRealTime(Func<bool> done)
    {
        var limit = System.Diagnostics.Stopwatch.StartNew();
        for (; !done(); run.Step())
        {
            Assert.True(limit.Elapsed.TotalSeconds < 30, "It did not happen.");
            if (OfflineGameplayServer.Instance is not { IsPrivate: true }) Thread.Sleep(1);
        }
    }
}
