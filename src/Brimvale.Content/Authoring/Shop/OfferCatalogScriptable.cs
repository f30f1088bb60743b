/*
 * Converts rows of offer assets into catalogs. AddOffer does the work for a single offer: it
 * refuses kinds that belong elsewhere, converts the rest, numbers them and files them by type. Its
 * callers differ in how they take a failure: a shelf or a bundle catalog gives up and returns
 * null, while a loose catalog reports the hole and goes on. All of them write to the caller's
 * short code dictionary, and claims made before a failure stay in it.
 */
using Scripts.InAppPurchase.ClientServerShared;

namespace Brimvale.Content.Authoring;

public static class OfferCatalogExtension
{
    /// <summary>Converts the offer and appends it to the list of its kind. False after a reported mistake.</summary>
    public static bool AddOffer(
        this OfferCatalog catalog, OfferBaseScriptable offerBaseScriptable, Dictionary<string, string> shortCodeList, int indexInCatalog,
        OfferSpecialOrigin origin = OfferSpecialOrigin.None)
    {
        // The daily types derive from the ordinary offer types, so the compiler lets them into
        // these lists. They must be refused before GetValue runs, or they would claim a short
        // code.
        if (offerBaseScriptable is BundleScriptable or DailyChestOfferScriptable or DailyResourceOfferScriptable
            or DailyShardsOfferScriptable)
        {
            offerBaseScriptable.Report(
                $"CatalogScriptable can not serialize this:{offerBaseScriptable.GetType().FullName}",
                "list it among the bundles or the daily offers.");
            return false;
        }
        if (offerBaseScriptable.GetValue(shortCodeList) is not { } offer) return false;
        // The position in the whole row, not in the list of its kind. In a row of key, chest, key,
        // the two entries of KeyOffers get 0 and 2.
        offer.IndexInCatalog = indexInCatalog;
        offer.OfferSpecialOrigin = origin;
        // A new kind of offer needs a case here, as one without a case would be added to no list.
        switch (offer)
        {
            case KeyOffer keys: catalog.KeyOffers.Add(keys); break;
            case ChestOffer chest: catalog.ChestOffers.Add(chest); break;
            case ResourceOffer resource: catalog.ResourceOffers.Add(resource); break;
            case BVCurrencyOffer currency: catalog.BVCurrencyOffers.Add(currency); break;
            case ShardOffer shards: catalog.ShardOffers.Add(shards); break;
            case ResourceBagOffer bag: catalog.ResourceBagOffers.Add(bag); break;
        }
        return true;
    }
}

/// <summary>A shelf of the shop. Its offers are numbered through the five lists in the order in which they stand here.</summary>
public sealed class OfferCatalogScriptable(string name, [CallerFilePath] string file = "") : DataAsset(name, file)
{
    public KeyOfferScriptable[] KeyOfferScriptableList { get; init; } = [];
    public ResourceOfferScriptable[] ResourceOfferScriptableList { get; init; } = [];
    public BVCurrencyOfferScriptable[] CurrencyOfferScriptableList { get; init; } = [];
    public ChestOfferScriptable[] ChestOfferScriptableList { get; init; } = [];
    public ShardOfferScriptable[] ShardOfferScriptableList { get; init; } = [];

    /// <summary>Null as soon as one offer fails.</summary>
    public OfferCatalog? GetValue(Dictionary<string, string> shortCodeList)
    {
        // With two key offers and three resource offers, the keys get 0 and 1, the resources 2 to
        // 4, and the first currency offer 5.
        OfferBaseScriptable[] offers =
        [
            .. KeyOfferScriptableList, .. ResourceOfferScriptableList, .. CurrencyOfferScriptableList,
            .. ChestOfferScriptableList, .. ShardOfferScriptableList,
        ];
        var catalog = new OfferCatalog();
        // All stops at the first failure, so the offers after it are not converted and claim no
        // short codes.
        return offers.Index().All(entry => catalog.AddOffer(entry.Item, shortCodeList, entry.Index)) ? catalog : null;
    }
}

/// <summary>Offers of any kinds in one row, such as the days of a reward track.</summary>
public sealed partial class LooseOfferCatalogScriptable(string name, [CallerFilePath] string file = "") : DataAsset(name, file)
{
    public required OfferBaseScriptable[] OfferScriptableList { get; init; }

    /// <summary>An offer that fails is reported and leaves its index unused.</summary>
    public OfferCatalog GetValue(Dictionary<string, string> shortCodeList, OfferSpecialOrigin origin = OfferSpecialOrigin.None)
    {
        var catalog = new OfferCatalog();
        foreach (var (index, offer) in OfferScriptableList.Index())
        {
            // The index comes from the authored row, so later offers don't move up: if the second
            // of three fails, the others keep 0 and 2.
            if (!catalog.AddOffer(offer, shortCodeList, index, origin))
                Report($"LooseOfferCatalogScriptable can not serialize this:{offer.GetType().FullName}",
                    $"mend '{offer}': step {index} is a hole.");
        }
        return catalog;
    }
}

public sealed class BundleCatalogScriptable(string name, [CallerFilePath] string file = "") : DataAsset(name, file)
{
    public BundleScriptable[] bundleList { get; init; } = [];

    /// <summary>Null as soon as one bundle fails.</summary>
    public BundleCatalog? GetValue(Dictionary<string, string> shortCodeList)
    {
        var catalog = new BundleCatalog();
        foreach (var asset in bundleList)
        {
            // A bundle's CreateOffer doesn't return null, so a failure here comes from its short
            // code, either empty or already claimed.
            if (asset.GetValue(shortCodeList) is not Bundle bundle)
            {
                asset.Report($"{asset} use an existing shortcode", "give it one of its own.");
                Report($"Error when producing Bundle.{name}", $"mend '{asset}'.");
                return null;
            }
            catalog.BundleList.Add(bundle);
        }
        return catalog;
    }
}
