using KYR.Online;
using Scripts.InAppPurchase.ClientServerShared;
using Scripts.Transaction.ClientServerShared;

namespace BV.UI;

/// <summary>Leads from the player's tap on an offer to what has become of it, and tells him so.</summary>
public sealed class PurchaseBehaviour : Singleton<PurchaseBehaviour>
{
    /// <summary>Milliseconds of game time that the player is kept waiting, for the store and then for the server.</summary>
    const int Patience = 15_000;

    const string ServerError = "An error happened on the server";

    /// <summary>By short code. Until its outcome is known, no offer is bought a second time.</summary>
    readonly HashSet<string> underWay = [];
    Popup_WaitingMessage? openedWaitingPopup;

    static Shop shop => OnlineServicesInterface.Instance.Shop;

    /// <param name="showWaitingPopup">Not where the player may go on meanwhile.</param>
    public void RequestPurchase(OfferBase offer, bool showWaitingPopup) => StartRoutine(PurchaseCoroutine(offer, showWaitingPopup));

    /// <summary>Ends when the outcome is known, which can be long after the player was told not to wait.</summary>
    public IEnumerator PurchaseCoroutine(OfferBase offer, bool showWaitingPopup)
    {
        var code = offer.ShortCode ?? "";
        if (!underWay.Add(code))
        {
            Platform.Toaster.Toast("This purchase is still on its way.");
            yield break;
        }
        try
        {
            yield return Buy(offer, showWaitingPopup);
        }
        finally
        {
            underWay.Remove(code);
        }
    }

    IEnumerator Buy(OfferBase offer, bool showWaitingPopup)
    {
        Transaction? paid = null;
        if (offer.ProductPayment is { ProductPaymentType: ProductPaymentType.RealMoney })
        {
            var store = new JobContextWithResult<Transaction?>();
            yield return HandleRealMoneyPurchase(offer, store);
            if ((paid = store.Result) is null) yield break;
        }
        else if (offer.ProductPayment is { ProductPaymentType: ProductPaymentType.BVCurrency } price && !ShopUtils.CanAfford(offer))
        {
            TellNotEnough(price.BVCurrencyAmount!.BVCurrency);
            yield break;
        }

        var claim = new JobContextWithResult<ClientOffersUpdate?>();
        yield return BuyIAPProductCoroutine(claim, offer, paid?.Receipt, showWaitingPopup);
        Conclude(offer, paid, claim.Result);
    }

    /// <summary>The job's result is what the store was paid; null: nothing, and the player knows why.</summary>
    IEnumerator HandleRealMoneyPurchase(OfferBase offer, JobContextWithResult<Transaction?> jobContext)
    {
        ShowWaitingPopup("Initiating purchase", "Waiting for an answer from the store...", maxLifeTime: 16);
        yield return null;
        yield return null;

        var store = new JobContextWithResult<Transaction>();
        StartRoutine(Shop.RequestQuarnIAPPurchase(store, offer.GetStoreSpecificID()));
        yield return store.WaitUntilFinishedOrTimeout(Patience);
        CloseWaitingPopup();
        yield return null;

        if (store.IsRunning)
        {
            EngineLog.Error("Purchase Timeout");
            Tell("clock", "Purchase timeout",
                "The purchase request timed out... If you have already paid for your items, don't worry, "
                + "it will be processed the next time you launch the app. We are sorry for the inconvenience.");
            // What is paid from now on is handed in as an unhandled purchase.
            store.SetFailed();
        }
        else if (store.Result is { HasFailed: true } failed)
        {
            EngineLog.Info($"Transaction has failed: {failed.FailureReason}");
            if (failed.FailureReason != PurchaseFailureReason.UserCancelled)
                Tell("warning", "Purchase failed", $"The purchase has failed:(\n Reason: {failed.FailureReason}");
        }
        else jobContext.Result = store.Result;
        jobContext.SetSuccessful();
    }

