namespace BV;

public sealed partial class EquipmentAppearanceSet
{
    public bool HasTopEquipment() => topEquipment != null;
    public bool HasHandsEquipment() => handsEquipment != null;
    public bool HasBottomEquipment() => bottomEquipment != null;
    public bool HasWeaponEquipment() => weaponEquipment != null;
    public bool HasAccessoryEquipment() => accessoryEquipment != null;
}
