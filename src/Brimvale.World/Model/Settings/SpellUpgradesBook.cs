namespace BVModels;

/// <summary>The content of SpellUpgradesBook.json: the upgrades by spell.</summary>
public sealed class SpellUpgradesBook : Dictionary<int, SpellUpgrades>
{
    public SpellUpgrades? GetUpgradesForSpellID(int spellID) => this.GetValueOrDefault(spellID);
}

public sealed partial class SpellUpgrades
{
    /// <summary>Entry i raises the spell from rank i.</summary>
    public SpellUpgradeCost[] spellUpgradesCosts = [];

    public int GetNbOfUpgrades() => spellUpgradesCosts?.Length ?? 0;
}

/// <summary>The price of one upgrade, and the experience that the hero and the spell's career get for it.</summary>
public struct SpellUpgradeCost()
{
    public int requiredSoftCurrency;
    public List<ResourceAmountData> requiredResources = [];
    public int globalExperienceGained;
    public int careerExperienceGained;
}
