using static BV.Gameplay.SpellEffect;

namespace BV.Gameplay;

/// <summary>All that the attacks of one cast have left on one character.</summary>
public sealed class ActiveSpell(int attackID)
{
    public int attackID { get; } = attackID;

    /// <summary>Null for what an automatic attack left.</summary>
    public Spell? spell { get; internal set; }

    public List<TemporaryEffect> temporaryEffects { get; } = [];
    public List<EffectOverTime> overTimeEffects { get; } = [];
    public bool IsEmpty => temporaryEffects.Count == 0 && overTimeEffects.Count == 0;
}

/// <summary>A buff or a debuff.</summary>
public sealed partial class TemporaryEffect(SpellEffectType spellEffectType, int effectValue, int endTick, int durationInMS)
{
    public SpellEffectType spellEffectType { get; } = spellEffectType;

    /// <summary>That of a shield shrinks as it absorbs damage.</summary>
    public int effectValue { get; internal set; } = effectValue;

    /// <summary>The first tick in which it no longer applies.</summary>
    public int endTick { get; } = endTick;

    public int durationInMS { get; } = durationInMS;

    public EffectType effectType => spellEffectType.effectType;
    public StatisticList statistic => spellEffectType.statistic;
    public StateList state => spellEffectType.state;

    /// <summary>What it adds to its statistic.</summary>
    public int GetEffectValue() => effectType == EffectType.Buff ? effectValue : -effectValue;
}

/// <summary>Damage or healing that repeats one hit of an attack in the given ticks.</summary>
public sealed class EffectOverTime(CharacterProjectileAttack projectileAttack, int attackHitIndex, List<int> tickTriggers)
{
    public CharacterProjectileAttack projectileAttack { get; } = projectileAttack;
    public int attackHitIndex { get; } = attackHitIndex;

    /// <summary>Ascending.</summary>
    public List<int> tickTriggers { get; } = tickTriggers;

    public AttackHit Hit => projectileAttack.GetAttackHit(attackHitIndex);

    public bool CanBeTriggeredOnTick(int tick) => tickTriggers.Contains(tick);
    public bool CanBeTriggeredAfterTick(int tick) => tickTriggers.Count > 0 && tickTriggers[^1] > tick;
    public EffectType GetEffectType() => Hit.GetEffectType();
    public StatisticList GetStatistic() => Hit.GetEffectStatistic();
    public StateList GetState() => Hit.spellEffectType.state;
    public int SafeGetEffectDuration() => Hit.SafeGetEffectDuration();
}
