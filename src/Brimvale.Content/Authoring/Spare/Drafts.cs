/*
 * Holds plain records for drafting spells, effects, statistics and a few small lists. They mostly
 * carry values and nest in one another, such as a spell holding its level values or a spell effect
 * wrapping an active effect. The two partial classes at the end extend shop assets with a property
 * that the GetValue of those assets does not read.
 */
using BV.Gameplay;
using Scripts.InAppPurchase.ClientServerShared;

namespace Brimvale.Content.Authoring;

// Forms for working things out on paper. None of them reaches the game data.

/// <summary>A spell without a script or ranks.</summary>
public sealed record OldSpellScriptable(
    [property: UniqueID] int spellID, string spellName, string shortDescription, string description, Picture icon, Picture tinyIcon)
{
    public int requiredLevelToUnlock { get; init; }
    public Spell.Display display { get; init; }
    public Spell.CastType castType { get; init; }
    public CharacterBaseStats.TargetType targetType { get; init; }
    /// <summary>
    /// The two cast ranges are not named here and so stay null.
    /// </summary>
    public SpellLevelScriptable Values { get; init; } = new(manaCost: 1, castDuration: 1000, coolDownDuration: 5000);

    public static Spell GenerateSpell() => new();
}

/// <summary>What a rank changes about a spell; null leaves a value as it is.</summary>
public sealed record SpellLevelScriptable(
    int? manaCost = null, int? castDuration = null, int? coolDownDuration = null, int? minimumCastRange = null,
    int? maximumCastRange = null);

/// <summary>
/// The property: target puts the attribute on the generated property; without it, it would sit on
/// the constructor's parameter.
/// </summary>
public sealed record GPAttributeScriptable([property: GPAttributeName] string attributeName, GPAttributeParams attributeParams);

public sealed record ActiveEffectScriptable(
    [property: ActiveEffectTypeName] string activeEffectType, [property: GPAttributeName] string attributeModified,
    int cursorModified, ModifierType modifierType, int modifierValue, int effectDuration, int nbTriggers)
{
    /// <summary>
    /// Kept out of the constructor, so an effect that doesn't mention it gets one.
    /// </summary>
    public Rational modifierPercentage { get; init; } = Rational.one;
}

/// <summary>
/// A castDurationPercentage left out is 100.
/// </summary>
public sealed record SpellActiveEffectScriptable(
    ActiveEffectScriptable activeEffectScriptable, int spellValue,
    Rational spellMagicalPercentage, Rational spellPhysicalPercentage, Rational spellThreatMultiplier, int castDurationPercentage = 100);

public sealed record PointValue(int minValue, Rational pointValue);

/// <summary>What one point buys of each statistic.</summary>
public sealed record StatsPointValues(
    PointValue health, PointValue manaRegen, PointValue armor, PointValue power,
    PointValue criticalChance, PointValue criticalDamage, PointValue moveSpeed);

public sealed record GrabItem(string itemName, int itemID, string Look);

public sealed record GrabItems(GrabItem[] items);

/// <summary>
/// Holds finished KeyOffer records rather than assets, so their short codes don't pass through the
/// check for duplicates.
/// </summary>
public sealed record FreeKeysScriptable(KeyOffer[] FreeKeys);

public sealed record FreeKey;

public sealed partial class ShopSettingsScriptable
{
    /// <summary>
    /// Filling this in leaves the generated ShopSettings unchanged.
    /// </summary>
    public FreeKeysScriptable? FreeKeysScriptable { get; init; }
}

public sealed partial class LooseOfferCatalogScriptable
{
    /// <summary>
    /// Not copied into the OfferCatalog, whose offers each get a Presentation from their own terms.
    /// </summary>
    public Presentation? Presentation { get; init; }
}

public sealed record ContentCmdList(string[] cmd);

public sealed record AnalyticConfig(string BucketName = "Void");
