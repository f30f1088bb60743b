namespace BV.UI;

/// <summary>The theme's colours by what they mean, for whatever takes a single colour rather than a <see cref="Ramp"/>.</summary>
public sealed partial class UIColorSets : ScriptableObjectSingleton<UIColorSets>
{
    public readonly Color buttonColorGreen = Theme.Go.Shade, buttonColorRed = Theme.Danger.Shade;
    public readonly Color jobXPKnightColor = Theme.Knight.Base, jobXPWizardColor = Theme.Wizard.Base, jobXPCookColor = Theme.Cook.Base;

    public Color GetJobXPColorOfCareer(CareerType careerType) => careerType switch
    {
        CareerType.Cook => jobXPCookColor,
        CareerType.Wizard => jobXPWizardColor,
        _ => jobXPKnightColor,
    };
}
