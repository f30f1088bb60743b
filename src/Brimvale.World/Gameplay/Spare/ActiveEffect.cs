/*
 * Runs timed effects that add a modifier to an attribute. The factory creates one from its type
 * name, Initialize gives it its parameters and start tick, and the owner then calls Tick until
 * IsActive is false. The abstract classes in the middle decide when PerformEffect runs and when
 * the effect ends; the sealed ones decide what it does. Initialize has to come before Tick, which
 * reads the parameters.
 */
using System.Collections.Immutable;

namespace BV.Gameplay;

/// <summary>The duration is in ticks.</summary>
public sealed record ActiveEffectParam(GPAttribute attribute, GPModifier modifier, int effectDuration, int nbTriggers);

/// <summary>Something that acts on an attribute for a while. Its owner ticks it once a tick for as long as it is active.</summary>
public abstract class ActiveEffect : APIObject
{
    int startTick;

    public bool IsActive { get; private set; }

    protected ActiveEffectParam activeEffectParam { get; private set; } = null!;
    /// <summary>
    /// Elapsed time comes from the scheduler's clock, not from a count of Tick calls.
    /// </summary>
    protected int TicksSinceStart => api.gameScheduler.CurrentTick - startTick;

    public void Initialize(ActiveEffectParam param)
    {
        activeEffectParam = param;
        IsActive = true;
        startTick = api.gameScheduler.CurrentTick;
    }

    /// <summary>
    /// Only clears the flag; modifiers that were already added are not taken back here.
    /// </summary>
    public void DisableEffect() => IsActive = false;

    public abstract void Tick();
    protected abstract void PerformEffect();

    protected void ModifyAttribute() => activeEffectParam.attribute.AddModifier(activeEffectParam.modifier);
    protected override void OnDestroy() => DisableEffect();
}

/// <summary>
/// Acts on its first Tick and ends there; the duration and the number of triggers play no part.
/// </summary>
public abstract class ActiveEffectBurst : ActiveEffect
{
    public override void Tick()
    {
        PerformEffect();
        DisableEffect();
    }
}

public abstract class ActiveEffectOverTimeDuration : ActiveEffect
{
    public override void Tick()
    {
        // The end is exclusive: started at tick 10 with a duration of 3, it can act at ticks 10,
        // 11 and 12, and a Tick at 13 disables it. Each of those ticks adds the modifier again.
        if (TicksSinceStart < activeEffectParam.effectDuration) PerformEffect();
        else DisableEffect();
    }
}

public abstract class ActiveEffectOverTimePeriods : ActiveEffect
{
    /// <summary>
    /// Number of the trigger that is due next, from 1, so the first one comes after a full period
    /// and not at the start.
    /// </summary>
    int currentTrigger = 1;

    public override void Tick()
    {
        // Whole division: 100 ticks with 3 triggers give a period of 33, so it acts at 33, 66 and
        // 99 and then ends. Fewer than 1 trigger gives a period of 0, which avoids a division by
        // 0.
        var period = activeEffectParam.nbTriggers < 1 ? 0 : activeEffectParam.effectDuration / activeEffectParam.nbTriggers;
        // Compares for equality, so a trigger is met only if Tick runs in that very tick.
        if (TicksSinceStart != period * currentTrigger) return;
        PerformEffect();
        if (++currentTrigger > activeEffectParam.nbTriggers) DisableEffect();
    }
}

public sealed class AttributeActiveEffectBurst : ActiveEffectBurst
{
    protected override void PerformEffect() => ModifyAttribute();
}

public sealed class AttributeActiveEffectOverTimeDuration : ActiveEffectOverTimeDuration
{
    protected override void PerformEffect() => ModifyAttribute();
}

public sealed class AttributeActiveEffectOverTimePeriods : ActiveEffectOverTimePeriods
{
    protected override void PerformEffect() => ModifyAttribute();
}

public sealed class ActiveEffectFactory : APIObject
{
    /// <summary>
    /// The text follows the identifier through nameof: renaming a constant changes the name that
    /// CreateActiveEffect accepts.
    /// </summary>
    public const string AttributeActiveEffectBurst = nameof(AttributeActiveEffectBurst);
    public const string AttributeActiveEffectOverTimeDuration = nameof(AttributeActiveEffectOverTimeDuration);
    public const string AttributeActiveEffectOverTimePeriods = nameof(AttributeActiveEffectOverTimePeriods);
    public const string ProvokeActiveEffectBurst = nameof(ProvokeActiveEffectBurst);

    public static readonly ImmutableArray<string> AllActiveEffectTypes =
        [AttributeActiveEffectBurst, AttributeActiveEffectOverTimeDuration, AttributeActiveEffectOverTimePeriods, ProvokeActiveEffectBurst];

    /// <summary>
    /// Gives -1 for an unknown name, which ActiveEffectTypeExists relies on.
    /// </summary>
    public static int GetIndexOf(string type) => AllActiveEffectTypes.LastIndexOf(type);
    public static bool ActiveEffectTypeExists(string type) => GetIndexOf(type) >= 0;

    /// <summary>
    /// Null for a name without a case here, and for null itself. The caller still has to call
    /// Initialize on the new effect.
    /// </summary>
    public ActiveEffect? CreateActiveEffect(string? type) => type switch
    {
        AttributeActiveEffectBurst => api.CreateObject<AttributeActiveEffectBurst>(),
        AttributeActiveEffectOverTimeDuration => api.CreateObject<AttributeActiveEffectOverTimeDuration>(),
        AttributeActiveEffectOverTimePeriods => api.CreateObject<AttributeActiveEffectOverTimePeriods>(),
        _ => null,
    };
}
