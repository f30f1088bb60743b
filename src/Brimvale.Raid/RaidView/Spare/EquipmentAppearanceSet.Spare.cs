namespace BV;

public sealed partial class EquipmentAppearanceSet
{
    public bool HasTopEquipment() => topEquipment is not null;
    public bool HasHandsEquipment() => handsEquipment is not null;
    public bool HasBottomEquipment() => bottomEquipment is not null;
    public bool HasWeaponEquipment() => weaponEquipment is not null;
    public bool HasAccessoryEquipment() => accessoryEquipment is not null;
}
