/*
 * Describes a spell through an ID, a name and maps for curves, integers and strings, which
 * ISpellData exposes for reading. Three lookups, one per map, carry the rest: the identifier is a
 * string, a boolean is an integer, and an evaluated value tries the curves before the integers.
 * The fields can be written by anyone holding the spell, and NullSpell is one shared instance, so
 * a change to it shows everywhere.
 */
namespace BV.Gameplay;

public interface ISpellData
{
    int GetSpellID();
    string? GetSpellIdentifier();
    string GetSpellName();
    IntegerAnimationCurve? GetCurve(string valueName);
    int GetEvaluatedValue(string valueName, int t);
    int GetIntValue(string valueName);
    bool GetBoolValue(string valueName);
    string? GetStringValue(string valueName);
}

/// <summary>A spell as data: three maps with case-sensitive keys. An absent key reads as 0, false or null and is never an error.</summary>
public sealed class Spell : ISpellData
{
    /// <summary>
    /// Target is 0, the same number an absent integer reads as, so reordering the members changes
    /// what a missing entry would mean.
    /// </summary>
    public enum CastType { Target, Self, Ground }

    public enum Display { NotDisplayed, Positive, Negative }

    /// <summary>
    /// The keys must match the data letter for letter; a mistyped one raises no error and reads as
    /// absent.
    /// </summary>
    public const string IdentifierKey = "SpellIdentifier";
    public const string DescriptionKey = "SpellDescription";
    public const string ShortDescriptionKey = "SpellShortDescription";
    public const string IconMetaGameKey = "SpellIconMetaGame";
    public const string IconRaidDeckKey = "SpellIconRaidDeck";
    public const string IconForQTEKey = "SpellIconForQTE";
    public const string EffectIconKey = "SpellEffectIcon";
    public const string RequiredRankToUnlockKey = "SpellRequiredRankToUnlock";
    public const string CastTypeKey = "SpellCastType";
    public const string TargetTypeKey = "SpellTargetType";
    public const string ProjectileTravelDurationKey = "SpellProjectileTravelDuration";
    public const string ManaCostKey = "SpellManaCost";
    public const string CastDurationKey = "SpellCastDuration";
    public const string CoolDownDurationKey = "SpellCoolDownDuration";
    public const string OverrideMinimumRangeKey = "SpellOverrideMinimumRange";
    public const string MinimumCastRangeKey = "SpellMinimumCastRange";
    public const string OverrideMaximumRangeKey = "SpellOverrideMaximumRange";
    public const string MaximumCastRangeKey = "SpellMaximumCastRange";
    public const string WhenNotDraggedTargetPositionForwardOffsetKey = "WhenNotDraggedTargetPositionForwardOffset";
    public const string QTEDurationKey = "QTEDuration";

    /// <summary>Stands for "no spell" where one has to be named.</summary>
    public static readonly Spell NullSpell = new();

    /// <summary>
    /// NullSpell keeps 0 here and is not null, so a null check does not catch it.
    /// </summary>
    public int spellID;
    public string spellName = "";
    public Dictionary<string, IntegerAnimationCurve> curves = [];
    public Dictionary<string, int> integers = [];
    public Dictionary<string, string> strings = [];

    public int GetSpellID() => spellID;
    public string GetSpellName() => spellName;
    public string? GetSpellIdentifier() => GetStringValue(IdentifierKey);
    public string? GetStringValue(string valueName) => strings.GetValueOrDefault(valueName);
    public IntegerAnimationCurve? GetCurve(string valueName) => curves.GetValueOrDefault(valueName);
    /// <summary>
    /// Ignores curves: with 30 stored here and a curve giving 45 at rank 3 under the same key, this
    /// returns 30 and GetEvaluatedValue 45.
    /// </summary>
    public int GetIntValue(string valueName) => integers.GetValueOrDefault(valueName);
    /// <summary>
    /// Nonzero counts as true, negative numbers included.
    /// </summary>
    public bool GetBoolValue(string valueName) => GetIntValue(valueName) != 0;

    /// <summary>The value at rank <paramref name="t"/>: a curve wins over a plain integer of the same key.</summary>
    public int GetEvaluatedValue(string valueName, int t) => GetCurve(valueName)?.Evaluate(t) ?? GetIntValue(valueName);
}
