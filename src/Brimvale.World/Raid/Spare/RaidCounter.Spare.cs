namespace BV.Gameplay;

public sealed partial class RaidCounter
{
    public int GetMinimumRequiredJobRank() => GetRaidGates().DefaultIfEmpty().Min(gate => gate.requiredJobRank);
}
