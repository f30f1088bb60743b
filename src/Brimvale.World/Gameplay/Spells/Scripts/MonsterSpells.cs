/*
 * Defines monster spells mainly by the hit they build and who receives it. The order of a cast
 * comes from SingleHitSpell and VolleySpell, which draw the attack ID, wait out the cast time and
 * only then call Hit. The bladestorm alone writes its own Routine.
 */
using static BV.Gameplay.SpellEffectType;

namespace BV.Gameplay;

abstract class StrikeSpell : SingleHitSpell
{
    protected override AttackHit Hit() => Damage(Value("DamageValue"));
}

abstract class StrikeAllSpell : VolleySpell
{
    protected override IEnumerable<Character> Receivers => OtherTeam;
    protected override AttackHit Hit() => Damage(Value("DamageValue"));
}

// These differ only in their data and in how they look.
sealed class GoblinStrongHitSpell : StrikeSpell;
sealed class FatGoblinStrongHitSpell : StrikeSpell;
sealed class ShamanFireballSpell : StrikeSpell;
sealed class JungleKingPunchSpell : StrikeSpell;
sealed class ShamanFireballAllSpell : StrikeAllSpell;
sealed class JungleKingProjectilesSpell : StrikeAllSpell;

sealed class GoblinBladestormSpell : SpellSequence
{
    /// <summary>
    /// Passes CastDuration, where the knight's BladestormSpell passes the raw value of the key to
    /// keep cast-time reduction out.
    /// </summary>
    protected override IEnumerator<Wait> Routine() => Whirl(CastDuration);
}

sealed class FatGoblinStunSpell : SingleHitSpell
{
    protected override AttackHit Hit() => Stun(Value("StunDuration"));
}

sealed class ShamanShadowCageSpell : SingleHitSpell
{
    /// <summary>
    /// The root must be a debuff, since the same state carried as a buff protects against it.
    /// </summary>
    protected override AttackHit Hit() => BuildAttackHitTempEffect(DebuffRoot, Value("RootDuration"));
}

sealed class DruidGreatHealSpell : SingleHitSpell
{
    protected override AttackHit Hit() => Heal(Value("HealValue"));
}

sealed class DruidHealAllSpell : VolleySpell
{
    protected override IEnumerable<Character> Receivers => OwnTeam;
    protected override AttackHit Hit() => Heal(Value("HealValue"));
}

sealed class JungleKingHealSpell : VolleySpell
{
    /// <summary>
    /// Naming the caster as sole receiver reuses the volley routine for a self-heal, with no target
    /// needed.
    /// </summary>
    protected override IEnumerable<Character> Receivers => [Caster];
    protected override AttackHit Hit() => Heal(Value("HealValue"));
}

sealed class JungleKingStunAllSpell : VolleySpell
{
    protected override IEnumerable<Character> Receivers => OtherTeam;
    protected override AttackHit Hit() => Stun(Value("StunDuration"));
}
