using Brimvale.Client.Onboarding;
using BV.UI;

namespace Brimvale.Client.Developer;

/// <summary>The screens that the game's own way never leads to, each a button for developers.</summary>
public static class SpareScreens
{
    /// <summary>A row for each: its name, and what opens it. These open at any time.</summary>
    static readonly (string Name, Action Open)[] Anywhere =
    [
        ("Frame counter", CheatsCanvas.ToggleFPS),
        ("Cheats pop-up", () => PopupManager.PopWindow<Popup_Cheats>()),
        ("Generic dialog", () => BasePopupDialog.ShowInfo("Generic dialog", "It shows any choices.")),
        ("Text dialog", () =>
        {
            var dialog = PopupManager.PopWindow(() => new TMPInputDialog { placeHolderText = "A name" });
            dialog?.Init(_ => dialog.Close(), "Text dialog", "It asks for a line.", BasePopupDialog.cancel, BasePopupDialog.ok);
        }),
        ("First-time flow", UI_FTUE.Launch),
    ];

    /// <summary>They need the hero's menu: in a raid one of them would begin another.</summary>
    static readonly (string Name, Action Open)[] OverMenu =
    [
        ("Region map, gates on a line", RegionFlow.OpenLine),
        ("Region map, raids and gates in lists", RegionFlow.OpenLists),
        ("Region map, raids on boards", RegionFlow.OpenBoards),
        ("Open raid nearby", () => PopupManager.PopWindow<OpenedRaidInformation>()),
        ("Closed raid nearby", () => PopupManager.PopWindow<ClosedRaidInformation>()),
        ("Search for the first raid", MMInProgressPopup.OpenForFirstRaid),
        ("Bundle", Popup_BuyBundle.OpenFirst),
        ("Offer that sells nothing", () => PopupManager.PopWindow<Popup_FakeMonetization>()),
        ("Shop pop-up", () => PopupManager.PopWindow<Popup_Shop>()),
        ("Premium pop-up", () => PopupManager.PopWindow<PremiumPopup>()),
        ("Keys for coming back", () => PopupManager.PopWindow<Popup_LoginRewards>()?.Initialize(8)),
        ("Older equipment pop-up", OpenPieceThatCanBePutOn),
        ("Career by cards", CharacterModificationWindow.OpenForCareer),
        ("Guild", Page_Guild.Open),
        ("Bottom bar with a light", () => BottomBar.Replace(static pages => new BottomBar(pages))),
        ("Bottom bar with arrows", () => BottomBar.Replace(static pages => new BottomBar_Tazel(pages))),
        ("Local raid page", UI_RaidPage.Open),
        ("Local raid page as host", UI_RaidPage.OpenAsHost),
    ];

    [CheatFunction(CheatCategory.Global, autoClose: true)]
    public static void OpenScreen()
    {
        if (Find.Named(nameof(SpareScreens)) is not null) return;
        var list = new Canvas(nameof(SpareScreens)) { SortingLayer = CanvasLayer.Overlay, CoversWindow = true };
        var buttons = new Column(Gap.Usual) { Padding = new(Gap.Margin) };
        list.Add(new Image(Picture.Solid) { Tint = Theme.Ink.WithAlpha(0.92f), BlocksTouches = true }.Fill())
            .With(new ScrollView(Axis.Vertical, buttons).WithScrollBar());
        var rows = GameStart.MetaGameLoaded ? [.. Anywhere, .. OverMenu] : Anywhere;
        foreach (var (name, open) in rows) AddButton(name, Theme.Plain, open);
        AddButton("Close", Theme.Danger, () => { });

        void AddButton(string name, Ramp color, Action open) => buttons.Add(Kit.Button(name, color, () =>
        {
            list.Destroy();
            open();
        }, size: ButtonSize.Small));
    }

    /// <summary>Chests show theirs only to look at. Without one, it is a piece that he wears.</summary>
    static void OpenPieceThatCanBePutOn()
    {
        var owned = BVCharacterController.Instance.EquipmentController;
        var career = BVCharacterController.CurrentCareerType;
        var piece = owned.GetUnusedEquipmentsOfCareer(career).FirstOrDefault()?.ToEquipmentInstance()
            ?? owned.GetWornEquipmentInstances(career)[0];
        PopupManager.PopWindow(() => new Popup_Equipment_Old(piece));
    }
}
