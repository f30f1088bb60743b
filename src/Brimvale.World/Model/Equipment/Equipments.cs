namespace BVModels;

/// <summary>Equipment kept item by item; what is worn and what lies in the stash are indexes into the list of instances.</summary>
public sealed partial class Equipments
{
    public List<EquipmentInstance> InstanceList = [];
    /// <summary>Each career's slots, by worn location.</summary>
    public Dictionary<CareerType, List<EquipedSlot>> CareerToEquipedList = [];
    public List<short> Stash = [];
}

public partial record struct EquipedSlot(short IdxInInstanceList) : IRecord<EquipedSlot>
{
    public short IdxInInstanceList = IdxInInstanceList;

    public static RecordLayout<EquipedSlot> Layout => new() { (ref r) => ref r.IdxInInstanceList };
}