    /// <summary>The job's result is the server's answer, which may be a refusal; null: there was none.</summary>
    IEnumerator BuyIAPProductCoroutine(
        JobContextWithResult<ClientOffersUpdate?> jobCtx, OfferBase offer, string? receipt, bool showWaitingPopup)
    {
        CloseWaitingPopup();
        if (showWaitingPopup) ShowWaitingPopup("Processing purchase", "We are processing your purchase...", maxLifeTime: 0);
        yield return null;
        yield return null;

        var claim = BVCharacterController.Instance.RequestTransaction(() => shop.AcquireProduct(offer, receipt), offer, "Shop");
        yield return claim.WaitUntilFinishedOrTimeout(Patience);
        if (claim.IsRunning)
        {
            EngineLog.Error("Purchase Timeout");
            CloseWaitingPopup();
            var isPaid = receipt is not null;
            Tell("clock", "Purchase timeout", "The purchase processing timed out..." + (isPaid
                ? " Don't worry though, it will be processed the next time you launch the app. We are sorry for the inconvenience."
                : ""));
            // One that still waits for its turn must not be made behind the player's back. One that is sent may yet succeed.
            claim.Withdraw();
            yield return claim.WaitUntilFinished();
        }
        jobCtx.SuccessWithResult(claim.Result);
    }

    void Conclude(OfferBase offer, Transaction? paid, ClientOffersUpdate? answer)
    {
        var code = offer.ShortCode!;
        var payment = offer.ProductPayment?.ProductPaymentType ?? default;
        var events = SingletonBVAPI.Events;
        if (paid is { } purchase && answer is not null) Shop.SettleWithStore(code, purchase, answer);
        if (answer?.InSuccess() == true)
        {
            OnPurchaseSuccess(offer);
            events.purchaseCompleted.Invoke(new(code, payment));
            return;
        }

        var stillPending = paid is not null && answer?.IsFinalForStore() != true;
        OnPurchaseError(answer is null ? ServerError : ReasonOf(answer.ErrorCode), stillPending);
        events.purchaseFailed.Invoke(answer is null
            ? new(code, payment, ErrorCode.ErrorWithTheStore, ServerError, stillPending)
            : new(code, payment, answer.ErrorCode, $"{answer.ErrorCode} : {answer.DetailedError}", stillPending));
    }

    /// <summary>In plain words what can happen to anybody, and always the name by which a report of it is understood.</summary>
    static string ReasonOf(ErrorCode code) => code switch
    {
        ErrorCode.OfferAlreadyAcquired => $"You have it already. ({code})",
        ErrorCode.OfferNotReferenced => $"This offer has ended. ({code})",
        ErrorCode.PeriodicOfferIsInCooldown => $"Its time has not come yet. ({code})",
        ErrorCode.NotEnoughCurrencyToBuy => $"You cannot afford it. ({code})",
        _ => $"{code}",
    };

    void OnPurchaseError(string error, bool stillPending)
    {
        CloseWaitingPopup();
        Tell("warning", "Uh Oh!", $"Your purchase was unsuccessful...\n Reason: {error}\n "
            + (stillPending ? "Don't worry, we will try to process your purchase again on next app launch." : ""));
    }

    void OnPurchaseSuccess(OfferBase offer)
    {
        CloseWaitingPopup();
        // Its opening tells enough.
        if (offer is ChestOffer) return;
        if (offer.ProductPayment?.ProductPaymentType == ProductPaymentType.RealMoney)
            Tell("gift", "Success!", "Your purchase was successful! Thank you, your new stuff has been added to your inventory!");
        else if (offer is not Bundle && PopupManager.FindMainCanvas() is { } canvas)
            VFXRewardManager.Instance.PopOfferVFX(offer, canvas.ScreenRect.Center, canvas);
    }

    static void TellNotEnough(BVCurrencyType currency)
    {
        var isSold = ShopUtils.Sells(currency);
        var name = currency == BVCurrencyType.Crystal ? "crystals" : "gold";
        var prompt = Popup_PromptMessage.Ask(Page_Shop.IconOf(currency), $"Not enough {name}",
            $"Unfortunately you don't have enough {name} to buy this item.\nYou can get more in {(isSold ? "the shop" : "raids")}!",
            isSold ? ShopUtils.RedirectToHardCurrencySection : () => { });
        prompt?.ShowCancelButton(false);
    }

    static void Tell(string icon, string title, string message) => Popup_PromptMessage.Tell(icon, title, message);

    void ShowWaitingPopup(string title, string message, float maxLifeTime)
    {
        CloseWaitingPopup();
        openedWaitingPopup = Popup_WaitingMessage.Show(title, message, maxLifeTime);
    }

    void CloseWaitingPopup()
    {
        if (openedWaitingPopup.Exists()) openedWaitingPopup.Close();
        openedWaitingPopup = null;
    }
}
