/*
 * Holds the settings of one gate, which RaidCounterScriptable reads and converts. A gate has no ID
 * of its own and is known by its position in the counter's list. That position also decides from
 * which earlier gate it inherits.
 */
using BVModels;

namespace Brimvale.Content.Authoring;

/// <summary>
/// One difficulty of a raid. Unless it overrides them, a gate takes its raid instances and chests from the gate before it.
/// </summary>
public sealed record RaidGateScriptable
{
    public required string gateName { get; init; }
    public required string gateShortName { get; init; }
    public required Picture raidGateIcon { get; init; }
    public required string gateDescription { get; init; }
    public string gateInfos { get; init; } =
        "<color=yellow>Infos:</color>\n- Face waves of enemies to collect crazy rewards!\n- Come back everyday to earn more rewards!";
    public int requiredGlobalLevel { get; init; }
    public int requiredJobRank { get; init; }
    public int requiredKeys { get; init; }
    public int baseRaidLevel { get; init; }
    public int alliesAILevel { get; init; } = 4;
    /// <summary>AI team-mates also get the players' average career rank.</summary>
    public bool alliesAILevelAdaptsToPlayers { get; init; }
    /// <summary>
    /// While this is false, the gate's own instances are not read, except that the first gate
    /// serves as the source until some gate overrides.
    /// </summary>
    public bool overrideRaidInstances { get; init; }
    public RaidInstanceScriptable[] raidInstanceScriptables { get; init; } = [];
    public int rewardedGlobalXP { get; init; }
    public int rewardedJobXP { get; init; }
    public bool overrideRewardedChests { get; init; }
    /// <summary>
    /// The counter uses only the first chest of each of these three lists.
    /// </summary>
    public ChestDataScriptable[] knightRewardedChests { get; init; } = [];
    public ChestDataScriptable[] wizardRewardedChests { get; init; } = [];
    public ChestDataScriptable[] cookRewardedChests { get; init; } = [];
    /// <summary>
    /// A source gate with either ladder may leave its chests out without a report. Unlike chests,
    /// ladders are read from each gate itself.
    /// </summary>
    public RewardLadderScriptable? soloRewardLadder { get; init; }
    public RewardLadderScriptable? groupRewardLadder { get; init; }

    public string GetRaidGateIconPath() => raidGateIcon.Name;

    /// <summary>
    /// The arguments stand in the order knight, wizard, cook; swapping two would hand a career the
    /// chests of another.
    /// </summary>
    public ChestDataScriptable[] ChestsOf(CareerType career) => career.Pick(knightRewardedChests, wizardRewardedChests, cookRewardedChests);
}
