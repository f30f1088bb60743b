using Brimvale.Engine.Ui;

namespace Brimvale.Art.Interface;

/// <summary>
/// The parchment of a pop-up: its title on a ribbon, then <see cref="Body"/>, then its buttons. It is as large as these need; a body
/// that the window has no room for scrolls, and the buttons stay in view.
/// </summary>
public sealed class PopupFrame : Column
{
    const float AskingWidth = 900, ShowingWidth = 1000, Rim = 58, RibbonInset = 85, RibbonEnd = 112;

    /// <summary>What the body may stick out by, with its shadows and badges, before it is cut off.</summary>
    const float Overhang = Gap.Usual;

    /// <summary>Above and below the frame: the ribbon stands out of it.</summary>
    const float WindowMargin = 64;

    readonly Label title;
    readonly Column buttons = new Column(Gap.Usual) { Padding = new(Overhang, Gap.Tight, Overhang, 0) }.Hidden();

    /// <param name="close">Null: it has no cross.</param>
    public PopupFrame(string title, Action? close = null)
    {
        Fit = Fit.Both;
        BlocksTouches = true;
        Padding = new(Rim - Overhang, 112 - Overhang, Rim - Overhang, Rim);
        this.title = new Label(title, Texts.LargeTitle).Fill(RibbonEnd, 0, RibbonEnd, 8);
        this.Centered(Point.Center, 0, -WindowMargin / 3, 0, 0).On(Frames.Parchment).With(
            new BodyView(Body) { RestsWhileAllFits = true }.WithScrollBar(),
            buttons,
            new Image(Frames.Ribbon(Theme.Danger)) { IgnoresLayout = true }.Strip(Point.Top, 124, 52, RibbonInset).With(this.title));
        if (close is not null) Add(Kit.IconButton("close", Theme.Danger, close, size: ButtonSize.Small).Pinned(Point.TopRight, -28));
    }

    /// <summary>Wider, for one that shows a thing rather than asks a question.</summary>
    public bool Wide { get; init; }

    public Column Body { get; } = new(Gap.Usual) { Padding = new(Overhang) };

    public string Title
    {
        get => title.Text;
        set => title.Text = value;
    }

    /// <summary>The one that Enter presses.</summary>
    public Button? GreenButton => buttons.AllBelow<Button>().FindLast(IsGreen);

    public PopupFrame ClearButtons()
    {
        buttons.Hidden().DestroyChildren();
        return this;
    }

    /// <summary>
    /// They share a row, as far as they fit: the green one gets most of its spare room, a small one none. The deed comes last.
    /// </summary>
    public PopupFrame AddButtons(params ReadOnlySpan<Button> added)
    {
        Row? row = null;
        foreach (var button in added)
        {
            bool fits = row?.Measure(Axis.Horizontal).Min + Gap.Usual + button.Measure(Axis.Horizontal).Min <= ShowingWidth - 2 * Rim;
            if (!fits) row = buttons.Add(new Row(Gap.Usual));
            row!.Add(button.Stretched(button.SizeDelta.Y <= (int)ButtonSize.Small ? 0 : IsGreen(button) ? 3 : 1));
            buttons.Active = true;
        }
        return this;
    }

    protected override LayoutSize MeasureContent(Axis axis)
    {
        if (axis == Axis.Vertical)
            return new(0, MathF.Min(base.MeasureContent(axis).Preferred, UiScale.Portrait.Height - 2 * WindowMargin));
        float needed = MathF.Max(
            title.Measure(axis).Preferred + 2 * (RibbonInset + RibbonEnd), buttons.Measure(axis).Preferred + Padding.Left + Padding.Right);
        return new(0, Wide ? ShowingWidth : Math.Clamp(needed, AskingWidth, ShowingWidth));
    }

    static bool IsGreen(Button button) => button.Picture == Frames.Button(Theme.Go);

    sealed class BodyView(Column body) : ScrollView(Axis.Vertical, body)
    {
        protected override LayoutSize MeasureContent(Axis axis) => axis == Axis.Vertical
            ? new(0, Content.Measure(axis).Preferred)
            : default;
    }
}
