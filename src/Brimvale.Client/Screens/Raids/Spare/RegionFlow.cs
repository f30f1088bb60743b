using Brimvale.Content;

namespace BV.UI;

/// <summary>Another way into a raid: a region is chosen on the world map, and one of its raids in a pop-up.</summary>
public static class RegionFlow
{
    public static void OpenLine() => OpenMap(static region =>
        PopupManager.PopWindow<Popup_RaidCounter_New>()?.Initialize(region, inRaidGroup: false));

    public static void OpenLists() => OpenMap(static region =>
    {
        if (PopupManager.PopWindow<Popup_RaidCounter>() is not { } popup) return;
        popup.OnMatchmakingParamsSelected = SingletonBVAPI.Events.matchMakingParamsSelected.Invoke;
        popup.Initialize(region, inRaidGroup: false);
    });

    public static void OpenBoards() => OpenMap(static region => PopupManager.PopWindow<Popup_RaidRegion>()?.Initialize(region));

    /// <param name="choose">Opens the pop-up for a region.</param>
    static void OpenMap(Action<RaidRegion> choose)
    {
        // The home page takes a choice only while it shows its own map.
        PagesLayout.Instance!.GoToPage("Page_Home");
        PagesLayout.Instance.GetPageOfType<Page_Idle>()!.ShowWorldMap();
        PopupManager.PopWindow(static () => new Popup_Worldmap { FromRaidGroup = false })?.mainFrame!.Add(
            new Row(Gap.Tight) { Fit = Fit.Both, Padding = new(0, 0, 0, Gap.Group) }.Pinned(Point.BottomLeft, Gap.Margin)
                .With([.. Authored.Game.Regions.Select(region => new UI_WorldMapRegionButton(region, choose))]));
    }
}
