using Brimvale.Art.Interface;
using Brimvale.Engine.Tweens;
using Brimvale.Engine.Ui;
using BV;
using KYR.Core;

namespace Brimvale.Client.QuickPlay;

/// <summary>How the raid went, above the heroes, and below them the ways on.</summary>
public sealed class ResultScreen : Canvas
{
    private const float RibbonY = -330;

    private static readonly TextStyle Headline = Texts.Display.Sized(124);

    /// <param name="onward">The raid to offer, if any.</param>
    /// <param name="choose">Gets that raid, or null for the start screen.</param>
    public ResultScreen(RaidEnd end, Outing played, Outing? onward, Action<Outing?> choose) : base(nameof(ResultScreen))
    {
        (SortingLayer, Opacity) = (CanvasLayer.AboveScreen, 0);
        var (title, color, icon) = end switch
        {
            { Defeat: true } => ("Defeat", Theme.Night, "skull"),
            { EndlessScore: { } waves } => (waves == 1 ? "1 wave!" : $"{waves} waves!", Theme.Plain, played.Destination.Counter.iconPath),
            _ => ("Victory!", Theme.Danger, played.Destination.Counter.iconPath),
        };
        var banner = new RectNode { Scale = new(0.4f) }.Centered(Point.Top, 0, RibbonY, 940, 190).With(
            new Image(Mounts.Glow) { Additive = true, Tint = Theme.Sun, Opacity = end.Defeat ? 0 : 0.6f }.Centered(Point.Center, 0, 70, 1200, 760),
            new Image(Icons.Get(icon)).Centered(Point.Top, 0, 84, 230, 230),
            new Image(Frames.Ribbon(color)).With(new Label(title, end.Defeat ? Headline.Colored(Theme.Cream) : Headline).Fill(140, 0, 140, 14)),
            new Label($"{played.Destination.Counter.counterName}: {played.Gate.raidGateFullName}", Texts.Heading.Sized(46))
                .Centered(Point.Bottom, 0, -66, 980, 64));

        var ways = new Column(26) { Alignment = Point.Bottom }.Strip(Point.Bottom, 620, 90);
        if (end.Defeat && played.Gate.raidGateInfos is { Length: > 0 } hint)
            ways.Add(new Image(Frames.Plate).Sized(920, 190).With(new Label(hint, Texts.Label.Sized(38)) { Wrap = true }.Fill(40, 16, 40, 16)));
        if (onward != null) ways.Add(Way(onward == played ? "Try again" : "Next gate", Theme.Go, onward).Sized(620, 170));
        ways.Add(Way("Back", Theme.Plain, null));

        this.With(
            new Image(Picture.Solid) { Tint = end.Defeat ? Theme.Ink.WithAlpha(0.55f) : Color.Clear, BlocksTouches = true }.FillWindow(),
            new Motes(end.Defeat ? 0 : 26, Theme.Sun),
            banner,
            ways);
        this.FadeTo(1, 0.3f);
        banner.ScaleTo(1, 0.5f).Eased(Ease.OutBack);

        Button Way(string caption, Ramp ramp, Outing? goal)
        {
            var button = Widgets.TextButton(caption, ramp, () =>
            {
                ways.Touchable = false;
                choose(goal);
            });
            button.Name = caption;
            return button;
        }
    }
}
