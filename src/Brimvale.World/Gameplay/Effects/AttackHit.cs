namespace BV.Gameplay;

/// <summary>
/// One effect of an attack. Its value is final: power and critical multipliers are in it. An instant hit has no parameters.
/// </summary>
public record struct AttackHit(
    SpellEffectType spellEffectType, int attackValue, bool isRandomCrit, bool isDevilDealCrit,
    Rational threatMultiplier, IEffectParams? effectParams)
{
    public readonly bool IsCritical() => isRandomCrit || isDevilDealCrit;
    public readonly SpellEffect.EffectType GetEffectType() => spellEffectType.effectType;
    public readonly SpellEffect.StatisticList GetEffectStatistic() => spellEffectType.statistic;

    public readonly T? GetEffectParams<T>() where T : class, IEffectParams => effectParams as T;
    public readonly int SafeGetEffectDuration() => GetEffectParams<IEffectDurationParams>()?.GetEffectDuration() ?? 0;
    public readonly int SafeGetEffectInterval() => GetEffectParams<IEffectIntervalParams>()?.GetEffectInterval() ?? 0;
    public readonly int SafeGetEffectStackedAmount() => GetEffectParams<IStackableParams>()?.GetStackedAmount() ?? 0;
    public readonly int SafeGetEffectCurrentQTEID() => GetEffectParams<IQTEEffectParams>()?.GetCurrentQTEID() ?? 0;

    // A fraction refuses to be hashed.
    public override readonly int GetHashCode() => attackValue;
}
