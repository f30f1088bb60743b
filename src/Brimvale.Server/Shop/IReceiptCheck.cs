namespace Brimvale.Server.Shop;

/// <summary>The server's side of a store that takes real money.</summary>
public interface IReceiptCheck
{
    /// <summary>Null unless the store vouches for the receipt. Both texts come from the client.</summary>
    PaidPurchase? Verify(string? receipt, string? platform);
}

/// <summary>The only store that the server believes. A server for players accepts no receipt at all.</summary>
sealed class TestStoreCheck(ServerSettings settings) : IReceiptCheck
{
    public PaidPurchase? Verify(string? receipt, string? platform) =>
        settings.Developer ? TestReceipt.Read(receipt, settings.DeveloperKey) : null;
}
