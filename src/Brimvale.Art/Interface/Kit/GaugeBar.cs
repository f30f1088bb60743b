using Brimvale.Engine.Tweens;
using Brimvale.Engine.Ui;

namespace Brimvale.Art.Interface;

/// <summary>A bar with its figures on it, as wide as its place.</summary>
public sealed class GaugeBar : Image
{
    const float RunSeconds = 0.5f;

    readonly Image bar;
    readonly Label figures;

    /// <param name="badge">Over its left end: a level, an icon.</param>
    public GaugeBar(Ramp color, float share = 0, string text = "", RectNode? badge = null, TextStyle? style = null) : base(Frames.Track)
    {
        this.Sized(0, 52).Flexible = Vector2.UnitX;
        bar = this.AddBar(color, share);
        if (badge is not null) Add(badge.Pinned(Point.Left, -badge.SizeDelta.X * 0.65f));
        figures = Add(new Label(text, style ?? Texts.Label));
    }

    public void Recolor(Ramp color) => bar.Picture = Frames.Bar(color);

    /// <summary>The bar runs there.</summary>
    public void Show(float share, string text = "")
    {
        figures.Text = text;
        bar.FillTo(share, RunSeconds).InRealTime();
    }
}
