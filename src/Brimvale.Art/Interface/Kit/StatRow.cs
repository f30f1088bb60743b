using Brimvale.Engine.Ui;

namespace Brimvale.Art.Interface;

/// <summary>One value with its name, and how it would change. It is as wide as its place; several in a row share it evenly.</summary>
public sealed class StatRow : Row
{
    readonly Label value, change;
    readonly TextStyle better, worse;

    public StatRow(string icon, string name, string value = "", string change = "", bool onPaper = false) : base(Gap.Tight)
    {
        var (small, large) = onPaper ? (Texts.PaperSmall, Texts.PaperNumber) : (Texts.Small.Colored(Theme.Muted), Texts.LargeNumber);
        better = large.Colored(onPaper ? Kit.Gain : Theme.Good);
        worse = large.Colored(onPaper ? Kit.Loss : Theme.Bad);
        this.value = new("", large, Align.Left);
        this.change = new("", better);
        Padding = new(Gap.Tight, 0);
        this.Sized(0, Widgets.TouchSize).On(Fittings.Chip, onPaper ? Theme.Paper.Deep.WithAlpha(0.26f) : Theme.Ink.WithAlpha(0.5f)).With(
            Widgets.Icon(icon, 76),
            new Column().Stretched().With(new Label(name, small, Align.Left).Sized(0, 34), this.value.Sized(0, 48)),
            this.change);
        Show(value, change);
    }

    /// <param name="change">With its sign, which decides the colour.</param>
    public void Show(string value, string change = "")
    {
        this.value.Text = value;
        this.change.Text = change;
        this.change.Style = change.StartsWith('-') ? worse : better;
        this.change.Active = change != "";
    }

    protected override LayoutSize MeasureContent(Axis axis) => axis == Axis.Horizontal ? new(0, 0, Flexible: 1) : base.MeasureContent(axis);
}
