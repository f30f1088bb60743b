using Brimvale.Art.Interface;
using Brimvale.Engine.Tweens;
using Brimvale.Engine.Ui;

namespace Brimvale.Client.Session;

/// <summary>Tells a fallen player that the raid goes on. It catches no taps: the camera can still be turned.</summary>
public sealed class DeadPanel : Canvas
{
    private const float FadeSeconds = 0.6f;

    public DeadPanel() : base(nameof(DeadPanel))
    {
        (SortingLayer, Touchable, Active) = (CanvasLayer.AboveScreen, false, false);
        this.With(
            new Image(Picture.Solid) { Tint = Theme.Ink.WithAlpha(0.25f) }.FillWindow(),
            new Image(Frames.Plate).At(Point.Top, 0, -330, 760, 170).With(
                new Image(Icons.Get("skull")).Centered(Point.Left, 96, 4, 124, 124),
                new Label("You have fallen", Texts.Title, Align.Left).At(Point.TopLeft, 180, -22, 550, 72),
                new Label("Your friends fight on. Cheer for them!", Texts.Label.Colored(Theme.Muted), Align.Left).At(Point.TopLeft, 182, -96, 550, 46)));
    }

    protected override void OnActiveChanged()
    {
        base.OnActiveChanged();
        Opacity = 0;
        if (ActiveInTree) this.FadeTo(1, FadeSeconds);
    }
}
