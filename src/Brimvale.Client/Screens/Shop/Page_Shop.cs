using KYR.Online;
using Scripts.InAppPurchase.ClientServerShared;

namespace BV.UI;

/// <summary>
/// The market stall: all that can be had, and the only way to buy it but for a few pop-ups. It watches for midnight, whichever page
/// is shown, since the first look at the shop brings a day's offers and rewards.
/// </summary>
public sealed partial class Page_Shop : Page
{
    const float RetrySeconds = 5, ScrollSeconds = 0.25f;
    const string HiddenTag = "Hidden";

    readonly KYRMono routines;
    bool isAsking;

    public Page_Shop() : base(MainWindow.ShopPage, "Shop", "shop")
    {
        routines = Attach(new KYRMono());
        Build();
        var events = SingletonBVAPI.Events;
        this.Follow(ShowPurse, events.characterLoaded, events.softCurrencyChanged, events.hardCurrencyChanged);
        this.Listen(events.metagameStarted, Refresh);
        this.Listen(events.careerChanged, Refresh);
        this.Listen(events.characterLoaded, Refresh);
        // Elsewhere bought or paid late, it is off the shelf all the same.
        this.Listen(events.purchaseCompleted, Refresh);
        this.Listen(events.purchaseCompleted, purchase => RemindOfFreeChest(purchase.ShortCode));
        Offers.RegisterShopChangedCallback(AskServer);
        WhenOver(() => Offers.UnregisterListChangedCallback(AskServer));
    }

    public override bool ShowsTopBar => false;

    static Shop shop => OnlineServicesInterface.Instance.Shop;
    static RealShop Offers => shop.RealShop;

    public override void ResetPage()
    {
        view.NormalizedPosition = 1;
        stall.GetBelow<Layout_SpecialBundleOffers>()?.ResetHorizontalPosition();
    }

    /// <summary>Gold and crystal are sold at the end of the page.</summary>
    public void GoToHardCurrencySection() => ScrollToPos(0, ScrollSeconds);

    public void ScrollToPos(float pos, float seconds)
    {
        var start = view.NormalizedPosition;
        Tween.Run(view, nameof(ScrollToPos), seconds, t => view.NormalizedPosition = float.Lerp(start, pos, t)).Eased(Ease.OutCubic);
    }

    protected override void Step(float realSeconds)
    {
        if (!isAsking && !OnlineServicesInterface.OfflineMode && (!shop.IsInitialized || Offers.IsDailyOffersTimeToRenew())) AskServer();
    }

    static void ShowShopInfoPopup() => Popup_PromptMessage.Tell("shop", "Shop Info",
        "Raiders, please be aware that the game is still in alpha testing so your progress may be reset at any moment.\n"
        + "For in-app purchases, the content you get with the currency you bought could change at any time.");

    void AskServer()
    {
        if (!isAsking) routines.StartRoutine(Asking());
    }

    IEnumerator Asking()
    {
        isAsking = true;
        try
        {
            if (!shop.IsInitialized)
            {
                EngineLog.Error("Couldn't Initialize IAP, retrying in 5 sec");
                Refresh();
                yield return Wait.Seconds(RetrySeconds);
                EngineLog.Info("Shop is not yet initialized");
                yield return shop.AsyncInitialize();
                EngineLog.Info(shop.IsInitialized ? "Shop initialized" : "Shop couldn't be initialized");
                Refresh();
                yield break;
            }
            EngineLog.Info("Page_Shop: Already Initialized");
            var isNewDay = Offers.IsDailyOffersTimeToRenew();
            yield return Job.WaitFor(shop.RefreshClientShop());
            Refresh();
            if (Offers.IsDailyOffersTimeToRenew()) yield return Wait.Seconds(RetrySeconds);
            else if (isNewDay) SingletonBVAPI.Events.DailyOffersChanged.Invoke();
        }
        finally
        {
            isAsking = false;
        }
    }

    static void OnPurchaseRequest(OfferBase offer)
    {
        if (IsFreeChest(offer)) EngineLog.Info("Free Chest Open Clicked!");
        PurchaseBehaviour.Instance!.RequestPurchase(offer, showWaitingPopup: true);
    }

    static bool IsFreeChest(OfferBase offer) =>
        offer is ChestOffer { ProductPayment.ProductPaymentType: ProductPaymentType.Free } && RealShop.IsPeriodic(offer);

    static void RemindOfFreeChest(string code)
    {
        if (Offers.GetOfferByShortCode(code).Offer is { } chest && IsFreeChest(chest))
        {
            SystemNotificationManager.SendSystemNotification(TimeSpan.FromSeconds(chest.Availability!.ToSeconds()),
                $"{BVCharacterController.GetName()}, free chest available.", "Log in now to collect it!");
        }
    }

    /// <summary>What is for one career is offered while the hero follows it.</summary>
    static bool isDrawable(OfferBase offer) => offer.Tags is null || (!offer.Tags.Contains(HiddenTag)
        && Career.AllTypes.All(career => career == BVCharacterController.CurrentCareerType
            || !offer.Tags.Contains($"{career.ToString().ToLowerInvariant()}_offer")));

    static bool IsOfferSoldout<T>(ClientOffer<T> offer) where T : OfferBase =>
        offer.ClientOfferState?.OfferStatus == OfferStatus.AlreayPurchased
        && offer.Offer.Availability?.AvailabilityType != AvailabilityType.Permanent;
}
