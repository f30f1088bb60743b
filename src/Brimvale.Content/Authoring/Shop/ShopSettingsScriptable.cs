/*
 * Assembles the shop from its optional catalogs and reward lists. GetValue converts them one after
 * another with a single short code dictionary, which makes codes unique across the whole shop.
 * Only a bundle or offer catalog that returns null aborts the result; daily offers and rewards
 * report their mistakes and carry on.
 */
using Scripts.InAppPurchase.ClientServerShared;

namespace Brimvale.Content.Authoring;

/// <summary>The whole shop: for real money (IAP), for the game's currencies (BVC) and for free. What is left out stays empty.</summary>
public sealed partial class ShopSettingsScriptable(string name, [CallerFilePath] string file = "") : DataAsset(name, file)
{
    public BundleCatalogScriptable? IAP_BundleCatalog { get; init; }
    public BundleCatalogScriptable? BVC_BundleCatalog { get; init; }
    public BundleCatalogScriptable? Free_BundleCatalog { get; init; }
    public OfferCatalogScriptable? IAP_OfferCatalog { get; init; }
    public OfferCatalogScriptable? BVC_OfferCatalog { get; init; }
    public OfferCatalogScriptable? Free_OfferCatalog { get; init; }
    public DailyOffersScriptable? DailyOffersScriptable { get; init; }
    public DailyRewardsScriptable? DailyRewardsScriptable { get; init; }
    public WelcomeRewardsScriptable? WelcomeRewardsScriptable { get; init; }
    public LadderRewardsSettingsScriptable? LadderRewardsSettingsScriptable { get; init; }

    /// <summary>Null when a catalog fails. The first offer to claim a short code keeps it, in the order below.</summary>
    public ShopSettings? GetValue()
    {
        // Made anew at each call, so converting the shop twice doesn't collide with its own
        // earlier claims.
        Dictionary<string, string> codes = [];
        var aborted = false;
        // An initializer runs in written order, so moving a line changes which offer keeps a
        // contested code.
        var settings = new ShopSettings
        {
            IAP_BundleCatalog = Bundles(IAP_BundleCatalog),
            IAP_OfferCatalog = Offers(IAP_OfferCatalog),
            BVC_OfferCatalog = Offers(BVC_OfferCatalog),
            BVC_BundleCatalog = Bundles(BVC_BundleCatalog),
            Free_OfferCatalog = Offers(Free_OfferCatalog),
            Free_BundleCatalog = Bundles(Free_BundleCatalog),
            DailyOffers = DailyOffersScriptable?.GetValue(codes) ?? new(),
            DailyRewards = DailyRewardsScriptable?.GetValue(codes) ?? new(),
            WelcomeRewards = WelcomeRewardsScriptable?.GetValue(codes) ?? new(),
            LadderRewardsSettings = LadderRewardsSettingsScriptable?.GetValue(codes) ?? new(),
        };
        // Checked only after everything is converted, so one run reports mistakes from all the
        // catalogs.
        if (!aborted) return settings;
        Report("ShopSettings serialization has issues and has been aborted.", "mend the offers named above.");
        return null;

        BundleCatalog Bundles(BundleCatalogScriptable? asset) => asset is null ? new() : OrAbort(asset.GetValue(codes));
        OfferCatalog Offers(OfferCatalogScriptable? asset) => asset is null ? new() : OrAbort(asset.GetValue(codes));

        // Remembers the failure and hands back an empty catalog, so that the initializer can go
        // on.
        T OrAbort<T>(T? catalog) where T : new()
        {
            aborted |= catalog is null;
            return catalog ?? new();
        }
    }
}
