namespace BV.UI;

public sealed partial class Page_Idle
{
    /// <summary>Looks up a region that was tapped on the map. Null: it has no raids.</summary>
    public static RaidRegion? RaidRegionSelected(int raidRegionID) =>
        SingletonBVAPI.API.objectMapper.SafeGet(raidRegionID) is RaidRegion region && region.GetRaidCounters() is not null ? region : null;
}
