using static BV.Gameplay.SpellEffectType;

namespace BV.Gameplay;

/// <summary>Heals an ally or hurts an enemy.</summary>
sealed class HealageSpell : SingleHitSpell
{
    protected override AttackHit Hit() => HealOrDamage(Target, "healValue", "damageValue");
}

sealed class SuperiorHealSpell : SingleHitSpell
{
    protected override AttackHit Hit() => Heal(Value("healValue"));
}

/// <summary>A volley that fills the cast: heals on an ally, damage on an enemy, each with a roll of its own.</summary>
sealed class PenanceSpell : TargetedSpell
{
    protected override IEnumerator<Wait> Routine()
    {
        DrawAttackID();
        if (Value("nbProjectiles") < 1) CoreDebug.LogError("[SpellFactoryCook] PenanceSequence: nbProjectiles is lower than 1");
        var projectiles = Math.Max(1, Value("nbProjectiles"));
        for (var i = 0; i < projectiles; i++)
        {
            yield return After(CastDuration / projectiles);
            SendProjectileAttackOnTarget(Target, TravelTime, HealOrDamage(Target, "healValue", "damageValue"));
        }
    }
}

/// <summary>A heal over time that stacks, whoever cast the one before. A tap turns the stacks into one heal.</summary>
sealed class LifeBloomSpell : TargetedSpell
{
    protected override IEnumerator<Wait> Routine()
    {
        DrawAttackID();
        yield return CastTime();
        var former = GetNbOfSpellStacksForSpell();
        DestroyMarker(former.MarkerID);

        var markerID = Marker([Target], Value("hotDuration"), _ => Harvest());
        var stacks = Math.Min(former.Stacks + 1, Value("maxStacks"));
        var bloom = new AttackOverTimeStackableParams(Value("hotDuration"), Value("hotInterval"), stacks, markerID);
        SendProjectileAttackOnTarget(Target, AtOnce, BuildAttackHit(Caster, Value("hotHealValue") * stacks, HotHealth, bloom));
        Target.RemoveActiveSpellByAttackID(former.AttackID);
    }

    void Harvest()
    {
        var bloom = GetNbOfSpellStacksForSpell();
        Target.RemoveActiveSpellByAttackID(bloom.AttackID);
        SendProjectileAttackOnTarget(Target, AtOnce, Heal(Value("QTEHealValue") * bloom.Stacks));
    }

    // All zero without one: no attack and no marker has that identifier.
    (int Stacks, int AttackID, int MarkerID) GetNbOfSpellStacksForSpell()
    {
        var bloom = Target.GetActiveSpells().FirstOrDefault(active => active.spell?.spellID == Params.GetSpellData().GetSpellID());
        if (bloom is not { overTimeEffects: [var heal, ..] }) return default;
        return (heal.Hit.SafeGetEffectStackedAmount(), bloom.attackID, heal.Hit.SafeGetEffectCurrentQTEID());
    }
}

/// <summary>Pulls the target in front of the cook and heals it.</summary>
sealed class GrabSpell : TargetedSpell
{
    protected override IEnumerator<Wait> Routine()
    {
        DrawAttackID();
        yield return CastTime();
        TeleportTargetInFrontOfCaster(Target, Caster.Radius + Target.Radius);
        SendProjectileAttackOnTarget(Target, TravelTime, Heal(Value("healValue")));
    }
}

/// <summary>A shield that never runs out of time. The target hands one like it to every ally who taps.</summary>
sealed class ShieldSpell : TargetedSpell
{
    protected override IEnumerator<Wait> Routine()
    {
        DrawAttackID();
        yield return CastTime();
        SendProjectileAttackOnTarget(Target, TravelTime, BuildAttackHit(Caster, Value("ShieldValue"), HealShield));
        Marker([Target], Value(Spell.QTEDurationKey), Share, tappers: OwnTeam.Where(ally => ally != Target));
    }

    void Share(QTEInteractionParams tap)
    {
        if (Target.isDead) return;
        var shield = BuildAttackHit(Target, Value("ShieldValue"), HealShield, canCrit: false);
        SendProjectileAttack(BuildMultipleProjectileAttack(Target, tap.interactionCharacter, TravelTime, [shield]));
    }
}

/// <summary>Runs through the fight, healing each ally and hurting each enemy on the way, once.</summary>
sealed class ComingThroughSpell : SpellSequence
{
    readonly List<Character> passed = [];

    protected override IEnumerator<Wait> Routine()
    {
        DrawAttackID();
        yield return CastTime();
        RunTo(AimedPoint);
        while (Caster.PriorityMovementEnabled && !HasRunTo(AimedPoint))
        {
            ComingThroughCheckNearCharacters();
            yield return NextTick;
            Caster.UpdatePriorityMovementDestination(AimedPoint);
        }
        ComingThroughCheckNearCharacters();
        Caster.StopPriorityMovement();
    }

    void ComingThroughCheckNearCharacters()
    {
        foreach (var other in Everyone)
        {
            if (other == Caster || other.isDead || passed.Contains(other)) continue;
            if (Caster.DistanceTo(other.localGamePosition) - other.Radius > PlainValue("NearCasterRadius")) continue;
            SendProjectileAttackOnTarget(other, TravelTime, HealOrDamage(other, "HealValue", "DamageValue"));
            passed.Add(other);
        }
    }
}

/// <summary>A share of the cook's own health, never the last point, heals all the others.</summary>
sealed class HealSacrificeSpell : SpellSequence
{
    protected override IEnumerator<Wait> Routine()
    {
        yield return CastTime();
        DrawAttackID();
        Caster.SacrificeHealth(Caster.maxHealth.Percent(Value("SacrificePercentage")), canKill: false);
        SendToEach(OwnTeam.Where(ally => ally != Caster && !ally.isDead), TravelTime, Heal(Value("HealValue")));
    }
}

/// <summary>An area that gives allies power while they are in it. A tap takes an ally there.</summary>
sealed class PepperAoESpell : SpellSequence
{
    protected override IEnumerator<Wait> Routine()
    {
        DrawAttackID();
        yield return CastTime();
        var area = Open(AreaFor(Caster.IsAlly) with { CharacterEntersAOEAction = Strengthen, CharacterLeavesAOEAction = Weaken });
        Marker([area], area.GetDuration(), tap => tap.interactionCharacter.TeleportToAOECenter(area), tappers: OwnTeam);
    }

    void Strengthen(Character ally, TickingAOE area)
    {
        CoreDebug.Log($"Character '{ally.characterName}' entered PepperAOE!");
        SendProjectileAttackOnTarget(ally, AtOnce, FixedEffect(BuffPower, area.RemainingTime, Value("PowerBuffValue")));
    }

    void Weaken(Character ally, TickingAOE area)
    {
        CoreDebug.Log($"Character '{ally.characterName}' left PepperAOE!");
        LiftEffects(ally);
    }
}

/// <summary>Stuns the target and makes it take more damage meanwhile.</summary>
sealed class JellyStunSpell : TargetedSpell
{
    protected override IEnumerator<Wait> Routine()
    {
        yield return CastTime();
        DrawAttackID();
        var duration = Value("DebuffDuration");

        // A debuff lowers its statistic, and the sensitivity is to rise.
        var tenderness = FixedEffect(DebuffDamageSensitivity, duration, -Value("DamageSensitivityDebuff"));
        SendMultipleProjectileAttack(Target, TravelTime, Stun(duration), tenderness);
    }
}
