using BV.CharacterCusto;

namespace BV;

/// <summary>The looks of the six pieces that a hero wears; null where a slot is empty.</summary>
public sealed partial class EquipmentAppearanceSet
{
    public EquipmentAppearanceScriptable? headGearEquipment, topEquipment, handsEquipment, bottomEquipment,
        weaponEquipment, accessoryEquipment;

    /// <summary>An unknown piece leaves its slot empty.</summary>
    public static EquipmentAppearanceSet FromData(EquipmentAppearanceSetData data, CharacterBodyGender gender)
    {
        var looks = GameParametersScriptable.equipmentsAppearanceDictionary;
        return new()
        {
            headGearEquipment = looks.GetEquipmentAppearance(data.headGearEquipmentID, gender),
            topEquipment = looks.GetEquipmentAppearance(data.topEquipmentID, gender),
            handsEquipment = looks.GetEquipmentAppearance(data.handsEquipmentID, gender),
            bottomEquipment = looks.GetEquipmentAppearance(data.bottomEquipmentID, gender),
            weaponEquipment = looks.GetEquipmentAppearance(data.weaponEquipmentID, gender),
            accessoryEquipment = looks.GetEquipmentAppearance(data.accessoryEquipmentID, gender),
        };
    }

    public bool HasHeadGearEquipment() => headGearEquipment is not null;
}
