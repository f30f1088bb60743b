/*
 * Keeps what each career has on as a dictionary from career to a list with one slot per worn
 * location. EquipmentsWornDTO picks the career's collection and passes the call on;
 * WornEquipmentsCollection turns the location into a list index. The public constructor and the
 * codec's finishing step both go through Checked, and the index lookups rely on the length it
 * enforces. Wearing a piece or asking for a worn one needs an entry for the career to exist
 * already, and throws KeyNotFoundException otherwise.
 */
using System.Text.Json.Serialization;

namespace BV.ProgressiveEquipment;

/// <summary>What each career wears.</summary>
public sealed partial class EquipmentsWornDTO : IRecord<EquipmentsWornDTO>
{
    public Dictionary<CareerType, WornEquipmentsCollection> CareerToEquipments = [];

    /// <summary>
    /// Dropping null values lets IsEquipmentWorn and CreateCopy call into each collection without a
    /// null test. A career dropped this way has no entry afterwards.
    /// </summary>
    public static RecordLayout<EquipmentsWornDTO> Layout => new(finish: r => r.CareerToEquipments.ForgetEmpty())
    {
        r => ref r.CareerToEquipments,
    };

    public bool IsEquipmentWorn(int equipmentID) => CareerToEquipments.Values.Any(worn => worn.ContainsEquipmentID(equipmentID));

    /// <summary>The career that the piece is made for puts it on.</summary>
    public void WearEquipment(EquipmentData equipment) => CareerToEquipments[equipment.careerType].WearEquipment(equipment);

    public int GetWornEquipmentIDForCareer(WornLocationEnum wornLocation, CareerType careerType) =>
        CareerToEquipments[careerType].GetEquipmentIdAtWornLocation(wornLocation);

    public int GetWornEquipmentIDForCareer(EquipmentType equipmentType, CareerType careerType) =>
        GetWornEquipmentIDForCareer(equipmentType.TypeToWornLocation(), careerType);

    /// <summary>
    /// Copies each collection along with the dictionary, so Wardrobe.Wearing can put a piece on the
    /// copy and leave the player's own record alone.
    /// </summary>
    public EquipmentsWornDTO CreateCopy() => new()
    {
        CareerToEquipments = CareerToEquipments.ToDictionary(entry => entry.Key, entry => entry.Value.CreateCopy()),
    };
}

/// <summary>One equipment identifier for each worn location, no more and no less.</summary>
public sealed partial class WornEquipmentsCollection : IRecord<WornEquipmentsCollection>
{
    const int Locations = (int)WornLocationEnum.Count;

    /// <summary>
    /// The index is the numeric value of WornLocationEnum, so renumbering that enum would change
    /// what stored lists mean.
    /// </summary>
    [JsonInclude] List<int> wornEquipments;

    public static RecordLayout<WornEquipmentsCollection> Layout => new(fresh: () => new(), finish: r => Checked(r.wornEquipments))
    {
        r => ref r.wornEquipments,
    };

    /// <summary>
    /// Checks before copying, since spreading a null list would fail without the explanatory
    /// message. The copy matters because Wardrobe.Starting passes in a list that belongs to the
    /// shared starting profile.
    /// </summary>
    public WornEquipmentsCollection(List<int> wornEquipments) => this.wornEquipments = [.. Checked(wornEquipments)];

    // For the codec alone, which checks what it has read into the field.
    WornEquipmentsCollection() => wornEquipments = null!;

    public WornEquipmentsCollection CreateCopy() => new(wornEquipments);

    public bool ContainsEquipmentID(int equipmentID) => wornEquipments.Contains(equipmentID);
    public int GetEquipmentIdAtWornLocation(WornLocationEnum wornLocation) => wornEquipments[(int)wornLocation];
    public void WearEquipmentIDAtLocation(int equipmentID, WornLocationEnum wornLocation) =>
        wornEquipments[(int)wornLocation] = equipmentID;

    public void WearEquipment(EquipmentData equipment) =>
        WearEquipmentIDAtLocation(equipment.EquipmentDataID, equipment.EquipmentType.TypeToWornLocation());

    /// <summary>Six identifiers, in the order of <see cref="EquipmentType"/>.</summary>
    public List<int> GetWornEquipmentsIDs() =>
        [.. Enum.GetValues<EquipmentType>().Select(type => GetEquipmentIdAtWornLocation(type.TypeToWornLocation()))];

    /// <summary>
    /// Returns the same list, not a copy. The null arm comes first, so the size message can read
    /// Count.
    /// </summary>
    static List<int> Checked(List<int>? list) => list switch
    {
        null => throw new ArgumentException("Tried to initialize WornEquipmentsCollection with a null wornEquipments list."),
        { Count: not Locations } => throw new ArgumentException(
            $"Tried to initialize WornEquipmentsCollection with a wornEquipments list of size {list.Count} when expecting a "
            + $"size of {Locations}."),
        _ => list,
    };
}
