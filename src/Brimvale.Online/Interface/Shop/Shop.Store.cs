using Scripts.InAppPurchase.ClientServerShared;

namespace KYR.Online;

/// <summary>Real money. A purchase stays pending with the store until the server has had its receipt.</summary>
public sealed partial class Shop
{
    public const string StorePlatform = "Android";

    static readonly SavedBool BoughtWithRealMoney = new(nameof(GamePlayerPrefs.HasBoughtWithRealMoney));

    static Shop() => FrameLoop.Resetting += () => IsWaitingForStore = false;

    /// <summary>The store's dialog pauses the game, and that is no absence of the player's.</summary>
    public static bool IsWaitingForStore { get; set; }

    /// <summary>On this device, in this run or an earlier one.</summary>
    public static bool HasBoughtWithRealMoney => BoughtWithRealMoney;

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

    /// <summary>Null: it is not for sale.</summary>
    public static string? GetPriceString(string storeProductId) => Store.GetPriceString(storeProductId);

    /// <summary>Empty: no offer is that product.</summary>
    public string GetShortCodeFromStoreSpecificId(string? storeSpecificId) =>
        SoldForMoney(offer => GetStoreSpecificId(offer) == storeSpecificId)?.ShortCode ?? "";

    /// <summary>Closes the purchase at the store, unless the server may yet honour it, and announces what has become of it.</summary>
    public static void SettleWithStore(string code, Transaction purchase, ClientOffersUpdate answer)
    {
        var isFinal = answer.IsFinalForStore();
        if (isFinal) ConfirmPendingPurchase(purchase);
        if (answer.InSuccess()) BoughtWithRealMoney.Value = true;
        SingletonBVAPI.Events.realMoneyPurchase.Invoke(answer.InSuccess()
            ? new(code, purchase, ReceiptState.Accepted, null)
            : new(code, purchase, isFinal ? ReceiptState.Refused : ReceiptState.Pending, $"{answer.ErrorCode}: {answer.DetailedError}"));
    }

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
        if (answer.IsFinalForStore()) SettleWithStore(code, purchase, answer);
        if (answer.InFailure())
        {
            events.purchaseFailed.Invoke(new(code, ProductPaymentType.RealMoney, answer.ErrorCode,
                $"{answer.ErrorCode} : {answer.DetailedError}", StillPending: !answer.IsFinalForStore()));
            yield break;
        }
        events.purchaseCompleted.Invoke(new(code, ProductPaymentType.RealMoney));
    }
}
