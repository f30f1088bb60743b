namespace BV.Gameplay;

public sealed partial class RaidCounter
{
    public int GetMinimumRequiredGlobalLevel() => GetRaidGates().DefaultIfEmpty().Min(gate => gate.requiredGlobalLevel);
    public int GetMinimumRequiredJobRank() => GetRaidGates().DefaultIfEmpty().Min(gate => gate.requiredJobRank);
}
