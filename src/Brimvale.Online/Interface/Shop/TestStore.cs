namespace KYR.Online;

/// <summary>The developers' store: it sells everything and charges nothing. Only a server in developer mode honours its receipts.</summary>
public sealed class TestStore : IPurchaseStore
{
    /// <summary>The code that is set aside for tests.</summary>
    const string Currency = "XTS";

    /// <summary>The product of each transaction that is not confirmed yet.</summary>
    readonly SavedDictionary<string, string> pending = new("TestStore_Pending");

    public Task<StoreStock> Initialize(IReadOnlyList<string> productIds) => Task.FromResult(new StoreStock(
        [.. productIds.Select(id => new StoreProduct(id, "Test", Price: 0, Currency))],
        [.. pending.Value.Select(open => Paid(open.Key, open.Value))]));

    public Task<Purchase> Buy(string productId)
    {
        var transaction = Guid.NewGuid().ToString("N");
        pending.Add(transaction, productId);
        return Task.FromResult(Paid(transaction, productId));
    }

    public void Confirm(Purchase purchase) => pending.Remove(purchase.TransactionId ?? "");

    static Purchase Paid(string transaction, string product) => new(product, Failure: null, transaction,
        TestReceipt.Write(new(transaction, product, OnlineServicesInterface.Instance.GetUserId() ?? ""), OnlineConstantValues.SharedKey));
}
