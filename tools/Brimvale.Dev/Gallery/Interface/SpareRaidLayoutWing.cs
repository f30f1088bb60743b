using Brimvale.Art.Interface;
using Brimvale.Engine.Ui;
using BV.UI;
using HUD;

namespace Brimvale.Dev.Gallery.Interface;

/// <summary>The second layout of a raid, played by the AI, or by taps on its buttons.</summary>
public sealed class SpareRaidLayoutWing : Wing
{
    const float FingerRest = 0.35f;

    public override IEnumerable<Exhibit> Exhibits =>
    [
        new("spare-raid-layout-preparation", arguments =>
        {
            Enter(arguments, "preparation");
            Stepping.Pass(1);
            Input.Feed.Press(Find.First<UI_Spell_Item>()!.rectTransform.ScreenRect.Center);
        }),
        new("spare-raid-layout-travel", arguments => Enter(arguments, "travel")) { Seconds = 2 },
        new("spare-raid-layout-combat", arguments => Play<UI_Spell_Static>(arguments, spell => spell.spellButton)) { Seconds = 5 },
        new("spare-raid-layout-deck", arguments =>
        {
            SecondLayout.HasCoolDownDeck = true;
            SecondLayout.HasSimplifiedCarousel = true;
            Play<CoolDownSpellUI>(arguments, spell => spell.spellEventTrigger);
        }) { Seconds = 5 },
        new("spare-raid-layout-shuffled", ShowShuffledDeck) { Seconds = 0.5f },
    ];

    /// <summary>Takes the options of <c>raid</c>.</summary>
    static void Enter(Arguments arguments, string phase, string gate = "7")
    {
        SecondLayout.IsChosen = true;
        Matching("raid").Single().Build(new Arguments([
            "--manual", "--level", arguments.Text("level") ?? "13", "--wave", arguments.Text("wave") ?? "1",
            "--phase", arguments.Text("phase") ?? phase, "--gate", arguments.Text("gate") ?? gate,
            "--career", arguments.Text("career") ?? "wizard"]));
    }

    /// <summary>Taps the last spell that can be cast, whenever there is one.</summary>
    static void Play<T>(Arguments arguments, Func<T, Button> buttonOf) where T : HudWidget
    {
        Enter(arguments, "boss");
        float nextTap = 0;
        Studio.EachFrame(() =>
        {
            var buttons = Find.All<T>().ConvertAll(buttonOf.Invoke);
            if (Time.Now < nextTap || buttons.FindLast(button => button.IsInteractable) is not { } usable) return;
            nextTap = Time.Now + FingerRest;
            Input.Feed.Press(usable.ScreenRect.Center);
            Input.Feed.Release(usable.ScreenRect.Center);
        });
    }

    /// <summary>No raid deals one, so only this side knows of it: what the cards show, and the next one beside them.</summary>
    static void ShowShuffledDeck(Arguments arguments)
    {
        Enter(arguments, "fight");
        var api = SingletonBVAPI.API;
        var deck = api.CreateObject<ShuffleDeck>();
        var known = Enumerable.Range(0, 5).Select(slot => Player.Instance!.combatDeck!.GetGPSpell(slot).spellData);
        deck.Initialize(new() { spells = [.. known, .. known] });

        var sheet = new Canvas().With(Widgets.Dimmer());
        var panel = sheet.Add(new RectNode().Centered(Point.Center, 0, 0, 1040, UI_RaidSpell.Side))
            .Attach(new UI_SpellsPanel(new UI_InfoPanel(), (panel, slot) => new Dealt(panel, slot, deck)));
        var next = sheet.Add(new RectNode { Scale = new(0.7f) }.Centered(Point.Center, 0, 260, UI_RaidSpell.Side, UI_RaidSpell.Side))
            .Attach(new Coming(deck));
        foreach (var card in panel.Node.AllBelow<UI_RaidSpell>()) card.OnGameInitialization();
        next.OnGameInitialization();
        panel.EnableDeck(true);
    }

    sealed class Dealt(UI_SpellsPanel panel, int slot, ShuffleDeck deck) : UI_Spell_Shuffle(panel, slot)
    {
        protected override CharacterDeck MyDeck() => deck;
    }

    sealed class Coming(ShuffleDeck deck) : UI_RaidSpell
    {
        protected override CharacterDeck MyDeck() => deck;
    }
}
