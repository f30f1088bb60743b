using Brimvale.Server.Raids;
using Veltrane.Plugins.GameSession;

namespace Brimvale.Server.Tests;

/// <summary>One raid, stepped by hand. Its heroes are marked for the AI, so that they fight without being told.</summary>
public sealed class RaidHostTests : IRaidOutlet
{
    const int Mighty = 60, Feeble = 0;

    static readonly GameTables Data = Packaged.Tables;
    static readonly TimeSpan Tick = TimeSpan.FromSeconds(1) / Data.Parameters.ticksPerSecond;

    readonly List<(MyMsgType Type, string Body)>[] heard = [[], [], []];
    readonly RaidReport?[] reports = new RaidReport?[3];
    readonly List<string> errors = [];
    RaidHost host = null!;
    TimeSpan now;

    [Fact]
    public void A_victory_is_shown_only_once_it_is_stored_and_a_leaver_has_no_part_in_it()
    {
        Begin(Packaged.Gates[0], Mighty);
        host.Hear(2, MyMsgType.Disconnect, "");
        Assert.Equal((new RaidReport(), MyMsgType.Disconnect), (reports[2], heard[2][^1].Type));

        Until(() => host.World.RaidFinished);
        var gate = host.World.startGameVariables.Gate(Data.Catalogue);
        Assert.Equal(new(Victory: new(gate.rewardedGlobalXP, gate.rewardedJobXP, gate.wizardRewardedChestID)), reports[1]);
        Assert.Equal(host.World.CurrentTick - 1, LastTick(0).currentTick);

        host.Stored(0);
        Pass(seconds: 11);
        Assert.Contains(ServerEvent.raidFinished, LastTick(0).events!);
        Assert.Equal((MyMsgType.ServerTick, MyMsgType.Disconnect, true), (heard[0][^1].Type, heard[1][^1].Type, host.IsOver));
        Assert.Empty(errors);
    }

    [Fact]
    public void A_defeat_leaves_nothing()
    {
        Begin(Packaged.Gates[^1], Feeble);
        Until(() => host.World.RaidFinished);
        Assert.All(reports, report => Assert.Equal(new(), report));
    }

    [Theory]
    [InlineData(true, 2, true)]
    [InlineData(true, 1, false)]
    [InlineData(false, 3, false)]
    public void An_endless_raid_leaves_the_score_so_far(bool isGroup, int players, bool onGroupLadder)
    {
        Begin(Packaged.DailyGate, Mighty, isGroup, players);
        Until(() => host.World.RaidInstance!.GetCurrentScore() == 2);
        host.Leave(0);
        var gate = host.World.startGameVariables.Gate(Data.Catalogue);
        Assert.Equal(new(Endless: new(onGroupLadder ? gate.groupRewardLadderID : gate.soloRewardLadderID, 2, false)), reports[0]);
    }

    [Fact]
    public void Who_never_enters_holds_nobody_up_and_keeps_his_keys()
    {
        Open(Packaged.Gates[0], Mighty);
        host.Enter(0);
        host.Enter(1);
        Pass(seconds: 9);
        Assert.Equal([MyMsgType.GivenRole], heard[0].Select(message => message.Type));
        Pass(seconds: 2);
        host.Hear(0, MyMsgType.PlayerReady, "");
        host.Hear(1, MyMsgType.PlayerReady, "");
        host.Enter(2);
        Pass(seconds: 1);

        Assert.Equal([null, null, RaidReport.Refund], reports);
        Assert.Equal([MyMsgType.ServerTick, MyMsgType.ServerTick, MyMsgType.Disconnect], heard.Select(messages => messages[^1].Type));
    }

