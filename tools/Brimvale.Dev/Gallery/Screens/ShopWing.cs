/*
 * Shows the shop page, its purchase pop-ups and the daily rewards. The named players are brought
 * to their state through real calls to the server: purchases, claims and a clock that is moved on.
 * Page opens the shop with or without a store and scrolls it, while Popup opens the purchase
 * window for one offer. Offers are passed as functions, because they can be looked up only once
 * the game of that exhibit is running.
 */
using Brimvale.Client.Startup;
using BV.UI;
using KYR;
using KYR.Online;
using Scripts.InAppPurchase.ClientServerShared;

namespace Brimvale.Dev.Gallery.Screens;

/// <summary>The shop's page and its pop-ups. A named player's game has the test store; a desktop has none.</summary>
public sealed class ShopWing : Wing
{
    /// <summary>He has taken the free chest and a daily offer.</summary>
    static readonly NamedPlayer Customer = NamedPlayer.Rich with
    {
        Name = "Odo",
        Grow = async bot =>
        {
            // The new Grow replaces the one copied from Rich, so that one has to be called here or
            // its gains would be lost.
            await NamedPlayer.Rich.Grow!(bot);
            var shop = await bot.Get<ShopService>();
            // The daily offers come from the server, so their codes are read and not written down.
            // Indexes 1 and 5 need a list of at least six.
            var today = (await shop.GetClientOffersStates())!.PlayerDailyOffers.ShortcodeList;
            foreach (var code in (string[])["FREE_CHEST", today[1], today[5]]) await shop.AcquireProduct(code, null, Shop.StorePlatform);
        },
    };

    /// <summary>On his fourth day. He has not claimed today's rewards.</summary>
    static readonly NamedPlayer Regular = NamedPlayer.New with
    {
        HasRewardsWaiting = true,
        Grow = async bot =>
        {
            var shop = await bot.Get<ShopService>();
            var server = await LocalServer.Start();
            // Claims the rewards with index 0, 1 and 2 and moves the clock on a day after each.
            // The loop ends on the fourth day, whose reward has not been claimed.
            for (var day = 0; day < 3; day++)
            {
                await shop.GetClientOffersStates();
                await shop.ClaimReward(OfferSpecialOrigin.DAILY_REWARD, day);
                await server.MoveClock(TimeSpan.FromDays(1));
            }
        },
    };

    /// <summary>He has bought the other two starter packs.</summary>
    static readonly NamedPlayer Collector = NamedPlayer.Rich with
    {
        Grow = async bot =>
        {
            await NamedPlayer.Rich.Grow!(bot);
            var shop = await bot.Get<ShopService>();
            // Skips the first bundle, so that it is the one left to buy.
            foreach (var pack in Packaged.Tables.Metagame.ShopSettings!.IAP_BundleCatalog.BundleList.Skip(1))
            {
                // The purchase names the pack, its ID in the store and this bot's user, and the
                // test receipt is written from all three. The bot must therefore be logged in by
                // now.
                var paid = new PaidPurchase(pack.ShortCode!, pack.GetStoreSpecificID(), bot.Login.UserId!);
                await shop.AcquireProduct(pack.ShortCode, TestReceipt.Write(paid, NamedPlayer.DeveloperKey), Shop.StorePlatform);
            }
        },
    };

