namespace BV;

/// <summary>A purchase at the device's store. The receipt is null when it failed.</summary>
public partial record struct Transaction(string? TransactionId, string? Receipt, bool HasFailed);
