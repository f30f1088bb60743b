using Brimvale.Engine.Rendering;
using BV.UI;

namespace HUD;

/// <summary>
/// A raid with other controls, other life bars and another camera. The developer menu chooses it, for the raids that begin after that.
/// </summary>
public static class SecondLayout
{
    static SecondLayout() => FrameLoop.Resetting += () => IsChosen = HasCoolDownDeck = HasSimplifiedCarousel = false;

    /// <summary>Asked once, while a raid's scene is built. The guided first raids know the usual controls alone.</summary>
    public static bool IsChosen { get => field && !RunState.CurrentlyInOnBoarding; set; }

    /// <summary>The spells lie in a <see cref="CoolDownDeckUI"/> in place of a <see cref="UI_SpellsPanel"/>.</summary>
    public static bool HasCoolDownDeck { get; set; }

    /// <summary>The targets stand in a <see cref="Spare.Carousel_Simplified"/>, above which the usual strip stays hidden.</summary>
    public static bool HasSimplifiedCarousel { get; set; }

    [CheatFunction(CheatCategory.InGame, autoClose: true, CustomMenuDisplay = nameof(ShowChoice))]
    public static void SwitchRaidLayout() => IsChosen = !IsChosen;

    [CheatFunction(CheatCategory.InGame, autoClose: true, CustomMenuDisplay = nameof(ShowDeck))]
    public static void SwitchSecondLayoutDeck() => HasCoolDownDeck = !HasCoolDownDeck;

    [CheatFunction(CheatCategory.InGame, autoClose: true, CustomMenuDisplay = nameof(ShowCarousel))]
    public static void SwitchSecondLayoutCarousel() => HasSimplifiedCarousel = !HasSimplifiedCarousel;

    static string ShowChoice() => IsChosen ? "Raid layout: second" : "Raid layout: usual";
    static string ShowDeck() => HasCoolDownDeck ? "Second layout: cool-down deck" : "Second layout: spells panel";
    static string ShowCarousel() => HasSimplifiedCarousel ? "Second layout: simplified carousel" : "Second layout: carousel";

    /// <summary>Whatever moves <see cref="GameCamera"/>, in the fight and between two fights.</summary>
    public static void AddCameras(SceneNode root, Camera camera) => OrbitCameras.Add(root, camera);

    public static void AddControls(Canvas canvas)
    {
        AddLifebars(canvas);
        RaidHud.AddWidget<WorldQTEManager>(canvas);
        AddDecks(canvas);
    }

    /// <summary>What shows the characters, and has the player aim at them.</summary>
    static void AddLifebars(Canvas canvas)
    {
        RaidHud.AddWidget<Spare.UI_PlayerPanel>(canvas);
        if (!HasSimplifiedCarousel) return;
        canvas.GetBelow<Spare.UI_PlayerPanel>()!.forceHideCarousel = true;
        RaidHud.AddWidget<Spare.Carousel_Simplified>(canvas);
    }

    /// <summary>Spells, mana, potions and the word that the hero is ready.</summary>
    static void AddDecks(Canvas canvas)
    {
        UI_InfoPanel aboveSpells = new UI_InfoPanel().Centered(Point.Bottom, 0, 365, 0, 0),
            aboveTray = new UI_InfoPanel().Centered(Point.Bottom, 0, 620, 0, 0);
        var mana = canvas.Add(new RectNode("Mana").At(Point.Bottom, 0, 16, 1000, 52));
        var spells = canvas.Add(new RectNode("Spells").At(Point.Bottom, 0, 82, 1040, UI_RaidSpell.Side));
        if (HasCoolDownDeck)
        {
            spells.Attach<CoolDownDeckUI>();
            mana.Attach<UI_ManaBar_Simplified>();
        }
        else
        {
            var panel = spells.Attach(new UI_SpellsPanel(aboveSpells, (panel, slot) => new UI_Spell_Static(panel, slot)));
            mana.Attach(new UI_ManaBar(panel));
        }

        var events = SingletonBVAPI.Events;
        foreach (var end in (CoreEvent[])[events.raidFinished, events.raidFailed]) mana.Listen(end, () => mana.FadeTo(0, 0.3f));

        var preparation = canvas.Add(new RectNode("Preparation")).Attach(new UI_PreparationPhasePanel { PotionSlots = 0 });
        preparation.Shelf.Add(new RectNode("Potions").Sized(600, UI_RaidSpell.Side)).Attach(
            new UI_SpellsPanel(aboveTray, (panel, slot) => new UI_Spell_Item(panel, slot)) { isCombatDeck = false });
        canvas.With(aboveSpells, aboveTray);
    }
}
