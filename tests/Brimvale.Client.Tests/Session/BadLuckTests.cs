namespace Brimvale.Client.Tests.Session;

/// <summary>Raids that cannot go on, against a server in this process.</summary>
public sealed class BadLuckTests : IDisposable
{
    readonly RunningGame game = new();

    public enum Moment { Connecting, Loading, Fighting }

    public enum Mishap { ServerGone, ServerSilent, Garbage, WrongShape, PlayerLeaves }

    static GameplayClient Client => GameplayClient.Instance!;
    static OfflineGameplayServer Host => OfflineGameplayServer.Instance!;

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(Moment.Connecting, Mishap.ServerGone, "Connection lost")]
    [InlineData(Moment.Loading, Mishap.ServerGone, "Connection lost")]
    [InlineData(Moment.Loading, Mishap.ServerSilent, "Connection lost")]
    [InlineData(Moment.Fighting, Mishap.ServerGone, "Connection lost")]
    [InlineData(Moment.Fighting, Mishap.ServerSilent, "Connection lost")]
    [InlineData(Moment.Loading, Mishap.Garbage, "Raid interrupted")]
    [InlineData(Moment.Fighting, Mishap.WrongShape, "Raid interrupted")]
    [InlineData(Moment.Fighting, Mishap.PlayerLeaves, null)]
    public void A_raid_that_cannot_go_on_leads_back_with_a_message_and_the_next_one_runs(Moment moment, Mishap mishap, string? message)
    {
        LocalRaids.LaunchFirstGate();
        game.Until(() => moment switch
        {
            Moment.Connecting => Client.started,
            Moment.Loading => GameSchedulerView.Exists,
            _ => RunningGame.IsFighting,
        });
        switch (mishap)
        {
            case Mishap.ServerGone: Host.StopServer(); break;
            case Mishap.ServerSilent: Host.server!.FinishServer(); break;
            case Mishap.Garbage: Receive("{\"currentTick\":"); break;
            case Mishap.WrongShape: Receive("{\"events\":7}"); break;
            case Mishap.PlayerLeaves: Client.DisconnectFromServer(); break;
        }
        AssertBackWith(message);

        LocalRaids.LaunchFirstGate();
        game.Until(() => RunningGame.IsFighting);
        Assert.Null(RunningGame.World.FirstDesynchronisedTick);

        static void Receive(string body) =>
            Client.HandleMessage(MyMsgType.ServerTick, new GameplayMessage(body, new OfflineServerConnection()));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void An_unknown_arena_leads_back_whether_it_is_the_first_or_a_later_one(bool later)
    {
        LocalRaids.LaunchFirstGate();
        if (later) game.Until(() => RunningGame.World.GameInitialized);
        foreach (var arena in SingletonBVAPI.API.objectMapper.All<RaidArenaData>()) arena.Record.associatedScenes![0] = "atlantis";
        AssertBackWith("Unknown arena");
    }

    [Fact]
    public void Closing_the_window_in_a_fight_ends_everything_quietly()
    {
        LocalRaids.LaunchFirstGate();
        game.Until(() => RunningGame.IsFighting);
        var server = Host.server!;
        FrameLoop.Quit();
        Assert.False(server.serverStarted);
        Assert.DoesNotContain(game.Run.Log, line => line.Type is LogType.Error or LogType.Exception);
    }

    void AssertBackWith(string? message)
    {
        game.UntilOutside(atMostSeconds: 100);
        Assert.Equal(message, Client.Trouble?.Title);
        var isReported = game.Errors.Exists(line => line.StartsWith("[Client] Leaving the raid", StringComparison.Ordinal));
        Assert.Equal(message is "Raid interrupted" or "Unknown arena", isReported);
    }
}
