namespace BVModels;

public sealed class InventoryDTO : IRecord<InventoryDTO>
{
    public long SoftCurrency;
    public long HardCurrency;
    /// <summary>By slot; null is an empty one.</summary>
    public ChestInstance?[] Chests = new ChestInstance?[Inventory.chestSlots];
    /// <summary>Amounts by the resource's identifier in decimal.</summary>
    public Dictionary<string, int> Resources = [];
    public EquipmentsDTO EquipmentsDTO = new();

    public static RecordLayout<InventoryDTO> Layout => new()
    {
        r => ref r.SoftCurrency,
        r => ref r.HardCurrency,
        r => ref r.Chests,
        r => ref r.Resources,
        r => ref r.EquipmentsDTO,
    };
}

/// <summary>Every item owned; the lists of numbers are indexes into <see cref="InstanceList"/>.</summary>
public sealed class EquipmentsDTO : IRecord<EquipmentsDTO>
{
    public List<EquipmentInstanceDTO> InstanceList = [];
    public List<int> knightEquipedSlotList = [];
    public List<int> wizardEquipedSlotList = [];
    public List<int> cookEquipedSlotList = [];
    public List<int> Stash = [];

    public static RecordLayout<EquipmentsDTO> Layout => new()
    {
        r => ref r.InstanceList,
        r => ref r.knightEquipedSlotList,
        r => ref r.wizardEquipedSlotList,
        r => ref r.cookEquipedSlotList,
        r => ref r.Stash,
    };
}

public sealed class EquipmentInstanceDTO : IRecord<EquipmentInstanceDTO>
{
    public int EquipmentDataID;
    public int ColorID;

    public static RecordLayout<EquipmentInstanceDTO> Layout => new() { r => ref r.EquipmentDataID, r => ref r.ColorID };
}

/// <summary>What an opened chest gave.</summary>
public sealed class ChestContentDTO : IRecord<ChestContentDTO>
{
    public int droppedSoftCurrency;
    public int droppedHardCurrency;
    public List<ResourceAmountData> droppedResources = [];
    public List<EquipmentInstanceDTO> droppedEquipments = [];

    public static RecordLayout<ChestContentDTO> Layout => new()
    {
        r => ref r.droppedSoftCurrency,
        r => ref r.droppedHardCurrency,
        r => ref r.droppedResources,
        r => ref r.droppedEquipments,
    };
}
