namespace Scripts.InAppPurchase.ClientServerShared;

/// <summary>Offers by kind. It implements no collection interface, because JSON must see an object here and not an array.</summary>
public sealed partial class OfferCatalog : IRecord<OfferCatalog>
{
    public Presentation? Presentation;
    public List<ChestOffer> ChestOffers = [];
    public List<KeyOffer> KeyOffers = [];
    public List<ResourceOffer> ResourceOffers = [];
    public List<ShardOffer> ShardOffers = [];
    public List<BVCurrencyOffer> BVCurrencyOffers = [];
    public List<ResourceBagOffer> ResourceBagOffers = [];

    public static RecordLayout<OfferCatalog> Layout => new()
    {
        r => ref r.ChestOffers,
        r => ref r.KeyOffers,
        r => ref r.Presentation,
        r => ref r.ResourceBagOffers,
        r => ref r.ResourceOffers,
        r => ref r.BVCurrencyOffers,
        r => ref r.ShardOffers,
    };

    /// <summary>Kind after kind, each in the order of its list.</summary>
    internal IEnumerable<OfferBase> Offers => Lists.SelectMany(list => list ?? []).OfType<OfferBase>();

    // A data file may say null for a list or for an entry.
    IReadOnlyList<OfferBase?>?[] Lists => [ChestOffers, KeyOffers, ResourceOffers, ShardOffers, BVCurrencyOffers, ResourceBagOffers];
}

public sealed class BundleCatalog : IRecord<BundleCatalog>
{
    public List<Bundle> BundleList = [];

    public static RecordLayout<BundleCatalog> Layout => new() { r => ref r.BundleList };
}
