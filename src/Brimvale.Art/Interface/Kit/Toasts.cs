using Brimvale.Engine;
using Brimvale.Engine.Tweens;
using Brimvale.Engine.Ui;

namespace Brimvale.Art.Interface;

/// <summary>Shows the platform's short notes in the window, over everything else. A new one replaces the old.</summary>
public sealed class Toasts : Canvas, IToaster
{
    const float FadeSeconds = .2f, StaySeconds = 2, Rise = 30, Height = Kit.BottomBar + Gap.Group, Widest = 900;

    public Toasts() => SortingLayer = CanvasLayer.Overlay;

    public void Toast(string text)
    {
        EngineLog.Info(text);
        if (!this.Exists()) return;
        DestroyChildren();
        var label = Kit.Paragraph(RichText.Neutralise(text), Texts.Body);
        label.Sized(MathF.Min(Widest, label.Measure(Axis.Horizontal).Preferred), 0);
        var note = Add(new Column { Padding = new(Gap.Group, Gap.Usual), Opacity = 0 }.Fitted(Point.Bottom, 0, Height - Rise))
            .On(Frames.Plate).With(label);
        note.SlideTo(new(0, Height), FadeSeconds).InRealTime();
        note.FadeTo(1, FadeSeconds).InRealTime().Then(() => note.FadeTo(0, FadeSeconds).After(StaySeconds).InRealTime().Then(note.Destroy));
    }
}
