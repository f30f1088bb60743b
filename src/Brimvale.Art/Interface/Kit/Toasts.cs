using Brimvale.Engine;
using Brimvale.Engine.Tweens;
using Brimvale.Engine.Ui;

namespace Brimvale.Art.Interface;

/// <summary>Shows the platform's short notes in the window, over everything else. A new one replaces the old.</summary>
public sealed class Toasts : Canvas, IToaster
{
    const float FadeSeconds = 0.2f, StaySeconds = 2, Rise = 30, Height = Kit.BottomBar + Gap.Group, Widest = 900;

    public Toasts() => SortingLayer = CanvasLayer.Overlay;

    public void Toast(string text)
    {
        EngineLog.Info(text);
        if (!this.Exists()) return;
        DestroyChildren();
        var note = Add(Kit.Balloon(RichText.Neutralise(text), Widest).Fitted(Point.Bottom, 0, Height - Rise));
        note.Opacity = 0;
        note.SlideTo(new(0, Height), FadeSeconds).InRealTime();
        note.FadeTo(1, FadeSeconds).InRealTime().Then(() => note.FadeTo(0, FadeSeconds).After(StaySeconds).InRealTime().Then(note.Destroy));
    }
}
