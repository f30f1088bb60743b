namespace Client.Inventory.DTO;

/// <summary>From the model's equipment and loot to their records, for whoever answers in the server's role.</summary>
public static class TranslateData
{
    public static EquipmentInstanceDTO ToDTO(this EquipmentInstance equipment) =>
        new() { EquipmentDataID = equipment.EquipmentDataID, ColorID = equipment.ColorID };

    /// <summary>The record shares the content's list of resources.</summary>
    public static ChestContentDTO ToDTO(this ChestContent content) => new()
    {
        droppedSoftCurrency = content.droppedSoftCurrency,
        droppedHardCurrency = content.droppedHardCurrency,
        droppedResources = content.droppedResources ?? [],
        droppedEquipments = content.droppedEquipments?.ConvertAll(ToDTO) ?? [],
    };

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
