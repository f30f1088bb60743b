namespace Scripts.InAppPurchase.ClientServerShared;

/// <summary>An amount of gold or crystal.</summary>
public sealed class BVCurrencyOffer : OfferBase, IRecord<BVCurrencyOffer>
{
    public BVCurrencyType CurrencyType;
    public int Amount;
    public int ValueFactor = 1;

    public static RecordLayout<BVCurrencyOffer> Layout => new()
    {
        r => ref r.Amount,
        r => ref r.Availability,
        r => ref r.CurrencyType,
        r => ref r.IndexInCatalog,
        r => ref r.OfferSpecialOrigin,
        r => ref r.Presentation,
        r => ref r.ProductPayment,
        r => ref r.ShortCode,
        r => ref r.Tags,
        r => ref r.ValueFactor,
    };
}

/// <summary>Several resources at once.</summary>
public sealed class ResourceBagOffer : OfferBase, IRecord<ResourceBagOffer>
{
    public List<ResourceItem> ResourceItemList = [];

    public static RecordLayout<ResourceBagOffer> Layout => new()
    {
        r => ref r.Availability,
        r => ref r.IndexInCatalog,
        r => ref r.OfferSpecialOrigin,
        r => ref r.Presentation,
        r => ref r.ProductPayment,
        r => ref r.ResourceItemList,
        r => ref r.ShortCode,
        r => ref r.Tags,
    };

    public sealed class ResourceItem : IRecord<ResourceItem>
    {
        public int ResourceId;
        public int Amount;

        public static RecordLayout<ResourceItem> Layout => new() { r => ref r.Amount, r => ref r.ResourceId };
    }
}

/// <summary>Equipment, a chest and currency together.</summary>
public sealed class Bundle : OfferBase, IRecord<Bundle>
{
    public EquipmentInstanceSet? EquipmentInstanceSet;
    /// <summary><see cref="ChestOfferBase.NoChest"/> for a bundle without one.</summary>
    public int ChestDataID;
    public BVCurrencyAmount? BVCurrencyAmount;

    public static RecordLayout<Bundle> Layout => new()
    {
        r => ref r.Availability,
        r => ref r.ChestDataID,
        r => ref r.EquipmentInstanceSet,
        r => ref r.IndexInCatalog,
        r => ref r.OfferSpecialOrigin,
        r => ref r.Presentation,
        r => ref r.ProductPayment,
        r => ref r.BVCurrencyAmount,
        r => ref r.ShortCode,
        r => ref r.Tags,
    };
}
