using Brimvale.Art.Interface;
using Brimvale.Engine.Ui;
using BV.UI;
using KYR;

namespace Brimvale.Dev.Gallery.Screens;

/// <summary>The character page, and the small displays that it shares with the pop-ups of equipment and spells.</summary>
public sealed class CharacterWing : Wing
{
    public override IEnumerable<Exhibit> Exhibits =>
    [
        Page("character") with { Aim = MenuWing.AtRest },
        Page("character-new", NamedPlayer.New),
        Page("character-news", NamedPlayer.Armed, () => MenuWing.Light("NewSpell", "NewEquipment")),
        Page("character-bubble", "Furnace Plate"),
        Page("character-spells", "Spells"),
        Page("character-replace", NamedPlayer.Rich, () =>
        {
            Press("Spells");
            var deck = BVCharacterController.Instance.CareerController!.SpellDeckController;
            SingletonBVAPI.Events.spellReplaceModeOn.Invoke(deck.GetSpellsNotInDeck()[0]);
        }),
        Page("character-equipment", "Equipment"),
        Page("character-inventory", NamedPlayer.Armed, () =>
        {
            BVCharacterController.Instance.AddToNewEquipmentsOfSession([1005, 1014, 1043]);
            SingletonBVAPI.Events.equipmentInventoryChanged.Invoke();
            Press("Equipment", "Inventory");
        }),
        Page("character-detail", "Equipment", "Inventory", "Weapon", "The Good Sword"),
        Page("character-worn", "Equipment", "Inventory", "Chest", "Furnace Plate"),
        Page("character-won", NamedPlayer.Armed, () =>
            PopupManager.PopWindow(() => new Popup_Equipment_Old(new() { EquipmentDataID = 1035 }))),
        Page("character-preview", "Equipment", "Inventory", "Preview"),
        Page("character-sets", "Equipment", "Sets"),
        Page("character-meaning", "Equipment", "Inventory", "Life steal"),
        Page("character-opening", NamedPlayer.Armed, () => MenuWing.InTurn("Equipment", "Inventory", "Sets"))
            with { Aim = MenuWing.InMotion },
        new("screen-stats", _ =>
        {
            Install.LogInAs(NamedPlayer.Rich);
            DisplayAssets.Define();
            new Canvas().With(new Image(Fittings.Wall(Theme.Night)),
                new Column(Gap.Group) { Padding = new(Gap.Margin) }.With([.. Displays()]));
        }),
    ];

    /// <param name="taps">The buttons that lead there from the page.</param>
    static Exhibit Page(string name, params string[] taps) => Page(name, NamedPlayer.Armed, () => Press(taps));

    static Exhibit Page(string name, NamedPlayer player, Action? then = null) => MenuWing.Menu(name, player, () =>
    {
        PagesLayout.Instance!.GoTo(1, animated: false);
        then?.Invoke();
    });

    static void Press(params string[] buttons)
    {
        foreach (var name in buttons) Find.All<Button>().First(button => button.Name == name && button.ActiveInTree).Click();
    }

    static IEnumerable<RectNode> Displays()
    {
        foreach (var onPaper in (bool[])[false, true])
        {
            var sheet = new Column(Gap.Usual) { Padding = new(Gap.Group) }.On(onPaper ? Frames.Parchment : Frames.Plate);
            var stats = new Row(Gap.Tight);
            var effects = new Row(Gap.Tight);
            var panels = new Row(Gap.Tight);
            foreach (var (index, status) in new[] { 0, 1, -1 }.Index())
            {
                var change = status == 0 ? "" : status > 0 ? "+12" : "-5";
                stats.Add(new UI_MainStat(onPaper)).SetFullStatInfo(Icons.Get("charm-move-speed"), "Move Speed", "4820", change, status);
                var effect = effects.Add(new UI_EquipmentEffect(onPaper));
                effect.SetFullStatInfo(Icons.Get("charm-critical-chance"), "Critical Chance", "12.5%", change, status);
                effect.SetOverlayStatus(status);
                panels.Add(new StatPanel(onPaper)).Refresh(Icons.Get("clock"), "Cast time", "1.5s", index, status > 0 ? "+2" : "");
            }
            var charm = new StatPanel_Charm(onPaper);
            charm.Refresh(Icons.Get("charm-power"), "Every third blow sets its victim on fire.");
            yield return sheet.With(stats, effects, panels, charm);
        }
        var set = new UI_EquipmentSet(Theme.Knight);
        set.InitEquipmentSet(new("The Glorious Knight of the Ember", Icons.Get("knight-ember-chest"), Icons.Get("crystal"), 128,
            [true, false, false, true, true, false]));
        yield return set;
    }
}
