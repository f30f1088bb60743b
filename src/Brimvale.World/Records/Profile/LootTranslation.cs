namespace Client.Inventory.DTO;

/// <summary>From the model's equipment and loot to their records, for whoever answers in the server's role.</summary>
public static partial class TranslateData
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
}
