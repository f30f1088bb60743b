using Brimvale.Art.Interface;
using Brimvale.Client.Startup;
using BV.UI;
using KYR.Online;
using Scripts.InAppPurchase.ClientServerShared;

namespace Brimvale.Client.Tests.Shop;

/// <summary>Buying and claiming by taps alone, in the real game against its real server.</summary>
public sealed class ShopTests : IDisposable
{
    const string FreeChest = "On the House";

    /// <summary>At noon, whenever this runs, so that midnight comes only when a test moves the clock.</summary>
    static readonly NamedPlayer AtNoon = NamedPlayer.New with
    {
        Grow = async bot =>
        {
            await (await bot.Get<InventoryServices>()).AddSoftCurrency(1_000, NamedPlayer.DeveloperKey);
            var now = DateTime.UtcNow;
            await (await LocalServer.Start()).MoveClock(now.Date.AddHours(36) - now);
        },
    };

    RunningGame? started;

    RunningGame game
    {
        get => started ?? throw new InvalidOperationException("Start a game first.");
        set => started = value;
    }

    static RealShop Offers => OnlineServicesInterface.Instance.Shop.RealShop;
    static long Crystals => RunningGame.Hero!.Inventory.HardCurrency;
    static long Gold => RunningGame.Hero!.Inventory.SoftCurrency;

    public void Dispose() => started?.Dispose();

