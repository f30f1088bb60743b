using BV.CharacterCusto;

namespace Brimvale.Content.Authoring;

/// <summary>The root of a game's content: whatever can be reached from here is checked and goes into the game-data files.</summary>
public sealed record GameDefinition
{
    public required TuningSheet Tuning { get; init; }
    /// <summary>By career.</summary>
    public required HeroDefinition[] Heroes { get; init; }
    public required SpellBookScriptable SpellBook { get; init; }
    public required SpellUpgradesScriptable[] SpellUpgrades { get; init; }
    public required SpellUpgradesDefaultValuesScriptable SpellUpgradeDefaults { get; init; }
    /// <summary>In the order of the world map.</summary>
    public required RaidRegionScriptable[] Regions { get; init; }
    public required RaidRegionScriptable DailyRegion { get; init; }
    public required TutorialDefinition Tutorial { get; init; }
    /// <summary>For each global level, the monsters that players can first meet at it.</summary>
    public required MonsterDescriptionScriptable[][] MonstersUnlockedPerLevel { get; init; }
    public required AllEquipmentSetsScriptable EquipmentSets { get; init; }
    /// <summary>Listed because screens show some charms that no piece carries.</summary>
    public required CharmScriptable[] Charms { get; init; }
    public required CareerResourcesScriptable CareerResources { get; init; }
    /// <summary>By career.</summary>
    public required ResourceScriptable[] Medals { get; init; }
    public required AllEquipmentsRarityScriptable EquipmentRarities { get; init; }
    public required AllResourcesRarityScriptable ResourceRarities { get; init; }
    public required DropDefaults Drops { get; init; }
    public required PlayerLevelsScriptable Levels { get; init; }
    public required ProfileInitializationDataScriptable StartingProfile { get; init; }
    public required MetagameSettingsScriptable Metagame { get; init; }
    public required MiscGameDatasDictionaryScriptable MiscSettings { get; init; }
    public required ColorPaletteScriptable NameColors { get; init; }
    public required ColorPaletteScriptable BannerColors { get; init; }
    public required TipScriptable[] Tips { get; init; }
}

/// <summary>A career's hero as a player has it, and as the AI does, whose decks are by level.</summary>
public sealed record HeroDefinition(CharacterParametersScriptable Played, CharacterParametersScriptable AI);

/// <summary>The tables that hold where a raid names none, and the chest that the developers' menu hands out.</summary>
public sealed record DropDefaults(
    DropChanceTableScriptable Rarity, DropChanceTableScriptable Quality, LevelDropChanceTableScriptable Level,
    ChestDataScriptable CheatChest);

/// <summary>The fight in which a new player tries one career. Heroes and their one piece of equipment are listed by career.</summary>
public sealed record TutorialFight(CharacterParametersScriptable[] Heroes, EquipmentScriptable[] Equipment, DeckScriptable SecondDeck);

/// <summary>The first raid of a new player: gate 0 of the region's only counter. Fights, bodies and outfits are listed by career.</summary>
public sealed record TutorialDefinition(
    RaidRegionScriptable Region, TutorialFight[] Fights, CharacterBodyCusto[] Bodies, EquipmentInstanceSetScriptable[] Outfits)
{
    public RaidCounterScriptable Counter => Region.Counters().Single();
}
