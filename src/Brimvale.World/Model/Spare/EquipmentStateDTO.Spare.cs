/*
 * Raises equipment by some levels, held to what ClampedLevel allows at the present rank.
 */
namespace BV.ProgressiveEquipment;

public sealed partial class EquipmentStateDTO
{
    public void LevelUpEquipment(int nbLevels, ObjectMapper objectMapper) =>
        Level = Definition(objectMapper).ClampedLevel(Rank, Level + nbLevels);
}
