using Scripts.InAppPurchase.ClientServerShared;

namespace Brimvale.Online.Tests;

public sealed class StoreTests : LoggedIn
{
    static readonly List<BVCurrencyOffer> Crystals = Packaged.Tables.Metagame.ShopSettings!.IAP_OfferCatalog.BVCurrencyOffers;

    static long Balance => BVCharacterController.Hero.Inventory.HardCurrency;

    [Fact]
    public void What_was_paid_and_never_claimed_comes_with_the_next_start_of_the_store_and_only_once()
    {
        Install.LogInAs(NamedPlayer.New);
        var before = Balance;
        var store = Platform.Store;
        var honest = Paid(Buy(Crystals[0]));
        // Its receipt reaches the server, but the game ends before the store hears of that.
        Await(() => Online.Shop.AcquireProduct(Crystals[0], honest.Receipt));
        Paid(Buy(Crystals[1]));
        Install.Load();
        var closed = new List<ReceiptState>();
        Online.Listen(Events.realMoneyPurchase, purchase => closed.Add(purchase.ReceiptState));

        StartStoreAnew();
        Until(() => closed.Count == 2 && !BVCharacterController.Instance.IsBusy);

        Assert.Equal([ReceiptState.Refused, ReceiptState.Accepted], closed);
        Assert.Equal(before + Crystals[0].Amount + Crystals[1].Amount, Balance);
        Assert.Empty(Await(() => store.Initialize([])).Pending);
    }

    [Fact]
    public void A_receipt_that_the_server_does_not_believe_gives_nothing_and_stays_pending()
    {
        Install.LogInAs(NamedPlayer.New);
        var before = Balance;
        Paid(Buy(Crystals[0]));
        FailedPurchase? failed = null;
        Online.Listen(Events.purchaseFailed, purchase => failed = purchase);
        OnlineConstantValues.SharedKey = "a guess";

        StartStoreAnew();
        Until(() => failed is not null);

        Assert.Equal((true, before), (failed!.Value.StillPending, Balance));
        Assert.Single(Await(() => Platform.Store.Initialize([])).Pending);
    }

    [Fact]
    public void A_late_answer_of_the_store_is_claimed_as_its_own_product_and_not_as_the_next()
    {
        Install.LogInAs(NamedPlayer.New);
        var before = Balance;
        var slow = new SlowStore(Platform.Store);
        Platform.Store = slow;
        Buy(Crystals[0]).SetFailed();
        Run.Step();
        Assert.False(Shop.IsWaitingForStore);
        var second = Buy(Crystals[1]);

        slow.Answers[0].SetResult();
        Until(() => Balance != before);

        Assert.Equal((before + Crystals[0].Amount, true, true), (Balance, second.IsRunning, Shop.IsWaitingForStore));
        slow.Answers[1].SetResult();
        Assert.Equal(Crystals[1].GetStoreSpecificID(), Paid(second).Product!.Id);
    }

    [Fact]
    public void A_silent_store_is_given_up_after_ten_seconds_and_the_desktops_sells_nothing()
    {
        var slow = new SlowStore(Platform.Store);
        Platform.Store = slow;
        var adapter = QuarnIAPImpl.FindOrCreate();
        var start = new JobContextWithResult<bool>();
        adapter.StartRoutine(adapter.InitializeIfNeeded(start, ["gems"]));
        Run.Run(9.5f);
        Assert.True(start.IsRunning);
        Run.Run(1);
        Assert.Equal((true, false), (start.IsSuccessful, start.Result));
        Assert.Equal(PurchaseFailureReason.Unknown, Buy(Crystals[0]).Result.FailureReason);

        slow.Answers[0].SetResult();
        Until(() => adapter.IsInitialized);
        Assert.Null(Shop.GetPriceString("gems"));
        var declined = Buy(Crystals[0]);
        slow.Answers[1].SetResult();
        Until(() => !declined.IsRunning);
        Assert.Equal((true, null), (declined.Result.HasFailed, declined.Result.Receipt));
    }

    [Theory]
    [InlineData(PlatformID.MacOSX, true)]
    [InlineData(PlatformID.Unix, false)]
    public void Apples_store_is_asked_for_what_it_owes(PlatformID platform, bool asked)
    {
        Install.LogInAs(NamedPlayer.New);
        Platform.Id = platform;
        Platform.Store = new OwingStore(Platform.Store);
        List<string?> owed = [];
        Online.Listen(Events.unhandledPurchase, purchase => owed.Add(purchase.TransactionId));
        Shop.RestorePurchases();
        Assert.Equal(asked ? ["owed"] : [], owed);
    }

    static JobContextWithResult<Transaction> Buy(OfferBase offer)
    {
        var job = new JobContextWithResult<Transaction>();
        QuarnIAPImpl.FindOrCreate().StartRoutine(Shop.RequestQuarnIAPPurchase(job, Shop.GetStoreSpecificId(offer)));
        return job;
    }

    Transaction Paid(JobContextWithResult<Transaction> job)
    {
        Until(() => !job.IsRunning);
        Assert.False(job.Result.HasFailed);
        return job.Result;
    }

    /// <summary>As the next run of the game does.</summary>
    void StartStoreAnew()
    {
        QuarnIAPImpl.FindOrCreate().Node.Destroy();
        Run.Step();
        Online.StartRoutine(Online.Shop.InitializeIAP(new()));
    }

    sealed class OwingStore(IPurchaseStore store) : IPurchaseStore
    {
        public Task<StoreStock> Initialize(IReadOnlyList<string> productIds) => store.Initialize(productIds);
        public Task<Purchase> Buy(string productId) => store.Buy(productId);
        public void Confirm(Purchase purchase) => store.Confirm(purchase);
        public Task<IReadOnlyList<Purchase>?> Restore() =>
            Task.FromResult<IReadOnlyList<Purchase>?>([new("gems", Failure: null, "owed", "receipt")]);
    }

    /// <summary>Gives the other store's answers when the test says so.</summary>
    sealed class SlowStore(IPurchaseStore store) : IPurchaseStore
    {
        public List<TaskCompletionSource> Answers { get; } = [];

        public Task<StoreStock> Initialize(IReadOnlyList<string> productIds) => Later(store.Initialize(productIds));
        public Task<Purchase> Buy(string productId) => Later(store.Buy(productId));
        public void Confirm(Purchase purchase) => store.Confirm(purchase);

        async Task<T> Later<T>(Task<T> answer)
        {
            Answers.Add(new());
            await Answers[^1].Task;
            return await answer;
        }
    }
}
