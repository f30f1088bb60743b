/*
 * Holds the equipment sets of each career and turns them into identifiers: a map from career to
 * set identifiers, and for each career the pieces of those sets, grouped by equipment type. Both
 * start from SetsOf, which links a career to its array. Beside them, an outfit of six pieces can
 * be taken from one set with Of, and becomes an EquipmentInstanceSet that refers to each piece by
 * identifier.
 */
using BV.Gameplay;
using BVModels;

namespace Brimvale.Content.Authoring;

public sealed class AllEquipmentSetsScriptable(string name, [CallerFilePath] string file = "") : DataAsset(name, file)
{
    public required EquipmentSetScriptable[] knightEquipmentSetScriptables { get; init; }
    public required EquipmentSetScriptable[] wizardEquipmentSetScriptables { get; init; }
    public required EquipmentSetScriptable[] cookEquipmentSetScriptables { get; init; }

    /// <summary>
    /// The arrays are passed in the order knight, wizard, cook. They share one type, so a swap
    /// would compile and give careers each other's sets.
    /// </summary>
    public EquipmentSetScriptable[] SetsOf(CareerType career) =>
        career.Pick(knightEquipmentSetScriptables, wizardEquipmentSetScriptables, cookEquipmentSetScriptables);

    public List<int> GetAllEquipmentsSetIDsOfCareer(CareerType career) => [.. SetsOf(career).Identifiers()];

    public AllEquipmentSetsData GenerateAllEquipmentSetsData()
    {
        AllEquipmentSetsData all = [];
        foreach (var career in Careers.All) all[career] = GetAllEquipmentsSetIDsOfCareer(career);
        return all;
    }

    /// <summary>The pieces from which AI team-mates draw their looks: anything that their career can wear.</summary>
    public AllAIVisualEquipments GenerateAllAIVisualEquipments() => new()
    {
        knightEquipmentAppearances = AppearancesOf(CareerType.Knight),
        wizardEquipmentAppearances = AppearancesOf(CareerType.Wizard),
        cookEquipmentAppearances = AppearancesOf(CareerType.Cook),
    };

    JobEquipmentAppearances AppearancesOf(CareerType career)
    {
        // A lookup gives an empty sequence for a type that no piece has, so that place gets an
        // empty array instead of an exception. The career's list of sets decides which pieces
        // count; their own careerType is not read.
        var pieces = SetsOf(career).SelectMany(set => set.equipmentScriptables).ToLookup(piece => piece.equipmentType);
        return new()
        {
            headGearEquipmentIDs = pieces[EquipmentType.HeadGear].Identifiers(),
            topEquipmentIDs = pieces[EquipmentType.Chest].Identifiers(),
            handsEquipmentIDs = pieces[EquipmentType.Gloves].Identifiers(),
            bottomEquipmentIDs = pieces[EquipmentType.Greaves].Identifiers(),
            weaponEquipmentIDs = pieces[EquipmentType.Weapon].Identifiers(),
            accessoryEquipmentIDs = pieces[EquipmentType.Accessory].Identifiers(),
        };
    }
}

/// <summary>An outfit: one piece for each of the six places.</summary>
public sealed record EquipmentInstanceSetScriptable(
    EquipmentScriptable ChestEquipment, EquipmentScriptable GreavesEquipment, EquipmentScriptable GlovesEquipment,
    EquipmentScriptable HelmetEquipment, EquipmentScriptable WeaponEquipment, EquipmentScriptable AccessoryEquipment)
{
    /// <summary>
    /// The six parameters share one type, so the compiler cannot notice a swap. The order must stay
    /// that of the record: chest, greaves, gloves, helmet, weapon, accessory.
    /// </summary>
    public static EquipmentInstanceSetScriptable Of(EquipmentSetScriptable set) => new(
        set.PieceFor(EquipmentType.Chest), set.PieceFor(EquipmentType.Greaves), set.PieceFor(EquipmentType.Gloves),
        set.PieceFor(EquipmentType.HeadGear), set.PieceFor(EquipmentType.Weapon), set.PieceFor(EquipmentType.Accessory));

    /// <summary>
    /// The greaves change name on the way and become BootsEquipment.
    /// </summary>
    public EquipmentInstanceSet ToEquipmentInstanceSet() => new()
    {
        ChestEquipment = Instance(ChestEquipment),
        BootsEquipment = Instance(GreavesEquipment),
        GlovesEquipment = Instance(GlovesEquipment),
        HelmetEquipment = Instance(HelmetEquipment),
        WeaponEquipment = Instance(WeaponEquipment),
        AccessoryEquipment = Instance(AccessoryEquipment),
    };

    static EquipmentInstance Instance(EquipmentScriptable piece) => new() { EquipmentDataID = piece.equipmentID };
}
