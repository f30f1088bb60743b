using BV.Gameplay;
using static BV.Gameplay.SpellEffectType;

namespace Brimvale.World.Tests.Gameplay;

public class TargetingTests
{
    private readonly Skirmish _s = new Skirmish().Fight();

    private string RanksOfX => string.Concat(_s.X.GetThreatSystem().GetThreatTargets().Select(entry => entry.GetCharacter().characterName));

    // Everybody starts at 100 and needs more than 110 % of the top. X fights K.
    [Theory]
    [InlineData(false, 'X', 10, "KCW")]
    [InlineData(false, 'X', 11, "CKW")]
    [InlineData(true, 'K', 11, "CKW")]
    [InlineData(true, 'W', 11, "KWC")]
    [InlineData(false, 'Y', 11, "KWC")]
    public void Hurting_a_monster_or_helping_its_target_draws_its_attention(bool heals, char receiver, int value, string ranks)
    {
        _s.Hit(_s.C, _s[receiver], heals ? HealHealth : DamageHealth, value);
        _s.Tick();
        Assert.Equal(ranks, RanksOfX);
    }

    [Fact]
    public void A_taunt_holds_the_top_until_its_end()
    {
        _s.Hit(_s.C, _s.X, Taunt, duration: 500);
        _s.Hit(_s.W, _s.X, DamageHealth, 500);
        _s.Run(9);
        Assert.Equal("CWK", RanksOfX);
        _s.Tick();
        Assert.Equal("WCK", RanksOfX);
    }

    [Fact]
    public void The_dead_are_given_up_as_targets_and_refused_as_new_ones()
    {
        _s.Hit(_s.Z, _s.K, DamageHealth, 100);
        _s.Tick();
        _s.Kill(_s.X);
        Assert.Same(_s.Z, _s.K.currentTarget);

        var changes = _s.Heard(_s.Events.characterChangedTarget);
        _s.Events.characterChangedTarget.Invoke(new CharacterTarget(_s.W, _s.X));
        _s.Run(5);
        Assert.Equal([_s.X, _s.Y], changes.Select(change => change.targetCharacter));
    }

    [Fact]
    public void With_nobody_left_a_dead_target_is_announced_once_and_not_in_every_tick()
    {
        _s.Kill(_s.X, _s.Y, _s.Z);
        _s.Events.characterChangedTarget.Invoke(new CharacterTarget(_s.K, _s.X));
        var changes = _s.Heard(_s.Events.characterChangedTarget);
        _s.Run(5);
        Assert.Single(changes);
    }

    [Theory]
    [InlineData(601, 601, 'X')]
    [InlineData(600, 600, 'K')]
    [InlineData(600, 500, 'W')]
    public void The_cook_turns_to_the_ally_who_is_worst_off(int knightHealth, int wizardHealth, char best)
    {
        var s = new Skirmish(heroes: stats => stats.targetType = CharacterBaseStats.TargetType.Both).Fight();
        (s.K.characterStats.Health, s.W.characterStats.Health) = (knightHealth, wizardHealth);
        Assert.Same(s[best], s.C.GetBestTarget()!.GetCharacter());
        Assert.Same(s.X, s.W.GetBestTarget()!.GetCharacter());
    }

    [Fact]
    public void The_fallen_of_one_fight_take_no_part_in_the_next_and_end_with_the_game()
    {
        _s.Fight();
        var (before, attacks) = (_s.X.GetSimpleDescription(), _s.Heard(_s.Events.projectileAttackHits));
        var druid = _s.Raid.CharacterList[^1];
        _s.Cast(druid, "DruidHealAllSpell", druid);
        _s.Cast(_s.X.combatDeck, 0, _s.K);
        _s.Run(15);
        Assert.Equal(["Later", "Later", "Later"], attacks.Select(attack => attack.targetCharacter!.characterName));
        Assert.Equal((before, 9), (_s.X.GetSimpleDescription(), _s.Raid.CharacterList.Count));

        var everybody = _s.Raid.CharacterList.ToArray();
        _s.Events.endGame.Invoke();
        Assert.DoesNotContain(everybody, character => character.Allocated);
    }
}
