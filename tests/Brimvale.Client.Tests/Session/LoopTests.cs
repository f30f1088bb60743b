using BV.UI;

namespace Brimvale.Client.Tests.Session;

/// <summary>The round from the home page through a raid and back.</summary>
public sealed class LoopTests
{
    static GameScheduler World => RunningGame.World;
    static Character Hero => World.Heroes[World.playerCharacterID];

    [Fact]
    public void A_player_wins_a_raid_by_taps_and_finds_at_home_what_its_end_has_promised()
    {
        using var game = new RunningGame(NamedPlayer.Rich);
        var (gate, xp, chests) = (Packaged.Of(Packaged.Gates[0]), RunningGame.Hero!.GlobalXP, RunningGame.Hero.Inventory.GetNbChests());
        SingletonBVAPI.Events.matchMakingRequested.Invoke(Packaged.FirstRaid);

        var (casts, aims, readies) = (0, 0, 0);
        var witness = new Node();
        witness.MakePersistent();
        witness.Listen(SingletonBVAPI.Events.castingSpell, cast => casts += cast.deck == Hero.combatDeck ? 1 : 0);
        witness.Listen(SingletonBVAPI.Events.playerWantsToChangeTarget, () => aims++);
        witness.Listen(SingletonBVAPI.Events.characterReadyInPreparation, hero => readies += hero == Hero ? 1 : 0);
        while (Find.First<Screen_EndRaid>() is null && Time.Now < 300) Play(game);

        Assert.Equal((RaidResult.Victory, null), (RaidOutcome.Of(World).Result, World.FirstDesynchronisedTick));
        Assert.True(casts >= 3 && aims >= 1 && readies == 2, $"{casts} casts, {aims} aims, {readies} times ready");
        game.Tap("Skip");
        game.Until(() => Find.Named("Next") is RectNode { ActiveInTree: true });
        Assert.Equal(
            ["Raid complete!", "Chest available in your workshop!", $"{gate.rewardedGlobalXP}", $"{gate.rewardedJobXP}"],
            Shown("Raid complete!", "Chest available in your workshop!", $"{gate.rewardedGlobalXP}", $"{gate.rewardedJobXP}"));

        game.Tap("Next");
        game.Until(() => RunningGame.IsInMenu);
        Assert.Equal((xp + gate.rewardedGlobalXP, chests + 1), (RunningGame.Hero.GlobalXP, RunningGame.Hero.Inventory.GetNbChests()));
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
        Assert.Equal([$"Wave {waves} reached", "900", $"{waves}"], Shown($"Wave {waves} reached", "900", $"{waves}"));
        game.Tap("Next");
        game.UntilOutside();
        Assert.Equal(900, BVCharacterController.GetAllTimeBestScoreForRaid(daily.RegionID, daily.CounterID, daily.GateIndex));
    }

    [Fact]
    public void A_defeat_waits_for_the_player_and_leads_out()
    {
        using var game = new RunningGame();
        LocalRaids.Launch(new(CareerType.Cook, Packaged.Gates[^1]) { TeamLevel = 0 });
        game.Until(() => Find.First<Screen_EndRaid>() is not null);
        Assert.True(World.RaidFailed);
        // Longer than the client would wait for a tick.
        game.Run.Run(20);
        game.Tap("Next");
        game.UntilOutside();
        Assert.Null(GameplayClient.Instance!.Trouble);
        Assert.Empty(game.Errors);
    }

    static IEnumerable<string> Shown(params string[] texts)
    {
        var screen = Find.First<Screen_EndRaid>()!.Node;
        var all = screen.AllBelow<Label>().Select(label => label.Text)
            .Concat(screen.AllBelow<Counter>().Select(counter => counter.Text.ToString()));
        return texts.Where(all.Contains);
    }

    /// <summary>Half a second of a hasty player, who aims at the last monster and presses whatever is lit.</summary>
    static void Play(RunningGame game)
    {
        if (Find.Named("Ready") is RectNode ready) game.Tap(ready);
        if (RunningGame.IsFighting && !World.RaidFinished)
        {
            var foe = Find.All<HUD.TouchHitBoxCharacter>().LastOrDefault(box => box.myCharacter is { IsTeamHero: false, isDead: false });
            if (foe != null && foe.myCharacter != Hero.currentTarget) game.Tap(foe.rectTransform);
            if (Find.All<HUD.UI_Spell>().Find(spell => spell.SpellCanBeUsed()) is { } spell) game.Tap(spell.rectTransform);
        }
        var until = Time.Now + 0.5f;
        game.Until(() => Time.Now >= until);
    }
}
