namespace BV.Gameplay;

public readonly record struct RaidRegionCounterData(int raidCounterID);

/// <summary>A region of the world map.</summary>
public partial struct RaidRegion
{
    public int raidRegionID;
    public string? regionName, regionDescription, regionIconPath;

    /// <summary>In the order in which the map shows them.</summary>
    public RaidRegionCounterData[]? raidCountersDatas;

    public readonly int GetRaidCounterID(int index) => (raidCountersDatas ?? [])[index].raidCounterID;
}
