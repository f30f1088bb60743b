using Brimvale.Art.Sounds;
using KYR.Online;
using Scripts.InAppPurchase.ClientServerShared;

namespace BV.UI;

// An awning in place of the top bar, and the offers on shelves, three to each.
public sealed partial class Page_Shop
{
    const float AwningHeight = 226, ShelfWidth = 1000;
    const int OffersOnShelf = 3;

    static readonly Ramp Teal = Theme.Materials["teal"], Moss = Theme.Materials["moss"];

    readonly Column stall = new(Gap.Usual) { Padding = new(0, AwningHeight + Gap.Group, 0, Gap.Group), Alignment = Point.Top };
    readonly RectNode panelUnavailable = Kit.Nothing("shop", "The shop is closed.\nThe shopkeeper cannot be reached.").Fill(Gap.Margin);
    ScrollView view = null!;
    Counter softCurrency = null!, hardCurrency = null!;

    void Build()
    {
        view = new ScrollView(Axis.Vertical, stall).Fill(0, 0, 0, Kit.BottomBar);
        var purse = new RectNode().Sized(500, 60);
        softCurrency = purse.Add(new RectNode("Gold").At(Point.Left, 0, 0, 264, 60)).AddAmount("coin", GoToHardCurrencySection);
        hardCurrency = purse.Add(new RectNode("Crystal").At(Point.Right, 0, 0, 204, 60)).AddAmount("crystal", GoToHardCurrencySection);
        this.With(
            new Image(Fittings.Wall(Theme.Materials["plum"])).FillSides(),
            panelUnavailable,
            view,
            new Image(Fittings.Awning(Theme.Danger)) { BlocksTouches = true, AnchorsToSides = true }.Strip(Point.Top, AwningHeight),
            new Image(Fittings.Board(Theme.Wood)) { Rotation = 3 }.Sized(290, 120).Pinned(Point.TopLeft, Gap.Margin)
                .With(new Label("Shop", Texts.Display).Fill(0, 0, 0, 14)),
            new Row(Gap.Tight) { Fit = Fit.Both }.Pinned(Point.TopRight, Gap.Margin).With(
                new Image(Frames.Plate).Sized(572, Widgets.TouchSize).With(purse),
                Kit.IconButton("info", Theme.Plain, ShowShopInfoPopup, size: ButtonSize.Small)));
    }

    void ShowPurse()
    {
        var inventory = BVCharacterController.Hero.Inventory;
        softCurrency.Set(Topbar.FormatCurrency(inventory.SoftCurrency));
        hardCurrency.Set(Topbar.FormatCurrency(inventory.HardCurrency));
    }

    /// <summary>Puts everything on the shelves anew. The page stays where it was scrolled to.</summary>
    void Refresh()
    {
        var isOpen = !OnlineServicesInterface.OfflineMode && shop.IsInitialized;
        panelUnavailable.Active = !isOpen;
        view.Active = isOpen;
        if (!isOpen) return;

        var permanent = (Offers.GetOffers<BVCurrencyOffer>(OfferFilter.Permanent) ?? [])
            .FindAll(static pack => HasState(pack, "PermanentBVCurrenyOffer"));
        var crystals = permanent.FindAll(pack => pack.Offer.CurrencyType == BVCurrencyType.Crystal);
        var gold = permanent.FindAll(pack => pack.Offer.CurrencyType == BVCurrencyType.Gold);
        var bundles = (Offers.GetOffers<Bundle>(OfferFilter.None) ?? []).FindAll(bundle =>
            bundle.Offer.Presentation is not null && !(IsOnce(bundle.Offer) && bundle.ClientOfferState is { LastTimeAcquiring: not 0 }));
        // Where there is no store, what costs real money must not stand before what can be had.
        var unsold = bundles.Select(bundle => (OfferBase)bundle.Offer).Concat(crystals.Select(pack => pack.Offer)).Where(IsUnsold).ToList();

        stall.DestroyChildren();
        AddBundles(bundles.ConvertAll(bundle => bundle.Offer).FindAll(bundle => !IsUnsold(bundle)));
        foreach (var chest in Shown(Offers.GetOffers<ChestOffer>(OfferFilter.Free)))
            if (RealShop.IsPeriodic(chest.Offer)) stall.Add(new FreeChest(chest.Offer, Ask, Refresh));
        var midnight = ServerTime.Now().Date.AddDays(1);
        AddShelves(Kit.Section("Daily Offers", Teal), Shown(Offers.GetClientDailyOffers<OfferBase>(OfferFilter.None)),
            new CountdownChip(() => midnight - ServerTime.Now()) { InFull = true });
        AddShelves(Kit.Section("Special Offers", Theme.Danger),
            Shown(Offers.GetOffers<OfferBase>(OfferFilter.Special)).FindAll(special => special.Offer
                is not (Bundle or ChestOffer { ProductPayment.ProductPaymentType: not ProductPaymentType.BVCurrency })));
        AddShelves(Kit.Section("Chests", Teal),
            Shown(Offers.GetOffers<ChestOffer>(OfferFilter.Permanent | OfferFilter.BVC), "PermanentChestOffer"));
        AddShelves(Kit.Section("Crystals", Teal), crystals.FindAll(pack => !IsUnsold(pack.Offer)));
        if (unsold.Count > 0) AddUnsold(unsold);
        AddShelves(Kit.Section("Gold", Teal), gold);
    }

