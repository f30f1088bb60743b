/*
 * Sends each receiver an effect sized as a percentage of that receiver's own statistic.
 * PotionSpell runs the cast and asks its subclass for the receivers and their hits.
 * RestoringPotion and TeamPotion answer for the caster or the team, and the sealed classes only
 * hand them an effect type, a statistic and data keys.
 */
using static BV.Gameplay.SpellEffectType;

namespace BV.Gameplay;

/// <summary>A percentage of one of the receiver's own statistics: not raised by power and never critical.</summary>
abstract class PotionSpell : SpellSequence
{
    protected abstract IEnumerable<Character> Receivers { get; }

    /// <summary>
    /// Called once per receiver, after the cast time, because the amount depends on who receives
    /// it.
    /// </summary>
    protected abstract AttackHit HitFor(Character receiver);

    protected override IEnumerator<Wait> Routine()
    {
        yield return CastTime();
        DrawAttackID();
        foreach (var receiver in Receivers)
            SendProjectileAttackOnTarget(receiver, PlainValue(Spell.ProjectileTravelDurationKey), HitFor(receiver));
    }
}

/// <summary>For the drinker alone.</summary>
abstract class RestoringPotion(SpellEffectType kind, Func<Character, int> statistic, string percentKey) : PotionSpell
{
    protected override IEnumerable<Character> Receivers => [Caster];

    protected override AttackHit HitFor(Character receiver) =>
        BuildAttackHitWithoutPower(Caster, statistic(receiver).Percent(Value(percentKey)), kind);
}

/// <summary>For the whole team, for a while.</summary>
abstract class TeamPotion(SpellEffectType kind, Func<Character, int> statistic, string percentKey, string durationKey) : PotionSpell
{
    protected override IEnumerable<Character> Receivers => OwnTeam;

    /// <summary>
    /// The amount is fixed when the potion is sent: a hero with 200 armor and a percentage of 10
    /// gets 20.
    /// </summary>
    protected override AttackHit HitFor(Character receiver) =>
        FixedEffect(kind, Value(durationKey), statistic(receiver).Percent(Value(percentKey)));
}

sealed class HealPotionSpell() : RestoringPotion(HealHealth, hero => hero.maxHealth, "HealPercentage");
sealed class ManaPotionSpell() : RestoringPotion(HealMana, hero => hero.maxMana, "ManaPercentage");
sealed class PowerPotionSpell() : TeamPotion(BuffPower, hero => hero.power, "PowerPercentage", "PowerBuffDuration");
sealed class ResistancePotionSpell() : TeamPotion(BuffArmor, hero => hero.armor, "ResistancePercentage", "ResistanceBuffDuration");
/// <summary>
/// Sized by maximum health, not by any shield already held: 2000 health at 10 percent gives 200.
/// </summary>
sealed class ShieldPotionSpell() : TeamPotion(BuffShield, hero => hero.maxHealth, "ShieldPercentage", "ShieldDuration");
