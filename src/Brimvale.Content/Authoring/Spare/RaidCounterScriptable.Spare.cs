/*
 * Shows the lowest level and job rank among a counter's gates; the cast to int? lets Min give null
 * for no gates, which becomes 0.
 */
namespace Brimvale.Content.Authoring;

public sealed partial class RaidCounterScriptable
{
    public string GetMinimumRequiredGlobalLevelForRaidCounter() =>
        $"Minimum Required Global Level: {raidGates.Min(gate => (int?)gate.requiredGlobalLevel) ?? 0}";

    public string GetMinimumRequiredJobRankForRaidCounter() =>
        $"Minimum Required Job Rank: {raidGates.Min(gate => (int?)gate.requiredJobRank) ?? 0}";
}