    static bool IsOnce(OfferBase offer) => offer.Availability?.AvailabilityType == AvailabilityType.Once;
    static bool IsUnsold(OfferBase offer) => !BuildOfferData(offer, null).IsForSale;

    static List<ClientOffer<T>> Shown<T>(List<ClientOffer<T>>? offers, string? list = null) where T : OfferBase =>
        (offers ?? []).FindAll(offer => HasState(offer, list) && isDrawable(offer.Offer));

    /// <summary>Without it nobody knows whether the player may have the offer.</summary>
    /// <param name="list">As the log calls it; null: the special offers of its kind.</param>
    static bool HasState<T>(ClientOffer<T> clientOffer, string? list) where T : OfferBase
    {
        var (offer, state) = clientOffer;
        if (state is not null) return true;
        list ??= offer is BVCurrencyOffer ? "SpecialBVCUrrencyOffer" : $"Special{offer.GetType().Name}";
        EngineLog.Warning($"{list}: ClientOffer has a null value ! Skipping it... "
            + $"(Offer = {offer.ShortCode}, ClientOfferState = null)");
        return false;
    }

    void AddBundles(List<Bundle> bundles)
    {
        if (bundles.Count > 0) stall.Add(new Layout_SpecialBundleOffers(bundles, Ask));
    }

    void AddShelves<T>(Row heading, List<ClientOffer<T>> offers, RectNode? beside = null) where T : OfferBase
    {
        if (offers.Count == 0) return;
        stall.Add(new Row(Gap.Usual) { Padding = new(0, Gap.Tight) }.With(heading));
        if (beside is not null) heading.ParentRect!.Add(beside);
        foreach (var shelf in offers.Chunk(OffersOnShelf))
        {
            var row = stall.Add(new Row(Gap.Usual) { Padding = new(0, 0, 0, Gap.Group) })
                .With(new Image(Fittings.Board(Theme.Wood)) { IgnoresLayout = true }.Strip(Point.Bottom, 56, margin: 8));
            foreach (var offer in shelf)
                row.Add(UI_ShopButton.Make(offer.Offer, BuildOfferData(offer.Offer, () => Ask(offer.Offer)), IsOfferSoldout(offer)));
        }
    }

    /// <summary>All on one board, small and grey, under the plain truth.</summary>
    void AddUnsold(List<OfferBase> unsold)
    {
        var goods = Kit.Columns(Math.Min(unsold.Count, 9), 92, Gap.Tight);
        foreach (var offer in unsold) goods.Add(Widgets.Icon(offer.Presentation?.Image?.ResourcesPath ?? "gift", 92)).Opacity = 0.55f;
        stall.Add(new Column(Gap.Tight) { Padding = new(Gap.Group, Gap.Usual) }.Sized(ShelfWidth, 0).On(Fittings.Socket).With(
            new Label("Not for sale", Texts.Heading),
            Kit.Paragraph("These cost real money, and this game has no store. You miss nothing: raids give crystals too.",
                Texts.Label.Colored(Theme.Muted)),
            goods));
    }

    /// <summary>Shows what an offer is and asks for its price. The store asks by itself for what costs real money.</summary>
    void Ask(OfferBase offer)
    {
        if (offer is not Bundle && offer.ProductPayment?.ProductPaymentType == ProductPaymentType.RealMoney) OnPurchaseRequest(offer);
        else PopupManager.PopWindow(() => Popup_Buy.For(offer))?.OnBuyButtonClicked = OnPurchaseRequest;
    }

    /// <summary>It can be taken once its time has come.</summary>
    sealed class FreeChest : Button
    {
        const float Height = 260;

        public FreeChest(ChestOffer offer, Action<OfferBase> take, Action becameReady)
            : base(Fittings.Card(Moss), () => take(offer))
        {
            var data = BuildOfferData(offer, null);
            var isReady = data.periodicOfferState!.Value.isAvailable;
            Name = offer.Presentation?.Title ?? "";
            Sound = MenuSounds.Open;
            Interactable = isReady;
            var price = Kit.PriceButton(data.Tag, Theme.Play, size: ButtonSize.Usual);
            price.Touchable = false;
            var countdown = new CountdownChip(() => Offers.GetRemainingTimeForPeriodic(offer)) { InFull = true };
            countdown.Ended += becameReady;
            this.Sized(ShelfWidth, Height).With(
                new Image(Mounts.Glow) { Additive = true, Tint = Theme.Sun, Active = isReady }.Centered(Point.Left, 180, 0, 480, 340),
                new Row(Gap.Usual) { Padding = new(Gap.Group, 0) }.With(
                    Widgets.Icon(data.sprite ?? "chest-wood", 250),
                    new Label(Name, Texts.Title, Align.Left).Stretched(),
                    isReady ? price : countdown));
            if (isReady) this.AddPellet("!");
        }
    }
}
