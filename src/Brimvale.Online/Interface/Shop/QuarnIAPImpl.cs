namespace KYR.Online;

/// <summary>
/// The game's end of <see cref="PlatformServices.Store"/>. It lasts the whole run, so that no answer of the store is lost to a restart.
/// </summary>
public sealed partial class QuarnIAPImpl : Component
{
    public const string NodeName = "QuarnIAP [DO NOT DESTROY ON RESET]";

    const float InitSeconds = 10;

    /// <summary>Null until the store has answered.</summary>
    List<StoreProduct>? products;

    public bool IsInitialized => products is not null;

    public static QuarnIAPImpl FindOrCreate()
    {
        if (Find.First<QuarnIAPImpl>() is { } found) return found;
        var node = new Node(NodeName);
        node.MakePersistent();
        return node.Attach<QuarnIAPImpl>();
    }

    /// <summary>A store that answers after the job has ended with false is taken all the same.</summary>
    public IEnumerator InitializeIfNeeded(JobContextWithResult<bool> jobCtx, IEnumerable<string?> storeIds)
    {
        if (!IsInitialized)
        {
            EngineLog.Info("Start Initializing QuarnPurchasing...");
            var asking = TakeStock(storeIds);
            for (var waited = 0f; !asking.IsCompleted && waited <= InitSeconds; waited += Time.Delta) yield return null;
            if (!asking.IsCompleted) EngineLog.Error("QuarnPurchasing init timed out");
            EngineLog.Info($"Initializing of QuarnPurchasing finished. Success = {IsInitialized}");
        }
        jobCtx.SuccessWithResult(IsInitialized);
    }

    /// <summary>
    /// Ends the job with the store's answer. A caller that gives up ends the job itself, or stops the routine: what is paid after that
    /// is announced as an unhandled purchase.
    /// </summary>
    public IEnumerator RequestQuarnIAPPurchase(JobContextWithResult<Transaction> jobCtx, string storeSpecificId)
    {
        if (!IsInitialized)
        {
            EngineLog.Info("Cannot initiate purchase : Not initialized");
            jobCtx.SuccessWithResult(new(null, null, null, HasFailed: true, PurchaseFailureReason.Unknown));
            yield break;
        }

        var buying = InitiatePurchase(storeSpecificId);
        var handedOver = false;
        try
        {
            while (!buying.IsCompleted && jobCtx.IsRunning) yield return null;
            handedOver = jobCtx.IsRunning;
            if (handedOver) jobCtx.SuccessWithResult(buying.Result);
        }
        finally
        {
            if (!handedOver) _ = AnnounceLate(buying);
        }
    }

    /// <summary>By transaction, since two purchases of one product can be pending.</summary>
    public void ConfirmPendingPurchase(Transaction purchase)
    {
        if (IsInitialized && purchase.Product is { } product)
            Platform.Store.Confirm(new(product.Id, Failure: null, purchase.TransactionId, purchase.Receipt));
    }

    public StoreProduct? GetStoreProductByStoreSpecificID(string storeSpecificId) =>
        products?.Find(product => product.Id == storeSpecificId);

    public string? GetPriceString(string storeProductId)
    {
        var product = GetStoreProductByStoreSpecificID(storeProductId);
        if (product is null) EngineLog.Info("GetPrice: Product not found");
        return product?.PriceText;
    }

    async Task TakeStock(IEnumerable<string?> storeIds)
    {
        StoreStock stock;
        try
        {
            stock = await Platform.Store.Initialize([.. storeIds.OfType<string>().Where(id => id.Length > 0).Distinct()]);
        }
        catch (Exception failure)
        {
            EngineLog.Warning($"{(IsInitialized ? "FetchAdditionalProducts error" : "The store does not start")}: {failure.Message}");
            return;
        }
        var isFirst = !IsInitialized;
        products = [.. stock.Products];
        EngineLog.Info(isFirst ? "QuarnIAPImpl.OnInitialized: PASS" : "Products List updated");
        foreach (var pending in isFirst ? stock.Pending : []) Announce(TransactionOf(pending));
    }

    async Task<Transaction> InitiatePurchase(string storeSpecificId)
    {
        EngineLog.Info("Initiating purchase...");
        Purchase purchase;
        try
        {
            purchase = await Platform.Store.Buy(storeSpecificId);
        }
        catch (Exception failure)
        {
            EngineLog.Error($"The store has failed: {failure}");
            purchase = new(storeSpecificId, PurchaseFailureReason.Unknown);
        }
        return TransactionOf(purchase);
    }

    /// <summary>Whatever the store reports comes by here.</summary>
    Transaction TransactionOf(Purchase purchase)
    {
        EngineLog.Info(purchase.Failure is { } reason
            ? $"Purchase Failed. Reason: {reason}"
            : $"Purchase received. Product: {purchase.ProductId} Transaction: {purchase.TransactionId}");
        return new(
            purchase.TransactionId, purchase.Failure is null ? purchase.Receipt : null,
            GetStoreProductByStoreSpecificID(purchase.ProductId) ?? new(purchase.ProductId),
            HasFailed: purchase.Failure is not null, purchase.Failure.GetValueOrDefault());
    }

    static async Task AnnounceLate(Task<Transaction> buying) => Announce(await buying);

    /// <summary>If nobody hears it, the store reports the purchase again in the next run.</summary>
    static void Announce(Transaction purchase)
    {
        if (!purchase.HasFailed && SingletonBVAPI.IsReady) SingletonBVAPI.Events.unhandledPurchase.Invoke(purchase);
    }

    protected override void OnDestroy()
    {
        if (!FrameLoop.IsQuitting) EngineLog.Error("You should not destroy QuarnIAPImpl");
    }
}
