namespace HUD;

/// <summary>Explains a marker from a free place above it, where it covers no face.</summary>
sealed class MarkerHint(RectNode marker) : HudWidget
{
    const float SecondsToRead = 4, FadeSeconds = .3f;

    readonly Column balloon = Kit.Balloon("Click it before the ring runs out. Spells love an encore!");
    readonly Floater floater = new(FloaterRank.Marker);

    public static void AddTo(RectNode marker) =>
        marker.Add(new Canvas { SortingLayer = CanvasLayer.Popups, IgnoresLayout = true }.Sized(0, 0)).Attach(new MarkerHint(marker));

    protected override void OnCreate()
    {
        rectTransform.Add(balloon);
        balloon.RebuildLayout();
        floater.Footprint = new(-balloon.Size / 2, balloon.Size);
        Node.Attach(floater);
        rectTransform.Opacity = 0;
        rectTransform.FadeTo(1, FadeSeconds).Then(() => rectTransform.FadeTo(0, FadeSeconds).After(SecondsToRead).Then(Node.Destroy));
    }

    protected override void LateStep() =>
        floater.Wish = marker.Position / UI_MainCanvas.scaleFactor + Vector2.UnitY * (UI_QTEButton.Side + balloon.Size.Y) / 2;
}
