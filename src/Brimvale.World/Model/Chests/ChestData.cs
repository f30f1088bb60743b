namespace BVModels;

/// <summary>Something that a chest can hold. Only resources use the range.</summary>
public readonly record struct ItemDrop(int itemID, MinMaxRangeInt? quantityDroppedRange = null);

/// <summary>The definition of a chest: what it can give, how much, and how likely.</summary>
public sealed partial class ChestData
{
    public int ChestDataID;
    public string displayName = "";
    public string illustrationPath = "";
    public int metaGameChestPrefabID;
    public int keysRequired;
    public int chestLevel;
    public MinMaxRangeInt softCurrency = new();
    public MinMaxRangeInt hardCurrency = new();
    public bool dropResources;
    /// <summary>The same for every career.</summary>
    public ItemDrop[] resourcesDrops = [];
    /// <summary>How often equipment is drawn, from the three careers' lists together.</summary>
    public MinMaxRangeInt equipmentsDraw = new();
    public bool dropEquipments;
    /// <summary>By <see cref="EquipmentRarity"/>. What they lack to 1 is the chance that a draw gives nothing.</summary>
    public float[] dropChancesRarities = [];
    public int[] forcedDropEquipments = [];
    public ItemDrop[] knightEquipmentsDrops = [];
    public MinMaxRangeInt knightEquipmentsDraws = new();
    public ItemDrop[] wizardEquipmentsDrops = [];
    public MinMaxRangeInt wizardEquipmentsDraws = new();
    public ItemDrop[] cookEquipmentsDrops = [];
    public MinMaxRangeInt cookEquipmentsDraws = new();

    public float[] GetDropChancesRarities() => dropChancesRarities;
    public int[] GetForcedDropEquipments() => forcedDropEquipments ?? [];

    public List<ItemDrop> GetAllEquipmentsDropped() => GetAllEquipmentsDroppedWithCareerFirst(CareerType.Knight);

    public List<ItemDrop> GetAllEquipmentsDroppedWithCareerFirst(CareerType firstCareer) =>
        [.. Career.AllTypes.OrderBy(career => career != firstCareer).SelectMany(GetCareerEquipmentsDrops)];

    public ItemDrop[] GetCareerEquipmentsDrops(CareerType career) => career switch
    {
        CareerType.Knight => knightEquipmentsDrops,
        CareerType.Wizard => wizardEquipmentsDrops,
        _ => cookEquipmentsDrops,
    } ?? [];

    public List<ItemDrop> GetAllResourcesDropped() => [.. resourcesDrops ?? []];
}
