/*
 * Checks whom characters attack or help: how threat orders a monster's targets, how a taunt
 * overrides that order, and what happens when a target dies. Tests create threat with Hit, let a
 * Tick or Run apply it, and then read the ranking or the target. Others listen to
 * characterChangedTarget, which both announces a target and can be invoked by the test to force
 * one.
 */
using static BV.Gameplay.SpellEffectType;

namespace Brimvale.World.Tests.Gameplay;

public class TargetingTests
{
    readonly Skirmish s = new Skirmish().Fight();

    /// <summary>
    /// Read anew on each use, so it shows the ranking at that moment, with the top target first.
    /// </summary>
    string RanksOfX => string.Concat(s.X.GetThreatSystem().GetThreatTargets().Select(entry => entry.GetCharacter().characterName));

    // Everybody starts at 100 and needs more than 110 % of the top. X fights K.
    [Theory]
    [InlineData(false, 'X', 10, "KCW")]
    [InlineData(false, 'X', 11, "CKW")]
    [InlineData(true, 'K', 11, "CKW")]
    [InlineData(true, 'W', 11, "KWC")]
    [InlineData(false, 'Y', 11, "KWC")]
    public void Hurting_a_monster_or_helping_its_target_draws_its_attention(bool heals, char receiver, int value, string ranks)
    {
        // With 10, C stands at 110, which is not more than 110 percent of K's 100, so C only
        // passes W. With 11 it takes the top. Healing W or hurting Y leaves X's order at KWC,
        // since neither concerns X or its target.
        s.Hit(s.C, s[receiver], heals ? HealHealth : DamageHealth, value);
        s.Tick();
        Assert.Equal(ranks, RanksOfX);
    }

    [Fact]
    public void A_taunt_holds_the_top_until_its_end()
    {
        s.Hit(s.C, s.X, Taunt, duration: 500);
        s.Hit(s.W, s.X, DamageHealth, 500);
        // A taunt of 500 ms lasts ten ticks. W has far more threat after its blow, but moves up
        // only on the tenth.
        s.Run(9);
        Assert.Equal("CWK", RanksOfX);
        s.Tick();
        Assert.Equal("WCK", RanksOfX);
    }

    [Fact]
    public void The_dead_are_given_up_as_targets_and_refused_as_new_ones()
    {
        s.Hit(s.Z, s.K, DamageHealth, 100);
        s.Tick();
        s.Kill(s.X);
        // K falls back on Z rather than Y, because Z's blow has drawn its attention.
        Assert.Same(s.Z, s.K.currentTarget);

        var changes = s.Heard(s.Events.characterChangedTarget);
        // This forces a dead target on W. The listener hears this call first, as X, and then the
        // correction to Y during the run.
        s.Events.characterChangedTarget.Invoke(new CharacterTarget(s.W, s.X));
        s.Run(5);
        Assert.Equal([s.X, s.Y], changes.Select(change => change.targetCharacter));
    }

    [Fact]
    public void With_nobody_left_a_dead_target_is_announced_once_and_not_in_every_tick()
    {
        s.Kill(s.X, s.Y, s.Z);
        s.Events.characterChangedTarget.Invoke(new CharacterTarget(s.K, s.X));
        // Listening starts after the forced change, so the single entry comes from the five ticks.
        var changes = s.Heard(s.Events.characterChangedTarget);
        s.Run(5);
        Assert.Single(changes);
    }

    [Theory]
    [InlineData(601, 601, 'X')]
    [InlineData(600, 600, 'K')]
    [InlineData(600, 500, 'W')]
    public void The_cook_turns_to_the_ally_who_is_worst_off(int knightHealth, int wizardHealth, char best)
    {
        var s = new Skirmish(heroes: stats => stats.targetType = CharacterBaseStats.TargetType.Both).Fight();
        s.K.characterStats.Health = knightHealth;
        s.W.characterStats.Health = wizardHealth;
        // An ally counts as needing help from 600 of 1000 health downwards; at 601 the cook still
        // picks the monster. The lower health wins, and a tie goes to K. The wizard has the same
        // target type but stays on X.
        Assert.Same(s[best], s.C.GetBestTarget()!.GetCharacter());
        Assert.Same(s.X, s.W.GetBestTarget()!.GetCharacter());
    }

    [Fact]
    public void The_fallen_of_one_fight_take_no_part_in_the_next_and_end_with_the_game()
    {
        s.Fight();
        var before = s.X.GetSimpleDescription();
        var attacks = s.Heard(s.Events.projectileAttackHits);
        var druid = s.Raid.CharacterList[^1];
        s.Cast(druid, "DruidHealAllSpell", druid);
        // X belongs to the fight before, so its cast must reach nobody. The hits come only from
        // the druid's spell, on the three called Later.
        s.Cast(s.X.combatDeck, 0, s.K);
        s.Run(15);
        Assert.Equal(["Later", "Later", "Later"], attacks.Select(attack => attack.targetCharacter!.characterName));
        Assert.Equal((before, 9), (s.X.GetSimpleDescription(), s.Raid.CharacterList.Count));

        // The array keeps hold of the characters, so the check does not depend on what endGame
        // leaves in the raid's list.
        var everybody = s.Raid.CharacterList.ToArray();
        s.Events.endGame.Invoke();
        Assert.DoesNotContain(everybody, character => character.Allocated);
    }
}
