namespace BVModels;

public enum EquipmentType { Chest, Greaves, Gloves, HeadGear, Weapon, Accessory }

public enum WornLocationEnum { None = -1, Hand0, Hand1, Gloves, Torso, Legs, Feet, Head, Neck, Accessory, Count }

public static class BVModelsExtensions
{
    public static WornLocationEnum TypeToWornLocation(this EquipmentType equipmentType) => equipmentType switch
    {
        EquipmentType.Chest => WornLocationEnum.Torso,
        EquipmentType.Greaves => WornLocationEnum.Feet,
        EquipmentType.Gloves => WornLocationEnum.Gloves,
        EquipmentType.HeadGear => WornLocationEnum.Head,
        EquipmentType.Weapon => WornLocationEnum.Hand0,
        EquipmentType.Accessory => WornLocationEnum.Accessory,
        _ => WornLocationEnum.None,
    };

    /// <summary>As players read it.</summary>
    public static string Title(this EquipmentType type) => type == EquipmentType.HeadGear ? "Headgear" : $"{type}";
}
