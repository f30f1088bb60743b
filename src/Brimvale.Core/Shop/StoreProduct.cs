namespace KYR.Core;

/// <summary>What a store sells for real money.</summary>
/// <param name="PriceText">As the store writes it for this player.</param>
/// <param name="Currency">Its three-letter code.</param>
public sealed record StoreProduct(string Id, string PriceText = "", decimal Price = 0, string Currency = "");

public enum PurchaseFailureReason
{
    PurchasingUnavailable, ExistingPurchasePending, ProductUnavailable, SignatureInvalid, UserCancelled,
    PaymentDeclined, DuplicateTransaction, Unknown,
}
