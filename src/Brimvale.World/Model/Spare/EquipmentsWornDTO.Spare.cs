/*
 * Counts the worn entries of all careers by adding up the sizes of their collections.
 */
namespace BV.ProgressiveEquipment;

public sealed partial class EquipmentsWornDTO
{
    public int GetAllCarreersEquipmentsCount() => CareerToEquipments.Values.Sum(worn => worn.Count());
}

public sealed partial class WornEquipmentsCollection
{
    public int Count() => wornEquipments.Count;
}
