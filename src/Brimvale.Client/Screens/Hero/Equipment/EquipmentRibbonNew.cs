namespace BV.UI;

/// <summary>Says "New", and pulses so that it is seen.</summary>
public sealed class EquipmentRibbonNew : RectNode
{
    static readonly Color RibbonColor01 = Theme.Danger.Base, RibbonColor02 = Theme.Sun;

    readonly Image ribbon = new Image(Fittings.Chip).Fill(5);
    readonly Label ribbonText = new("New", Texts.Label);

    public EquipmentRibbonNew()
    {
        Rotation = -8;
        this.Sized(130, 48).With(new Image(Fittings.Chip) { Tint = Theme.Ink }, ribbon, ribbonText);
    }

    protected override void Step(float realSeconds)
    {
        var x = (MathF.Cos(4 * Time.Now) + 1) / 2;
        ribbon.Tint = Color.Lerp(RibbonColor01, RibbonColor02, x);
        ribbonText.Scale = new(0.9f + 0.2f * x);
    }
}
