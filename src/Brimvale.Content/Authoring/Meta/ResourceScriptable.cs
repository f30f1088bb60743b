/*
 * Converts upgrade materials into Resource models and lists, by ID, the resources of each career.
 * A resource refers to the data of its rarity, which supplies the rarity written out and the
 * values that the resource leaves open. Other authored objects refer to a resource through its ID,
 * or through Amount when a quantity goes with it.
 */
using BVModels;

namespace Brimvale.Content.Authoring;

/// <summary>A material for upgrades. Resources have a file of their own and stay out of the catalogue.</summary>
public sealed class ResourceScriptable(string name, [CallerFilePath] string file = "") : ScriptableGameData(name, file)
{
    public int resourceID { get => Identifier; init => Identifier = value; }
    public required string resourceName { get; init; }
    public Picture illustration { get; init; } = name;
    public required string description { get; init; }
    /// <summary>
    /// Holds the whole rarity entry rather than the enum value, because GenerateResource needs its
    /// default values too.
    /// </summary>
    public required ResourceRarityData rarity { get; init; }
    public int requiredRankToUnlock { get; init; }
    /// <summary>Null: that of its rarity.</summary>
    public int? sellValue { get; init; }
    /// <summary>Null: that of its rarity.</summary>
    public int? equipmentXPValue { get; init; }

    public override bool ShouldBeMapped() => false;

    public override object GenerateDataObject() => GenerateResource();

    /// <summary>
    /// Only null falls back to the rarity, so a value of 0 is kept. With a default sell value of
    /// 10, a resource with null sells for 10 and one with 0 sells for 0.
    /// </summary>
    public Resource GenerateResource() => new()
    {
        ResourceID = resourceID,
        Name = resourceName,
        Description = description,
        Illustration = illustration.Name,
        Rarity = rarity.rarity,
        RequiredRankToUnlock = requiredRankToUnlock,
        SellValue = sellValue ?? rarity.defaultSellValue,
        EquipmentXPValue = equipmentXPValue ?? rarity.defaultEquipmentXPValue,
    };

    /// <summary>
    /// Pairs a quantity with this resource's ID, as the starting resources of a profile need it.
    /// The amount is passed on without a check.
    /// </summary>
    public ResourceAmountData Amount(int amount) => new() { resourceID = resourceID, amount = amount };
}

public sealed class CareerResourcesScriptable(string name, [CallerFilePath] string file = "") : DataAsset(name, file)
{
    public required ResourceScriptable[] knightResources { get; init; }
    public required ResourceScriptable[] wizardResources { get; init; }
    public required ResourceScriptable[] cookResources { get; init; }

    public CareerResourcesData GenerateCareerResourcesData() => new()
    {
        knightResources = knightResources.Identifiers(),
        wizardResources = wizardResources.Identifiers(),
        cookResources = cookResources.Identifiers(),
    };
}
