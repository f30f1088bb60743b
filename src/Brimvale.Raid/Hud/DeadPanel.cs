namespace Brimvale.Raid;

/// <summary>
/// Tells a fallen player that the raid goes on, in the place of the spells. It catches no taps: the camera can still be turned.
/// </summary>
public sealed class DeadPanel : Canvas
{
    const float FadeSeconds = 0.6f;

    public DeadPanel() : base(nameof(DeadPanel))
    {
        SortingLayer = CanvasLayer.AboveScreen;
        Touchable = false;
        Active = false;
        Opacity = 0;
        this.With(
            new Image(Picture.Solid) { Tint = Theme.Ink.WithAlpha(0.25f) }.FillWindow(),
            new Image(Frames.Plate).At(Point.Bottom, 0, 2, 1072, 234).With(
                new Image(Icons.Get("skull")).Centered(Point.Left, 150, 4, 170, 170),
                new Label("You have fallen", Texts.LargeTitle, Align.Left).At(Point.TopLeft, 270, -26, 740, 96),
                new Label("You rise again if your friends win.", Texts.Body.Colored(Theme.Muted), Align.Left)
                    .At(Point.TopLeft, 272, -124, 740, 60)));
    }

    public void Show(bool shown)
    {
        if (shown) Active = true;
        this.FadeTo(shown ? 1 : 0, FadeSeconds).Then(() => Active = shown);
    }
}
