using Brimvale.Client.QuickPlay;
using BV.UI;
using HUD;
using UI_Spell = HUD.UI_Spell;

namespace Brimvale.Client.Tests.QuickPlay;

/// <summary>The game as a player meets it: nothing goes in but the taps that the window would feed.</summary>
public sealed class PlayThroughTests : IDisposable
{
    readonly RunningGame game = new();

    static GameScheduler World => RunningGame.World;
    static Character Hero => World.Heroes[World.playerCharacterID];

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_player_chooses_a_career_wins_a_raid_goes_on_to_the_next_gate_and_leaves()
    {
        game.Flow.ShowStartScreen();
        game.UntilStartScreen();
        game.Tap(nameof(CareerType.Wizard));
        game.Tap("Play");

        var (casts, aims, readies) = (0, 0, 0);
        var witness = new Node();
        witness.MakePersistent();
        witness.Listen(SingletonBVAPI.Events.castingSpell, cast => casts += cast.deck == Hero.combatDeck ? 1 : 0);
        witness.Listen(SingletonBVAPI.Events.playerWantsToChangeTarget, () => aims++);
        witness.Listen(SingletonBVAPI.Events.characterReadyInPreparation, hero => readies += hero == Hero ? 1 : 0);
        while (Find.First<ResultScreen>() == null && Time.Now < 300) Play();

        Assert.Equal((RaidResult.Victory, (int)CareerType.Wizard, null),
            (RaidOutcome.Of(World).Result, Hero.characterID, World.FirstDesynchronisedTick));
        Assert.True(casts >= 3 && aims >= 1 && readies == 2, $"{casts} casts, {aims} aims, {readies} times ready");
        Assert.True(Find.First<RaidTally>() is { MonstersFelled: > 0, DamageDealt: > 0 });
        game.Run.Run(1);
        game.Tap("Next gate");
        game.Until(() => World is { RaidStarted: true, RaidFinished: false } && LoadingScreen.Instance!.IsHidden);
        Assert.Equal(1, World.startGameVariables.raidGateIndex);

        GameplayClient.Instance!.DisconnectFromServer();
        game.UntilStartScreen();
        Assert.Empty(game.Run.Logged(LogType.Error));
    }

    [Fact]
    public void A_defeat_offers_the_same_gate_and_leads_back_to_the_start_screen()
    {
        game.Flow.Launch(new Outing(CareerType.Cook, game.Flow.Destinations[8], 2) { Seed = 1, TeamLevel = 0 });
        game.Until(() => Find.First<ResultScreen>() != null);
        Assert.True(World.RaidFailed);
        Assert.NotNull(Find.Named("Try again"));
        // Longer than the client would wait for a tick.
        game.Run.Run(20);
        game.Tap("Back");
        game.UntilStartScreen();
        Assert.Null(Find.First<TroubleNotice>());
        Assert.Empty(game.Run.Logged(LogType.Error));
    }

    /// <summary>Half a second of a hasty player, who aims at the last monster and presses whatever is lit.</summary>
    void Play()
    {
        if (Find.Named("Ready") is RectNode ready) game.Tap(ready);
        if (RunningGame.IsFighting && !World.RaidFinished)
        {
            var foe = Find.All<TouchHitBoxCharacter>().LastOrDefault(box => box.myCharacter is { IsTeamHero: false, isDead: false });
            if (foe != null && foe.myCharacter != Hero.currentTarget) game.Tap(foe.rectTransform);
            if (Find.All<UI_Spell>().Find(spell => spell.SpellCanBeUsed()) is { } spell) game.Tap(spell.rectTransform);
        }
        var until = Time.Now + 0.5f;
        game.Until(() => Time.Now >= until);
    }
}
