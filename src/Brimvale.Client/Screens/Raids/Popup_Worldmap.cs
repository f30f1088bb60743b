namespace BV.UI;

/// <summary>The world map over the whole window: a group's leader chooses its raid there.</summary>
public sealed class Popup_Worldmap : BaseBrimvalePopup
{
    readonly UI_WorldMap worldMap = new(betweenBars: false);

    public Popup_Worldmap()
    {
        Mount(new RectNode().Fill()).With(
            worldMap, Kit.IconButton("close", Theme.Danger, Close).Pinned(Point.BottomRight, Gap.Margin));
    }

    public bool FromRaidGroup { get; init; } = true;

    protected override void OnOpening()
    {
        base.OnOpening();
        worldMap.RefreshWorldMap(FromRaidGroup);
    }
}
