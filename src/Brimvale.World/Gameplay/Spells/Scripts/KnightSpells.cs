using static BV.Gameplay.SpellEffectType;

namespace BV.Gameplay;

/// <summary>Runs to the target and bumps it. An enemy is taunted and hit; an ally is relieved of those who fight it.</summary>
sealed class ChargeSpell : TargetedSpell
{
    protected override IEnumerator<Wait> Routine()
    {
        DrawAttackID();
        yield return CastTime();
        while (!HasRunTo(Target.localGamePosition))
        {
            RunTo(Target.localGamePosition);
            yield return NextTick;
        }
        Caster.StopPriorityMovement();
        BumpCharacter(Target, PlainValue("BumpDistance"));

        if (Caster.IsAlly(Target)) Relieve(Target);
        else SendMultipleProjectileAttack(Target, TravelTime, Taunt(Value("TauntDuration")), Damage(Value("DamageValue")));
    }

    void Relieve(Character ally)
    {
        foreach (var enemy in OtherTeam.Where(enemy => !enemy.isDead && enemy.currentTarget == ally))
            SendTauntAttackOnTarget(enemy, TravelTime, Value("TauntDuration"));
    }
}

/// <summary>An area that pulls enemies in and roots them. A tap hits them all and sets them free.</summary>
sealed class MassGripSpell : SpellSequence
{
    readonly List<Character> pulled = [];

    protected override IEnumerator<Wait> Routine()
    {
        yield return CastTime();
        DrawAttackID();
        var area = Open(AreaFor(Caster.IsEnemy) with
        {
            CharacterEntersAOEAction = Pull,
            CharacterLeavesAOEAction = (enemy, _) => pulled.Remove(enemy),
        });
        Marker([area], area.GetDuration(), _ => Crush());
    }

    void Pull(Character enemy, TickingAOE area)
    {
        enemy.TeleportToAOECenter(area);
        enemy.InterruptCastingSpell();
        pulled.Add(enemy);
        SendProjectileTempEffectOnTarget(enemy, AtOnce, DebuffRoot, area.RemainingTime);
    }

    void Crush()
    {
        var hit = Damage(Value("DamageValue"));
        foreach (var enemy in pulled.ToArray())
        {
            LiftEffects(enemy);
            SendProjectileAttackOnTarget(enemy, AtOnce, hit);
        }
    }
}

/// <summary>No stun, fear, root or silence holds the knight in the air; the landing hits all around.</summary>
sealed class LeapSpell : SpellSequence
{
    protected override IEnumerator<Wait> Routine()
    {
        DrawAttackID();
        var flight = CastDuration;
        SendMultipleProjectileAttack(Caster, AtOnce, States(flight, BuffStun, BuffFear, BuffRoot, BuffSilence));
        yield return After(flight);
        var impact = AimedPoint;
        Caster.TeleportToLocalPosition(LandingPoint);
        SendToEach(EnemiesAround(impact, Value("aoeRadius")), TravelTime, Damage(Value("damageValue")));
    }
}

sealed class FearScreamSpell : SpellSequence
{
    protected override IEnumerator<Wait> Routine()
    {
        yield return CastTime();
        DrawAttackID();
        SendToEach(EnemiesAround(Caster, Value("aoeRadius")), TravelTime, BuildAttackHitTempEffect(DebuffFear, Value("fearDuration")));
    }
}

/// <summary>Cast-time reduction does not hurry it.</summary>
sealed class BladestormSpell : SpellSequence
{
    protected override IEnumerator<Wait> Routine() => Whirl(Value(Spell.CastDurationKey));
}

sealed class SmashSpell : TargetedSpell
{
    protected override IEnumerator<Wait> Routine()
    {
        yield return CastTime();
        DrawAttackID();
        SendProjectileAttackOnTarget(Target, TravelTime, Damage(Value("DamageValue")));
    }
}

/// <summary>All health but one point, for a while of immunity.</summary>
sealed class LightSacrificeSpell : SpellSequence
{
    protected override IEnumerator<Wait> Routine()
    {
        DrawAttackID();
        yield return CastTime();
        Caster.SacrificeHealth(Caster.maxHealth, canKill: false);
        SendProjectileTempEffectOnTarget(Caster, AtOnce, BuffDamageImmune, Value("DamageImmuneDuration"));
    }
}

/// <summary>Taunts, hits and slows the enemies around. Each gets a marker, and each tap is one more hit on it.</summary>
sealed class SwiftSlowSpell : SpellSequence
{
    protected override IEnumerator<Wait> Routine()
    {
        DrawAttackID();
        yield return CastTime();
        var enemies = EnemiesAround(Caster, Value("AOERadius")).ToList();
        SendToEach(enemies, TravelTime,
            Taunt(Value("TauntDuration")),
            Damage(Value("DamageValue")),
            BuildAttackHitTempEffect(DebuffAutoAttackSpeed, Value("AttackSpeedDebuffDuration"), Value("AttackSpeedDebuffValue")),
            BuildAttackHitTempEffect(DebuffMoveSpeed, Value("MoveSpeedDebuffDuration"), Value("MoveSpeedDebuffValue")));
        Marker([.. enemies], Value(Spell.QTEDurationKey), HitAgain, delay: TravelTime);
    }

    void HitAgain(QTEInteractionParams tap)
    {
        if (tap.entity is Character { isDead: false } enemy) SendProjectileAttackOnTarget(enemy, AtOnce, Damage(Value("DamageValue")));
    }
}

sealed class StompSpell : SpellSequence
{
    protected override IEnumerator<Wait> Routine()
    {
        DrawAttackID();
        yield return CastTime();
        SendToEach(EnemiesAround(Caster, Value("radius")), TravelTime, Damage(Value("damageValue")), Stun(Value("stunDuration")));
    }
}

/// <summary>An area that gives allies armour until it ends, even when they leave. A tap takes an ally there.</summary>
sealed class AoEResistanceSpell : SpellSequence
{
    protected override IEnumerator<Wait> Routine()
    {
        yield return CastTime();
        DrawAttackID();
        var area = Open(AreaFor(Caster.IsAlly) with { CharacterEntersAOEAction = GiveArmor });
        Marker([area], area.GetDuration(), tap =>
        {
            if (!tap.interactionCharacter.isDead) tap.interactionCharacter.TeleportToAOECenter(area);
        }, tappers: OwnTeam);
    }

    void GiveArmor(Character ally, TickingAOE area)
    {
        if (ally.ContainsActiveSpellWithAttackID(AttackID)) return;
        SendProjectileAttackOnTarget(ally, AtOnce, FixedEffect(BuffArmor, area.RemainingTime, Value("ArmorValue")));
    }
}
