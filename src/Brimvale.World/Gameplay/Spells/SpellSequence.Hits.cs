namespace BV.Gameplay;

// Building hits. Each hit that can be critical rolls once when it is built and may spend a devil-deal point;
// one that is built once and sent to several is the same for all of them. Durations and intervals are milliseconds.
abstract partial class SpellSequence
{
    protected AttackHit Damage(int value) => BuildAttackHit(Caster, value, SpellEffectType.DamageHealth);
    protected AttackHit Heal(int value) => BuildAttackHit(Caster, value, SpellEffectType.HealHealth);
    protected AttackHit Stun(int duration) => BuildAttackHitTempEffect(SpellEffectType.DebuffStun, duration);
    protected AttackHit Taunt(int duration) => BuildAttackHitTempEffect(SpellEffectType.Taunt, duration);

    protected AttackHit HealOrDamage(Character target, string healKey, string damageKey) =>
        Caster.IsAlly(target) ? Heal(Value(healKey)) : Damage(Value(damageKey));

    protected AttackHit BuildAttackHitEffectOverTime(SpellEffectType kind, int value, int duration, int interval) =>
        BuildAttackHit(Caster, value, kind, new AttackOverTimeParams(duration, interval));

    /// <summary>A buff or debuff whose value grows with the caster's power.</summary>
    protected AttackHit BuildAttackHitTempEffect(SpellEffectType kind, int duration, int value = 0) =>
        BuildAttackHit(Caster, value, kind, new AttackTemporaryEffectParams(duration));

    /// <summary>One hit for each of the states, all lasting equally long.</summary>
    protected AttackHit[] States(int duration, params SpellEffectType[] kinds) =>
        Array.ConvertAll(kinds, kind => BuildAttackHitTempEffect(kind, duration));

    /// <summary>A buff or debuff of exactly this value.</summary>
    protected AttackHit FixedEffect(SpellEffectType kind, int duration, int value) =>
        BuildAttackHitWithoutPower(Caster, value, kind, new AttackTemporaryEffectParams(duration));

    protected static AttackHit BuildAttackHitWithoutPower(
        Character from, int value, SpellEffectType kind, IEffectParams? effectParams = null) =>
        new(kind, value, false, false, from.GetSpellAttackThreatMultiplier(kind.effectType), effectParams);

    protected static AttackHit BuildAttackHit(
        Character from, int value, SpellEffectType kind, IEffectParams? effectParams = null, bool canCrit = true)
    {
        var hit = BuildAttackHitWithoutPower(from, from.GenerateAttackValue(value), kind, effectParams);
        if (!canCrit) return hit;

        hit.isDevilDealCrit = from.CanUseDevilDealPoints(kind.effectType);
        if (hit.isDevilDealCrit) from.RemoveDevilDealPoints(1);
        hit.isRandomCrit = from.IsCriticalHit(kind.effectType);
        return WithValue(hit, from, hit.attackValue);
    }

    /// <summary>The hit with another value, raised by the multipliers that the hit has earned: the deal first, each rounded down.</summary>
    protected static AttackHit WithValue(AttackHit hit, Character from, int value)
    {
        if (hit.isDevilDealCrit) value = value.Times(from.GetDevilDealDamagePercentage());
        if (hit.isRandomCrit) value = value.Times(from.criticalDamage);
        return hit with { attackValue = value };
    }
}
