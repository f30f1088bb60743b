namespace BV.UI;

public sealed partial class UI_WorldMap
{
    public Page_Idle? idlePage { get; private set; }

    public void SetIdlePage(Page_Idle page) => idlePage = page;

    public RaidRegion? GetCurrentMapPageRegion() => GetMapPageRegion(currentMapPage);
}
