/*
 * Replaces all chests or a single one, where null leaves the place empty.
 */
namespace BVModels;

public sealed partial class Inventory
{
    public void SetChests(ChestInstance?[] chests) => Chests = chests;
    public void SetChest(int chestIndex, ChestInstance? chest) => Chests[chestIndex] = chest;
}
