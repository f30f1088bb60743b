/*
 * Describes chests and turns them into ChestData records. A ChestTypeScriptable holds what chests
 * of one look share, and GenerateChestData puts its display name, picture, model number and price
 * in keys into the record of each chest that uses it. Resources are listed as drops with a range
 * of amounts, while equipment comes from whole sets, which DropsOf splits by career.
 */
using BVModels;

namespace Brimvale.Content.Authoring;

/// <summary>How a chest looks. Its name is also that of its picture and of its model.</summary>
public sealed class ChestTypeScriptable(string name, [CallerFilePath] string file = "") : DataAsset(name, file)
{
    public string chestTypeUniqueName => name;
    public required string displayName { get; init; }
    public Picture chestIllustration { get; init; } = name;
    public int metaGameChestID { get; init; }
    public int keysRequired { get; init; } = 1;

    public string GetChestIllustrationPath() => chestIllustration.Name;

    public int GetMetaGameChestPrefabID() => metaGameChestID;
}

public sealed record ResourceDrop(ResourceScriptable resource, MinMaxRangeInt resourceAmount);

/// <summary>What a chest can hold.</summary>
public sealed class ChestDataScriptable(string name, [CallerFilePath] string file = "") : ScriptableGameData(name, file)
{
    public int chestDataID { get => Identifier; init => Identifier = value; }
    public required ChestTypeScriptable chestType { get; init; }
    public int chestLevel { get; init; }
    public MinMaxRangeInt softCurrency { get; init; } = new(20, 50);
    public MinMaxRangeInt hardCurrency { get; init; } = new(20, 50);
    /// <summary>
    /// The flag is only handed on: when it is false, the lists of equipment are still generated.
    /// </summary>
    public bool dropEquipments { get; init; } = true;
    /// <summary>
    /// This one range fills four members of the record: the general draw and the draw of each
    /// career.
    /// </summary>
    public required MinMaxRangeInt equipmentDrawCount { get; init; }
    public EquipmentSetScriptable[] equipmentsSetScriptables { get; init; } = [];
    /// <summary>By rarity, common first.</summary>
    public required float[] dropChancesRarities { get; init; }
    /// <summary>
    /// Handed on as one list of identifiers, not split by career as the pieces from the sets are.
    /// </summary>
    public EquipmentScriptable[] forcedDropEquipments { get; init; } = [];
    public bool dropResources { get; init; } = true;
    public ResourceDrop[] resources { get; init; } = [];

    public override object GenerateDataObject() => GenerateChestData();

    public ChestData GenerateChestData() => new()
    {
        ChestDataID = chestDataID,
        displayName = chestType.displayName,
        illustrationPath = chestType.GetChestIllustrationPath(),
        metaGameChestPrefabID = chestType.GetMetaGameChestPrefabID(),
        keysRequired = chestType.keysRequired,
        chestLevel = chestLevel,
        softCurrency = softCurrency,
        hardCurrency = hardCurrency,
        dropResources = dropResources,
        resourcesDrops =
            [.. resources.Select(drop => new ItemDrop { itemID = drop.resource.resourceID, quantityDroppedRange = drop.resourceAmount })],
        dropEquipments = dropEquipments,
        equipmentsDraw = equipmentDrawCount,
        dropChancesRarities = dropChancesRarities,
        forcedDropEquipments = forcedDropEquipments.Identifiers(),
        knightEquipmentsDrops = DropsOf(CareerType.Knight),
        knightEquipmentsDraws = equipmentDrawCount,
        wizardEquipmentsDrops = DropsOf(CareerType.Wizard),
        wizardEquipmentsDraws = equipmentDrawCount,
        cookEquipmentsDrops = DropsOf(CareerType.Cook),
        cookEquipmentsDraws = equipmentDrawCount,
    };

    /// <summary>
    /// Goes by the piece's own careerType, so one set may serve several careers. Each piece becomes
    /// a drop with the range 1 to 1, a single copy. Two knight pieces and one wizard piece in the
    /// sets give knights two drops, wizards one and cooks an empty array.
    /// </summary>
    ItemDrop[] DropsOf(CareerType career) =>
    [
        .. equipmentsSetScriptables.SelectMany(set => set.equipmentScriptables)
            .Where(piece => piece.careerType == career)
            .Select(piece => new ItemDrop { itemID = piece.equipmentID, quantityDroppedRange = new(1, 1) }),
    ];
}
