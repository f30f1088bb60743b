/*
 * Holds the names, colours and default values that go with each rarity of resources and equipment.
 * Both tables find an entry by using the number of the enum value as an array index.
 */
using BVModels;
using Color = KYR.Core.Color;

namespace Brimvale.Content.Authoring;

public sealed record ResourceRarityData(
    ResourceRarity rarity, string displayName, Color uiColor, int defaultSellValue = 10, int defaultEquipmentXPValue = 10);

public sealed record EquipmentRarityData(EquipmentRarity rarity, string displayName, Color textColor, int defaultSellValue = 100);

public sealed record AllResourcesRarityScriptable(ResourceRarityData[] resourceRarityScriptables)
{
    /// <summary>
    /// The entry for a rarity has to stand at the index equal to its enum value, because the
    /// entry's own rarity is not compared. A rarity beyond the end of the array throws.
    /// </summary>
    public ResourceRarityData GetRarityData(ResourceRarity rarity) => resourceRarityScriptables[(int)rarity];
}

public sealed record AllEquipmentsRarityScriptable(EquipmentRarityData[] equipmentRarityScriptables)
{
    public EquipmentRarityData GetRarityData(EquipmentRarity rarity) => equipmentRarityScriptables[(int)rarity];
}
