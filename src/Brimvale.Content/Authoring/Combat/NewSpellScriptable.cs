/*
 * Turns a spell as a designer writes it into a Spell record. Identifier and name are set directly;
 * the rest goes into three maps, of strings, integers and curves, under keys that Spell defines or
 * that the designer chooses. GenerateSpellData has the three maps built, and each goes through
 * ToMap, which reports a key that comes twice. The designer's own values stand first in each map,
 * so on a clash they win over the spell's fixed members.
 */
using BV.Gameplay;

namespace Brimvale.Content.Authoring;

/// <summary>
/// In these four pairs the name becomes the key in the spell's maps. Integers and flags end up in
/// the same map, so their names must differ from each other too.
/// </summary>
public sealed record SpellStringValue(string valueName, string stringValue);
public sealed record SpellIntValue(string valueName, int intValue);
public sealed record SpellBoolValue(string valueName, bool boolValue);
public sealed record SpellCurveValue(string valueName, AnimationCurveDataScriptable curve);

/// <summary>
/// A spell: the script that plays it and the values that script reads. Its name is also that of its icon, effect and sound.
/// </summary>
public sealed class NewSpellScriptable(string name, [CallerFilePath] string file = "") : ScriptableGameData(name, file)
{
    public int spellID { get => Identifier; init => Identifier = value; }
    public required string SpellIdentifier { get; init; }
    public required string spellName { get; init; }
    public required string spellDescription { get; init; }
    public required string shortSpellDescription { get; init; }
    /// <summary>
    /// The string converts implicitly to a Picture, so the four pictures default to the asset's
    /// name, not to spellName.
    /// </summary>
    public Picture spellIconMetaGame { get; init; } = name;
    public Picture spellIconRaidDeck { get; init; } = name;
    public Picture spellIconForQTE { get; init; } = name;
    public Picture spellEffectIcon { get; init; } = name;
    public int requiredRankToUnlock { get; init; }
    public Spell.CastType castType { get; init; }
    public CharacterBaseStats.TargetType targetType { get; init; }
    public int projectileTravelDuration { get; init; } = 150;
    public AnimationCurveDataScriptable manaCost { get; init; } = 10;
    public AnimationCurveDataScriptable castDuration { get; init; } = 1000;
    public AnimationCurveDataScriptable coolDownDuration { get; init; } = 2500;
    public bool overrideMinimumRange { get; init; }
    public int minimumCastRange { get; init; }
    public bool overrideMaximumRange { get; init; }
    public int maximumCastRange { get; init; }
    public SpellStringValue[] spellStringValues { get; init; } = [];
    public SpellIntValue[] spellIntValues { get; init; } = [];
    public SpellBoolValue[] spellBoolValues { get; init; } = [];
    public SpellCurveValue[] spellCurveValues { get; init; } = [];

    /// <summary>Sets the four range members at once: the spell works from up close to this far, whoever casts it.</summary>
    public int Reach
    {
        // minimumCastRange is not assigned and stays 0 unless the initializer sets it: Reach = 300
        // gives a range from 0 to 300. Members are set in the order written, so a maximumCastRange
        // that follows Reach replaces its value.
        init
        {
            overrideMinimumRange = true;
            overrideMaximumRange = true;
            maximumCastRange = value;
        }
    }

    public override object GenerateDataObject() => GenerateSpellData();

    public Spell GenerateSpellData()
    {
        // An empty identifier is only reported; the record is still built, so that repeated keys
        // in the same spell are found in the same run.
        if (SpellIdentifier.Length == 0) Report($"SpellIdentifier of Spell '{spellName}' is empty!", "name the script that plays it.");
        return new() { spellID = spellID, spellName = spellName, strings = Strings(), integers = Integers(), curves = Curves() };
    }

    /// <summary>
    /// A designer's value under Spell.DescriptionKey would displace spellDescription, because it
    /// comes earlier in the list.
    /// </summary>
    Dictionary<string, string> Strings() => ToMap<string>(
    [
        .. spellStringValues.Select(entry => (entry.valueName, entry.stringValue)),
        (Spell.IdentifierKey, SpellIdentifier),
        (Spell.DescriptionKey, spellDescription),
        (Spell.ShortDescriptionKey, shortSpellDescription),
        (Spell.IconMetaGameKey, spellIconMetaGame.Name),
        (Spell.IconRaidDeckKey, spellIconRaidDeck.Name),
        (Spell.IconForQTEKey, spellIconForQTE.Name),
        (Spell.EffectIconKey, spellEffectIcon.Name),
    ]);

    /// <summary>
    /// Flags are stored as 1 or 0 and enums as their numbers, so renumbering the members of either
    /// enum changes the generated data.
    /// </summary>
    Dictionary<string, int> Integers() => ToMap<int>(
    [
        .. spellIntValues.Select(entry => (entry.valueName, entry.intValue)),
        .. spellBoolValues.Select(entry => (entry.valueName, entry.boolValue ? 1 : 0)),
        (Spell.ProjectileTravelDurationKey, projectileTravelDuration),
        (Spell.RequiredRankToUnlockKey, requiredRankToUnlock),
        (Spell.CastTypeKey, (int)castType),
        (Spell.TargetTypeKey, (int)targetType),
        (Spell.OverrideMinimumRangeKey, overrideMinimumRange ? 1 : 0),
        (Spell.MinimumCastRangeKey, minimumCastRange),
        (Spell.OverrideMaximumRangeKey, overrideMaximumRange ? 1 : 0),
        (Spell.MaximumCastRangeKey, maximumCastRange),
    ]);

    Dictionary<string, IntegerAnimationCurve> Curves() => ToMap<IntegerAnimationCurve>(
    [
        .. spellCurveValues.Select(entry => (entry.valueName, entry.curve.ToIntegerAnimationCurve())),
        (Spell.ManaCostKey, manaCost.ToIntegerAnimationCurve()),
        (Spell.CastDurationKey, castDuration.ToIntegerAnimationCurve()),
        (Spell.CoolDownDurationKey, coolDownDuration.ToIntegerAnimationCurve()),
    ]);

    /// <summary>
    /// Repeats are looked for within one map only: the same name may serve once as a string and
    /// once as an integer.
    /// </summary>
    Dictionary<string, T> ToMap<T>((string Key, T Value)[] entries) =>
        FirstOfEachKey(entries, key => $"The value '{key}' is given twice.");
}
