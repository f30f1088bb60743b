/*
 * Puts together a random outfit for a career: the career picks a wardrobe, and each slot of the
 * outfit is drawn on its own from that wardrobe's identifiers. The caller supplies the random
 * function, so the draws are as repeatable as that function is.
 */
using BV.CharacterCusto;

namespace BV.Gameplay;

/// <summary>The looks from which the server dresses AI team-mates.</summary>
public struct AllAIVisualEquipments
{
    public JobEquipmentAppearances knightEquipmentAppearances, wizardEquipmentAppearances, cookEquipmentAppearances;

    public readonly EquipmentAppearanceSetData GetRandomEquipmentAppearanceSetDataForJob(
        CareerType careerType, Func<int, int, int> MinMaxInclusiveRandFunction)
    {
        // Any career other than Cook and Wizard wears the knight's wardrobe.
        var wardrobe = careerType switch
        {
            CareerType.Cook => cookEquipmentAppearances,
            CareerType.Wizard => wizardEquipmentAppearances,
            _ => knightEquipmentAppearances,
        };
        return wardrobe.GetRandomEquipmentAppearanceSetData(MinMaxInclusiveRandFunction);
    }
}

public struct JobEquipmentAppearances
{
    public int[]? headGearEquipmentIDs, topEquipmentIDs, handsEquipmentIDs, bottomEquipmentIDs, weaponEquipmentIDs, accessoryEquipmentIDs;

    public readonly EquipmentAppearanceSetData GetRandomEquipmentAppearanceSetData(Func<int, int, int> MinMaxInclusiveRandFunction)
    {
        // Both bounds are inclusive: three choices ask for 0 to 2. A null or empty list gives 0
        // and uses up no draw.
        int Draw(int[]? choices) => choices is { Length: > 0 } ? choices[MinMaxInclusiveRandFunction(0, choices.Length - 1)] : 0;
        // The slots draw in the order written, so reordering these lines changes the outfit that a
        // seeded function gives.
        return new()
        {
            headGearEquipmentID = Draw(headGearEquipmentIDs),
            topEquipmentID = Draw(topEquipmentIDs),
            handsEquipmentID = Draw(handsEquipmentIDs),
            bottomEquipmentID = Draw(bottomEquipmentIDs),
            weaponEquipmentID = Draw(weaponEquipmentIDs),
            accessoryEquipmentID = Draw(accessoryEquipmentIDs),
        };
    }
}
