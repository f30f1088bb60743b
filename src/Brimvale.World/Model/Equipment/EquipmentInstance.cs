namespace BVModels;

/// <summary>A piece of equipment as it drops: which one, and in which colour.</summary>
public sealed partial class EquipmentInstance() : IRecord<EquipmentInstance>
{
    public int EquipmentDataID;
    /// <summary>An outcome of the piece's table of colours.</summary>
    public int ColorID;

    public static RecordLayout<EquipmentInstance> Layout => new() { r => ref r.EquipmentDataID, r => ref r.ColorID };

    public EquipmentInstance(int equipmentDataID, int colorID = 0) : this()
    {
        EquipmentDataID = equipmentDataID;
        ColorID = colorID;
    }

    public EquipmentInstance CreateCopy() => new(EquipmentDataID, ColorID);

    public override string ToString() => $"{{ EquipmentDataID: {EquipmentDataID} }}";
}

/// <summary>One piece of each type; null is an empty slot.</summary>
public sealed partial class EquipmentInstanceSet : IRecord<EquipmentInstanceSet>
{
    public EquipmentInstance? ChestEquipment;
    public EquipmentInstance? BootsEquipment;
    public EquipmentInstance? GlovesEquipment;
    public EquipmentInstance? HelmetEquipment;
    public EquipmentInstance? WeaponEquipment;
    public EquipmentInstance? AccessoryEquipment;

    public static RecordLayout<EquipmentInstanceSet> Layout => new()
    {
        r => ref r.AccessoryEquipment,
        r => ref r.BootsEquipment,
        r => ref r.ChestEquipment,
        r => ref r.GlovesEquipment,
        r => ref r.HelmetEquipment,
        r => ref r.WeaponEquipment,
    };

    /// <summary>The six slots in the order of <see cref="EquipmentType"/>.</summary>
    public List<EquipmentInstance?> ToList() =>
        [ChestEquipment, BootsEquipment, GlovesEquipment, HelmetEquipment, WeaponEquipment, AccessoryEquipment];

    public override string ToString() => $"[{string.Join(", ", ToList())}]";
}
