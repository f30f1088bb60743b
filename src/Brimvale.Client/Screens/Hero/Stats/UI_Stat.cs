namespace BV.UI;

/// <summary>
/// A value with its icon, and how another choice would change it. Callers hand in finished texts; the row adds the arrow and the colours.
/// </summary>
/// <param name="onPaper">For a pop-up's parchment.</param>
public abstract partial class UI_Stat(bool onPaper) : Row(Gap.Tight)
{
    /// <param name="valueStatus">-1: the change is for the worse; 0: there is none; 1: for the better.</param>
    public readonly record struct StatData(string statText, string statValue, string valueComparison, int valueStatus, Picture? statIcon);

    const float ArrowSide = 40;
    const int ComparisonTextSizePercent = 90;

    readonly Image statImage = new(), arrowUp = Widgets.Icon("upgrade", ArrowSide), arrowDown = Widgets.Icon("downgrade", ArrowSide);
    StatData data = new("Stat", "", "", 0, null);

    public bool compare => data is { valueStatus: not 0, valueComparison: not "" };

    public string valueComparisonText => !compare ? ""
        : $"<size={ComparisonTextSizePercent}%><color={(data.valueStatus > 0 ? "green" : "red")}>{data.valueComparison}</color></size>";

    protected string statText => data.statText;
    protected string statValue => data.statValue;

    /// <summary>A change with its sign; nothing for one that would read as none.</summary>
    public static string Difference(string attribute, int change)
    {
        var text = BVViewExtensions.FormatAttributeValueAsDifference(attribute, Math.Abs(change));
        return text == BVViewExtensions.FormatAttributeValueAsDifference(attribute, 0) ? "" : CoreMath.SignString(change) + text;
    }

    public void SetFullStatInfo(StatData statData)
    {
        data = statData;
        DisplayStatInfo();
    }

    public void SetFullStatInfo(Picture? statIcon, string statText, string statValue, string valueComparison, int valueStatus) =>
        SetFullStatInfo(new(statText, statValue, valueComparison, valueStatus, statIcon));

    protected virtual void DisplayStatInfo()
    {
        if (data.statIcon is { } icon) statImage.Picture = icon;
        arrowUp.Active = compare && data.valueStatus > 0;
        arrowDown.Active = compare && data.valueStatus < 0;
    }

    /// <summary>The arrows stand on the icon, so that a change takes no room from the figures.</summary>
    protected void Build(float height, float iconSide, params ReadOnlySpan<RectNode> texts)
    {
        var ground = onPaper ? Theme.Paper.Deep.WithAlpha(0.26f) : Theme.Ink.WithAlpha(0.5f);
        Padding = new(Gap.Tight, 0);
        this.Sized(0, height).On(Fittings.Chip, ground).With(statImage.Sized(iconSide, iconSide).With(
            arrowUp.Centered(Point.BottomLeft, 4, 10, ArrowSide, ArrowSide),
            arrowDown.Centered(Point.BottomLeft, 4, 10, ArrowSide, ArrowSide))).With(texts);
        DisplayStatInfo();
    }

    /// <summary>Several in a line share it evenly, whatever their texts.</summary>
    protected override LayoutSize MeasureContent(Axis axis) => axis == Axis.Horizontal ? new(0, 0, Flexible: 1) : base.MeasureContent(axis);
}

/// <summary>One of the hero's main statistics: its name, and below it the value.</summary>
public sealed class UI_MainStat : UI_Stat
{
    readonly Label statInfo;

    public UI_MainStat(bool onPaper = false) : base(onPaper)
    {
        statInfo = new("", (onPaper ? Texts.PaperNumber : Texts.LargeNumber) with { LineHeight = 0.7f }, Align.Left);
        Build(Widgets.TouchSize, 76, statInfo.Stretched());
    }

    protected override void DisplayStatInfo()
    {
        base.DisplayStatInfo();
        statInfo.Text = $"<size=75%>{statText}</size>\n{statValue}{(compare ? " " : "")}{valueComparisonText}";
    }
}

/// <summary>A bonus of an equipment or a set, with a glow over it while it would be won or lost.</summary>
public sealed class UI_EquipmentEffect : UI_Stat
{
    const float PulseSeconds = 1.2f;

    readonly Label effectDescription, effectValue;
    readonly Image overlayStatus = new(Fittings.Chip) { IgnoresLayout = true, Active = false };

    public UI_EquipmentEffect(bool onPaper = false) : base(onPaper)
    {
        effectDescription = new("", onPaper ? Texts.PaperSmall : Texts.Label, Align.Left) { Wrap = true };
        effectValue = new("", onPaper ? Texts.Paper with { Bold = true } : Texts.Number, Align.Right);
        Build(84, 64, effectDescription.Stretched(), effectValue);
        Add(overlayStatus).SiblingIndex = 1;
    }

    /// <summary>There is room for its name only, so a tap tells what it does.</summary>
    public UI_EquipmentEffect Explained(CharmData charm)
    {
        var meaning = Attach(new UI_TextHelper { duration = 4 });
        Add(new Button(null, () => meaning.SetText(charm.GetMeaning())) { Name = charm.CharmName, IgnoresLayout = true, Moving = this });
        return this;
    }

    /// <param name="status">Negative: the effect would be lost; positive: won; 0: neither.</param>
    public void SetOverlayStatus(int status)
    {
        overlayStatus.Active = status != 0;
        overlayStatus.Tint = status < 0 ? Theme.Danger.Base : Theme.Go.Base;
    }

    protected override void DisplayStatInfo()
    {
        base.DisplayStatInfo();
        effectDescription.Text = statText;
        effectValue.Text = $"{statValue}{(compare ? "\n" : "")}{valueComparisonText}";
    }

    protected override void Step(float realSeconds) =>
        overlayStatus.Opacity = 0.45f + 0.2f * MathF.Cos(Time.RealNow % PulseSeconds / PulseSeconds * MathF.Tau);
}
