namespace BV.UI;

/// <summary>One value of a spell or a piece: what it is, and in brackets its multiplier and what the next upgrade makes of it.</summary>
public class StatPanel : Row
{
    protected readonly Image statIcon = new();
    protected readonly Column values = new();
    protected readonly Row figures = new(Gap.Tight) { Alignment = Point.Left };
    protected readonly Label upgradeValueText;
    readonly Label statNameText, currentValueText, multiplierText;

    /// <param name="onPaper">For a pop-up's parchment.</param>
    public StatPanel(bool onPaper = true) : base(Gap.Tight)
    {
        var (small, number) = onPaper ? (Texts.PaperSmall, Texts.PaperNumber) : (Texts.Small.Colored(Theme.Muted), Texts.LargeNumber);
        statNameText = new("", small, Align.Left);
        currentValueText = new("", number, Align.Left);
        multiplierText = new("", small, Align.Left);
        upgradeValueText = new("", number.Colored(onPaper ? Kit.Gain : Theme.Good), Align.Left);
        Padding = new(Gap.Tight, 0);
        this.Sized(0, Widgets.TouchSize).On(Fittings.Chip, onPaper ? Theme.Paper.Deep.WithAlpha(0.26f) : Theme.Ink.WithAlpha(0.5f)).With(
            statIcon.Sized(76, 76),
            values.Stretched().With(
                statNameText.Sized(0, 34),
                figures.Sized(0, 48).With(currentValueText, multiplierText, upgradeValueText)));
    }

    /// <param name="multiplier">Below 1 it is not shown.</param>
    public virtual void Refresh(Picture? displayicon, string statName, string currentValue, float multiplier, string upgradeValue)
    {
        statIcon.Picture = displayicon;
        statNameText.Text = statName;
        ValueRefresh(currentValue);
        multiplierText.Text = multiplier >= 1 ? $"(x{multiplier})" : "";
        upgradeValueText.Text = upgradeValue == "" ? "" : $"({upgradeValue})";
    }

    public void ValueRefresh(string currentValue) => currentValueText.Text = currentValue;

    protected override LayoutSize MeasureContent(Axis axis) => axis == Axis.Horizontal ? new(0, 0, Flexible: 1) : base.MeasureContent(axis);
}
