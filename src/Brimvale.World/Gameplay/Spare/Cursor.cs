/*
 * Collects changes to a number and folds them into it on demand. A GPModifier is either an amount
 * to add or a factor to multiply by, and a Cursor queues them in a list. Discarding marks an entry
 * but leaves it in place, so indexes stay valid until Solve adds the active entries to
 * CompiledValue and empties the list.
 */
using System.Runtime.InteropServices;

namespace BV.Gameplay;

public enum ModifierType { Value, Percentage }

public struct GPModifier
{
    public ModifierType ModifierType;
    public int ModifierValue;
    public Rational ModifierPercentage;
    /// <summary>Null while the modifier counts.</summary>
    public object? DiscardSource;

    public GPModifier(int value)
    {
        ModifierType = ModifierType.Value;
        ModifierValue = value;
        ModifierPercentage = Rational.zero;
    }

    /// <summary>
    /// The percentage is a factor, not an increase: 3/2 adds half, 1 changes nothing.
    /// </summary>
    public GPModifier(Rational percentage)
    {
        ModifierType = ModifierType.Percentage;
        ModifierPercentage = percentage;
    }

    public readonly bool IsActive => DiscardSource is null;
    public readonly bool IsTypeValue => ModifierType == ModifierType.Value;
    public readonly bool IsTypePercentage => ModifierType == ModifierType.Percentage;

    public void ChangeModifierValue(int value) => ModifierValue = value;
    public void ChangeModifierPercentage(Rational fraction) => ModifierPercentage = fraction;
    public void Discard(object source) => DiscardSource = source;
}

/// <summary>One number of an attribute. Modifiers wait until <see cref="Solve"/> works them in.</summary>
public sealed class Cursor(int baseValue)
{
    public int BaseValue { get; } = baseValue;
    public int CompiledValue { get; private set; }
    public List<GPModifier> Modifiers { get; } = [];
    public int CursorValue => BaseValue + CompiledValue;

    /// <summary>
    /// Returns a copy of the struct, so changing the result leaves the queued modifier as it was.
    /// </summary>
    public GPModifier GetModifier(int index) => Modifiers[index];
    public GPModifier GetLastModifier() => Modifiers[^1];
    public void AddModifier(GPModifier modifier) => Modifiers.Add(modifier);
    /// <summary>
    /// The span gives a reference to the stored struct; through the list's indexer only a temporary
    /// copy would be marked as discarded.
    /// </summary>
    public void DiscardModifier(int index, object source) => CollectionsMarshal.AsSpan(Modifiers)[index].Discard(source);
    public void DiscardLastModifier(object source) => DiscardModifier(Modifiers.Count - 1, source);
    public void ClearModifiers() => Modifiers.Clear();

    public int SolveValueModifiers() => Modifiers.Where(m => m.IsActive && m.IsTypeValue).Sum(m => m.ModifierValue);

    /// <summary>
    /// Factors multiply together. With entries but no active percentage the result is one, while an
    /// empty list gives zero, which Solve avoids by returning first.
    /// </summary>
    public Rational SolvePercentageModifiers() => Modifiers.Count == 0
        ? Rational.zero
        : Modifiers.Where(m => m.IsActive && m.IsTypePercentage).Aggregate(Rational.one, (product, m) => product * m.ModifierPercentage);

    public void Solve()
    {
        if (Modifiers.Count == 0) return;
        var factor = SolvePercentageModifiers();
        CompiledValue += SolveValueModifiers();
        // The factor scales the compiled part, including earlier solves, but not BaseValue: base
        // 100 with +10 and factor 3/2 compiles to 10 + 5, so CursorValue is 115.
        CompiledValue += (CompiledValue * (factor - 1)).Floor();
        ClearModifiers();
    }
}
