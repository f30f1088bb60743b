using Stat = BV.Gameplay.SpellEffect.StatisticList;

namespace Brimvale.Content.Game;

/// <summary>The table of contents.</summary>
public static class BrimvaleGame
{
    public static IReadOnlyList<RegionTable> Regions { get; } = [Tanglewood.Region, Shiverpeak.Region, Emberdeep.Region];

    internal static GameDefinition Define() => new()
    {
        Tuning = Tuning.Parameters,
        Heroes = Heroes.All,
        SpellBook = new("spell book") { knightSpells = KnightSpells.All, wizardSpells = WizardSpells.All, cookSpells = CookSpells.All },
        SpellUpgrades = Progress.SpellRanks,
        SpellUpgradeDefaults = Progress.SpellRankPrices,
        Regions = [.. Regions.Select(region => region.Asset)],
        DailyRegion = Picnic.Region,
        Tutorial = Tutorial.Definition,
        MonstersUnlockedPerLevel = Introductions(),
        EquipmentSets = EquipmentSets.All,
        Charms = [Charms.Of(Stat.CriticalChance), Charms.Of(Stat.CriticalDamage)],
        CareerResources = Resources.ByCareer,
        Medals = Careers.Each(Resources.MedalOf),
        EquipmentRarities = Rarities.OfEquipment,
        ResourceRarities = Rarities.OfResources,
        Drops = new(Chests.RarityChances, Chests.QualityChances, Chests.LevelChances, CheatChest: Chests.Grand[^1].ChestDataScriptable),
        Levels = Progress.Levels,
        StartingProfile = Progress.StartingProfile,
        Metagame = new("metagame")
        {
            Date = "2026/12/26(12:00)", GeneratorSettingsList = [Progress.Keys], ShopSettingsScriptable = Shop.Settings,
        },
        MiscSettings = Tuning.Misc,
        NameColors = Tuning.NameColors,
        BannerColors = Tuning.BannerColors,
        Tips = Tips.All,
    };

    /// <summary>Each kind of monster is introduced at the level of the first gate behind which it waits.</summary>
    static MonsterDescriptionScriptable[][] Introductions()
    {
        var firstMet = Regions.SelectMany(region => region.Gates)
            .SelectMany(gate => gate.Before.Concat(gate.After).SelectMany(wave => wave), (gate, foe) => (gate.Level, foe.Kind))
            .Where(meeting => !meeting.Kind.IsElite)
            .DistinctBy(meeting => meeting.Kind.Figure)
            .ToLookup(meeting => meeting.Level, meeting => new MonsterDescriptionScriptable(meeting.Kind.Figure)
            {
                monsterType = meeting.Kind.Role.Title,
                monsterName = meeting.Kind.Name,
                uiIcon = meeting.Kind.Portrait,
                description = meeting.Kind.Description,
            });
        return [.. Enumerable.Range(0, Growth.LastLevel + 1).Select(level => firstMet[level].ToArray())];
    }
}
