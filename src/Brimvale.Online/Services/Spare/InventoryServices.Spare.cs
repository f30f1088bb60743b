namespace KYR.Online;

public sealed partial class InventoryServices
{
    /// <summary>On this route the career travels as its number.</summary>
    public Task<bool> EquipOperation(EquipOpEnum op, CareerType careerType, int stashIndex, WornLocationEnum loc) =>
        scene.Call(Routes.Inventory.EquipOperation).With(op).With((int)careerType).With(stashIndex).With(loc).Answer<bool>();

    public Task<bool> EquipmentAction(string equipmentId, ProfileDatabaseAction action) =>
        scene.Call(Routes.Inventory.EquipmentActions).With(equipmentId).With(action).Answer<bool>();

    public Task<bool> AddEquipment(string equipmentId) => EquipmentAction(equipmentId, ProfileDatabaseAction.Add);
    public Task<bool> RemoveEquipment(string equipmentId) => EquipmentAction(equipmentId, ProfileDatabaseAction.Remove);

    // Cheats, which answer the new amount

    public Task<long> RemoveSoftCurrency(long amount, string? secretKey) => CurrencyActions(CurrencyType.Soft, -amount, secretKey);
    public Task<long> RemoveHardCurrency(long amount, string? secretKey) => CurrencyActions(CurrencyType.Hard, -amount, secretKey);

    public Task<int> ResourcesActions(string resourceId, int amount, string? secretKey) =>
        scene.Call(Routes.Inventory.ResourcesActions).With(resourceId).With(amount).With(secretKey).Answer<int>();

    public Task<int> GiveResourceAmount(string resourceId, int amount, string? secretKey) =>
        ResourcesActions(resourceId, amount, secretKey);
    public Task<int> RemoveResources(string resourceId, int amount, string? secretKey) => ResourcesActions(resourceId, -amount, secretKey);
    public Task<bool> ResetEquipment(string? secretKey) => scene.Call(Routes.Inventory.ResetEquipment).With(secretKey).Answer<bool>();
}
