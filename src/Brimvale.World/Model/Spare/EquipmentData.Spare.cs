/*
 * Counts the ranks of an equipment definition by its Ranks array.
 */
namespace BVModels;

public sealed partial class EquipmentData
{
    public int GetNbRanks() => Ranks.Length;
}
