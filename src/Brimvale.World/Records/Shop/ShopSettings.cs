namespace Scripts.InAppPurchase.ClientServerShared;

/// <summary>All that the shop sells and gives away. The prefixes name shelves; how an offer is paid is the offer's own matter.</summary>
public sealed class ShopSettings
{
    public BundleCatalog IAP_BundleCatalog = new();
    public OfferCatalog IAP_OfferCatalog = new();
    public BundleCatalog BVC_BundleCatalog = new();
    public OfferCatalog BVC_OfferCatalog = new();
    public BundleCatalog Free_BundleCatalog = new();
    public OfferCatalog Free_OfferCatalog = new();
    public DailyOffers DailyOffers = new();
    public DailyRewards2 DailyRewards = new();
    public DailyRewards2 WelcomeRewards = new();
    public LadderRewardsSettings LadderRewardsSettings = new();

    /// <summary>Every offer, in the order that decides between equal short codes. A part that a data file left null adds nothing.</summary>
    public List<OfferBase> GetOfferBaseList()
    {
        var offers = GetShelvedOffers();
        AddOfferBaseTo(offers, DailyOffers);
        AddOfferBaseTo(offers, DailyRewards?.Offers);
        AddOfferBaseTo(offers, WelcomeRewards?.Offers);
        AddOfferBaseTo(offers, LadderRewardsSettings?.CatalogList);
        return offers;
    }

    /// <summary>What anybody can ask for: neither the daily offers nor the rewards, which cost nothing but must be earned.</summary>
    public List<OfferBase> GetShelvedOffers()
    {
        List<OfferBase> offers = [];
        AddOfferBaseTo(offers, IAP_BundleCatalog);
        AddOfferBaseTo(offers, IAP_OfferCatalog);
        AddOfferBaseTo(offers, BVC_BundleCatalog);
        AddOfferBaseTo(offers, BVC_OfferCatalog);
        AddOfferBaseTo(offers, Free_BundleCatalog);
        AddOfferBaseTo(offers, Free_OfferCatalog);
        return offers;
    }

    /// <summary>The steps of a login track in their order; any origin but the daily one means the welcome track. Null: none.</summary>
    public List<OfferBase>? GetTrack(OfferSpecialOrigin origin) =>
        (origin == OfferSpecialOrigin.DAILY_REWARD ? DailyRewards : WelcomeRewards)?.Offers?.Offers
            .Where(step => step.IndexInCatalog >= 0).OrderBy(step => step.IndexInCatalog).ToList();

    static void AddOfferBaseTo(List<OfferBase> offers, BundleCatalog? catalog) =>
        offers.AddRange(catalog?.BundleList?.OfType<Bundle>() ?? []);

    static void AddOfferBaseTo(List<OfferBase> offers, OfferCatalog? catalog) => offers.AddRange(catalog?.Offers ?? []);

    static void AddOfferBaseTo(List<OfferBase> offers, DailyOffers? pool)
    {
        foreach (var candidate in pool?.DailyOfferList ?? [])
        {
            if (candidate?.Offer is { ShortCode.Length: > 0 } offer) offers.Add(offer);
        }
    }

    static void AddOfferBaseTo(List<OfferBase> offers, List<OfferCatalog>? catalogs) =>
        catalogs?.ForEach(catalog => AddOfferBaseTo(offers, catalog));
}
