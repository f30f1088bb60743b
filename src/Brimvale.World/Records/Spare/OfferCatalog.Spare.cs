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
