/*
 * Answers what a chest can drop, as ranges, arrays or lists, partly by career.
 */
namespace BVModels;

public sealed partial class ChestData
{
    public MinMaxRangeInt GetDroppedSoftCurrency() => softCurrency;
    public MinMaxRangeInt GetDroppedHardCurrency() => hardCurrency;

    public List<ItemDrop> GetCareerEquipmentsDropsList(CareerType career) => [.. GetCareerEquipmentsDrops(career)];
    public bool HasCareerEquipmentsToDrop(CareerType career) => GetCareerEquipmentsDrops(career).Length > 0;
    /// <summary>
    /// The career makes no difference: the same range of draws holds for all of them.
    /// </summary>
    public MinMaxRangeInt GetCareerEquipmentsDraws(CareerType career) => equipmentsDraw;

    /// <summary>
    /// The order does not depend on firstCareer; the list is that of GetAllResourcesDropped.
    /// </summary>
    public List<ItemDrop> GetAllResourcesDroppedWithCareerFirst(CareerType firstCareer) => GetAllResourcesDropped();
    public ItemDrop[] GetCareerResourcesDrops(CareerType career) => resourcesDrops;
    public List<ItemDrop> GetCareerResourcesDropsList(CareerType career) => GetAllResourcesDropped();
    /// <summary>
    /// False for a null array as well as an empty one, whatever the career.
    /// </summary>
    public bool HasCareerResourcesToDrop(CareerType career) => resourcesDrops is { Length: > 0 };
}
