namespace BV;

public sealed partial class EquipmentsAppearanceDictionary
{
    public static int[] GetAllEquipmentsWithType(EquipmentType equipmentType, List<EquipmentAppearanceAssociation> associations) =>
        [.. associations.Where(one => one.equipment?.EquipmentType == equipmentType).Select(one => one.equipment!.EquipmentDataID)];

    public static JobEquipmentAppearances GenerateJobEquipmentAppearances(List<EquipmentAppearanceAssociation> associations) => new()
    {
        headGearEquipmentIDs = GetAllEquipmentsWithType(EquipmentType.HeadGear, associations),
        topEquipmentIDs = GetAllEquipmentsWithType(EquipmentType.Chest, associations),
        handsEquipmentIDs = GetAllEquipmentsWithType(EquipmentType.Gloves, associations),
        bottomEquipmentIDs = GetAllEquipmentsWithType(EquipmentType.Greaves, associations),
        weaponEquipmentIDs = GetAllEquipmentsWithType(EquipmentType.Weapon, associations),
        accessoryEquipmentIDs = GetAllEquipmentsWithType(EquipmentType.Accessory, associations),
    };

    public AllAIVisualEquipments GenerateAllAIVisualEquipments() => new()
    {
        knightEquipmentAppearances = GenerateJobEquipmentAppearances(knightEquipmentsAppearancesAssociations),
        wizardEquipmentAppearances = GenerateJobEquipmentAppearances(wizardEquipmentsAppearancesAssociations),
        cookEquipmentAppearances = GenerateJobEquipmentAppearances(cookEquipmentsAppearancesAssociations),
    };
}
