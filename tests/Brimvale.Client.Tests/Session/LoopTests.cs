using BV.UI;
using KYR.Online;

namespace Brimvale.Client.Tests.Session;

/// <summary>The round from the home page through a raid and back.</summary>
public sealed class LoopTests
{
    static GameScheduler World => RunningGame.World;
    static Character Hero => World.Heroes[World.playerCharacterID];

    [Fact]
    public void A_new_player_goes_once_round_by_taps_and_the_server_has_all_that_he_was_shown()
    {
        using var game = new RunningGame(new NamedPlayer("Pip", CareerType.Wizard));
        var gate = Packaged.Of(Packaged.Gates[0]);
        var slot = Array.IndexOf(RunningGame.Hero!.Inventory.Chests, null);
        game.Tap("Play");
        game.Tap("Snack Thieves");
        game.Tap("Go");

        var fights = 0;
        var casts = 0;
        var readies = 0;
        var witness = new Node();
        witness.MakePersistent();
        witness.Listen(SingletonBVAPI.Events.combatPhaseEnded, () => fights++);
        witness.Listen(SingletonBVAPI.Events.castingSpell, cast => casts += cast.deck == Hero.combatDeck ? 1 : 0);
        witness.Listen(SingletonBVAPI.Events.characterReadyInPreparation, hero => readies += hero == Hero ? 1 : 0);
        while (fights == 0 && Time.Now < 300)
        {
            game.PressOn();
            game.Pass(0.5f);
        }
        Assert.True(casts >= 1 && readies == 1, $"{casts} casts, {readies} times ready");
        // The rest would be luck.
        LocalRaids.SkipNodes();
        game.Until(() => Find.First<Screen_EndRaid>() is not null);

        Assert.Null(World.FirstDesynchronisedTick);
        // Nothing covers the heroes, and whoever still clicks for his spells skips nothing.
        Assert.Null(UiSystem.Current.NodeAt(Screen.Size / 2));
        var (skip, next) = (ButtonOf("Skip"), ButtonOf("Next"));
        for (var clicks = 0; clicks < 5; clicks++)
        {
            game.Tap(skip);
            game.Pass(0.3f);
        }
        Assert.True(skip.ActiveInTree);
        game.Tap("Skip");
        game.Until(() => next.ActiveInTree);
        game.Tap(next);
        Assert.True(next.Exists());
        AssertShown("Raid complete!", "Chest available in your workshop!", $"{gate.rewardedGlobalXP}", $"{gate.rewardedJobXP}");
        // But by now he means the button, however hastily he clicks.
        game.Pass(0.5f);
        game.Tap(next);
        game.Until(() => RunningGame.IsInMenu);

        // His first victory lifts both the hero and his career. A menu that goes before he has seen it leaves that to the next.
        game.Until(() => Find.First<ScreenLevelUp>() is not null);
        GameLoader.SoftReloadMetaGame();
        game.UntilMenuIsNew();
        game.Finish<ScreenLevelUp>("Ok");
        game.Finish<ScreenLevelUp>("Ok");
        game.Tap("Chests");
        game.Tap($"Chest {slot + 1}");
        game.Tap("Open");
        game.Finish<Screen_ChestOpening>("Continue");

        var shown = RunningGame.Hero;
        var stored = Stepping.Await(OnlineServicesInterface.Instance.Character.LoadCharacter)!;
        Assert.Equal((1, 1, 1), (stored.GlobalLevel, stored.GetCareerRank(CareerType.Wizard), stored.Inventory.GetNbChests()));
        Assert.Equal(shown.Inventory.SoftCurrency, stored.Inventory.SoftCurrency);
        Assert.True(stored.Inventory.SoftCurrency > Packaged.Tables.Parameters.profileInitializationData!.initialSoftCurrency);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void An_endless_raid_ends_with_its_waves_and_only_a_better_score_becomes_the_best()
    {
        using var game = new RunningGame();
        var daily = Packaged.DailyGate;
        BVCharacterController.SafeSetAllTimeBestScoreForRaid(daily.RegionID, daily.CounterID, daily.GateIndex, 900);
        LocalRaids.Launch(new(CareerType.Knight, daily) { PlayedByAI = true, TeamLevel = 0 });
        game.Until(() => Find.First<Screen_EndRaid>() is not null);

        var waves = RaidOutcome.Of(World).Score;
        Assert.InRange(waves, 1, 899);
        AssertShown($"Wave {waves} reached", "900", $"{waves}");
        game.Tap("Next");
        game.UntilOutside();
        Assert.Equal(900, BVCharacterController.GetAllTimeBestScoreForRaid(daily.RegionID, daily.CounterID, daily.GateIndex));
    }

    [Fact]
    public void Each_fight_finds_its_own_arena_alone_and_in_the_light()
    {
        using var game = new RunningGame();
        var places = SingletonBVAPI.API.objectMapper.All<RaidArenaData>().Select(arena => arena.Record.associatedScenes![0]).ToArray();
        List<string> expected = [];
        List<string> shown = [];
        var witness = new Node();
        witness.MakePersistent();
        witness.Listen(SingletonBVAPI.Events.combatPhaseStarted, fight =>
        {
            expected.Add(fight.GetRaidArenaData().associatedScenes![0]);
            var standing = string.Join(' ', Scenes.Loaded.Select(scene => scene.Name).Intersect(places));
            shown.Add(GameSchedulerView.Instance!.Stage.blackOverlay.Darkness == 0 ? standing : $"{standing} in the dark");
            SingletonBVAPI.Events.playerWantsToSendSimpleCommand.Invoke(CharacterSimpleCommandInput.SkipCurrentNodeCommand);
        });
        LocalRaids.Launch(new(CareerType.Knight, Packaged.DailyGate) { PlayedByAI = true });
        game.Until(() => expected.Distinct().Count() == 3);
        Assert.Equal(expected, shown);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void A_defeat_waits_for_the_player_and_leads_out()
    {
        using var game = new RunningGame();
        LocalRaids.Launch(new(CareerType.Cook, Packaged.Gates[^1]) { TeamLevel = 0 });
        game.Until(() => Platform.ScreenSaver.IsHeldOff);
        game.Until(() => Find.First<Screen_EndRaid>() is not null);
        Assert.False(Platform.ScreenSaver.IsHeldOff);
        Assert.True(World.RaidFailed);
        // Longer than the client would wait for a tick.
        game.Run.Run(20);
        game.Tap("Next");
        game.UntilOutside();
        Assert.Null(GameplayClient.Instance!.Trouble);
        Assert.Empty(game.Errors);
    }

    static Button ButtonOf(string name) =>
        Find.First<Screen_EndRaid>()!.Node.AllBelow<Button>(includeInactive: true).Single(button => button.Name == name);

    static void AssertShown(params string[] texts)
    {
        var screen = Find.First<Screen_EndRaid>()!.Node;
        var all = screen.AllBelow<Label>().Select(label => label.Text)
            .Concat(screen.AllBelow<Counter>().Select(counter => counter.Text.ToString()));
        Assert.Equal(texts, texts.Where(all.Contains));
    }
}
