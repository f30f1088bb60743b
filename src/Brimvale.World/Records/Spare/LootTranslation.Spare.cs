namespace Client.Inventory.DTO;

public static partial class TranslateData
{
    public static EquipmentsDTO ToDTO(this Equipments equipments)
    {
        return new()
        {
            InstanceList = equipments.InstanceList.ConvertAll(ToDTO),
            Stash = equipments.Stash.ConvertAll(index => (int)index),
            knightEquipedSlotList = WornBy(CareerType.Knight),
            cookEquipedSlotList = WornBy(CareerType.Cook),
            wizardEquipedSlotList = WornBy(CareerType.Wizard),
        };

        List<int> WornBy(CareerType career) =>
            equipments.CareerToEquipedList.GetValueOrDefault(career, []).ConvertAll(slot => (int)slot.IdxInInstanceList);
    }

    public static CharmInstanceDataDTO ToDTO(this CharmInstanceData charm) =>
        new() { CharmDataID = charm.CharmDataID, charmGeneratedValue = charm.charmValue };
}
