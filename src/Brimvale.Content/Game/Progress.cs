using BVModels;

namespace Brimvale.Content.Game;

/// <summary>How fast a player gets on: levels, spell ranks, keys, and what there is on the first day.</summary>
public static class Progress
{
    public const int KeyCapacity = 10;

    /// <summary>A little more than a raid and its menus take, so ten keys last for two hours on end.</summary>
    const int MinutesPerKey = 5;

    const int LevelOfLastRegion = 18;

    /// <summary>By the gate's level, a region a line: by how many levels the AI team-mates are ahead of it.</summary>
    static readonly int[] TeamMateLeads =
    [
        0, -1, -2, -2, -2, -4, -3, -3, -2,
        -2, -4, -5, -4, -3, -5, -3, -2, -3,
        -3, -5, -6, -4, -4, -6, -5, -4, -6,
    ];

    public static readonly PlayerLevelsScriptable Levels = new("levels") { globalLevels = Thresholds(), careerLevels = Thresholds() };

    public static readonly GeneratorSettingsScriptable Keys = new(new()
    {
        TokenGeneratorType = TokenGeneratorType.BossRaidKey,
        GenerationSettings = new()
        {
            StartupQuantity = KeyCapacity, QuantityToProduce = 1, TimeToProduce = MinutesPerKey * 60,
            DateTimeIntervalType = DateTimeIntervalType.Seconds,
        },
        CapacitySettings = new() { Capacity = KeyCapacity },
    });

    public static readonly SpellUpgradesDefaultValuesScriptable SpellRankPrices = new("spell rank prices")
    {
        defaultValuesPerLevel = [.. Enumerable.Range(0, Growth.LastSpellRank).Select(rank => new SpellUpgradeDefaultValues(
            defaultRequiredSoftCurrency: 100 * (rank + 1) + 25 * rank * rank, defaultGivenGlobalXP: 2 + 3 * rank,
            defaultGivenCareerXP: 4 + 6 * rank))],
    };

    /// <summary>Besides gold, the first rank costs one of the career's medals, the second two, and so on.</summary>
    public static readonly SpellUpgradesScriptable[] SpellRanks =
    [
        .. Careers.All.SelectMany(Decks.Book, (career, spell) => new SpellUpgradesScriptable(spell.name)
        {
            spell = spell,
            spellUpgradesCosts = [.. Enumerable.Range(1, Growth.LastSpellRank).Select(medals =>
                new SpellUpgradesScriptable.SpellUpgradeCost([new(Resources.MedalOf(career), medals)]))],
        }),
    ];

    public static readonly ProfileInitializationDataScriptable StartingProfile = new("starting profile")
    {
        initialSoftCurrency = 300,
        initialHardCurrency = 50,
        initialChests = [Chests.Welcome],
        initialResources = Careers.Each(career => new InitialResourceAmount(Resources.Materials(career)[0], 6)),
        initialUnlockedEquipments = [.. Careers.All.SelectMany(
            FirstOutfit, (_, piece) => new InitialEquipmentData(piece, colorsUnlocked: [0]))],
        careerInitializationDataScriptables =
            Careers.Each(
                career => new CareerInitializationDataScriptable(Decks.Starting(career), Decks.Satchel(career), FirstOutfit(career))),
    };

    /// <summary>For winning a gate of that level.</summary>
    public static int RaidXP(int level) => 50 + 10 * level;

    /// <summary>
    /// Wins at the newest gate that it takes to pass a level: one at first, six towards the end. In the first two regions never more than
    /// two, so that even a short evening opens a gate.
    /// </summary>
    public static double RaidsToPass(int level) => Math.Min(1 + level / 5.0, level < LevelOfLastRegion ? 2 : double.MaxValue);

    /// <summary>
    /// They do about what a careful person does: a friend who takes a place is never the weaker choice, and nobody wins by watching them.
    /// </summary>
    public static int TeamMateLevel(int gateLevel) => gateLevel + TeamMateLeads[gateLevel];

    /// <summary>The first raid on the map is free, so that there is always something to play.</summary>
    public static int KeysFor(int level) => level < Chests.LevelsPerTier ? 0 : 1;

    static EquipmentScriptable[] FirstOutfit(CareerType career) => EquipmentSets.Of(career, EquipmentRarity.Common).equipmentScriptables;

    static PlayerLevelScriptable[] Thresholds()
    {
        var total = 0;
        PlayerLevelScriptable[] levels = [.. Enumerable.Range(0, Growth.LastLevel).Select(level =>
            new PlayerLevelScriptable(level, total += (int)(RaidXP(level) * RaidsToPass(level))))];
        // The first two wins open a gate each: a newcomer repeats none before he has seen three.
        levels[1] = new(1, RaidXP(0) + RaidXP(1));
        return levels;
    }
}
