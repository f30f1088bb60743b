namespace HUD;

/// <summary>Explains the first markers from below the target's plate: beside them it would roam with the fight, and cover faces.</summary>
sealed class MarkerHint : HudWidget
{
    const float SecondsToRead = 4, FadeSeconds = 0.3f;

    readonly Column balloon = Kit.Balloon("Click it before the ring runs out. No need to rush!");
    readonly Floater floater = new(FloaterRank.Fixed);

    /// <summary>It hangs on its marker, and so is placed once the <see cref="Clearance"/>, the elder of the two, has moved that.</summary>
    protected override LateOrder LateOrder => LateOrder.Arranging;

    public static void AddTo(RectNode marker) =>
        marker.Add(new Canvas { SortingLayer = CanvasLayer.Popups, IgnoresLayout = true }.Sized(0, 0)).Attach<MarkerHint>();

    protected override void OnCreate()
    {
        rectTransform.Add(balloon);
        balloon.RebuildLayout();
        floater.Footprint = new(-balloon.Size / 2, balloon.Size);
        Node.Attach(floater);
        rectTransform.Opacity = 0;
        rectTransform.FadeTo(1, FadeSeconds).Then(() => rectTransform.FadeTo(0, FadeSeconds).After(SecondsToRead).Then(Node.Destroy));
    }

    protected override void LateStep()
    {
        var wide = WindowShape.IsWide;
        var window = UI_MainCanvas.screenSize;
        // A wide window has the boss's face below the plate, a narrow one the target's badges at its right end.
        floater.Wish = new(window.X * (wide ? 0.25f : 0.3f), window.Y - UI_PlayerPanel.TopHeight(wide) - balloon.Size.Y / 2);
        rectTransform.Position = floater.Wish * UI_MainCanvas.scaleFactor;
    }
}
