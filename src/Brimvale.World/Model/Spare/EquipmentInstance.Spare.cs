/*
 * Leads from worn pieces to their definitions, combat forms and appearance identifiers. A set
 * finds a piece by using the numeric value of its EquipmentType as the position in ToList(), and
 * its conversions build on that or on the pieces' own.
 */
using BV.CharacterCusto;

namespace BVModels;

public sealed partial class EquipmentInstance
{
    public int GetEquipmentID() => EquipmentDataID;
    public int GetColorID() => ColorID;
    /// <summary>
    /// Gives null for an unknown identifier, whereas ToGPEquipment uses Require and fails.
    /// </summary>
    public EquipmentData? GetEquipmentData(ObjectMapper objectMapper) => objectMapper.SafeGet<EquipmentData>(EquipmentDataID);

    /// <summary>An instance has no progress of its own, so it fights with the charms of the first level.</summary>
    public GPEquipment ToGPEquipment(ObjectMapper objectMapper) =>
        objectMapper.Require<EquipmentData>(EquipmentDataID).ToGPEquipment(0, 0, objectMapper);
}

public sealed partial class EquipmentInstanceSet
{
    public IEnumerator<EquipmentInstance?> GetEnumerator() => ToList().GetEnumerator();
    public EquipmentInstance? GetEquipment(EquipmentType equipmentType) => ToList()[GetEquipmentIndex(equipmentType)];

    /// <summary>Needs a piece in every slot.</summary>
    public EquipmentAppearanceSetData ToEquipmentAppearanceSetData() => new(
        headGearEquipmentID: IdOf(EquipmentType.HeadGear),
        topEquipmentID: IdOf(EquipmentType.Chest),
        handsEquipmentID: IdOf(EquipmentType.Gloves),
        bottomEquipmentID: IdOf(EquipmentType.Greaves),
        weaponEquipmentID: IdOf(EquipmentType.Weapon),
        accessoryEquipmentID: IdOf(EquipmentType.Accessory));

    /// <summary>
    /// Empty slots are left out, so a position in gpEquipments need not match the slot's index.
    /// </summary>
    public GPEquipmentSet ToGPEquipmentSet(ObjectMapper objectMapper) =>
        new() { gpEquipments = [.. ToList().OfType<EquipmentInstance>().Select(piece => piece.ToGPEquipment(objectMapper))] };

    /// <summary>
    /// Throws on an empty slot, so a missing piece cannot pass as an identifier.
    /// </summary>
    int IdOf(EquipmentType type) =>
        GetEquipment(type)?.EquipmentDataID ?? throw new InvalidOperationException($"The set {this} has no {type}.");

    /// <summary>
    /// The enum's values must keep matching the order of ToList().
    /// </summary>
    public static int GetEquipmentIndex(EquipmentType equipmentType) => (int)equipmentType;
}
