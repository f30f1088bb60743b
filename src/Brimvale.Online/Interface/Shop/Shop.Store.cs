using Scripts.InAppPurchase.ClientServerShared;

namespace KYR.Online;

/// <summary>Real money. A purchase stays pending with the store until the server has had its receipt.</summary>
public sealed partial class Shop
{
    public const string StorePlatform = "Android";

    static Shop() => FrameLoop.Resetting += () => IsWaitingForStore = false;

    /// <summary>The store's dialog pauses the game, and that is no absence of the player's.</summary>
    public static bool IsWaitingForStore { get; set; }

    static QuarnIAPImpl Store => QuarnIAPImpl.FindOrCreate();

    /// <summary>The job's result says whether the store can sell.</summary>
    public IEnumerator InitializeIAP(JobContextWithResult<bool> jobCtx)
    {
        if (Store.IsInitialized)
        {
            EngineLog.Info("InitializeIAP: Already initialized");
            jobCtx.SuccessWithResult(true);
            yield break;
        }
        yield return Job.WaitFor(RefreshClientShop());
        var ids = (RealShop.GetOffers<OfferBase>(OfferFilter.IAP) ?? []).ConvertAll(sold => GetStoreSpecificId(sold.Offer));
        EngineLog.Info($"QuarnPurchasing will be initialized with {ids.Count} elements");
        yield return Store.InitializeIfNeeded(jobCtx, ids);
    }

    /// <inheritdoc cref="QuarnIAPImpl.RequestQuarnIAPPurchase"/>
    public static IEnumerator RequestQuarnIAPPurchase(JobContextWithResult<Transaction> jobCtx, string storeSpecificId)
    {
        IsWaitingForStore = true;
        try
        {
            yield return Store.RequestQuarnIAPPurchase(jobCtx, storeSpecificId);
        }
        finally
        {
            IsWaitingForStore = false;
        }
    }

    public static void ConfirmPendingPurchase(Transaction purchase) => Store.ConfirmPendingPurchase(purchase);
    public static void RestorePurchases() => Store.RestorePurchases();
    public static void RequestProductListUpdate(List<string> storeIds) => Store.RequestProductListUpdate(storeIds);

    /// <summary>Null: it is not for sale.</summary>
    public static string? GetPriceString(string storeProductId) => Store.GetPriceString(storeProductId);

    public StoreProduct? GetStoreProductByShortCode(string? shortCode) =>
        Store.GetStoreProductByStoreSpecificID(GetStoreSpecificId(SoldForMoney(offer => offer.ShortCode == shortCode)));

    /// <summary>Empty: no offer is that product.</summary>
    public string GetShortCodeFromStoreSpecificId(string? storeSpecificId) =>
        SoldForMoney(offer => GetStoreSpecificId(offer) == storeSpecificId)?.ShortCode ?? "";

    OfferBase? SoldForMoney(Func<OfferBase, bool> match) =>
        RealShop.GetOffers<OfferBase>(OfferFilter.IAP)?.Find(sold => match(sold.Offer)).Offer;

    void OnUnhandledPurchase(Transaction purchase) => OnlineServicesInterface.Instance.StartRoutine(PassOn(purchase));

    IEnumerator PassOn(Transaction purchase)
    {
        var code = GetShortCodeFromStoreSpecificId(purchase.Product?.Id);
        var claim = BVCharacterController.Instance.RequestTransaction(
            () => AcquireProduct(code, purchase.Receipt), RealShop.GetOfferByShortCode(code).Offer, "Shop");
        yield return claim.WaitUntilFinished();
        if (claim.Result is not { } answer) yield break;

        var events = SingletonBVAPI.Events;
        if (answer.IsFinalForStore())
        {
            ConfirmPendingPurchase(purchase);
            events.realMoneyPurchase.Invoke(answer.InSuccess()
                ? new(code, purchase, ReceiptState.Accepted, null)
                : new(code, purchase, ReceiptState.Refused, $"{answer.ErrorCode}: {answer.DetailedError}"));
        }
        if (answer.InFailure())
        {
            events.purchaseFailed.Invoke(new(code, ProductPaymentType.RealMoney, answer.ErrorCode,
                $"{answer.ErrorCode} : {answer.DetailedError}", StillPending: !answer.IsFinalForStore()));
            yield break;
        }
        events.purchaseCompleted.Invoke(new(code, ProductPaymentType.RealMoney));
    }
}