    [Theory]
    [InlineData("ready after 20", 21, null)]
    [InlineData("never ready", 42, false)]
    [InlineData("leaves", 3, false)]
    [InlineData("leaves first", 3, true)]
    [InlineData("only says so", 42, false)]
    public void Who_is_not_ready_while_others_are_loses_his_keys_but_a_slow_machine_has_time(string last, int seconds, bool? keysBack)
    {
        Open(Packaged.Gates[0], Mighty);
        // Before the raid's start that means nothing.
        if (last == "only says so") host.Hear(2, MyMsgType.PlayerReady, "");
        for (var place = 0; place < 3; place++) host.Enter(place);
        if (last == "leaves first") host.Leave(2);
        host.Hear(0, MyMsgType.PlayerReady, "");
        host.Hear(1, MyMsgType.PlayerReady, "");
        if (last == "leaves") host.Leave(2);
        if (last == "ready after 20")
        {
            Pass(seconds: 20);
            host.Hear(2, MyMsgType.PlayerReady, "");
        }
        Pass(seconds - (last == "ready after 20" ? 20 : 0));

        Assert.Equal([null, null, keysBack is { } back ? new(KeysBack: back) : null], reports);
        Assert.Equal(MyMsgType.ServerTick, heard[0][^1].Type);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_leader_who_leaves_before_the_start_has_paid_only_if_somebody_goes(bool somebodyGoes)
    {
        Open(Packaged.Gates[0], Mighty, isGroup: true, players: 2);
        host.Enter(1);
        host.Leave(0);
        Assert.Null(reports[0]);
        host.Hear(1, somebodyGoes ? MyMsgType.PlayerReady : MyMsgType.Disconnect, "");
        Pass(seconds: 1);
        Assert.Equal(new(KeysBack: !somebodyGoes), reports[0]);
    }

    [Fact]
    public void A_client_can_name_no_hero_and_start_no_raid()
    {
        Open(Packaged.Gates[0], Feeble);
        host.Enter(0);
        host.Hear(0, MyMsgType.PlayerData, new PlayerDataMessage { teamMate = Hero(0, Mighty) }.Serialize());
        host.Hear(0, MyMsgType.StartGame, "");
        Assert.Single(heard[0]);
        Pass(seconds: 11);
        Assert.Equal(Feeble, host.World.teamMates[0].playerLevel);
    }

    [Fact]
    public void An_empty_tick_is_short()
    {
        Begin(Packaged.Gates[0], Mighty);
        Until(() => LastTick(0).IsEmpty);
        var tick = LastTick(0);
        Assert.Equal($$"""{@04{{tick.currentTick}},@00@02@03,"messageID":{{tick.messageID}}}""", heard[0][^1].Body);
    }

    [Fact]
    public void The_state_behind_a_hash_is_told_once_to_who_asks()
    {
        Begin(Packaged.Gates[0], Mighty);
        for (var times = 0; times < 2; times++) host.Hear(0, MyMsgType.Error, new StateMessage { tick = 0 }.Serialize());
        var answer = Assert.Single(heard[0], message => message.Type == MyMsgType.Error).Body;
        var state = GPMessageBase.DeserializeAs<StateMessage>(new SymbolZipper(0).UnZip(answer)).state!;
        var hashed = heard[0].First(message => message.Type == MyMsgType.ServerTick).Body;
        Assert.Contains($"\"serverHash\":\"{StateHash.Of(state)}\"", hashed);
    }

    [Fact]
    public void A_state_too_long_for_the_wire_is_not_told()
    {
        Begin(Packaged.Gates[0], Mighty);
        host.World.Heroes[0].SetName(new string('x', 1 << 16));
        Until(() => LastTick(0) is { currentTick: > 0, serverHash: not null });
        host.Hear(0, MyMsgType.Error, new StateMessage { tick = LastTick(0).currentTick }.Serialize());
        Assert.DoesNotContain(heard[0], message => message.Type == MyMsgType.Error);
    }

    [Fact]
    public void A_step_that_throws_sends_everybody_home_with_his_keys()
    {
        Begin(Packaged.Gates[0], Mighty);
        host.World.api.Events.tickUpdate.AddListener(_ => throw new InvalidOperationException(), this);
        Pass(seconds: 1);
        Assert.All(reports, report => Assert.Equal(RaidReport.Refund, report));
        Assert.All(heard, messages => Assert.Equal(MyMsgType.Disconnect, messages[^1].Type));
        Assert.Single(errors);
    }

    [Fact]
    public void A_stall_is_made_up_for_only_a_little_and_a_fight_that_never_ends_is_lost_after_an_hour()
    {
        Begin(Packaged.Gates[0], Mighty, players: 1);
        var before = host.World.CurrentTick;
        host.CatchUp(now += TimeSpan.FromMinutes(1));
        host.CatchUp(now);
        Assert.Equal(before + 8, host.World.CurrentTick);

        // Nobody hears of the last monster's death.
        host.World.api.Events.combatPhaseStarted.AddListener(host.World.api.eventSystem.UnregisterFromAllEvents, this);
        Until(() => host.World.RaidFinished);
        Assert.Equal((new RaidReport(), 60), (reports[0], (int)(host.World.CurrentTick * Tick).TotalMinutes));
    }

    void IRaidOutlet.Send(int player, MyMsgType type, string body) => heard[player].Add((type, body));
    void IRaidOutlet.Announce(int player, PlayerStatus status) { }
    void IRaidOutlet.Settle(int player, RaidReport report) => Assert.Null(Interlocked.Exchange(ref reports[player], report));
    void IRaidOutlet.LogError(string text) => errors.Add(text);

    static TeamMate Hero(int role, int level) => new Recruiter(Data.Parameters, Data.Catalogue, seed: 1).Recruit((CareerType)role, level);

    ServerTick LastTick(int player) => GPMessageBase.DeserializeAs<ServerTick>(new SymbolZipper(0).UnZip(heard[player][^1].Body));

    void Open(RaidChoice gate, int level, bool isGroup = false, int players = 3) =>
        host = new(Data, gate with { Seed = 7 }, Enumerable.Range(0, players).Select(role => Hero(role, level)), isGroup, this, now);

    void Begin(RaidChoice gate, int level, bool isGroup = false, int players = 3)
    {
        Open(gate, level, isGroup, players);
        for (var place = 0; place < players; place++) host.Enter(place);
        for (var place = 0; place < players; place++) host.Hear(place, MyMsgType.PlayerReady, "");
        Pass(seconds: 1);
    }

    void Pass(int seconds)
    {
        var end = now + TimeSpan.FromSeconds(seconds);
        Until(() => now >= end);
    }

    void Until(Func<bool> done)
    {
        for (; !done(); host.CatchUp(now += Tick)) Assert.True(now < TimeSpan.FromHours(2), "It never came to pass.");
    }
}
