using System.Collections.Concurrent;
using Brimvale.Content;
using KYR.Core;
using Microsoft.Extensions.Time.Testing;
using static BVModels.CareerType;

namespace Brimvale.Server.Tests;

/// <summary>Raids over the real wire, from the search to the stored profile. Bots that skip every node win within seconds.</summary>
public sealed class RaidTests : IAsyncDisposable
{
    const string Key = "open sesame";
    const int Level = 12;

    static readonly RaidChoice Gate = Packaged.KeyGate;
    static readonly TimeSpan Patience = TimeSpan.FromMinutes(2);

    static CancellationToken Cancellation => TestContext.Current.CancellationToken;

    readonly Scratch scratch = new();
    readonly Troop bots = [];
    readonly ConcurrentQueue<string> complaints = [];
    GameServer? server;

    public async ValueTask DisposeAsync()
    {
        bots.Dispose();
        if (server is not null) await server.DisposeAsync();
        scratch.Dispose();
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task Three_strangers_fight_as_their_stored_heroes_and_are_paid_once(bool recordsAsMaps)
    {
        await Start(recordsAsMaps);
        Bot[] team = [await Hero(Knight), await Hero(Wizard), await Hero(Cook)];
        var before = await team[1].Enter();
        var keys = await team[1].Keys();
        var marks = await team[0].Get<UserDataService>();
        Assert.True(await marks.CheatSetUserData(team[1].Login.UserId, new() { KeyValues = { ["KYRDev"] = "1" } }, Key));
        var raids = Array.ConvertAll(team, bot => new BotRaid(bot) { SkipKey = Key });
        Assert.All(await Task.WhenAll(raids.Select(Play)), outcome => Assert.Equal(RaidResult.Victory, outcome.Result));

        Assert.Single(raids.Select(raid => raid.RaidId).Distinct());
        Assert.All(raids, raid => Assert.Empty(StateDifference.Between(raids[0].World.DescribeState(), raid.World.DescribeState())));
        var wizard = raids[0].World.teamMates[1];
        Assert.Equal(("@04 Wizard", before.Level, Level), (wizard.pseudo, wizard.playerLevel, wizard.careerLevel));
        var hero = raids[0].World.Heroes[1];
        Assert.Equal((team[1].Login.UserId, 1), (hero.GetDrovikID(), hero.SafeGetExtraDataInt("KYRDev")));
        Assert.NotEmpty(wizard.equipmentSet!.gpEquipments!);

        await team[1].Enter();
        var after = await team[1].Enter();
        var gate = Packaged.Of(Gate);
        Assert.Equal((before.Xp + gate.rewardedGlobalXP, keys - gate.requiredKeys), (after.Xp, await team[1].Keys()));
        var chest = Assert.Single(after.Inventory!.Chests, chest => chest?.fromCounterID == Gate.CounterID)!;
        Assert.Equal((gate.wizardRewardedChestID, Level), (chest.chestDataID, chest.chestLevel));
        Assert.Empty(raids.SelectMany(raid => raid.Errors).Concat(complaints));
    }

    [Fact]
    public async Task Whoever_plays_a_raid_at_home_with_the_seed_that_he_was_told_sees_the_AI_do_other_things()
    {
        const int Ticks = 300;
        var time = new FakeTimeProvider();
        await Start(raidClock: time);
        var raid = new BotRaid(await Hero(Knight)) { Plays = false };
        ConcurrentQueue<ServerTick> online = [];
        raid.TickArrived += online.Enqueue;
        _ = Play(raid);
        await raid.Started.WaitAsync(Patience, Cancellation);
        for (; online.Count < Ticks; await Task.Delay(1, Cancellation)) time.Advance(TimeSpan.FromMilliseconds(50));

        var atHome = Rehearse(raid.World);
        Assert.Equal(raid.World.teamMates.Select(hero => hero.pseudo), atHome.start.teamMates.Select(hero => hero.pseudo));
        Assert.NotEqual(Casts(atHome.ticks), Casts(online));
        Assert.Empty(raid.Errors);

        static RaidRecording Rehearse(GameScheduler told)
        {
            using var log = CoreDebug.Divert(Assert.Fail);
            var raid = new HeadlessRaid(Packaged.Tables.Parameters, Packaged.Tables.Catalogue, Gate with { Seed = told.ServerSeed },
                told.teamMates[told.playerCharacterID]);
            var recording = RaidRecording.Of(raid.Server);
            while (recording.tickCount < Ticks) raid.Step();
            return recording;
        }

        static string Casts(IEnumerable<ServerTick> ticks) =>
            string.Join('\n', ticks.Where(tick => tick.currentTick < Ticks).SelectMany(tick => tick.castingSpellsInputs ?? []));
    }

    [Fact]
    public async Task A_search_for_what_he_may_not_play_is_refused_and_costs_nothing()
    {
        await Start();
        var bot = await Hero(Knight);
        var keys = await bot.Keys();
        var tutorial = Authored.Game.Tutorial;
        (RaidChoice Asked, string Answer)[] searches =
        [
            (Gate with { RegionID = -1 }, "no such raid"),
            (Gate with { RegionID = Packaged.DailyGate.RegionID }, "no such raid"),
            (Gate with { GateIndex = 99 }, "no such gate"),
            (new(0, tutorial.Region.Identifier, tutorial.Counter.Identifier, 0), "cannot be played online"),
            (Packaged.Gates[^1], "too low"),
        ];
        foreach (var (asked, answer) in searches) Assert.Contains(answer, await Refusal(asked));
        Assert.Equal(keys, await bot.Keys());

        await (await bot.Get<GeneratorsService>()).ClearGenerators(Key);
        Assert.Contains("keys", await Refusal(Gate));

        async Task<string> Refusal(RaidChoice asked) =>
            (await Assert.ThrowsAsync<ClientException>(() => new BotRaid(bot).Play(asked))).Message;
    }

    [Fact]
    public async Task The_daily_raid_is_the_servers_gate_of_the_day_and_its_score_is_kept()
    {
        await Start();
        var bot = await Hero(Cook, level: 30);
        var raid = new BotRaid(bot) { SkipKey = Key };
        raid.TickArrived += _ =>
        {
            if (raid.World.RaidInstance!.GetCurrentScore() == Packaged.Tables.Parameters.minScoreToBecomeLegend) raid.Quit();
        };
        await raid.Play(Packaged.DailyGate with { GateIndex = 99 }).WaitAsync(Patience, Cancellation);
        await bot.Enter();

        var counter = Packaged.Tables.Catalogue.Require<RaidCounter>(Packaged.DailyGate.CounterID);
        var ladder = DailyRaid.GetDailyRaidGate(counter, server!.Clock.UtcNow).soloRewardLadderID;
        Assert.Equal(raid.World.RaidInstance!.GetCurrentScore(), await (await bot.Get<RewardServices>()).GetDailyRaidScore(ladder));
        Assert.Equal(1, (await (await bot.Get<UserDataService>()).GetUserData())!.SafeGetInt("DefeatedLegendaryBoss"));
    }

    [Fact]
    public async Task Who_quits_reloads_or_talks_rubbish_loses_his_key_and_nothing_of_the_others()
    {
        await Start();
        Bot[] team = [await Hero(Knight), await Hero(Wizard), await Hero(Cook)];
        var keys = await team[0].Keys();
        var raids = Array.ConvertAll(team, bot => new BotRaid(bot));
        var playing = Array.ConvertAll(raids, Play);
        await Task.WhenAll(raids.Select(raid => raid.Begun)).WaitAsync(Patience, Cancellation);

        foreach (var type in Enum.GetValues<MyMsgType>().Except([MyMsgType.Disconnect]))
            for (var i = 0; i < 20; i++) raids[0].Send(type, new IntMessage());
        raids[0].Quit();
        await team[1].Enter();
        await Task.WhenAll(playing[..2]);
        // The listener first: ticks arrive on another thread, and the next node may begin at once.
        raids[2].Events.raidNodeStarted.AddListener(_ => raids[2].Command(CharacterSimpleCommandInput.SkipCurrentNodeCommand, Key), this);
        raids[2].Command(CharacterSimpleCommandInput.SkipCurrentNodeCommand, Key);

        Assert.Equal([RaidResult.Unfinished, RaidResult.Unfinished, RaidResult.Victory],
            (await Task.WhenAll(playing)).Select(end => end.Result));
        foreach (var bot in team) Assert.Equal(keys - 1, await bot.Keys());
        Assert.Empty(raids[2].Errors.Concat(complaints));
    }

    [Fact]
    public async Task A_server_that_stops_in_a_raid_gives_the_key_back_once_and_does_not_complain_of_calls_under_way()
    {
        await Start();
        var bot = await Hero(Knight);
        var keys = await bot.Keys();
        var raid = new BotRaid(bot);
        _ = Play(raid);
        await raid.Begun.WaitAsync(Patience, Cancellation);
        Assert.Equal(keys - 1, await bot.Keys());

        Bot[] busy = [await Hero(Wizard), await Hero(Wizard), await Hero(Cook), await Hero(Cook)];
        await Task.WhenAny(from _ in Enumerable.Range(0, 60) from other in busy select other.EarnOneGold(Key));
        await server!.DisposeAsync();
        Assert.Empty(complaints);
        await Start();
        bots.Add(bot = new(server.Url, bot.Identity));
        await bot.Enter();
        await bot.Enter();
        Assert.Equal(keys, await bot.Keys());
    }

    static Task<RaidOutcome> Play(BotRaid raid) => raid.Play(Gate).WaitAsync(Patience, Cancellation);

    async Task Start(bool recordsAsMaps = false, TimeProvider? raidClock = null) => server = await GameServer.Start(
        new()
        {
            WebPort = 0, GamePort = 0, Store = scratch["store.db"], Developer = true, DeveloperKey = Key, MatchWait = 45,
            RecordsAsMaps = recordsAsMaps,
        },
        (level, line) =>
        {
            if (level <= LogLevel.Warn) complaints.Enqueue(line);
        },
        raidClock: raidClock);

    async Task<Bot> Hero(CareerType career, int level = Level)
    {
        var bot = new Bot(server!.Url);
        bots.Add(bot);
        await bot.Enter($"@04 {career}", career);
        await bot.Grow(level, Key);
        return bot;
    }
}
