namespace BV.Gameplay;

public sealed partial class GPEquipment
{
    public bool HasNativeCharms() => nativeCharms is { Length: > 0 };
}

public sealed partial class GPEquipmentSet
{
    public void AddGPEquipment(GPEquipment gpEquipment) => gpEquipments.Add(gpEquipment);
}
