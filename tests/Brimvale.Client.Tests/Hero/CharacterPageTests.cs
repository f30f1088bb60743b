using System.Text.RegularExpressions;
using BV.UI;

namespace Brimvale.Client.Tests.Hero;

public sealed partial class CharacterPageTests
{
    static PagesLayout Pages => PagesLayout.Instance!;

    static int WornWeapon =>
        BVCharacterController.Instance.EquipmentController.GetWornEquipmentForCareer(EquipmentType.Weapon, CareerType.Knight)!.EquipmentId;

    static SpellDeckController Deck => BVCharacterController.Instance.CareerController!.SpellDeckController;

    [Fact]
    public void A_comparison_is_what_the_hero_gets_and_what_he_takes_into_the_raid()
    {
        using var game = new RunningGame(NamedPlayer.Armed);
        var before = WornWeapon;
        var requests = 0;
        Find.First<MainWindow>()!.Listen(SingletonBVAPI.Events.equipmentInstanceEquipRequest, () => requests++);
        game.Tap("BottomBar_Slot_Hero", "Equipment", "Inventory", "Weapon", "The Good Sword");
        var promised = Shown().Select(stat => stat with { Value = stat.Value + stat.Change, Change = 0 }).ToArray();
        Assert.Contains(Shown(), stat => stat.Change > 0);
        Assert.Contains(Shown(), stat => stat.Change < 0);
        Assert.Equal(["Extra health", "Shorter cool-downs", "Attack", "Extra armor", "Critical chance"],
            Find.First<HeroStatistics>()!.AllBelow<UI_EquipmentEffect>().Take(5).Select(effect => effect.GetBelow<Button>()!.Name));

        var equip = Find.All<Button>().Single(button => button.Name == "Equip");
        // It has opened where a double click on the piece may end.
        equip.Click();
        game.Pass(1);
        Assert.Equal(0, requests);
        equip.Click();
        equip.Click();
        game.Until(() => WornWeapon != before);
        // The piece drops into its place beside the hero.
        game.Until(() => Find.First<WornSlots>()?.AllBelow<Image>().Exists(image => image.Scale.X > 1) == true);
        game.Pass(1);
        Assert.Equal(1, requests);
        Assert.Equal(promised, Shown());
        var critical = (Effect("Critical chance"), Effect("Critical damage"));

        SingletonBVAPI.Events.matchMakingRequested.Invoke(Packaged.FirstRaid);
        // Before the first blow, since a fight has its own blessings.
        game.Until(() => RunningGame.HeroInRaid is not null);
        var hero = RunningGame.HeroInRaid!.characterStats;
        Assert.Equal(promised.Select(stat => stat.Value), Figures(RunningGame.HeroInRaid));
        Assert.Equal(($"{100 * (float)hero.CriticalChance}%", $"{100 * (float)hero.CriticalDamage}%"), critical);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void A_piece_that_is_fed_and_worn_and_a_new_spell_go_into_the_next_raid_and_outlast_a_restart()
    {
        using var game = new RunningGame(NamedPlayer.Armed);
        game.Tap("BottomBar_Slot_Hero", "Equipment", "Inventory", "Accessory", "Star Shield", "Info");
        do game.Tap("plus"); while (!Find.All<Button>().Exists(button => button.Name == "Level up"));
        game.Tap("Equip");
        game.Until(() => Piece("Star Shield").IsWorn());
        game.Pass(0.5f);
        game.Tap("Level up");
        game.Until(() => Piece("Star Shield").GetEquipmentLevel() == 1);
        game.Escape();
        game.Escape();

        var chosen = Deck.GetSpellsNotInDeck().First(SpellExtension.IsUnlocked);
        var leaving = Deck.Deck[1]!;
        game.Tap("Spells", chosen.spellName, "Equip", leaving.spellName);
        game.Until(() => Deck.Deck[1] == chosen);
        game.Escape();
        var shown = Shown();

        SingletonBVAPI.Events.matchMakingRequested.Invoke(Packaged.FirstRaid);
        game.Until(() => RunningGame.HeroInRaid is not null);
        var hero = RunningGame.HeroInRaid!;
        Assert.Equal(shown.Select(stat => stat.Value), Figures(hero));
        Assert.Equal(
            (true, false), (hero.combatDeck.ContainsSpell(chosen.spellID), hero.combatDeck.ContainsSpell(leaving.spellID)));

        GameLoader.HardRestartToPreLoad();
        game.UntilMenuIsNew();
        Assert.Equal((1, true), (Piece("Star Shield").GetEquipmentLevel(), Piece("Star Shield").IsWorn()));
        Assert.Equal(chosen.spellID, Deck.Deck[1]!.spellID);
        Assert.Equal(shown, Shown());
        Assert.Empty(game.Errors);
    }

    [Theory]
    [InlineData(CareerType.Knight, true)]
    [InlineData(CareerType.Wizard, false)]
    public void A_new_piece_is_pointed_out_as_far_as_there_is_one_to_see(CareerType career, bool pointsToInventory)
    {
        using var game = new RunningGame(NamedPlayer.Armed);
        var hero = BVCharacterController.Instance;
        var weapon = hero.EquipmentController.GetCareerUnlockedEquipments(career).Select(state => state.ToEquipmentInstance())
            .First(piece => piece.GetEquipmentType() == EquipmentType.Weapon);
        hero.AddToNewEquipmentsOfSession(weapon.EquipmentDataID);
        SingletonBVAPI.Events.equipmentInventoryChanged.Invoke();

        game.Tap("BottomBar_Slot_Hero", "Equipment");
        Assert.Equal(pointsToInventory, IsPointedTo());
        game.Tap("swap", "arrow-right", "Select");
        game.Until(() => BVCharacterController.CurrentCareerType == CareerType.Wizard);
        Assert.Equal(!pointsToInventory, IsPointedTo());
        game.Tap("Inventory");
        Assert.Equal(!pointsToInventory, Find.All<Toggle>().Single(tab => tab.Name == "Weapon").IsOn);

        static bool IsPointedTo() =>
            Find.All<Button>().Single(button => button.Name == "Inventory").GetBelow<NotificationPellet>()
                is { IsLit: true, ActiveInTree: true };
    }

    [Fact]
    public void Panels_close_step_by_step_and_a_page_that_is_left_starts_afresh()
    {
        using var game = new RunningGame(NamedPlayer.New);
        var page = Pages.GetPageOfType<Page_Character>()!;
        game.Tap("BottomBar_Slot_Hero");
        game.Pass(1);

        // From a worn piece straight to what could be worn in its place.
        game.Tap("Frying Pan");
        game.Tap("Change");
        Assert.True(Find.All<Toggle>().Single(tab => tab.Name == "Weapon").IsOn);
        Assert.False(Topbar.Instance!.topBarVisible);
        game.Escape();
        Assert.Equal(("Default", true), (page.ShowroomAnchor, Topbar.Instance.topBarVisible));

        // A double click, whose second half comes down on "Sets".
        var toEquipment = Find.All<Button>().Single(button => button.Name == "Equipment").ScreenRect.Center;
        game.Run.Tap(toEquipment);
        game.Pass(0.2f);
        game.Run.Tap(toEquipment);
        Assert.Equal("EquipmentsView", page.ShowroomAnchor);
        game.Tap("Sets");
        Assert.Equal("EquipmentsExpanded", page.ShowroomAnchor);
        game.Escape();
        Assert.Equal("EquipmentsView", page.ShowroomAnchor);
        game.Escape();
        Assert.Equal("Default", page.ShowroomAnchor);

        game.Tap("Spells");
        SingletonBVAPI.Events.spellReplaceModeOn.Invoke(Deck.Deck[0]!);
        game.Escape();
        Assert.Equal(("SpellsView", null), (page.ShowroomAnchor, BVCharacterController.Instance.SpellReplacing));
        SingletonBVAPI.Events.spellReplaceModeOn.Invoke(Deck.Deck[0]!);
        game.Tap("BottomBar_Slot_Home");
        game.Pass(1);
        Assert.Equal(("Default", null), (page.ShowroomAnchor, BVCharacterController.Instance.SpellReplacing));
        Assert.Empty(game.Errors);
    }

    [Theory]
    [InlineData("ManaRegeneration", 4, "")]
    [InlineData("ManaRegeneration", -20, "-0.02")]
    [InlineData("Armor", 1, "+1")]
    public void A_change_too_small_to_be_read_is_none(string attribute, int change, string text) =>
        Assert.Equal(text, UI_Stat.Difference(attribute, change));

    static EquipmentInstance Piece(string name) => BVCharacterController.Instance.EquipmentController
        .GetCareerUnlockedEquipments(CareerType.Knight).Select(state => state.ToEquipmentInstance())
        .First(piece => piece.GetEquipmentData().EquipmentName == name);

    static decimal[] Figures(BV.Gameplay.Character hero) =>
    [
        hero.characterStats.MaxHealth, hero.characterStats.Power, hero.characterStats.Armor, hero.characterStats.MaxMana,
        decimal.Round((decimal)(float)hero.characterStats.ManaPerSecond, 2), hero.characterStats.MoveSpeed / 100m,
    ];

    /// <summary>The six main statistics as the page shows them, each with its announced change.</summary>
    static (decimal Value, decimal Change)[] Shown() =>
    [
        .. Find.First<HeroStatistics>()!.AllBelow<UI_MainStat>()
            .Select(row => StatText.Match(row.GetBelow<Label>()!.Text.Replace("\u00A0", "")))
            .Select(text => (decimal.Parse(text.Groups["value"].Value),
                text.Groups["change"] is { Success: true, Value: var change } ? decimal.Parse(change) : 0)),
    ];

    static string Effect(string name) => Find.All<UI_EquipmentEffect>()
        .Select(row => row.AllBelow<Label>().Select(label => label.Text).ToArray()).First(texts => texts[0] == name)[1];

    [GeneratedRegex(@"\n(?<value>[\d.]+)(.*>(?<change>[+-][\d.]+)<)?")]
    static partial Regex StatText { get; }
}
