namespace BVModels;

/// <summary>A chest that waits in one of the player's slots, and where it was won.</summary>
public sealed class ChestInstance : IRecord<ChestInstance>
{
    public int chestDataID;
    /// <summary>Of a raid's chest: the rank of the career that earned it.</summary>
    public int chestLevel;
    public int fromRegionID;
    public int fromCounterID;
    public int fromGateID;

    public static RecordLayout<ChestInstance> Layout => new()
    {
        r => ref r.chestDataID,
        r => ref r.chestLevel,
        r => ref r.fromRegionID,
        r => ref r.fromCounterID,
        r => ref r.fromGateID,
    };
}

/// <summary>What an opened chest gave.</summary>
public sealed class ChestContent : IRecord<ChestContent>
{
    public int droppedSoftCurrency;
    public int droppedHardCurrency;
    public List<ResourceAmountData>? droppedResources;
    public List<EquipmentInstance>? droppedEquipments;

    public static RecordLayout<ChestContent> Layout => new()
    {
        r => ref r.droppedSoftCurrency,
        r => ref r.droppedHardCurrency,
        r => ref r.droppedResources,
        r => ref r.droppedEquipments,
    };
}
