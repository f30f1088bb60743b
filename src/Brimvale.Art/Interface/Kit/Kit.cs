using Brimvale.Engine.Ui;
using KYR.Core;

namespace Brimvale.Art.Interface;

/// <summary>
/// The pieces that the menu's screens are made of. Each knows its size or takes it from its content, so that rows and columns can place
/// them and a screen needs no coordinates. This file has the page, its grounds and its texts.
/// </summary>
public static partial class Kit
{
    /// <summary>What the two bars take from a page.</summary>
    public const float TopBar = 206, BottomBar = 190;

    /// <summary>Better and worse on parchment, where <see cref="Theme.Good"/> and <see cref="Theme.Bad"/> cannot be read.</summary>
    public static readonly Color Gain = Color.Hex(0x2C7F22), Loss = Color.Hex(0xB81F45);

    /// <summary>The room between the two bars, filled from the top. Its one stretched child, usually a list, takes what is left.</summary>
    public static Column Page() =>
        new Column(Gap.Tight) { Padding = new(Gap.Margin, Gap.Usual, Gap.Margin, 0), Alignment = Point.Top }.Fill(0, TopBar, 0, BottomBar);

    /// <summary>Rises from behind the bottom bar, over a scene, as high as what it holds.</summary>
    public static Column Sheet()
    {
        const float Seam = 14;
        var sheet = new Column(Gap.Tight)
        {
            Padding = new(Gap.Margin, Seam + Gap.Usual, Gap.Margin, BottomBar + Gap.Group), Fit = Fit.Height, BlocksTouches = true,
        };
        return sheet.Strip(Point.Bottom, 0).With(new Image(Frames.BottomBar) { IgnoresLayout = true }.Fill(-30, 0, -30, -40));
    }

    /// <summary>Columns that share the width. On a page, three hold offers, five pieces or spells, two wide cards.</summary>
    public static Grid Columns(int count, float height, float gap = Gap.Usual) => new(new(0, height), new(gap)) { Columns = count };

    /// <summary>Sentences that break into lines.</summary>
    public static Label Paragraph(string text, TextStyle style, Align align = Align.Center) => new(text, style, align) { Wrap = true };

    /// <summary>An icon and a text side by side: every number has its icon.</summary>
    public static Row Tag(string icon, string text, TextStyle style) => Tag(icon, new Label(text, style), style);

    /// <summary>A short text on a dark ground: a time, a count, a state.</summary>
    public static Row Chip(RectNode content) =>
        new Row { Padding = new(Gap.Usual, 6), Fit = Fit.Both }.With(content).On(Fittings.Chip, Theme.Ink.WithAlpha(.72f));

    /// <summary>Heads a group of cards.</summary>
    public static Row Section(string title, Ramp color) =>
        new Row { Padding = new(96, 0, 96, 4), MinSize = new(520, 0), Fit = Fit.Width }.Sized(0, 80)
            .With(new Label(title, Texts.SmallTitle.Colored(Theme.Cream))).On(Frames.Ribbon(color));

    /// <summary>A bar with its figures on it. It is as wide as its place.</summary>
    /// <param name="badge">Over its left end: a level, an icon.</param>
    public static Image Gauge(Ramp color, float share, string text = "", RectNode? badge = null)
    {
        var track = new Image(Frames.Track).Sized(0, 52);
        track.AddBar(color, share);
        if (badge != null) track.Add(badge.Pinned(Point.Left, -badge.SizeDelta.X * .65f));
        return track.With(new Label(text, Texts.Label));
    }

    /// <summary>One value with its name, and how it would change. It is as wide as its place.</summary>
    public static Row Stat(string icon, string name, string value, string change = "", bool onPaper = false)
    {
        var (small, large) = onPaper ? (Texts.PaperSmall, Texts.PaperNumber) : (Texts.Small.Colored(Theme.Muted), Texts.LargeNumber);
        var (better, worse) = onPaper ? (Gain, Loss) : (Theme.Good, Theme.Bad);
        var ground = onPaper ? Theme.Paper.Deep.WithAlpha(.26f) : Theme.Ink.WithAlpha(.5f);
        return new Row(Gap.Tight) { Padding = new(Gap.Tight, 0) }.Sized(0, Widgets.TouchSize).On(Fittings.Chip, ground).With(
            Widgets.Icon(icon, 76),
            new Column().Stretched()
                .With(new Label(name, small, Align.Left).Sized(0, 34), new Label(value, large, Align.Left).Sized(0, 48)),
            new Label(change, large.Colored(change.StartsWith('-') ? worse : better)) { Active = change != "" });
    }

    /// <summary>Lays a ground under a row, column or grid, and so under as much as that holds.</summary>
    public static T On<T>(this T layout, Picture ground, Color? tint = null) where T : LayoutGroup
    {
        layout.Add(new Image(ground) { IgnoresLayout = true, Tint = tint ?? Color.White }).SiblingIndex = 0;
        return layout;
    }

    /// <summary>
    /// Lets it scroll in the room that its column has to spare. The view reaches over the page's margins, so that it cuts no shadow off.
    /// </summary>
    public static RectNode Scrolling(this LayoutGroup content)
    {
        (content.Padding, content.Alignment) = (new(Gap.Margin, Gap.Usual, Gap.Margin, Gap.Group), Point.Top);
        return new RectNode().Stretched().With(new ScrollView(Axis.Vertical, content).Fill(-Gap.Margin, 0, -Gap.Margin, 0));
    }

    internal static Row Tag(string icon, RectNode text, TextStyle style)
    {
        float side = MathF.Round(style.Size * 1.45f);
        return new Row(side * .14f).With(Widgets.Icon(icon, side), text.Sized(0, side));
    }
}