    public override IEnumerable<Exhibit> Exhibits =>
    [
        Page("shop", NamedPlayer.Rich, hasStore: false) with { Aim = new(16, Still: true) },
        Page("shop-end", NamedPlayer.Rich, hasStore: false, scrolledTo: 0),
        Page("shop-store", NamedPlayer.Rich, hasStore: true),
        Page("shop-store-chests", NamedPlayer.Rich, hasStore: true, scrolledTo: 0.4f),
        Page("shop-one-bundle", Collector, hasStore: true),
        Page("shop-taken", Customer, hasStore: false),
        new("screen-shop-unavailable", _ =>
        {
            // Offline mode and the consent flag are set before the launch, which gets no server.
            // The shop page is then opened as soon as the menu is there.
            OnlineServicesInterface.StaticInit(NetworkModeType.Offline);
            GameLoader.gdprSigned = true;
            Install.Launch(Install.NewHome(), server: null);
            while (!RunningGame.IsInMenu) Stepping.Skip();
            PagesLayout.Instance!.GoToPage(MainWindow.ShopPage);
        }),
        MenuWing.Menu("shop-too-dear", NamedPlayer.New, () =>
            PurchaseBehaviour.Instance!.RequestPurchase(Offers.GetOfferByShortCode("GOLD_SACK").Offer!, showWaitingPopup: true)),
        Popup("chest", Offer<ChestOffer>("CHEST_LARGE")),
        Popup("bundle", Offer<Bundle>("STARTER_PACK_WIZARD")),
        Popup("currency", Offer<BVCurrencyOffer>("GOLD_SACK")),
        Popup("key", Offer<KeyOffer>("KEYS_RING")),
        Popup("resource", Daily<ResourceOffer>),
        Popup("resource-glorious", static () => Dailies<ResourceOffer>().MaxBy(lot => lot.ProductPayment!.BVCurrencyAmount!.Amount)!),
        Popup("shards", Daily<ShardOffer>),
        MenuWing.Menu("welcome-rewards", NamedPlayer.New with { HasRewardsWaiting = true }, () => Stepping.Pass(1)),
        MenuWing.Menu("daily-rewards", Regular, () =>
        {
            PopupManager.Top!.Close();
            Stepping.Pass(1);
        }),
        MenuWing.Menu("daily-rewards-claimed", NamedPlayer.New, () => MenuWing.Press("Daily")),
    ];

    /// <summary>
    /// Looked up at each use, since the services instance belongs to the game that is running.
    /// </summary>
    static RealShop Offers => OnlineServicesInterface.Instance.Shop.RealShop;

    static Exhibit Page(string name, NamedPlayer player, bool hasStore, float scrolledTo = 1) => new($"screen-{name}", _ =>
    {
        // Remembered before the menu opens, because opening it as a named player puts the test
        // store in its place.
        var desktop = Platform.Store;
        Install.OpenMenuAs(player);
        if (!hasStore)
        {
            // Puts the desktop's store back, empties the product list and then raises
            // characterLoaded, so that the shop hears of the change. All this comes before the
            // page is opened.
            Platform.Store = desktop;
            Shop.RequestProductListUpdate([]);
            SingletonBVAPI.Events.characterLoaded.Invoke();
        }
        PagesLayout.Instance!.GoToPage(MainWindow.ShopPage);
        Stepping.Pass(0.5f);
        // 1 is the default position and 0 shows the end of the page. The short pause before it
        // gives the page time to be laid out.
        PagesLayout.Instance.GetPageOfType<Page_Shop>()!.ScrollToPos(scrolledTo, 0.1f);
    });

    /// <summary>
    /// The offer is found only when the pop-up is made, after the menu has opened as the rich
    /// player.
    /// </summary>
    static Exhibit Popup(string name, Func<OfferBase> find) => MenuWing.Menu($"buy-{name}", NamedPlayer.Rich, () =>
    {
        PagesLayout.Instance!.GoToPage(MainWindow.ShopPage);
        PopupManager.PopWindow(() => Popup_Buy.For(find()));
    });

    /// <summary>
    /// Gives back a function and not the offer. The list of exhibits can then be built without a
    /// running game, and the code is looked up when the pop-up asks.
    /// </summary>
    static Func<OfferBase> Offer<T>(string code) where T : OfferBase => () => Offers.GetOfferByShortCode(code).Offer!;

    /// <summary>From all that a day may bring, since nobody knows what it does.</summary>
    static IEnumerable<T> Dailies<T>() where T : OfferBase => Packaged.Tables.Metagame.ShopSettings!.GetOfferBaseList().OfType<T>();

    /// <summary>
    /// The last of that type in the settings' list, so the choice does not hang on the day's draw.
    /// Last throws if the type is missing.
    /// </summary>
    static T Daily<T>() where T : OfferBase => Dailies<T>().Last();
}
