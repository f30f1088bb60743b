using System.Text.RegularExpressions;
using Brimvale.Content.Game;
using BV.UI;

namespace Brimvale.Client.Tests.Hero;

public sealed partial class UpgradeTests
{
    static Inventory Purse => RunningGame.Hero!.Inventory;

    [Theory]
    [InlineData(4, 10, 4)]
    [InlineData(5, 11, 0)]       // exactly what was missing
    [InlineData(14, 11, 9)]
    [InlineData(900, 12, 885)]   // the last level takes everything
    public void Chosen_experience_becomes_levels_up_to_the_top_of_the_rank(int chosen, int level, int left)
    {
        var data = new Popup_Equipment.LevelData(baseLevel: 10, baseXP: 15, [20, 10], levelMax: 12);
        data.SetTotalNewXP(chosen);
        Assert.Equal((level, left, level == 12), (data.previewLevel, data.previewUpgradeXP, data.isPreviewLevelAtMax));
    }

    [Fact]
    public void A_piece_becomes_what_its_preview_promised_and_a_double_click_pays_once()
    {
        using var game = new RunningGame(NamedPlayer.Armed);
        var owned = BVCharacterController.Instance.EquipmentController;
        var weapon = owned.GetWornEquipmentForCareer(EquipmentType.Weapon, CareerType.Knight)!.ToEquipmentInstance();
        SingletonBVAPI.Events.showEquipmentInstancePopup.Invoke(weapon);
        var ore = weapon.GetEquipmentData().GetUsableResourcesToLevelUpAtRank(0)[0].ResourceID;
        var held = Purse.SafeGetResourceAmount(ore);
        var level = weapon.GetTotalEquipmentLevel();
        game.Pass(1);

        Find.First<Slider>()!.Value = held;
        var chosen = Find.First<UI_UpgradeComponent>()!.resourceAmount;
        Assert.InRange(chosen, 1, held - 1);
        var promised = Shown().Select(effect => effect.Value + effect.Change).ToArray();
        Assert.Contains(Shown(), effect => effect.Change > 0);
        DoubleClick("Level up");
        game.Until(() => Says("Equipment successfully upgraded to level"));
        game.Pass(1);
        Assert.Equal(held - chosen, Purse.SafeGetResourceAmount(ore));
        Assert.True(weapon.GetTotalEquipmentLevel() > level);
        Assert.Equal(promised, Shown().Select(effect => effect.Value));

        // The rank's price is gone by the time of the tap.
        Assert.True(weapon.IsMaxLevelOfItsRank());
        var set = weapon.GetEquipmentData().EquipmentSetID;
        owned.SetShardCountForEquipmentSet(set, 999);
        SingletonBVAPI.Events.equipmentSetShardsChanged.Invoke();
        owned.SetShardCountForEquipmentSet(set, 0);
        DoubleClick("Rank up");
        game.Until(() => Says("The upgrade failed"));
        Assert.False(Says("rank successfully upgraded"));
    }

    [Fact]
    public void A_spell_text_names_what_the_fight_deals_and_an_upgrade_is_paid_once()
    {
        using var game = new RunningGame(NamedPlayer.Armed);
        var spell = SingletonBVAPI.API.GetMappedObject<Spell>(KnightSpells.Smash.spellID)!;
        var gold = Purse.SoftCurrency;
        SingletonBVAPI.Events.uiSpellClicked.Invoke(spell);
        game.Pass(1);
        DoubleClick("Upgrade");
        game.Until(() => Says("Spell Upgraded to level 2!"));
        Assert.Equal((1, gold - 100), (spell.GetCurrentMetaGameRank(), Purse.SoftCurrency));
        var told = int.Parse(Figure().Match(spell.GetMetaGameShortDescription()).Value);
        Assert.True(Says($"{told} </style><color=green>(+"));
        game.Tap("Ok");

        SingletonBVAPI.Events.matchMakingRequested.Invoke(Packaged.FirstRaid);
        game.Until(() => RunningGame.HeroInRaid is not null);
        Assert.Equal(RunningGame.HeroInRaid!.GenerateAttackValue(spell.GetEvaluatedValue("DamageValue", 1)), told);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void A_potion_says_what_it_does_in_the_next_raid()
    {
        using var game = new RunningGame(NamedPlayer.Armed);
        game.Tap("BottomBar_Slot_Pantry", "Potions", "Cherry Cordial");
        game.Pass(1);
        var told = Find.First<Popup_Potion>()!.Node.AllBelow<Label>().Single(label => label.Text.StartsWith("Restores")).Text;
        SingletonBVAPI.Events.matchMakingRequested.Invoke(Packaged.FirstRaid);
        game.Until(() => RunningGame.HeroInRaid is not null);
        var potions = RunningGame.HeroInRaid!.itemsDeck!;
        var slot = potions.GetSpellIndexByID(Potions.Heal.spellID);
        Assert.Equal(potions.GetSpell(slot)!.GetDescription(potions.GetSpellRank(slot)), told);
    }

    [Fact]
    public void A_spell_from_the_career_pages_catalogue_goes_where_the_player_taps_in_the_deck()
    {
        using var game = new RunningGame(NamedPlayer.Rich);
        game.Tap("BottomBar_Slot_Career");
        Find.First<Page_Job>()!.ExpandPanels(1);
        game.Pass(1);
        foreach (var name in (string[])["Rally Round", "Equip", "Stomp"]) game.Tap(name);
        var deck = BVCharacterController.Instance.CareerController!.SpellDeckController;
        game.Until(() => deck.GetSpellIndexInDeck(KnightSpells.Rally.spellID) == 2);
        Assert.False(deck.IsInDeck(KnightSpells.Stomp.spellID));
        Assert.Empty(game.Errors);
    }

    static void DoubleClick(string name)
    {
        var button = Find.All<Button>().Single(each => each.Name == name);
        button.Click();
        button.Click();
    }

    static bool Says(string text) => Find.All<Label>().Exists(label => label.Text.Contains(text, StringComparison.Ordinal));

    static (int Value, int Change)[] Shown() =>
    [
        .. Find.First<Popup_Equipment>()!.Node.AllBelow<UI_EquipmentEffect>().Take(2)
            .Select(row => Figure().Matches(row.AllBelow<Label>()[1].Text.Replace("size=90%", "")))
            .Select(figures => (int.Parse(figures[0].Value), figures.Count > 1 ? int.Parse(figures[1].Value) : 0)),
    ];

    [GeneratedRegex(@"\d+")]
    private static partial Regex Figure();
}
