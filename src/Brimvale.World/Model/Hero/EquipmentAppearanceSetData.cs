namespace BV.CharacterCusto;

/// <summary>The six pieces of equipment that show on a hero.</summary>
public record struct EquipmentAppearanceSetData(
    int headGearEquipmentID,
    int topEquipmentID,
    int handsEquipmentID,
    int bottomEquipmentID,
    int weaponEquipmentID,
    int accessoryEquipmentID);
