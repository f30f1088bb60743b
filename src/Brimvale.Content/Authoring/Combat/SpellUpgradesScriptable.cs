/*
 * Converts the costs of raising a spell into a SpellUpgrades record. The position of a cost in its
 * array is its rank, counted from 0, and picks the default values at the same position in the
 * shared defaults asset. Convert then fills each number that the cost leaves null from those
 * defaults. The result does not name the spell, so the caller has to keep track of which one it
 * belongs to.
 */
using BVModels;

namespace Brimvale.Content.Authoring;

/// <summary>What it costs to raise one spell: an entry for each step from one rank to the next.</summary>
public sealed partial class SpellUpgradesScriptable(string name, [CallerFilePath] string file = "") : DataAsset(name, file)
{
    public sealed record RequiredResource(ResourceScriptable resource, int amount);

    /// <summary>A number that is left out comes from the default values of the step.</summary>
    public sealed record SpellUpgradeCost(
        RequiredResource[] requiredResources, int? requiredSoftCurrency = null, int? experiencedGained = null,
        int? careerExperiencedGained = null);

    public NewSpellScriptable? spell { get; init; }
    public SpellUpgradeCost[]? spellUpgradesCosts { get; init; }

    public bool CheckSpellUpgrades() => spell is not null && spellUpgradesCosts is not null;

    /// <summary>
    /// Missing costs give an empty list here, so CheckSpellUpgrades is the way to tell an
    /// unfinished asset from a spell without steps.
    /// </summary>
    public SpellUpgrades GenerateSpellUpgrades(SpellUpgradesDefaultValuesScriptable defaults) =>
        new()
        {
            spellUpgradesCosts = [.. (spellUpgradesCosts ?? []).Select(
                (cost, rank) => Convert(cost, defaults.GetDefaultValuesForLevel(rank)))],
        };

    /// <summary>
    /// Only null takes the default: an explicit 0 stays 0.
    /// </summary>
    static BVModels.SpellUpgradeCost Convert(SpellUpgradeCost cost, SpellUpgradeDefaultValues defaults) => new()
    {
        requiredSoftCurrency = cost.requiredSoftCurrency ?? defaults.defaultRequiredSoftCurrency,
        requiredResources = [.. cost.requiredResources.Select(needed => needed.resource.Amount(needed.amount))],
        globalExperienceGained = cost.experiencedGained ?? defaults.defaultGivenGlobalXP,
        careerExperienceGained = cost.careerExperiencedGained ?? defaults.defaultGivenCareerXP,
    };
}

public sealed record SpellUpgradeDefaultValues(int defaultRequiredSoftCurrency, int defaultGivenGlobalXP, int defaultGivenCareerXP);

public sealed class SpellUpgradesDefaultValuesScriptable(string name, [CallerFilePath] string file = "") : DataAsset(name, file)
{
    public required SpellUpgradeDefaultValues[] defaultValuesPerLevel { get; init; }

    /// <summary>
    /// Counts from 0: with 4 entries, 0 to 3 work and 4 throws. The array therefore needs an entry
    /// for each step of the longest list of costs.
    /// </summary>
    public SpellUpgradeDefaultValues GetDefaultValuesForLevel(int level) => defaultValuesPerLevel[level];
}
