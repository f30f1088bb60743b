using Brimvale.Client.Startup;
using Brimvale.Server.Raids;
using Brimvale.Wire;
using BV.UI;
using KYR.Online;
using Orleans;
using Veltrane;
using Veltrane.Plugins.GameSession;

namespace Brimvale.Client.Tests.Session;

/// <summary>Online raids that end badly, in the whole game. <c>./dev trial road</c> plays those that end well.</summary>
public sealed class OnlineRaidTests : IDisposable
{
    readonly RunningGame game = new(() =>
    {
        LocalServer.Adjust = settings => settings with { MatchWait = 45 };
        Install.OpenMenuAs(NamedPlayer.Rich);
    });

    string raidId = "";

    public OnlineRaidTests() => SingletonBVAPI.Events.MMFound.AddListener(match => raidId = match.MatchId!, this);

    static int Keys => OnlineServicesInterface.Instance.Generators.GetAccAndCapacity(TokenGeneratorType.BossRaidKey).Item1;

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_refusal_is_told_and_a_raid_that_the_player_quits_costs_his_key_without_a_word()
    {
        var keys = Keys;
        Request(Packaged.Gates[^1]);
        game.Until(() => Says("too low"));
        game.Tap("Ok");
        game.UntilMenuIsNew();

        Request(Packaged.KeyGate);
        game.Until(() => RunningGame.IsFighting);
        GameplayClient.Instance!.DisconnectFromServer();
        game.Until(() => RunningGame.IsInMenu);
        game.Pass(1);
        Assert.Equal((keys - 1, null), (Keys, Find.First<Popup_PromptMessage>()));
        AssertOnlyReported("too low");
    }

    [Fact]
    public void A_search_whose_answer_is_lost_is_given_up_after_a_minute_and_costs_nothing()
    {
        // The lobby waits for him, so the answer cannot come before the game has been made deaf.
        using var idler = Stranger();
        var keys = Keys;
        Request(Packaged.KeyGate);
        var matchmaker = OnlineServicesInterface.Instance.Matchmaking.GetOnlineService()!;
        game.Until(() => matchmaker.OnMatchUpdateV2 is not null);
        matchmaker.OnMatchUpdateV2 = (_, _) => { };
        // In long frames, which take no more real time than short ones.
        for (var end = Time.Now + 55; Time.Now < end;) Stepping.Skip(0.25f);
        Assert.Null(Find.First<Popup_PromptMessage>());
        game.Until(() => Says("No answer from server."), atMostSeconds: 30);
        game.Tap("Ok");
        game.UntilMenuIsNew();
        Assert.Equal(keys, Keys);
        AssertOnlyReported("No answer from server.");
    }

    [Fact]
    public void A_search_that_the_player_cancels_ends_on_the_server_and_for_his_friends_too()
    {
        using var idler = Stranger();
        var friends = OnlineServicesInterface.Instance.Friends;
        Stepping.Await(() => idler.Friends.InviteFriend(OnlineServicesInterface.Instance.GetUserId()!));
        Stepping.Await(() => friends.AnswerFriendInvitation(idler.Id, accept: true));
        var keys = Keys;
        Request(Packaged.KeyGate);
        game.Until(() => idler.Friends.Friends.Any(friend => friend.Details == "about to go to raid..."));
        game.Tap("Cancel");
        game.Until(() => PopupManager.Top is MainWindow);
        game.Until(() => idler.Friends.Friends.Any(friend => friend.Details == "Not in raid"));
        // With him gone nobody is left to wait for, so a search that was still open would now become a raid.
        idler.Dispose();
        game.Pass(3);
        Assert.Equal((keys, false), (Keys, GameplayClient.Instance!.started));
        Assert.Empty(game.Errors);

        // A call that cannot be made must not break the routine that waits for it: the window would never close.
        ClientProvider.DisconnectScene(Protocol.MatchmakerScene);
        game.Until(() => OnlineServicesInterface.Instance.Matchmaking.GetOnlineService()!.CancelMatch().IsFaulted);
    }

    [Fact]
    public void A_connection_lost_while_joining_is_told_and_the_key_comes_back()
    {
        var keys = Keys;
        Request(Packaged.KeyGate);
        game.Until(() => GameplayClient.Instance!.started);
        GameplayClient.Instance!.StopClient();
        game.Until(() => Says("Connection with game server lost while connecting to raid."));
        game.Tap("Ok");
        game.UntilMenuIsNew();
        game.Until(() => Says("You have your key back."));
        Assert.Equal(keys, Keys);
        AssertOnlyReported("Connection with game server lost");
    }

