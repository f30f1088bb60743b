using Scripts.InAppPurchase.ClientServerShared;

namespace KYR.Online;

/// <summary>Which offers the player sees: the game data's, each with his state of it. Bought ones are not left out.</summary>
public sealed partial class RealShop(ShopData shopData, NetworkMode networkMode)
{
    const string HiddenTag = "Hidden";

    static readonly Type[] Kinds =
    [
        typeof(OfferBase), typeof(Bundle), typeof(ChestOffer), typeof(BVCurrencyOffer), typeof(KeyOffer), typeof(ResourceOffer),
        typeof(ShardOffer),
    ];

    ShopService? heard;
    Action? shopChanged;

    public bool OfflineMode => networkMode.OfflineMode;
    public long DailyOffersLastDateGeneration => shopData.DailyOffersLastDateGeneration;

    ClientOffersUpdate? currentClientOffersState => shopData.CurrentClientOffersState;

    /// <summary>The first fetch of the player's states. After a false it can be tried again.</summary>
    public async Task<bool> AsyncInitializeTask()
    {
        if (OfflineMode) return true;
        try
        {
            var service = await OnlineServices.Get<ShopService>();
            var first = shopData.CurrentClientOffersState = await service.GetClientOffersStates();
            if (first?.InSuccess() != true)
            {
                EngineLog.Error("ClientRequest : GetClientOffersStates error");
                return false;
            }
            shopData.DailyOffersLastDateGeneration = first.DailyOffersLastDateGeneration;
            Stop();
            (heard = service).OnNotification += OnServerNotification;
            return true;
        }
        catch (Exception failure)
        {
            EngineLog.Error($"(svc) IAP Exception: {failure}");
            return false;
        }
    }

    public void Stop() => heard?.OnNotification -= OnServerNotification;

    public void RegisterShopChangedCallback(Action callback) => shopChanged = shopChanged - callback + callback;
    public void UnregisterListChangedCallback(Action callback) => shopChanged -= callback;

    /// <summary>From the shelves for real money, for the game's currencies and for free, in that order.</summary>
    /// <returns>Null without shop settings, and for a kind that is not shelved.</returns>
    public List<ClientOffer<T>>? GetOffers<T>(OfferFilter filter) where T : OfferBase
    {
        if (ShopData.GetSafeShopSettings() is not { } shop) return null;
        if (!Kinds.Contains(typeof(T)))
        {
            EngineLog.Error($"Shop.Implement Me : {typeof(T).Name}");
            return null;
        }
        IEnumerable<OfferBase>?[] shelves =
        [
            shop.IAP_BundleCatalog?.BundleList, shop.BVC_BundleCatalog?.BundleList, shop.Free_BundleCatalog?.BundleList,
            .. ShelvesOf(shop.IAP_OfferCatalog), .. ShelvesOf(shop.BVC_OfferCatalog), .. ShelvesOf(shop.Free_OfferCatalog),
        ];
        return GetOffers(filter, shelves.SelectMany(shelf => shelf ?? []).OfType<T>());

        static IEnumerable<OfferBase>?[] ShelvesOf(OfferCatalog? catalog) =>
            [catalog?.ChestOffers, catalog?.KeyOffers, catalog?.ResourceOffers, catalog?.BVCurrencyOffers, catalog?.ShardOffers];
    }

    public List<ClientOffer<T>> GetOffers<T>(OfferFilter filter, IEnumerable<T> offers) where T : OfferBase =>
    [
        .. offers.Select(offer => new ClientOffer<T>(offer, GetClientOfferState(offer.ShortCode)))
            .Where(offer => FilteredAnd(filter, offer)),
    ];

    /// <summary>Those that the server has drawn for the player. Null without shop settings.</summary>
    public List<ClientOffer<T>>? GetClientDailyOffers<T>(OfferFilter filter) where T : OfferBase =>
        ShopData.GetSafeShopSettings() is { } shop
            ? GetOffers(filter, (shop.DailyOffers?.DailyOfferList ?? []).Where(IsClientEligibleForOffer)
                .SelectMany(daily => new OfferBase?[] { daily.ChestOffer, daily.ResourceOffer, daily.ShardsOffer }).OfType<T>())
            : null;

    /// <summary>Rewards are found too.</summary>
    public ClientOffer<OfferBase?> GetOfferByShortCode(string? shortCode) =>
        (ShopData.GetSafeShopSettings()?.GetOfferBaseList().Find(offer => offer.ShortCode == shortCode)
            ?? GetClientDailyOffers<OfferBase>(OfferFilter.None)?.Find(daily => daily.Offer.ShortCode == shortCode).Offer) is { } found
            ? new(found, GetClientOfferState(shortCode))
            : default;

    /// <summary>Null while the server has told no states.</summary>
    public ClientOfferState? GetClientOfferState(string? shortCode) =>
        currentClientOffersState?.OfferStateList is null ? null : ToldStateOf(shortCode) ?? ClientOfferState.DefaultOne(shortCode);

    public bool IsClientEligibleForOffer(DailyOffer? dailyOffer) =>
        dailyOffer?.ShortCode is { } code && currentClientOffersState?.PlayerDailyOffers.ShortcodeList.Contains(code) == true;

    public bool IsDailyOffersTimeToRenew() => currentClientOffersState?.PlayerDailyOffers.TimeToRenew(ServerTime.Now()) ?? false;

    public bool IsThereAFreeItemAvailable() =>
        (GetOffers<OfferBase>(OfferFilter.Free) ?? []).Concat(GetClientDailyOffers<OfferBase>(OfferFilter.Free) ?? []).Any(free =>
            free.ClientOfferState is { OfferStatus: not OfferStatus.AlreayPurchased } && free.Offer.Tags?.Contains(HiddenTag) != true
            && (!IsPeriodic(free.Offer) || IsPeriodicAvailableByNow(free.Offer, out _)));

    public static bool FilteredAnd<T>(OfferFilter filter, ClientOffer<T> clientOffer) where T : OfferBase
    {
        var offer = clientOffer.Offer;
        var met = offer.ProductPayment?.ProductPaymentType switch
        {
            ProductPaymentType.RealMoney => OfferFilter.IAP,
            ProductPaymentType.BVCurrency => OfferFilter.BVC,
            ProductPaymentType.Free => OfferFilter.Free,
            _ => OfferFilter.None,
        };
        if (offer.Availability?.AvailabilityType == AvailabilityType.Permanent) met |= OfferFilter.Permanent;
        if (offer.Presentation?.IsSpecial == true) met |= OfferFilter.Special;
        return met.HasFlag(filter);
    }

    ClientOfferState? ToldStateOf(string? shortCode) =>
        currentClientOffersState?.OfferStateList?.Find(state => state.ShortCode == shortCode);

    void OnServerNotification(ServerNotification notification)
    {
        if (notification.ShopSettingsHasChanged) shopChanged?.Invoke();
        else EngineLog.Error("onServerNotification !!!");
    }
}
