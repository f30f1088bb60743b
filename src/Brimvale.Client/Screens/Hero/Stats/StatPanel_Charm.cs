namespace BV.UI;

/// <summary>A charm: a value like any other, or a description in its place.</summary>
public sealed class StatPanel_Charm : StatPanel
{
    readonly Label description;

    public StatPanel_Charm(bool onPaper = true) : base(onPaper) =>
        description = Add(new Label("", onPaper ? Texts.Paper : Texts.Label, Align.Left) { Wrap = true }.Stretched().Hidden());

    public override void Refresh(Picture? displayicon, string statName, string currentValue, float multiplier, string upgradeValue)
    {
        base.Refresh(displayicon, statName, currentValue, multiplier, upgradeValue);
        Show(described: false);
    }

    public void Refresh(Picture? displayicon, string descriptionText)
    {
        statIcon.Picture = displayicon;
        description.Text = descriptionText;
        Show(described: true);
    }

    void Show(bool described)
    {
        values.Active = !described;
        description.Active = described;
    }
}
