/*
 * Chest definitions by identifier, where looking up an unknown identifier gives null.
 */
namespace BVModels;

public sealed class AllChestsData : Dictionary<int, ChestData>
{
    public ChestData? SafeGetChestData(int chestDataID) => this.GetValueOrDefault(chestDataID);
}
