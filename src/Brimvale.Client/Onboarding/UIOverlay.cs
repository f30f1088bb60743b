namespace Brimvale.Client.Onboarding;

/// <summary>
/// Darkens the window but for one control, and takes every tap: one on the control, or on the figure that it stands for, is reported, any
/// other lost.
/// </summary>
public sealed partial class UIOverlay : RectNode
{
    /// <summary>A spell's price hangs out below its button.</summary>
    const float Room = 14, MoreBelow = 12;

    readonly Cutout shade = new(Cutout.Pane) { ShowsFarSide = true };
    readonly Button insideOverlayButton = new() { PressedScale = 1 }, figureButton = new() { PressedScale = 1 };
    readonly Image ring = new(Cutout.Rim) { Tint = Theme.Sun };

    public UIOverlay() : base(nameof(UIOverlay))
    {
        this.FillWindow().With(shade, insideOverlayButton.With(ring), figureButton);
        BlocksTouches = true;
        shade.Color = Color.Black;
        Tween.Run(ring, nameof(ring), 0.7f, t => ring.Scale = new(1 + 0.05f * t)).Eased(Ease.InOutSine).Looped(LoopKind.YoYo).InRealTime();
    }

    /// <summary>The hole stays on it, wherever it goes and whatever becomes of the window.</summary>
    public Func<RectNode?>? Control { get; set; }

    /// <summary>Where in the window the figure is; null: there is none.</summary>
    public Func<Rect?>? Figure { get; set; }

    public void ShowOverlay(bool show)
    {
        Opacity = show ? 1 : 0;
        Touchable = show;
    }

    public void SetAlpha(float alpha) => shade.Color = shade.Color.WithAlpha(alpha);

    public void SetButtonOnClickAction(Action action)
    {
        ClearButtonOnClickAction();
        insideOverlayButton.Clicked += action;
        figureButton.Clicked += action;
    }

    public void ClearButtonOnClickAction()
    {
        insideOverlayButton.RemoveAllListeners();
        figureButton.RemoveAllListeners();
    }

    protected override void Step(float realSeconds)
    {
        var figure = Figure?.Invoke();
        figureButton.Active = figure is not null;
        if (figure is { } body) figureButton.Centered(Point.BottomLeft, body.Center.X, body.Center.Y, body.Size.X, body.Size.Y);
        if (Control?.Invoke() is not { } control || !control.Exists()) return;
        var place = control.ScreenRect.Grow(Room * UiScale.Factor);
        place = Rect.Between(place.Min - new Vector2(0, MoreBelow * UiScale.Factor), place.Max);
        Uncover(place.Center / UiScale.Factor, place.Size / UiScale.Factor);
    }

    /// <param name="center">From the window's lower left corner.</param>
    void Uncover(Vector2 center, Vector2 size)
    {
        shade.Hole = new(center - size / 2, size);
        insideOverlayButton.Centered(Point.BottomLeft, center.X, center.Y, size.X, size.Y);
    }
}
