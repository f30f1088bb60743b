namespace BV;

/// <summary>A purchase at the device's store. The receipt is null when it failed, the product when it never began.</summary>
public readonly record struct Transaction(
    string? TransactionId, string? Receipt, StoreProduct? Product, bool HasFailed = false, PurchaseFailureReason FailureReason = default);
