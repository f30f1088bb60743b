using System.Text.RegularExpressions;
using BV.UI;

namespace Brimvale.Client.Tests.Hero;

public sealed partial class CharacterPageTests
{
    static PagesLayout Pages => PagesLayout.Instance!;

    static int WornWeapon =>
        BVCharacterController.Instance.EquipmentController.GetWornEquipmentForCareer(EquipmentType.Weapon, CareerType.Knight)!.EquipmentId;

    static BV.Gameplay.Character? HeroInRaid =>
        RunningGame.World.CharacterList.Find(character => character.characterID == RunningGame.World.playerCharacterID);

    [Fact]
    public void A_comparison_is_what_the_hero_gets_and_what_he_takes_into_the_raid()
    {
        using var game = new RunningGame(NamedPlayer.Armed);
        var (before, requests) = (WornWeapon, 0);
        Find.First<MainWindow>()!.Listen(SingletonBVAPI.Events.equipmentInstanceEquipRequest, () => requests++);
        Tap("BottomBar_Slot_Hero", "Equipment", "Inventory", "Weapon", "The Good Sword");
        var promised = Shown().Select(stat => stat with { Value = stat.Value + stat.Change, Change = 0 }).ToArray();
        Assert.Contains(Shown(), stat => stat.Change > 0);
        Assert.Contains(Shown(), stat => stat.Change < 0);

        var equip = Find.All<Button>().Single(button => button.Name == "Equip");
        equip.Click();
        equip.Click();
        game.Until(() => WornWeapon != before);
        game.Pass(1);
        Assert.Equal(1, requests);
        Assert.Equal(promised, Shown());
        var critical = (Effect("Critical chance"), Effect("Critical damage"));

        SingletonBVAPI.Events.matchMakingRequested.Invoke(Packaged.FirstRaid);
        // Before the first blow, since a fight has its own blessings.
        game.Until(() => HeroInRaid is not null);
        var hero = HeroInRaid!.characterStats;
        Assert.Equal(
            [
                hero.MaxHealth, hero.Power, hero.Armor,
                hero.MaxMana, decimal.Round((decimal)(float)hero.ManaPerSecond, 2), hero.MoveSpeed / 100m,
            ],
            promised.Select(stat => stat.Value));
        Assert.Equal(($"{100 * (float)hero.CriticalChance}%", $"{100 * (float)hero.CriticalDamage}%"), critical);
        Assert.Empty(game.Errors);

        void Tap(params string[] names) => Array.ForEach(names, game.Tap);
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
        Escape();
        Assert.Equal(("Default", true), (page.ShowroomAnchor, Topbar.Instance.topBarVisible));

        game.Tap("Equipment");
        game.Tap("Sets");
        Escape();
        Assert.Equal("EquipmentsView", page.ShowroomAnchor);
        Escape();
        Assert.Equal("Default", page.ShowroomAnchor);

        game.Tap("Spells");
        SingletonBVAPI.Events.spellReplaceModeOn.Invoke(BVCharacterController.Instance.CareerController!.SpellDeckController.Deck[0]!);
        game.Tap("BottomBar_Slot_Home");
        game.Pass(1);
        Assert.Equal(("Default", null), (page.ShowroomAnchor, BVCharacterController.Instance.SpellReplacing));
        Assert.Empty(game.Errors);

        void Escape()
        {
            Input.Feed.Tap(Key.Escape);
            game.Pass(.5f);
        }
    }

    /// <summary>The six main statistics as the page shows them, each with its announced change.</summary>
    static (decimal Value, decimal Change)[] Shown() =>
    [
        .. Find.First<HeroStatistics>()!.AllBelow<UI_MainStat>().Select(row => StatText.Match(row.GetBelow<Label>()!.Text)).Select(text =>
            (decimal.Parse(text.Groups["value"].Value),
                text.Groups["change"] is { Success: true, Value: var change } ? decimal.Parse(change) : 0)),
    ];

    static string Effect(string name) => Find.All<UI_EquipmentEffect>()
        .Select(row => row.AllBelow<Label>().Select(label => label.Text).ToArray()).First(texts => texts[0] == name)[1];

    [GeneratedRegex(@"\n(?<value>[\d.]+)(.*>(?<change>[+-][\d.]+)<)?")]
    static partial Regex StatText { get; }
}
