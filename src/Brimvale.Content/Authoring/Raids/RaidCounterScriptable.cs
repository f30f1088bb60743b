/*
 * Converts a raid and its gates into a RaidCounter, in two passes over the gates. Convert first
 * makes each gate with its raid instances and ladders, then OverrideRewardedChests writes the
 * chests into the gates already made. Both passes use SourceOf to find the gate from which
 * inherited settings come, so the order of raidGates decides what a gate inherits. Drop chance
 * tables, ladders, chests and raid instances are all referred to by ID.
 */
using BV.Gameplay;
using BVModels;

namespace Brimvale.Content.Authoring;

/// <summary>A raid on the world map, with its gates.</summary>
public sealed partial class RaidCounterScriptable(string name, [CallerFilePath] string file = "") : ScriptableGameData(name, file)
{
    public int raidMapID { get => Identifier; init => Identifier = value; }
    public required string counterName { get; init; }
    public string counterTitleFormat { get; init; } = "{0} ({1})";
    public required Picture counterIcon { get; init; }
    public bool cyclingRaidCounter { get; init; }
    public required RaidGateScriptable[] raidGates { get; init; }
    public DropChanceTableScriptable[] equipmentRarityDropChancesPerLevel { get; init; } = [];
    public DropChanceTableScriptable[] equipmentQualityDropChancesPerLevel { get; init; } = [];
    public required LevelDropChanceTableScriptable equipmentLevelDropChances { get; init; }

    public string GetRaidCounterIconPath() => counterIcon.Name;

    public override object GenerateDataObject()
    {
        var counter = new RaidCounter
        {
            raidCounterID = raidMapID,
            counterName = counterName,
            counterTitleFormat = counterTitleFormat,
            iconPath = GetRaidCounterIconPath(),
            isCycling = cyclingRaidCounter,
            raidGates = [.. raidGates.Select(Convert)],
            equipmentRarityDropChanceTableIDsPerLevel = equipmentRarityDropChancesPerLevel.Identifiers(),
            equipmentQualityDropChanceTableIDsPerLevel = equipmentQualityDropChancesPerLevel.Identifiers(),
            equipmentLevelDropChanceTableID = equipmentLevelDropChances.levelDropChanceTableID,
        };
        // Has to follow the creation of the counter, because it writes into the counter's gate
        // array, whose chests Convert leaves unset.
        for (var i = 0; i < raidGates.Length; i++) OverrideRewardedChests(counter, i);
        return counter;
    }

    /// <summary>Gives gate <paramref name="i"/> its three chests. A gate that pays by reward ladders needs none.</summary>
    public void OverrideRewardedChests(RaidCounter raidCounter, int i)
    {
        // If gates 0 and 2 override their chests, gate 1 takes those of gate 0 and gate 3 those of
        // gate 2. If no gate up to this one overrides them, gate 0 is the source even without its
        // flag.
        var source = SourceOf(i, gate => gate.overrideRewardedChests);
        var chests = new int[Careers.All.Count];
        foreach (var career in Careers.All)
        {
            // Only the first chest of a career's list counts. The first career without one ends
            // the loop, so it and the careers after it keep the ID 0, and a gate reports at most
            // one missing chest. If the knight has chest 7 and the wizard has none, the result is
            // 7, 0, 0.
            if (source.ChestsOf(career) is not [var chest, ..])
            {
                if (source is { soloRewardLadder: null, groupRewardLadder: null }) ReportMissingChest(source, career);
                break;
            }
            chests[(int)career] = chest.chestDataID;
        }
        // The reference makes the three assignments land in the array element itself, even if
        // RaidGate is a struct.
        ref var converted = ref raidCounter.raidGates[i];
        // These indexes rely on the numbers of CareerType: knight 0, wizard 1, cook 2.
        converted.knightRewardedChestID = chests[0];
        converted.wizardRewardedChestID = chests[1];
        converted.cookRewardedChestID = chests[2];
    }

    /// <summary>
    /// The index from Select tells SourceOf where to start looking back for raid instances. Each
    /// instance is written with its type name beside its ID, which tells fixed and endless raids
    /// apart. Ladders are not inherited: a gate without one gets the ID 0.
    /// </summary>
    RaidGate Convert(RaidGateScriptable gate, int index) => new()
    {
        raidGateFullName = gate.gateName,
        raidGateShortName = gate.gateShortName,
        raidGateDescription = gate.gateDescription,
        raidGateInfos = gate.gateInfos,
        raidGateIconPath = gate.GetRaidGateIconPath(),
        requiredGlobalLevel = gate.requiredGlobalLevel,
        requiredJobRank = gate.requiredJobRank,
        requiredKeys = gate.requiredKeys,
        baseRaidLevel = gate.baseRaidLevel,
        alliesAILevel = gate.alliesAILevel,
        alliesAILevelAdaptsToPlayers = gate.alliesAILevelAdaptsToPlayers,
        raidInstanceGateDatas = [.. SourceOf(index, earlier => earlier.overrideRaidInstances).raidInstanceScriptables
            .Select(instance => new RaidInstanceGateData
            {
                raidInstanceID = instance.Identifier, raidInstanceTypeName = instance.TypeName,
            })],
        rewardedGlobalXP = gate.rewardedGlobalXP,
        rewardedJobXP = gate.rewardedJobXP,
        soloRewardLadderID = gate.soloRewardLadder?.rewardLadderID ?? 0,
        groupRewardLadderID = gate.groupRewardLadder?.rewardLadderID ?? 0,
    };

    /// <summary>The nearest gate up to this one that overrides something, or else the first.</summary>
    RaidGateScriptable SourceOf(int index, Func<RaidGateScriptable, bool> overrides) =>
        raidGates.Take(index + 1).LastOrDefault(overrides) ?? raidGates[0];

    /// <summary>
    /// Names the gate that the chests come from, not the one that inherits them. Gates with the
    /// same source therefore give the same text, and Mistakes.During drops repeats of an equal
    /// mistake.
    /// </summary>
    void ReportMissingChest(RaidGateScriptable gate, CareerType career) => Report(
        $"Error while saving override {career.ToString().ToLowerInvariant()} rewarded chests for Counter '{counterName}' "
        + $"Gate '{gate.gateName}': "
        + (career == CareerType.Cook ? "No chest has or reward ladder been specified." : "No chest or reward ladder has been specified."),
        "give the gate a chest for each career, or a reward ladder.");
}
