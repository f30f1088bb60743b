namespace Profiles;

public static partial class TranslateData
{
    public static Equipments ToEquipments(this EquipmentsDTO dto)
    {
        return new()
        {
            InstanceList = dto.InstanceList.ConvertAll(ToEquipmentInstance),
            Stash = dto.Stash.ConvertAll(index => (short)index),
            CareerToEquipedList =
            {
                [CareerType.Knight] = Slots(dto.knightEquipedSlotList),
                [CareerType.Cook] = Slots(dto.cookEquipedSlotList),
                [CareerType.Wizard] = Slots(dto.wizardEquipedSlotList),
            },
        };

        static List<EquipedSlot> Slots(List<int> indexes) => indexes.ConvertAll(index => new EquipedSlot(index));
    }

    public static ChestData? GetChestDataFromId(string id, AllChestsData chests) => chests.SafeGetChestData(int.Parse(id));
    public static Resource GetResourceFromId(string id, AllResources resources) => resources[int.Parse(id)];

    public static List<ResourceAmount> ToResourceAmounts(this List<ResourceAmountData> amounts, AllResources allResources) =>
        amounts.ConvertAll(amount => amount.ToResourceAmount(allResources));
}
