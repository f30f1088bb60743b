using BV.CharacterCusto;

namespace BVModels;

/// <summary>A piece of equipment as it drops: which one, and in which colour.</summary>
public sealed class EquipmentInstance() : IRecord<EquipmentInstance>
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

    public int GetEquipmentID() => EquipmentDataID;
    public int GetColorID() => ColorID;
    public EquipmentData? GetEquipmentData(ObjectMapper objectMapper) => objectMapper.SafeGet<EquipmentData>(EquipmentDataID);
    public EquipmentInstance CreateCopy() => new(EquipmentDataID, ColorID);

    /// <summary>An instance has no progress of its own, so it fights with the charms of the first level.</summary>
    public GPEquipment ToGPEquipment(ObjectMapper objectMapper) =>
        objectMapper.Require<EquipmentData>(EquipmentDataID).ToGPEquipment(0, 0, objectMapper);

    public override string ToString() => $"{{ EquipmentDataID: {EquipmentDataID} }}";
}

/// <summary>One piece of each type; null is an empty slot.</summary>
public sealed class EquipmentInstanceSet : IRecord<EquipmentInstanceSet>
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

    public IEnumerator<EquipmentInstance?> GetEnumerator() => ToList().GetEnumerator();
    public static int GetEquipmentIndex(EquipmentType equipmentType) => (int)equipmentType;
    public EquipmentInstance? GetEquipment(EquipmentType equipmentType) => ToList()[GetEquipmentIndex(equipmentType)];

    /// <summary>Needs a piece in every slot.</summary>
    public EquipmentAppearanceSetData ToEquipmentAppearanceSetData() => new(
        headGearEquipmentID: IdOf(EquipmentType.HeadGear),
        topEquipmentID: IdOf(EquipmentType.Chest),
        handsEquipmentID: IdOf(EquipmentType.Gloves),
        bottomEquipmentID: IdOf(EquipmentType.Greaves),
        weaponEquipmentID: IdOf(EquipmentType.Weapon),
        accessoryEquipmentID: IdOf(EquipmentType.Accessory));

    public GPEquipmentSet ToGPEquipmentSet(ObjectMapper objectMapper) =>
        new() { gpEquipments = [.. ToList().OfType<EquipmentInstance>().Select(piece => piece.ToGPEquipment(objectMapper))] };

    public override string ToString() => $"[{string.Join(", ", ToList())}]";

    int IdOf(EquipmentType type) =>
        GetEquipment(type)?.EquipmentDataID ?? throw new InvalidOperationException($"The set {this} has no {type}.");
}
