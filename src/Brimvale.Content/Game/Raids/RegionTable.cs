using BVModels;

namespace Brimvale.Content.Game;

/// <summary>A gate: its waves before the second camp, and after it.</summary>
/// <param name="Level">The level that opens it, and for which it is balanced.</param>
/// <param name="Edge">
/// The fine screw, in tenths of a level: at +13 all monsters stand one level above the gate, and three in ten of them two.
/// </param>
public sealed record GateRow(int Level, int Edge, string Name, string Description, string Hint, Foe[][] Before, Foe[][] After);

/// <summary>A stop on the map: its gates, and where and in which light they are fought before the second camp and after it.</summary>
public sealed record CounterRow(
    int Identifier, string Key, string Name, RaidArenaScriptable Before, RaidArenaScriptable After, GateRow[] Gates)
{
    /// <summary>A gate's waves in their order, as they stand with that edge.</summary>
    public MonstersPatternScriptable[] WavesOf(int gate, int edge, [CallerFilePath] string file = "") =>
        Waves.Of($"{Key} {gate + 1}", [.. Gates[gate].Before, .. Gates[gate].After], edge, file);
}

/// <summary>A region as designers write it down.</summary>
public sealed class RegionTable(int identifier, string key, [CallerFilePath] string file = "")
{
    static readonly string[] Numerals = ["I", "II", "III"];

    public required string Name { get; init; }
    public required string Description { get; init; }
    public required ChestTypeScriptable Chest { get; init; }
    public required CounterRow[] Counters { get; init; }

    public IEnumerable<GateRow> Gates => Counters.SelectMany(counter => counter.Gates);

    public RaidRegionScriptable Asset => field ??= new(key, file)
    {
        raidRegionID = identifier,
        regionName = Name,
        regionDescription = Description,
        regionIcon = $"region-{key}",
        regionBackgroundImage = $"map-{key}",
        associatedScenes = [.. Counters.SelectMany(counter => counter.Before.associatedScenes.Concat(counter.After.associatedScenes))],
        raidCountersSettings = [.. Counters.Select(counter => new RaidCounterViewSettingsScriptable(Counter(counter)))],
    };

    internal static string Hint(string advice) => $"<color=yellow>Hint:</color> {advice}";

    RaidCounterScriptable Counter(CounterRow row) => new(row.Key, file)
    {
        raidMapID = row.Identifier,
        counterName = row.Name,
        counterIcon = $"raid-{row.Key}",
        raidGates = [.. row.Gates.Select((gate, index) => Gate(row, gate, index))],
        equipmentLevelDropChances = Chests.LevelChances,
    };

    RaidGateScriptable Gate(CounterRow counter, GateRow row, int index) => new()
    {
        gateName = row.Name,
        gateShortName = $"Gate {Numerals[index]}",
        raidGateIcon = $"gate-{index + 1}",
        gateDescription = row.Description,
        gateInfos = Hint(row.Hint),
        requiredGlobalLevel = row.Level,
        // A second career may lag behind, but not so far that it has no deck to speak of.
        requiredJobRank = row.Level / 2,
        requiredKeys = Progress.KeysFor(row.Level),
        baseRaidLevel = row.Level,
        alliesAILevel = Progress.TeamMateLevel(row.Level),
        rewardedGlobalXP = Progress.RaidXP(row.Level),
        rewardedJobXP = Progress.RaidXP(row.Level),
        overrideRaidInstances = true,
        raidInstanceScriptables = [Instance(counter, row, index)],
        overrideRewardedChests = index == 0,
        knightRewardedChests = Reward(CareerType.Knight, row, index),
        wizardRewardedChests = Reward(CareerType.Wizard, row, index),
        cookRewardedChests = Reward(CareerType.Cook, row, index),
    };

    /// <summary>A raid's three gates give the same chest.</summary>
    ChestDataScriptable[] Reward(CareerType career, GateRow row, int index) => index == 0 ? [Chests.OfRaid(Chest, row.Level, career)] : [];

    FixedRaidInstanceScriptable Instance(CounterRow counter, GateRow row, int index)
    {
        var waves = counter.WavesOf(index, row.Edge, file);
        return new($"{counter.Key} {index + 1}", file)
        {
            teleportCharactersPhaseScriptable = GroundPlan.BetweenWaves,
            raidParts = [new([counter.Before], waves[..row.Before.Length]), new([counter.After], waves[row.Before.Length..])],
        };
    }
}
