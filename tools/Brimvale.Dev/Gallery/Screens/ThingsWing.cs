using Brimvale.Art.Interface;
using Brimvale.Content.Game;
using Brimvale.Engine.Ui;
using BV.UI;
using KYR.Online;

namespace Brimvale.Dev.Gallery.Screens;

/// <summary>The hero's equipment and spells: their pop-ups in every state.</summary>
public sealed class ThingsWing : Wing
{
    /// <summary>The knight's first sword, and the set that it belongs to.</summary>
    const int Sword = 1005, Squire = 1000;

    public override IEnumerable<Exhibit> Exhibits =>
    [
        Piece("equipment", NamedPlayer.Armed, piece: 1035),
        Piece("equipment-worn", Owner(rank: 2, shards: 9)),
        Piece("equipment-fed", Owner(rank: 2, shards: 9), feed: 5),
        Piece("equipment-level", Owner(rank: 2, shards: 9), feed: 30),
        Piece("equipment-full", Owner(rank: 2, shards: 9), feed: 500),
        Piece("equipment-lacking", NamedPlayer.New),
        Piece("equipment-meaning", NamedPlayer.New, then: "Power"),
        Piece("equipment-rank", Owner(rank: 0, shards: 9), feed: 500, then: "Level up"),
        Piece("equipment-rank-poor", Owner(rank: 0, shards: 2), feed: 500, then: "Level up"),
        Piece("equipment-highest", Owner(rank: 4, shards: 9)),
        Piece("equipment-foreign", NamedPlayer.New, piece: 1035),
        Spell("spell", NamedPlayer.Rich, KnightSpells.Charge.spellID),
        Spell("spell-poor", NamedPlayer.New, CookSpells.Soup.spellID),
        Spell("spell-top", Master, KnightSpells.Smash.spellID),
        Spell("spell-free", NamedPlayer.Rich, KnightSpells.Rally.spellID),
        Spell("spell-locked", NamedPlayer.Rich, KnightSpells.LastStand.spellID),
        Spell("spell-foreign", NamedPlayer.Rich, WizardSpells.LifeDrain.spellID),
        Upgrade("spell-upgrade", seconds: 0.5f),
        Upgrade("spell-upgraded", seconds: 3),
        new("screen-pieces", _ => AllPieces()),
        new("screen-all-spells", _ => AllSpells()),
    ];

    static NamedPlayer Master { get; } = new("Maerwen", CareerType.Knight, async bot =>
    {
        await NamedPlayer.Rich.Grow!(bot);
        var spells = await bot.Get<RewardServices>();
        for (int i = 0; i < Growth.LastSpellRank; i++) await spells.UpgradeSpellRank(KnightSpells.Smash.spellID);
    });

    static NamedPlayer Owner(int rank, int shards) => new("Maerwen", CareerType.Knight, async bot =>
    {
        await NamedPlayer.Rich.Grow!(bot);
        var equipment = await bot.Get<UpgradableEquipmentService>();
        for (int i = 0; i < rank; i++) await equipment.EquipmentRankUpgrade_Cheat(Sword, NamedPlayer.DeveloperKey);
        await equipment.GiveEquipmentSetShardAmount_Cheat(Squire, shards, NamedPlayer.DeveloperKey);
    });

    /// <param name="feed">Units of the first resource.</param>
    /// <param name="then">A button to press.</param>
    static Exhibit Piece(string name, NamedPlayer player, int feed = 0, string? then = null, int piece = Sword) =>
        MenuWing.Menu(name, player, () =>
        {
            SingletonBVAPI.Events.showEquipmentInstancePopup.Invoke(new() { EquipmentDataID = piece });
            if (feed > 0) Find.First<Slider>()!.Value = feed;
            if (then is null) return;
            // A pop-up takes no taps while it opens.
            for (int i = 0; i < 15; i++) Stepping.Skip();
            Find.All<Button>().First(button => button.Name == then).Click();
        })
        with
        { Seconds = then is null ? 1 : 3 };

    /// <summary>A row for each set. Every piece must stand out from its rarity's ground.</summary>
    static void AllPieces()
    {
        Install.LogInAs(NamedPlayer.New);
        DisplayAssets.Define();
        var sets = BVModels.Career.AllTypes.SelectMany(EquipmentSets.All.SetsOf).ToList();
        new Canvas().With(
            new Image(Fittings.Wall(Theme.Wood)),
            new Grid(new(150, 112), new(Gap.Tight, 10)) { Columns = 6, Padding = new(0, Gap.Tight) }.With([.. sets
                .SelectMany(set => set.equipmentScriptables)
                .Select(piece => new UI_EquipmentSlot(104).Fill(new() { EquipmentDataID = piece.equipmentID }))]));
    }

    static void AllSpells()
    {
        Install.LogInAs(NamedPlayer.New);
        DisplayAssets.Define();
        new Canvas().With(
            new Image(Fittings.Wall(Theme.Night)),
            new Grid(new(Side.Usual, Kit.SpellHeight), new(Gap.Usual, Gap.Group)) { Columns = 5, Padding = new(0, Gap.Group) }.With(
                [.. KnightSpells.All.Concat(WizardSpells.All).Concat(CookSpells.All)
                    .Select(spell => new UI_SpellSlot().Fill(SingletonBVAPI.API.GetMappedObject<BV.Gameplay.Spell>(spell.spellID)))]));
    }

    static Exhibit Spell(string name, NamedPlayer player, int spell) => MenuWing.Menu(name, player, () =>
        SingletonBVAPI.Events.uiSpellClicked.Invoke(SingletonBVAPI.API.GetMappedObject<BV.Gameplay.Spell>(spell)!));

    static Exhibit Upgrade(string name, float seconds) => MenuWing.Menu(name, NamedPlayer.Rich, UpgradeSmash) with { Seconds = seconds };

    static void UpgradeSmash() => SingletonBVAPI.Events.spellUpgradeRequest.Invoke(KnightSpells.Smash.spellID);
}
