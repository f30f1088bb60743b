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

    /// <summary>For a text that changes: the caller keeps its label or counter.</summary>
    public static Row Tag(string icon, Graphic text, TextStyle style)
    {
        float side = MathF.Round(style.Size * 1.45f);
        return new Row(side * 0.14f).With(Widgets.Icon(icon, side), text.Sized(0, side));
    }

    /// <summary>A short text on a dark ground: a time, a count, a state.</summary>
    public static Row Chip(RectNode content) =>
        new Row { Padding = new(Gap.Usual, 6), Fit = Fit.Both }.With(content).On(Fittings.Chip, Theme.Ink.WithAlpha(0.72f));

    /// <summary>A slip of paper for a passing remark, in the middle of its parent and no wider than its text.</summary>
    public static Column Balloon(string text, float widest = 760)
    {
        var label = Paragraph(text, Texts.PaperBody);
        // Lines of about one length: no last word is left alone.
        float whole = label.Measure(Axis.Horizontal).Preferred, lines = MathF.Ceiling(whole / widest);
        label.Sized(lines > 1 ? MathF.Min(widest, 1.15f * whole / lines) : whole, 0);
        return new Column { Padding = new(Gap.Group, Gap.Usual) }.Fitted(Point.Center).On(Frames.Plaque(Theme.Paper)).With(label);
    }

    /// <summary>Heads a group of cards.</summary>
    public static Row Section(string title, Ramp color) =>
        new Row { Padding = new(96, 0, 96, 4), MinSize = new(520, 0), Fit = Fit.Width }.Sized(0, 80)
            .With(new Label(title, Texts.SmallTitle.Colored(Theme.Cream))).On(Frames.Ribbon(color));

    /// <summary>A section's ribbon on the upper edge of a <see cref="Sheet"/>, and the cross that closes it.</summary>
    public static Row SheetTitle(string title, Ramp color, Action close) =>
        new Row(Gap.Group) { Fit = Fit.Both }.Pinned(Point.Top, -Widgets.TouchSize / 2).With(
            new RectNode().Sized(Widgets.TouchSize, 0), Section(title, color),
            IconButton("close", Theme.Danger, close, size: ButtonSize.Small));

    /// <summary>Lays a ground under a row, column or grid, and so under as much as that holds.</summary>
    public static T On<T>(this T layout, Picture ground, Color? tint = null) where T : LayoutGroup
    {
        layout.Add(new Image(ground) { IgnoresLayout = true, Tint = tint ?? Color.White }).SiblingIndex = 0;
        return layout;
    }

    /// <summary>
    /// Lets it scroll. On a page it takes the room that is left. The view reaches over the page's margins, so that it cuts no shadow off.
    /// </summary>
    /// <param name="mostHeight">What it takes at most of a sheet, or of anything else that grows with its content.</param>
    public static RectNode Scrolling(this LayoutGroup content, float mostHeight = 640)
    {
        content.Padding = new(Gap.Margin, Gap.Usual, Gap.Margin, Gap.Group);
        content.Alignment = Point.Top;
        return new ScrollPlace(content, mostHeight).Stretched()
            .With(new ScrollView(Axis.Vertical, content).Fill(-Gap.Margin, 0, -Gap.Margin, 0));
    }

    sealed class ScrollPlace(RectNode content, float mostHeight) : RectNode
    {
        protected override LayoutSize MeasureContent(Axis axis) =>
            axis == Axis.Vertical ? new(0, MathF.Min(mostHeight, content.Measure(axis).Preferred)) : default;
    }
}
