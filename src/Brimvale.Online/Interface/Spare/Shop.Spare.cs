using Scripts.InAppPurchase.ClientServerShared;

namespace KYR.Online;

public sealed partial class Shop
{
    public ClientOffersUpdate? currentClientOffersState => shopData.CurrentClientOffersState;

    public static void RestorePurchases() => Store.RestorePurchases();
    public static void RequestProductListUpdate(List<string> storeIds) => Store.RequestProductListUpdate(storeIds);

    public StoreProduct? GetStoreProductByShortCode(string? shortCode) =>
        Store.GetStoreProductByStoreSpecificID(GetStoreSpecificId(SoldForMoney(offer => offer.ShortCode == shortCode)));

    public async Task<string?> GetAccountDetails()
    {
        try
        {
            return OfflineMode ? null : await OnlineServices.Call((ShopService shop) => shop.GetAccountDetails());
        }
        catch (Exception failure)
        {
            EngineLog.Error($"IAP.GetAccountDetails -> failure.Ex:({failure})");
            return null;
        }
    }
}
