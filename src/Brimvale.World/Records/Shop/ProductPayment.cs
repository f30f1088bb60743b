namespace Scripts.InAppPurchase.ClientServerShared;

public enum ProductPaymentType { Free, BVCurrency, RealMoney }

/// <summary>Crystal is the hard currency, gold the soft one.</summary>
public enum BVCurrencyType { Crystal, Gold }

public sealed class ProductPayment : IRecord<ProductPayment>
{
    public ProductPaymentType ProductPaymentType;
    /// <summary>The price of an offer that is paid in the game's currency.</summary>
    public BVCurrencyAmount? BVCurrencyAmount;
    /// <summary>The product of an offer that is paid with real money.</summary>
    public StoresId? StoresId;

    public static RecordLayout<ProductPayment> Layout => new()
    {
        r => ref r.ProductPaymentType,
        r => ref r.BVCurrencyAmount,
        r => ref r.StoresId,
    };
}

public sealed class BVCurrencyAmount : IRecord<BVCurrencyAmount>
{
    public BVCurrencyType BVCurrency;
    public int Amount;

    public static RecordLayout<BVCurrencyAmount> Layout => new() { r => ref r.Amount, r => ref r.BVCurrency };

    /// <summary>A copy.</summary>
    public BVCurrencyAmount GetValue() => new() { BVCurrency = BVCurrency, Amount = Amount };
}

public sealed class StoresId : IRecord<StoresId>
{
    public string? GooglePlayId;
    public string? AppleStoreId;

    public static RecordLayout<StoresId> Layout => new() { r => ref r.AppleStoreId, r => ref r.GooglePlayId };
}
