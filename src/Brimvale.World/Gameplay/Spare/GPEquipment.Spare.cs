/*
 * Adds queries on equipment and its charms. Totals round each charm down before summing, so two
 * charms of 3/2 give 2, not 3.
 */
namespace BV.Gameplay;

public sealed partial class GPEquipment
{
    /// <summary>
    /// A null array and an empty one both mean no native charms.
    /// </summary>
    public bool HasNativeCharms() => nativeCharms is { Length: > 0 };
}

public sealed partial class GPEquipmentSet
{
    public void AddGPEquipment(GPEquipment gpEquipment) => gpEquipments.Add(gpEquipment);
}

public abstract partial class CharmCarrier
{
    public List<GPCharm> GetAllCharmsWithAttribute(string attributeName) =>
        GetAllCharms().FindAll(charm => charm.AttributeName == attributeName);

    /// <summary>Each charm counts with its whole part, as it does on a character.</summary>
    public int GetTotalValueOfAttribute(string attributeName) =>
        GetAllCharmsWithAttribute(attributeName).Sum(charm => charm.charmValue.Floor());
}
