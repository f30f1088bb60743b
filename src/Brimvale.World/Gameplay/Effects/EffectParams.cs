/*
 * Splits the extra data of a hit into small interfaces, so that AttackHit can ask for one value by
 * type and read 0 where the parameters do not offer it. The records build on each other, each
 * adding values to those it inherits.
 */
namespace BV.Gameplay;

/// <summary>What a hit needs beyond its value. Durations and intervals are milliseconds.</summary>
public interface IEffectParams;

public interface IEffectDurationParams : IEffectParams
{
    int GetEffectDuration();
}

public interface IEffectIntervalParams : IEffectParams
{
    int GetEffectInterval();
}

public interface IStackableParams : IEffectParams
{
    int GetStackedAmount();
}

public interface IQTEEffectParams : IEffectParams
{
    int GetCurrentQTEID();
}

public record AttackTemporaryEffectParams(int effectDuration) : IEffectDurationParams
{
    public int GetEffectDuration() => effectDuration;
}

/// <summary>
/// Inherits the duration, so a look-up by IEffectDurationParams works for it as well.
/// </summary>
public record AttackOverTimeParams(int effectDuration, int effectInterval)
    : AttackTemporaryEffectParams(effectDuration), IEffectIntervalParams
{
    public int GetEffectInterval() => effectInterval;
}

/// <summary>
/// Answers all four look-ups of AttackHit: duration, interval, stacks and QTE identifier.
/// </summary>
public sealed record AttackOverTimeStackableParams(int effectDuration, int effectInterval, int stacks, int currentQTEID)
    : AttackOverTimeParams(effectDuration, effectInterval), IStackableParams, IQTEEffectParams
{
    public int GetStackedAmount() => stacks;
    public int GetCurrentQTEID() => currentQTEID;
}
