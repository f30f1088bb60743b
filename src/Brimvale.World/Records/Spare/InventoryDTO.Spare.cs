namespace BVModels;

public sealed class EquipmentSlotDTO : IRecord<EquipmentSlotDTO>
{
    public int EquipmentInstanceIdx;
    public bool IsWorn;
    public int Quantity;

    public static RecordLayout<EquipmentSlotDTO> Layout => new()
    {
        r => ref r.EquipmentInstanceIdx,
        r => ref r.IsWorn,
        r => ref r.Quantity,
    };
}

public sealed class CharmInstanceDataDTO
{
    public int CharmDataID;
    public Rational charmGeneratedValue;

    public override string ToString() => $"{{ CharmDataID: {CharmDataID}, CharmGeneratedValue: {charmGeneratedValue} }}";
}
