using static BV.Gameplay.SpellEffectType;

namespace BV.Gameplay;

/// <summary>
/// Runs, unstoppable, to where the target stood, and hits and stuns each enemy on the way. No table of the factory lists it.
/// </summary>
sealed class FatGoblinChargeSpell : TargetedSpell
{
    const int UntilLifted = 1_000_000;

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
