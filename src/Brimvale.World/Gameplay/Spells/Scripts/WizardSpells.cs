using static BV.Gameplay.SpellEffectType;

namespace BV.Gameplay;

sealed class FireBallSpell : TargetedSpell
{
    protected override IEnumerator<Wait> Routine()
    {
        DrawAttackID();
        yield return CastTime();
        SendMultipleProjectileAttack(Target, TravelTime,
            Damage(Value("DamageSpellValue")),
            BuildAttackHitEffectOverTime(DotHealth, Value("DotSpellValue"), Value("DotDuration"), Value("DotInterval")));
    }
}

/// <summary>Blinks at once and hits those at the far end; the cast time follows. A tap is the way back.</summary>
sealed class TeleportSpell : SpellSequence
{
    int wayBack;

    protected override IEnumerator<Wait> Routine()
    {
        DrawAttackID();
        var start = Caster.localGamePosition;
        var impact = AimedPoint;
        Caster.TeleportToLocalPosition(LandingPoint);

        // The one spell that spares those exactly on its edge.
        SendToEach(EnemiesAround(impact, Value("AOERadius") - 1), TravelTime, Damage(Value("DamageValue")));
        wayBack = Marker([Caster], Value(Spell.QTEDurationKey), _ => Caster.TeleportToLocalPosition(start));
        yield return CastTime();
    }

    protected override void OnInterrupt() => DestroyMarker(wayBack);
}

/// <summary>The wizard heals, untouchable and unable to move, until the channel ends or a tap breaks the ice.</summary>
sealed class IceBlockSpell : SpellSequence
{
    bool broken;

    protected override IEnumerator<Wait> Routine()
    {
        DrawAttackID();
        var duration = Value(Spell.CastDurationKey);
        var endTick = Now + Ticks(duration);
        var healing = BuildAttackHitEffectOverTime(HotHealth, Value("HotHealValue"), duration, Value("HotInterval"));
        var ice = States(duration, BuffDamageImmune, BuffStun, BuffSilence, BuffFear, DebuffRoot);
        SendMultipleProjectileAttack(Caster, AtOnce, [healing, .. ice]);
        Marker([Caster], duration, _ => Break());
        while (Now < endTick && !broken) yield return NextTick;
        Break();
    }

    protected override void OnInterrupt() => Break();

    void Break()
    {
        LiftEffects(Caster);
        broken = true;
    }
}

/// <summary>A channel of pulses: life flows from an enemy to the wizard, or from the wizard to an ally. A tap ends it.</summary>
sealed class LifeDrainSpell : TargetedSpell
{
    protected override IEnumerator<Wait> Routine()
    {
        DrawAttackID();
        var duration = Value(Spell.CastDurationKey);
        var interval = Ticks(Value("HitInterval"));
        var endTick = Now + Ticks(duration);
        var pulseTick = Now + interval;
        var stopped = false;
        Marker([Caster], duration, _ => stopped = true);
        while (Now <= endTick && !stopped && !Target.isDead)
        {
            if (Now >= pulseTick)
            {
                pulseTick = Now + interval;
                if (Caster.IsEnemy(Target)) Drain();
                else if (!Give()) yield break;
            }
            yield return NextTick;
        }
    }

    void Drain()
    {
        SendProjectileAttackOnTarget(Caster, AtOnce, Heal(Value("SelfHealValue")));
        SendProjectileAttackOnTarget(Target, AtOnce, Damage(Value("TargetDamageValue")));
    }

    // False once the wizard has nothing more to give.
    bool Give()
    {
        SendProjectileAttackOnTarget(Target, AtOnce, Heal(Value("TargetHealValue")));
        Caster.SacrificeHealth(Value("SelfRawDamageValue"), canKill: false);
        return Caster.health > 1;
    }
}

sealed class LightningStunSpell : SpellSequence
{
    protected override IEnumerator<Wait> Routine()
    {
        yield return CastTime();
        DrawAttackID();
        SendToEach(EnemiesAround(AimedPoint, Value("AOERadius")), TravelTime, Damage(Value("AttackValue")), Stun(Value("StunDuration")));
    }
}

/// <summary>A shield on the target. A tap turns what is left of it into damage all around.</summary>
sealed class ExplosiveShieldSpell : TargetedSpell
{
    protected override IEnumerator<Wait> Routine()
    {
        yield return CastTime();
        DrawAttackID();
        SendProjectileAttackOnTarget(Target, TravelTime, FixedEffect(BuffShield, Value("ShieldDuration"), Value("ShieldValue")));
        Marker([Target], Value("ShieldDuration"), _ => Detonate(), delay: TravelTime);
    }

