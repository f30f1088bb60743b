namespace BV.Gameplay;

public partial struct RaidRegion
{
    public readonly int GetNbRaidCounters() => raidCountersDatas?.Length ?? 0;
}
