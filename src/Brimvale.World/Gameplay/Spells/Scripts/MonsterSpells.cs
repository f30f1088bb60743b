using static BV.Gameplay.SpellEffectType;

namespace BV.Gameplay;

internal abstract class StrikeSpell : SingleHitSpell
{
    protected override AttackHit Hit() => Damage(Value("DamageValue"));
}

internal abstract class StrikeAllSpell : VolleySpell
{
    protected override IEnumerable<Character> Receivers => OtherTeam;
    protected override AttackHit Hit() => Damage(Value("DamageValue"));
}

// These differ only in their data and in how they look.
internal sealed class GoblinStrongHitSpell : StrikeSpell;
internal sealed class FatGoblinStrongHitSpell : StrikeSpell;
internal sealed class ShamanFireballSpell : StrikeSpell;
internal sealed class JungleKingPunchSpell : StrikeSpell;
internal sealed class ShamanFireballAllSpell : StrikeAllSpell;
internal sealed class JungleKingProjectilesSpell : StrikeAllSpell;

internal sealed class GoblinBladestormSpell : SpellSequence
{
    protected override IEnumerator<Wait> Routine() => Whirl(CastDuration);
}

internal sealed class FatGoblinStunSpell : SingleHitSpell
{
    protected override AttackHit Hit() => Stun(Value("StunDuration"));
}

internal sealed class ShamanShadowCageSpell : SingleHitSpell
{
    protected override AttackHit Hit() => BuildAttackHitTempEffect(DebuffRoot, Value("RootDuration"));
}

internal sealed class DruidGreatHealSpell : SingleHitSpell
{
    protected override AttackHit Hit() => Heal(Value("HealValue"));
}

internal sealed class DruidHealAllSpell : VolleySpell
{
    protected override IEnumerable<Character> Receivers => OwnTeam;
    protected override AttackHit Hit() => Heal(Value("HealValue"));
}

internal sealed class JungleKingHealSpell : VolleySpell
{
    protected override IEnumerable<Character> Receivers => [Caster];
    protected override AttackHit Hit() => Heal(Value("HealValue"));
}

internal sealed class JungleKingStunAllSpell : VolleySpell
{
    protected override IEnumerable<Character> Receivers => OtherTeam;
    protected override AttackHit Hit() => Stun(Value("StunDuration"));
}

/// <summary>
/// Runs, unstoppable, to where the target stood, and hits and stuns each enemy on the way. No table of the factory lists it.
/// </summary>
internal sealed class FatGoblinChargeSpell : TargetedSpell
{
    private const int UntilLifted = 1_000_000;

    protected override IEnumerator<Wait> Routine()
    {
        DrawAttackID();
        var destination = Target.localGamePosition;
        SendProjectileTempEffectsOnTarget(Caster, AtOnce, [BuffFear, BuffSilence, BuffStun, BuffRoot], UntilLifted);
        yield return CastTime();

        RunTo(destination);
        List<Character> trampled = [];
        while (true)
        {
            foreach (var enemy in EnemiesAround(Caster, PlainValue("NearCasterRadius")).Where(enemy => !trampled.Contains(enemy)))
            {
                SendProjectileAttackOnTarget(enemy, TravelTime, Damage(Value("DamageValue")));
                SendStunAttackOnTarget(enemy, TravelTime, Value("StunDuration"));
                trampled.Add(enemy);
            }
            if (HasRunTo(destination)) break;
            yield return NextTick;
        }
        Caster.StopPriorityMovement();
        LiftEffects(Caster);
    }
}
