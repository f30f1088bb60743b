/*
 * Sends currency cheats to the inventory route and hands back the server's number as a long. The
 * soft and hard helpers only fix the currency type.
 */
namespace KYR.Online;

public sealed class InventoryPlugin() : ServicePlugin<InventoryServices>(Routes.Inventory.Plugin, scene => new(scene));

public sealed partial class InventoryServices(Scene scene)
{
    // Cheats, which answer the new amount

    public Task<long> CurrencyActions(CurrencyType currencyType, long currencyAmount, string? secretKey) =>
        scene.Call(Routes.Inventory.CurrencyActions).With(currencyType).With(currencyAmount).With(secretKey).Answer<long>();

    /// <summary>
    /// The amount is passed on unchanged, with no sign or range check here.
    /// </summary>
    public Task<long> AddSoftCurrency(long amount, string? secretKey) => CurrencyActions(CurrencyType.Soft, amount, secretKey);
    public Task<long> AddHardCurrency(long amount, string? secretKey) => CurrencyActions(CurrencyType.Hard, amount, secretKey);
}
