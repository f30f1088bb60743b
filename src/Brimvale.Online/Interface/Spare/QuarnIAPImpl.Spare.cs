/*
 * Refreshes the product list and brings back earlier purchases. RestorePurchases checks the state
 * and platform, then starts Restore without waiting; Restore asks the store and announces each
 * purchase as a transaction.
 */
namespace KYR.Online;

public sealed partial class QuarnIAPImpl
{
    public void RequestProductListUpdate(IEnumerable<string?> storeIds)
    {
        // Known ids go along with the new ones, so products already listed stay in the request.
        if (products is not null) _ = TakeStock([.. products.Select(product => product.Id), .. storeIds]);
    }

    /// <summary>What was paid for and never delivered is announced as an unhandled purchase.</summary>
    public void RestorePurchases()
    {
        if (!IsInitialized) EngineLog.Info("RestorePurchases FAIL. Not initialized.");
        else if (Platform.Id == PlatformID.MacOSX) _ = Restore();
        else EngineLog.Info($"RestorePurchases FAIL. Not supported on this platform. Current = {Platform.Id}");
    }

    async Task Restore()
    {
        EngineLog.Info("RestorePurchases started ...");
        // Stays null if the store fails, so the log below tells a failure (False) from an empty
        // answer (True).
        IReadOnlyList<Purchase>? restored = null;
        try
        {
            restored = await Platform.Store.Restore();
        }
        catch (Exception failure)
        {
            EngineLog.Error($"The store has failed: {failure}");
        }
        EngineLog.Info(
            $"RestorePurchases continuing: {restored is not null}. If no further messages, no purchases available to restore.");
        foreach (var purchase in restored ?? []) Announce(TransactionOf(purchase));
    }
}
