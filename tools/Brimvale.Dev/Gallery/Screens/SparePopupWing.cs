using Brimvale.Art.Interface;
using Brimvale.Engine.Ui;
using BV.UI;
using KYR;
using KYR.Online;

namespace Brimvale.Dev.Gallery.Screens;

/// <summary>Pop-ups and widgets of the menu that nothing in the game opens.</summary>
public sealed class SparePopupWing : Wing
{
    public override IEnumerable<Exhibit> Exhibits =>
    [
        Menu("region-map", () => OpenMap(RegionFlow.OpenLine)),
        Region("line", NamedPlayer.Rich, RegionFlow.OpenLine, "Rush Hour"),
        Region("line-new", NamedPlayer.New, RegionFlow.OpenLine),
        Region("lists", NamedPlayer.Rich, RegionFlow.OpenLists, "The Banana Throne"),
        Region("lists-new", NamedPlayer.New, RegionFlow.OpenLists, "The Mossy Steps"),
        Region("boards", NamedPlayer.New, RegionFlow.OpenBoards, "Snack Thieves", "An Audience"),
        Region("search", NamedPlayer.Rich, RegionFlow.OpenLine, "Go!") with { Seconds = 0.4f },
        Menu("guild", Page_Guild.Open),
        Menu("raid-open", () => PopupManager.PopWindow<OpenedRaidInformation>()),
        Menu("raid-closed", () => PopupManager.PopWindow<ClosedRaidInformation>()),
        Menu("raid-quick-match", () =>
        {
            PopupManager.PopWindow<OpenedRaidInformation>();
            Press("Quick match");
        }),
        Menu("raid-search", MMInProgressPopup.OpenForFirstRaid),
        Menu("buy-bundle", Popup_BuyBundle.OpenFirst),
        new("spare-buy-bundle-unsold", _ =>
        {
            var desktop = Platform.Store;
            Install.OpenMenuAs(NamedPlayer.Rich);
            Platform.Store = desktop;
            Shop.RequestProductListUpdate([]);
            Popup_BuyBundle.OpenFirst();
        }),
        Menu("chest-preview", () =>
        {
            Popup_BuyBundle.OpenFirst();
            Press("Royal Hamper");
        }),
        Menu("shop-popup", () => PopupManager.PopWindow<Popup_Shop>()),
        Menu("premium", () => PopupManager.PopWindow<PremiumPopup>()),
        Menu("fake-offer", () => PopupManager.PopWindow<Popup_FakeMonetization>()),
        Menu("fake-offer-accepted", () =>
        {
            PopupManager.PopWindow<Popup_FakeMonetization>();
            Press("I would");
        }),
        Menu("login-rewards", () => PopupManager.PopWindow<Popup_LoginRewards>()!.Initialize(8)),
        Menu("shop-equipment", () => new Canvas { SortingLayer = CanvasLayer.Popups }.With(
            new Image(Fittings.Wall(Theme.Wood)).FillWindow(),
            new Row(Gap.Usual).With([.. BVCharacterController.Instance.EquipmentController.GetWornEquipments(CareerType.Knight).Take(3)
                .Select((piece, index) => new UI_ShopButton_Equipment(piece.ToEquipmentInstance(), 1250 * (index + 1), "coin", null))]))),
        Bar("bottom-bar", static pages => new BottomBar(pages)),
        Bar("bottom-bar-arrows", static pages => new BottomBar_Tazel(pages)),
    ];

    static Exhibit Menu(string name, Action open, NamedPlayer? player = null) =>
        MenuWing.Menu(name, player ?? NamedPlayer.Rich, open) with { Name = $"spare-{name}" };

    /// <param name="taps">In the pop-up that the first region opens.</param>
    static Exhibit Region(string name, NamedPlayer player, Action open, params string[] taps) => Menu($"region-{name}", () =>
    {
        OpenMap(open);
        foreach (var button in (string[])["Tanglewood", .. taps]) Press(button);
    }, player);

    static void OpenMap(Action open)
    {
        open();
        while (!MapStudio.Instance.IsIdle) Stepping.Skip();
    }

    static Exhibit Bar(string name, Func<PagesLayout, RectNode> make) => Menu(name, () =>
    {
        BottomBar.Replace(make);
        Press("Pantry");
    });

    /// <summary>Once the pop-up on top can be tapped.</summary>
    static void Press(string name)
    {
        while (PopupManager.Top is not { IsOpened: true }) Stepping.Skip();
        Find.All<Button>().Last(button => button.Name == name).Click();
    }
}
