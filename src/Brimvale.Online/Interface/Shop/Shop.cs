using Scripts.InAppPurchase.ClientServerShared;

namespace KYR.Online;

/// <summary>Offers, login rewards, the daily raid's rewards and the device's store, around one copy of the player's states.</summary>
public sealed partial class Shop : BaseOSI
{
    readonly ShopData shopData = new();

    public Shop(NetworkMode mode, OnlineServicesCache cache) : base(mode, cache)
    {
        DailyLogin = new(shopData, mode);
        DailyRaids = new(shopData, mode);
        RealShop = new(shopData, mode);
    }

    public DailyLogin DailyLogin { get; }
    public DailyRaids DailyRaids { get; }
    public RealShop RealShop { get; }

    /// <summary>True from the start of <see cref="AsyncInitialize"/> on, unless it fails: then the next call tries again.</summary>
    public bool IsInitialized { get; private set; }

    public static string GetStoreSpecificId(OfferBase? offer) => offer?.GetStoreSpecificID() ?? "";

    public static int GetAppropriateChestDataId(ChestOffer offer) => offer.GetBestChestForThisLevel(BVCharacterController.Level);

    public IEnumerator AsyncInitialize()
    {
        if (IsInitialized) yield break;
        IsInitialized = true;
        var states = RealShop.AsyncInitializeTask();
        yield return Job.WaitFor(states);
        if (!states.Result)
        {
            EngineLog.Error("AsyncInit task failed, abort");
            IsInitialized = false;
            yield break;
        }

        SingletonBVAPI.UnregisterFromAllEvents(this);
        SingletonBVAPI.Events.unhandledPurchase.AddListener(OnUnhandledPurchase, this);
        var store = new JobContextWithResult<bool>();
        yield return InitializeIAP(store);
        IsInitialized = store.Result;
        EngineLog.Info($"IAP Initialized = {IsInitialized}");
    }

    /// <summary>The first call of a day brings that day's offers and login rewards.</summary>
    public async Task<bool> RefreshClientShop()
    {
        if (OfflineMode) return true;
        if (ShopData.GetSafeShopSettings() is null)
        {
            EngineLog.Error("ShopSettings => null");
            return false;
        }
        return (await shopData.Ask<ShopService>("IAP.RefreshClientShop", shop => shop.GetClientOffersStates()))?.InSuccess() == true;
    }

    /// <summary>Null: there was no answer. For <see cref="BVCharacterController.RequestTransaction"/>.</summary>
    /// <param name="receipt">Null unless the offer is paid with real money.</param>
    public async Task<ClientOffersUpdate?> AcquireProduct(string? shortCode, string? receipt = null, string platform = StorePlatform) =>
        OfflineMode
            ? null
            : await shopData.Ask<ShopService>("IAP.AcquireProduct", shop => shop.AcquireProduct(shortCode, receipt, platform));

    public Task<ClientOffersUpdate?> AcquireProduct(OfferBase offer, string? receipt = null, string platform = StorePlatform) =>
        AcquireProduct(offer.ShortCode, receipt, platform);

    public override void Stop()
    {
        SingletonBVAPI.UnregisterFromAllEvents(this);
        RealShop.Stop();
        shopData.Stop();
    }
}
