using BV.CharacterCusto;

namespace BV;

public readonly record struct EquipmentAppearanceGenders(
    EquipmentAppearanceScriptable? equipmentFemaleAppearance, EquipmentAppearanceScriptable? equipmentMaleAppearance);

public readonly record struct EquipmentAppearanceAssociation(EquipmentData? equipment, EquipmentAppearanceGenders equipmentAppearances)
{
    public bool IsValid() => equipment is not null && equipmentAppearances.equipmentMaleAppearance is not null;
}

/// <summary>
/// From a piece of equipment to its look. The table is made at the first look-up and does not follow later changes of the lists.
/// </summary>
public sealed partial class EquipmentsAppearanceDictionary
{
    public List<EquipmentAppearanceAssociation> knightEquipmentsAppearancesAssociations = [];
    public List<EquipmentAppearanceAssociation> wizardEquipmentsAppearancesAssociations = [];
    public List<EquipmentAppearanceAssociation> cookEquipmentsAppearancesAssociations = [];

    Dictionary<int, EquipmentAppearanceGenders>? dictionary;

    public EquipmentAppearanceScriptable? GetEquipmentAppearance(int equipmentID, CharacterBodyGender gender)
    {
        SafeCheckDictionary();
        var looks = dictionary!.GetValueOrDefault(equipmentID);
        return gender == CharacterBodyGender.Female ? looks.equipmentFemaleAppearance : looks.equipmentMaleAppearance;
    }

    public void SafeCheckDictionary()
    {
        if (dictionary is null) GenerateDictionary();
    }

    /// <summary>Of two entries for one piece the first wins.</summary>
    public void GenerateDictionary()
    {
        dictionary = [];
        var all = knightEquipmentsAppearancesAssociations
            .Concat(wizardEquipmentsAppearancesAssociations).Concat(cookEquipmentsAppearancesAssociations);
        foreach (var one in all)
        {
            if (!one.IsValid())
                EngineLog.Error("An EquipmentAppearanceAssociation contains a null reference in EquipmentsAppearanceDictionary.");
            else if (!dictionary.TryAdd(one.equipment!.EquipmentDataID, one.equipmentAppearances))
                EngineLog.Error($"Equipment {one.equipment.EquipmentName} already exists in EquipmentsAppearanceDictionary.");
        }
    }
}