    [Fact]
    public void A_player_claims_buys_and_takes_the_free_chest_today_and_again_after_midnight()
    {
        game = new RunningGame(AtNoon with { HasRewardsWaiting = true });
        var reminders = new List<string>();
        Platform.Notifications = new Reminders(reminders);
        foreach (var reward in new[] { 500, 200 })
        {
            var before = Gold;
            game.Tap("Day 1");
            game.Until(() => Gold == before + reward && PopupManager.Top is MainWindow);
        }

        game.Tap("BottomBar_Slot_Shop");
        TakeFreeChest();
        Assert.Single(reminders, title => title.Contains("free chest available."));
        var bought = Cheapest();
        var gold = Gold;
        game.Tap(bought.ShortCode!);
        PressPrice(times: 2);
        game.Until(() => IsSoldOut(bought));
        Assert.Equal(gold - PriceOf(bought), Gold);

        PassDay();
        Assert.Equal(OfferStatus.Na, Offers.GetClientOfferState(bought.ShortCode)!.OfferStatus);
        TakeFreeChest();
        var next = Cheapest();
        Buy(next.ShortCode!);
        game.Until(() => IsSoldOut(next));

        game.Tap("BottomBar_Slot_Home");
        game.Tap("Daily");
        game.Tap("Day 2");
        game.Until(() => OnlineServicesInterface.Instance.Generators.GetAccumulator(TokenGeneratorType.BossRaidKey, out _) == 13);
        game.Until(() => Find.All<Label>().Exists(label => label.Text.Contains("3 new")));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void What_cannot_be_bought_costs_nothing_and_the_player_hears_why()
    {
        IPurchaseStore? none = null;
        game = new RunningGame(() =>
        {
            none = Platform.Store;
            Install.OpenMenuAs(AtNoon);
        });
        game.Tap("BottomBar_Slot_Shop");
        var gold = Gold;

        Buy("GOLD_SACK");
        AnswerPrompt("Not enough crystals");
        game.Pass(0.5f);
        Assert.Equal(0, Find.First<Page_Shop>()!.GetBelow<ScrollView>()!.NormalizedPosition, tolerance: 0.01f);
        Platform.Store = none!;
        KYR.Online.Shop.RequestProductListUpdate([]);
        Buy("GOLD_SACK");
        game.Until(() => Find.All<Label>().Exists(label => label.Text.EndsWith("You can get more in raids!", StringComparison.Ordinal)));
        AnswerPrompt("Not enough crystals");

        var ended = Cheapest();
        game.Tap(ended.ShortCode!);
        do PassDay();
        while (Offers.GetClientDailyOffers<OfferBase>(OfferFilter.None)!.Exists(daily => daily.Offer == ended));
        PressPrice();
        AnswerPrompt("Uh Oh!");

        Buy(Cheapest().ShortCode!);
        game.Until(() => PopupManager.Top is Popup_WaitingMessage);
        LocalServer.Stop();
        game.Until(() => PopupManager.Top is Popup_PromptMessage);
        Assert.Equal(gold, Gold);
    }

    [Fact]
    public void An_answer_that_comes_too_late_still_counts_and_a_refused_claim_shows_how_things_stand()
    {
        game = new RunningGame(AtNoon with { HasRewardsWaiting = true });
        var gold = Gold;
        var hold = Stepping.HoldAnswers();
        game.Tap("Day 1");
        game.Pass(16);
        AnswerPrompt("Uh Oh!");
        Assert.Equal(gold, Gold);
        hold.SetSuccessful();
        game.Until(() => Gold == gold + 500);

        // The daily reward is claimed unseen, so the tap comes in vain.
        Stepping.Await(() => OnlineServices.Call((ShopService shop) => shop.ClaimReward(OfferSpecialOrigin.DAILY_REWARD, 0)));
        game.Tap("Day 1");
        AnswerPrompt("Uh Oh!");
        Assert.False(((Button)Find.Named("Day 1")!).IsInteractable);
        game.Tap("Later");

        game.Tap("BottomBar_Slot_Shop");
        gold = Gold;
        hold = Stepping.HoldAnswers();
        var offer = Cheapest();
        var completed = 0;
        Find.First<MainWindow>()!.Listen(SingletonBVAPI.Events.purchaseCompleted, () => completed++);
        Buy(offer.ShortCode!);
        game.Pass(16);
        AnswerPrompt("Purchase timeout");
        Assert.Equal((gold, 0), (Gold, completed));
        hold.SetSuccessful();
        game.Until(() => completed == 1 && IsSoldOut(offer));
        Assert.Equal(gold + 200 - PriceOf(offer), Gold);
    }

    [Fact]
    public void What_costs_real_money_goes_by_way_of_the_store_whose_troubles_cost_nothing()
    {
        game = new RunningGame(AtNoon);
        var pack = (BVCurrencyOffer)Offers.GetOfferByShortCode("HANDFUL_IAP1").Offer!;
        var crystals = Crystals;
        var store = new MoodyStore(Platform.Store);
        Platform.Store = store;
        game.Tap("BottomBar_Slot_Shop");

        game.Tap(pack.ShortCode!);
        store.Answer(PurchaseFailureReason.UserCancelled);
        game.Until(() => PopupManager.Top is MainWindow);
        game.Tap(pack.ShortCode!);
        store.Answer(PurchaseFailureReason.PaymentDeclined);
        AnswerPrompt("Purchase failed");
        Assert.Equal((crystals, false), (Crystals, KYR.Online.Shop.HasBoughtWithRealMoney));

        game.Tap(pack.ShortCode!);
        store.Answer(null);
        AnswerPrompt("Success!");
        game.Until(() => Crystals == crystals + pack.Amount);
        Assert.True(KYR.Online.Shop.HasBoughtWithRealMoney);

        game.Tap(pack.ShortCode!);
        game.Pass(16);
        AnswerPrompt("Purchase timeout");
        store.Answer(null);
        game.Until(() => Crystals == crystals + 2 * pack.Amount);
        game.Pass(0.1f);
        Assert.Empty(Stepping.Await(() => Platform.Store.Initialize([])).Pending);
    }

    void Buy(string code)
    {
        game.Tap(code);
        PressPrice();
    }

    void PressPrice(int times = 1)
    {
        game.Until(() => PopupManager.Top is Popup_Buy { IsOpened: true });
        var price = PopupManager.Top!.Node.GetBelow<PopupFrame>()!.GreenButton!.ScreenRect.Center;
        for (var i = 0; i < times; i++) game.Run.Tap(price);
    }

    void AnswerPrompt(string title)
    {
        game.Until(() => PopupManager.Top is Popup_PromptMessage { IsOpened: true });
        Assert.Equal(title, PopupManager.Top!.Node.GetBelow<PopupFrame>()!.Title);
        game.Tap("Ok");
        game.Until(() => PopupManager.Top is not Popup_PromptMessage);
    }

    void TakeFreeChest()
    {
        game.Tap(FreeChest);
        game.Tap("Free");
        game.Finish<Screen_ChestOpening>("Continue");
        game.Until(() => !Card(FreeChest).Interactable);
    }

    /// <summary>Midnight passes on both sides while the game goes on.</summary>
    void PassDay()
    {
        Stepping.Await(async () =>
        {
            await (await LocalServer.Start()).MoveClock(TimeSpan.FromDays(1));
            return true;
        });
        var isNew = false;
        Find.First<MainWindow>()!.Listen(SingletonBVAPI.Events.DailyOffersChanged, () => isNew = true);
        ServerTime.SetServerTime(ServerTime.Now().AddDays(1));
        game.Until(() => isNew);
        game.Pass(0.1f);
    }

    static OfferBase Cheapest() => Offers.GetClientDailyOffers<OfferBase>(OfferFilter.BVC)!.Select(daily => daily.Offer)
        .Where(offer => offer.ProductPayment!.BVCurrencyAmount!.BVCurrency == BVCurrencyType.Gold)
        .MinBy(PriceOf)!;

    static int PriceOf(OfferBase offer) => offer.ProductPayment!.BVCurrencyAmount!.Amount;
    static bool IsSoldOut(OfferBase offer) => Card(offer.ShortCode!).Child(nameof(Kit.Barred)) is not null;

    static Button Card(string name) => Find.All<Button>().First(button => button.Name == name);

    /// <summary>Lets a purchase wait until the test says how it ends.</summary>
    sealed class MoodyStore(IPurchaseStore store) : IPurchaseStore
    {
        TaskCompletionSource<PurchaseFailureReason?> mood = new();

        public void Answer(PurchaseFailureReason? failure) => mood.SetResult(failure);

        public Task<StoreStock> Initialize(IReadOnlyList<string> productIds) => store.Initialize(productIds);

        public async Task<Purchase> Buy(string productId)
        {
            var failure = await mood.Task;
            mood = new();
            return failure is null ? await store.Buy(productId) : new(productId, failure);
        }

        public void Confirm(Purchase purchase) => store.Confirm(purchase);
    }

    sealed class Reminders(List<string> titles) : INotifications
    {
        public bool Schedule(int id, TimeSpan delay, string title, string message)
        {
            titles.Add(title);
            return true;
        }

        public void Cancel(int id) { }
        public void CancelAll() { }
    }
}
