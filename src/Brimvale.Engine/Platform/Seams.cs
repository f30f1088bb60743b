namespace Brimvale.Engine;

public interface IBrowser
{
    /// <returns>Whether something took the address. If that finds no browser after all, the player is told.</returns>
    bool Open(Uri address);
}

public interface IToaster
{
    /// <summary>A short note that goes by itself.</summary>
    void Toast(string text);
}

public interface IShareSheet
{
    /// <returns>Whether it was handed on.</returns>
    bool Share(string text, string? picturePath = null);
}

public interface IScreenSaver
{
    /// <summary>The screen stays on though nobody touches the machine.</summary>
    bool IsHeldOff { get; set; }
}

/// <summary>Reminders from the system, outside the game's window. One with a known id replaces the old.</summary>
public interface INotifications
{
    /// <returns>Whether it will appear.</returns>
    bool Schedule(int id, TimeSpan delay, string title, string text);
    void Cancel(int id);
    void CancelAll();
}

/// <param name="Failure">null: it is paid, and pending until it is confirmed.</param>
public sealed record Purchase(string ProductId, PurchaseFailureReason? Failure, string? TransactionId = null, string? Receipt = null);

/// <summary>What can be bought, and the purchases of earlier runs that were never confirmed.</summary>
public sealed record StoreStock(IReadOnlyList<StoreProduct> Products, IReadOnlyList<Purchase> Pending);

public interface IPurchaseStore
{
    Task<StoreStock> Initialize(IReadOnlyList<string> productIds);
    Task<Purchase> Buy(string productId);
    void Confirm(Purchase purchase);

    /// <summary>For stores that report earlier purchases only when asked, as Apple's does. Null: this one could not.</summary>
    Task<IReadOnlyList<Purchase>?> Restore() => Task.FromResult<IReadOnlyList<Purchase>?>(null);
}

public interface IObjectStore
{
    /// <summary>Where it is, for the player to read.</summary>
    string Host { get; }

    /// <returns>Whether it was stored.</returns>
    Task<bool> Put(string key, ReadOnlyMemory<byte> content, CancellationToken cancellation);
}