    [Fact]
    public void A_reload_in_the_middle_of_a_raid_leaves_the_game_fit_for_the_next()
    {
        foreach (var raid in (RaidChoice[])[Packaged.Gates[0], Packaged.DailyGate])
        {
            Request(raid);
            game.Until(() => RunningGame.IsFighting);
            Assert.Null(RunningGame.World.FirstDesynchronisedTick);
            GameLoader.SoftReloadMetaGame();
            game.Until(() => RunningGame.IsInMenu);
        }
        game.Until(() => Says("Any new treats wait on the map!"));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void Who_leaves_a_raid_is_gone_for_the_others_and_a_closed_game_learns_at_its_next_start_that_it_went_on()
    {
        using var mate = Stranger();
        var his = new BotRaid(mate.Bot);
        var search = his.Play(Packaged.Gates[0]);
        Request(Packaged.Gates[0]);
        game.Until(() => RunningGame.World.RaidStarted && his.Begun.IsCompleted);

        his.Quit();
        game.Until(() => Says("Pip has left.") && search.IsCompleted);
        LocalRaids.SkipNodes();
        game.Until(() => Says("Pip</color> (gone)"));
        game.Tap("Next");
        game.UntilMenuIsNew();
        game.Pass(1);
        Assert.False(Says("That raid is over for you"));

        // As a game finds it that was closed in the middle.
        UnfinishedRaid.Begin(toll: 0);
        GameLoader.SoftReloadMetaGame();
        game.UntilMenuIsNew();
        game.Until(() => Says("If the others fight on"));
        game.Tap("Ok");

        // As one that lost the server when the raid was won, but had not seen it.
        UnfinishedRaid.Begin(toll: 0);
        var gate = Packaged.Gates[0];
        Stepping.Await(() => OnlineServices.GiveRaidChest(
            CareerType.Knight, 0, gate.RegionID, gate.CounterID, gate.GateIndex, NamedPlayer.DeveloperKey));
        GameLoader.SoftReloadMetaGame();
        game.UntilMenuIsNew();
        game.Until(() => Says("its chest is yours"));
        Assert.Empty(game.Errors);
    }

    [Theory]
    [InlineData(false, "If the others fight on")]
    [InlineData(true, "the others could not wait")]
    public void Who_is_gone_or_sent_away_while_his_raid_loads_learns_why_and_that_his_key_is_spent(bool isSentAway, string why)
    {
        var keys = Keys;
        using var mate = Stranger();
        Stepping.Await(async () =>
        {
            await mate.Bot.Grow(levels: 10, NamedPlayer.DeveloperKey);
            return true;
        });
        var search = new BotRaid(mate.Bot).Play(Packaged.KeyGate);
        Request(Packaged.KeyGate);
        game.Until(() => OnlineServicesInterface.Instance.Matchmaking.Company?.ConnectedPlayers
            .Any(player => player.UserId == mate.Id && player.Status == PlayerStatus.Ready) == true);
        game.Until(() => GameSchedulerView.Exists);
        Assert.False(RunningGame.World.RaidStarted);
        if (isSentAway) GameplayClient.Instance!.HandleMessage(MyMsgType.Disconnect, new("", new OfflineServerConnection()));
        else GameLoader.SoftReloadMetaGame();
        game.UntilMenuIsNew();
        game.Until(() => Says(why) && Says("Your key is spent."));
        Assert.Equal(keys - 1, Keys);
        Assert.False(search.IsFaulted);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void A_host_that_dies_ends_the_raid_with_a_message_and_gives_the_key_back()
    {
        var keys = Keys;
        Request(Packaged.KeyGate);
        game.Until(() => RunningGame.World.RaidStarted);
        Stepping.Await(async () =>
        {
            await (await LocalServer.Start()).Grains.GetGrain<IRaidGrain>(raidId)
                .AsReference<Orleans.Core.Internal.IGrainManagementExtension>()
                .DeactivateOnIdle();
            return true;
        });

        game.Until(() => RunningGame.IsInMenu && Says(RaidTrouble.ConnectionLost.Text));
        Assert.Equal(keys, Keys);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void A_server_that_dies_leaves_the_last_word_to_the_watchdog()
    {
        Request(Packaged.KeyGate);
        game.Until(() => RunningGame.World.RaidStarted);
        LocalServer.Stop();
        game.Until(() => OnlineConnectionState.Instance!.Panel == ConnectionPanel.ConnectionLost);
        game.Until(() => !GameplayClient.Instance!.started);
        game.Pass(2);
        Assert.True(GameSchedulerView.Exists);

        game.Tap("Try again");
        game.Until(() => RunningGame.IsInMenu && Says("lost the server"));
    }

    static LobbyBot Stranger() => Stepping.Await(async () =>
    {
        var bot = await LobbyBot.Enter((await LocalServer.Start()).Url, "Pip", CareerType.Cook);
        // By the answer to any wish the lobby knows him.
        await bot.Groups.LeaveGroup();
        return bot;
    });

    static void Request(RaidChoice gate) => SingletonBVAPI.Events.matchMakingRequested.Invoke(gate.AsRequest);

    /// <summary>A raid that nobody gets into is an error, which analytics pass on to the host.</summary>
    void AssertOnlyReported(string reason)
    {
        var error = Assert.Single(game.Errors);
        Assert.StartsWith("[Matchmaking] ", error, StringComparison.Ordinal);
        Assert.Contains(reason, error, StringComparison.Ordinal);
    }

    static bool Says(string words) => Find.All<Label>().Exists(label => label.Text.Contains(words, StringComparison.Ordinal));
}