    void Detonate()
    {
        if (Target.GetActiveSpellWithAttackID(AttackID) is not { temporaryEffects: [{ effectValue: > 0 and var remaining }, ..] }) return;
        LiftEffects(Target);
        SendToEach(EnemiesAround(Target, Value("ExplosionRadius")), AtOnce, Damage(remaining));
    }
}

/// <summary>Health for points, each of which multiplies one later hit or heal.</summary>
sealed class DevilDealSpell : SpellSequence
{
    protected override IEnumerator<Wait> Routine()
    {
        yield return CastTime();
        DrawAttackID();
        Caster.SacrificeHealth(Caster.maxHealth.Percent(Value("SacrificePercentage")), canKill: Params.GetBoolValue("CanSelfKill"));
        Caster.AddDevilDealPoints(Value("DevilDealPoints"));
        Caster.SetDevilDealDamagePercentage(new Rational(Value("DamagePercentage"), 100));
    }
}

/// <summary>
/// Damage over time with a marker. A tap makes the carrier explode and infects the enemies around who have not had it lately.
/// </summary>
sealed class ExplosiveDoTSpell : TargetedSpell
{
    AttackHit explosion, infection;

    protected override IEnumerator<Wait> Routine()
    {
        yield return CastTime();
        DrawAttackID();
        SendProjectileAttackOnTarget(Target, TravelTime, Infection());

        // Rolled now, once for all the explosions to come.
        explosion = Damage(Value("ExplosionDamage"));
        infection = Infection();
        MakeCarrier(Target);
    }

    AttackHit Infection() => BuildAttackHitEffectOverTime(DotHealth, Value("DOTValue"), Value("DOTDuration"), Value("DOTInterval"));

    void MakeCarrier(Character carrier)
    {
        carrier.SetExtraDataValue(Character.ExplosiveDOTExtraDataKey, Now + Ticks(Value("DOTImmunityDuration")));
        Marker([carrier], Value("DOTDuration"), _ => Detonate(carrier), delay: TravelTime);
    }

    void Detonate(Character carrier)
    {
        LiftEffects(carrier);
        foreach (var enemy in EnemiesAround(carrier, Value("ExplosionRadius")))
        {
            if (Now < enemy.SafeGetExtraDataInt(Character.ExplosiveDOTExtraDataKey))
            {
                SendProjectileAttackOnTarget(enemy, AtOnce, explosion);
                continue;
            }
            SendMultipleProjectileAttack(enemy, AtOnce, explosion, infection);
            MakeCarrier(enemy);
        }
    }
}

/// <summary>An area that draws enemies to its centre, keeps them from casting and hits them at an interval.</summary>
sealed class TornadoSpell : SpellSequence
{
    protected override IEnumerator<Wait> Routine()
    {
        yield return CastTime();
        DrawAttackID();
        var hit = Damage(Value("AOEDamage"));
        Open(AreaFor(Caster.IsEnemy) with
        {
            entityPhysicalInteractionType = EntityPhysicalInteractionType.Attractor,
            entityPhysicalForce = Value("TornadoForce"),
            tickAOEActionInterval = Math.Max(1, Ticks(Value("AOEHitInterval"))),
            TickAOEAction = (enemy, _) => SendProjectileAttackOnTarget(enemy, AtOnce, hit),
        });
    }
}

/// <summary>
/// One roll for all. A curve maps the distance from the impact to the share between least and most damage, both in thousandths.
/// </summary>
sealed class MeteorSpell : SpellSequence
{
    const int Whole = 1000;

    protected override IEnumerator<Wait> Routine()
    {
        yield return CastTime();
        DrawAttackID();
        var impact = AimedPoint;
        var radius = Value("AoeRadius");
        var (least, most) = (Caster.GenerateAttackValue(Value("MinAttackValue")), Caster.GenerateAttackValue(Value("MaxAttackValue")));
        var hit = Damage(most);
        foreach (var enemy in EnemiesAround(impact, radius))
        {
            var distance = radius == 0 ? 0 : enemy.DistanceTo(impact) * Whole / radius;
            var share = Params.GetSpellData().GetCurve("DamageFallback")?.Evaluate(distance) ?? Whole;
            SendProjectileAttackOnTarget(enemy, AtOnce, WithValue(hit, Caster, CoreMath.IntLerp(least, most, share)));
        }
    }
}
