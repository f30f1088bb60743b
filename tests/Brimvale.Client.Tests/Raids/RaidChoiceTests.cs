using System.Numerics;
using Brimvale.Client.Startup;
using Brimvale.Content;
using BV.UI;
using KYR.Online;

namespace Brimvale.Client.Tests.Raids;

/// <summary>From "Play" to the choice of a gate.</summary>
public sealed class RaidChoiceTests
{
    static CoreEventHolder Events => SingletonBVAPI.Events;
    static UI_WorldMap Map => Find.First<UI_WorldMap>()!;

    [Fact]
    public void A_hasty_player_chooses_one_raid_and_finds_gate_and_region_again()
    {
        // With full slots he is asked, and so stays on the map.
        using var game = new RunningGame(Player(NamedPlayer.ChestsFull.Grow));
        List<MatchMakingParamsDTO> chosen = [];
        Find.First<MainWindow>()!.Listen(Events.matchMakingParamsSelected, chosen.Add);
        TapTwice(game, "Play");
        game.Tap("arrow-right");
        game.Tap("arrow-right");
        game.Tap("Mitten Pass");
        game.Tap("Gate 2");
        TapTwice(game, "Go");
        game.Tap("Cancel");
        TapTwice(game, "back");

        var region = Authored.Game.Regions[1].raidRegionID;
        var counter = Authored.Game.Regions[1].Counters().First().raidMapID;
        Assert.Equal([new(region, counter, 1)], chosen);
        game.Tap("Play");
        game.Tap("Mitten Pass");
        game.Tap("Go");
        game.Until(() => chosen.Count == 2);
        Assert.Equal(chosen[0], chosen[1]);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void A_newly_opened_gate_is_the_one_that_is_chosen()
    {
        using var game = new RunningGame(NamedPlayer.New);
        var gates = Authored.Game.Regions[0].Counters().First().raidGates;
        game.Tap("Play");
        foreach (var (career, level, rank) in new[]
            { (CareerType.Cook, 0, 0), (CareerType.Cook, 2, 2), (CareerType.Knight, 2, 0), (CareerType.Knight, 2, 1) })
        {
            RunningGame.Hero!.GlobalLevel = level;
            RunningGame.Hero.SetActiveCareer(career)!.Rank = rank;
            game.Tap("Snack Thieves");
            game.Until(() => PopupManager.Top is Popup_BaseRaidCounter);
            var newest = gates.Last(gate => gate.requiredGlobalLevel <= level && gate.requiredJobRank <= rank);
            Assert.Contains(newest.gateName, Texts());
            game.Tap("close");
        }
    }

    [Fact]
    public void A_swipe_turns_to_the_next_region_names_it_and_is_remembered()
    {
        using var game = new RunningGame(NamedPlayer.New);
        game.Tap("Play");
        game.Until(() => Map.CoversAll);
        foreach (var (by, name) in new[] { (300, "Tanglewood"), (-300, "The Bottomless Picnic"), (-300, "Shiverpeak") })
        {
            game.Run.Drag(new Vector2(360, 700), new(360 + by, 700), frames: 4);
            game.Pass(1);
            Assert.Contains(name, Map.AllBelow<Label>().Select(label => label.Text));
        }
        Input.Feed.Tap(Key.Escape);
        game.Pass(0.3f);
        Assert.Null(Find.First<UI_WorldMap>());
        game.Tap("Play");
        Assert.Equal(2, Map.GetBelow<Pager>()!.Current);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void A_locked_raid_says_when_it_opens_and_a_new_level_marks_it()
    {
        using var game = new RunningGame(NamedPlayer.New);
        game.Tap("Play");
        game.Tap("The Mossy Steps");
        game.Pass(0.3f);
        Assert.Contains("Reach level 4 to raid this place!", Texts());
        Assert.Same(Find.First<MainWindow>(), PopupManager.Top);

        RunningGame.Hero!.GlobalLevel = 3;
        Events.playerGlobalLevelChanged.Invoke();
        Assert.Equal(["arrow-right"], Map.AllBelow<Button>().Where(IsMarked).Select(arrow => arrow.Name));
        Assert.Equal(["mossy-steps"], Map.AllBelow<UI_WorldMapCounterButton>().Where(IsMarked).Select(raid => raid.Name));

        static bool IsMarked(RectNode node) => node.GetBelow<NotificationPellet>()?.IsLit == true;
    }

    [Fact]
    public void Without_keys_the_way_leads_to_those_that_are_missing()
    {
        using var game = new RunningGame(Player(async bot =>
            await (await bot.Get<GeneratorsService>()).ClearGenerators(NamedPlayer.DeveloperKey)));
        var raids = 0;
        Find.First<MainWindow>()!.Listen(Events.matchMakingParamsSelected, () => raids++);
        game.Tap("Play");
        game.Tap("The Mossy Steps");
        game.Tap("Go");
        game.Until(() => PopupManager.Top is Popup_NotEnoughKeys { IsOpened: true });
        game.Tap("KEYS_RING");
        game.Until(() => OnlineServicesInterface.Instance.Generators.GetAccAndCapacity(TokenGeneratorType.BossRaidKey).Accumulator == 10);
        Assert.Equal(0, raids);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void Who_cannot_pay_for_keys_is_led_to_the_shop_through_all_that_lies_before_it()
    {
        using var game = new RunningGame(Player(async bot =>
            await (await bot.Get<GeneratorsService>()).ClearGenerators(NamedPlayer.DeveloperKey)));
        game.Tap("BottomBar_Slot_Friends", "Create a group", "Choose raid", "The Mossy Steps", "Choose");
        game.Until(() => PopupManager.Top is Popup_NotEnoughKeys { IsOpened: true });
        RunningGame.Hero!.Inventory.SetHardCurrency(0, SourceOfChange.InitFromServer);
        game.Tap("KEYS_RING", "Ok");
        game.Until(() => PagesLayout.Instance!.GetCurrentPage() is Page_Shop && PopupManager.Top is MainWindow);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void A_treat_of_the_daily_raid_is_taken_once_the_server_has_given_it_and_gone_at_midnight()
    {
        var ladder = Packaged.Of(Packaged.DailyGate).soloRewardLadderID;
        using var game = new RunningGame(Player(async bot =>
            await (await bot.Get<RewardServices>()).CheatSetDailyRaidScore(ladder, 1, NamedPlayer.DeveloperKey)));
        game.Tap("Play");
        game.Tap("arrow-right");
        game.Tap("The Bottomless Picnic");
        game.Until(() => PopupManager.Top is Popup_DailyRaidCounter { IsOpened: true });
        Assert.Equal(["Available", "Available", "Locked"], States());
        var picnic = SingletonBVAPI.API.objectMapper.Require<RaidCounter>(Packaged.DailyGate.CounterID);
        Assert.Equal(1, BVCharacterController.GetAllTimeBestScoreForRaid(
            Packaged.DailyGate.RegionID, picnic.raidCounterID, DailyRaid.GetDailyRaidGateIndex(picnic, ServerTime.Now())));

        var gold = RunningGame.Hero!.Inventory.SoftCurrency;
        TapTwice(game, "Solo 1");
        game.Until(() => States()[0] == "Taken");
        game.Until(() => RunningGame.Hero.Inventory.SoftCurrency > gold);
        Assert.Empty(game.Errors);

        // Another device was faster.
        OnlineRun.Do(() => OnlineServices.ClaimDailyRaidReward(ladder, 1));
        game.Tap("Solo 2");
        game.Until(() => game.Errors.Count > 0);
        game.Pass(0.3f);
        Assert.Equal("Available", States()[1]);
        // A late answer to a tap before the ladder was opened anew.
        Events.dailyRaidRewardClaimed.Invoke(new(1, "Solo"));
        Assert.Equal("Taken", States()[1]);

        var menu = Texts().ToList();
        Stepping.Await(async () =>
        {
            await (await LocalServer.Start()).MoveClock(TimeSpan.FromDays(1));
            return true;
        });
        ServerTime.SetServerTime(ServerTime.Now().AddDays(1));
        game.Until(() => States()[0] == "Locked");
        var gate = DailyRaid.GetDailyRaidGate(picnic, ServerTime.Now()).raidGateFullName!;
        Assert.DoesNotContain(gate, menu);
        Assert.Contains(gate, Texts());

        static string[] States() => [.. Enumerable.Range(1, 3)
            .Select(wave => $"{Find.All<WaveReward>().Find(reward => reward.Name == $"Solo {wave}")?.currentState}")];
    }

    /// <summary>The chances of the first row add up to less than 1 in single precision.</summary>
    [Theory]
    [InlineData(new[] { 0.45f, 0.35f, 0.2f }, 1, 2, 1, "2 - 3")]
    [InlineData(new[] { 0.5f, 0.3f }, 1, 2, 1, "1 - 3")]
    [InlineData(new[] { 1f }, 2, 2, 0, "2")]
    [InlineData(new[] { 1f }, 0, 0, 0, "None")]
    public void A_chest_says_how_many_pieces_it_gives(float[] chances, int least, int most, int promised, string text) =>
        Assert.Equal(text, PossibleLoot.DrawCount(new()
        {
            dropChancesRarities = chances, equipmentsDraw = new(least, most), forcedDropEquipments = new int[promised],
        }));

    static NamedPlayer Player(Func<Bot, Task>? grow) => new("Maerwen", CareerType.Knight, async bot =>
    {
        await (await bot.Get<ProfileService>()).AddLevel(11, NamedPlayer.DeveloperKey);
        await (await bot.Get<CareerServices>()).SetLevel(CareerType.Knight, 9, NamedPlayer.DeveloperKey);
        await grow!(bot);
    });

    static void TapTwice(RunningGame game, string name)
    {
        game.Tap(name);
        game.Run.Tap(Input.Pointer);
    }

    static IEnumerable<string> Texts() => Find.All<Label>().Select(label => label.Text);
}
