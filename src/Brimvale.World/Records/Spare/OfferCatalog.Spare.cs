namespace Scripts.InAppPurchase.ClientServerShared;

public sealed class ClientShop : IRecord<ClientShop>
{
    public BundleCatalog? IAPBundleCatalog;
    public OfferCatalog? IAPOfferCatalog;
    public OfferCatalog? OfferCatalog;
    public OfferCatalog? FreeOfferCatalog;

    public static RecordLayout<ClientShop> Layout => new()
    {
        r => ref r.IAPBundleCatalog,
        r => ref r.IAPOfferCatalog,
        r => ref r.OfferCatalog,
        r => ref r.FreeOfferCatalog,
    };
}

public sealed partial class OfferCatalog
{
    public int Count => Lists.Sum(list => list?.Count ?? 0);

    public OfferBase? GetOfferWithIndex(int index) => Offers.FirstOrDefault(offer => offer.IndexInCatalog == index);

    /// <summary>In the order of presentation, with null for an index that no offer carries.</summary>
    public IEnumerator<OfferBase?> GetEnumerator()
    {
        for (var index = 0; index < Count; index++) yield return GetOfferWithIndex(index);
    }
}
