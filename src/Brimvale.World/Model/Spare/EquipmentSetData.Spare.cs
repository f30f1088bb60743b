/*
 * Gathers the set identifiers of all entries into one new list, repeats included.
 */
namespace BVModels;

public sealed partial class AllEquipmentSetsData
{
    public List<int> GetAllEquipmentsSetIDs() => [.. Values.SelectMany(sets => sets)];
}
