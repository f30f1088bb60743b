using Brimvale.Content;
using Brimvale.Content.Authoring;

namespace BV.UI;

/// <summary>The theme's colours by what they mean, for whatever takes a single colour rather than a <see cref="Ramp"/>.</summary>
public sealed class UIColorSets : ScriptableObjectSingleton<UIColorSets>
{
    public readonly Color buttonColorGreen = Theme.Go.Shade, buttonColorDarkGreen = Theme.Go.Deep;
    public readonly Color buttonColorRed = Theme.Danger.Shade, buttonColorLightRed = Theme.Danger.Base;
    public readonly Color buttonColorOrange = Theme.Play.Base, buttonColorBlue = Theme.Plain.Base, buttonLocked = Theme.Off.Base;
    public readonly Color frameColorLightGray = Theme.Off.Light, frameColorGray = Theme.Off.Shade, frameColorDark = Theme.Ink;
    public readonly Color frameColorYellow = Theme.Gold.Base, textColorGray = Theme.Muted, textColorDarkGray = Theme.OnPaper;
    public readonly Color globalXPColor = Theme.Experience.Base, userNameLegendaryColor = Theme.Gold.Base;
    public readonly Color jobXPKnightColor = Theme.Knight.Base, jobXPWizardColor = Theme.Wizard.Base, jobXPCookColor = Theme.Cook.Base;

    public readonly LifebarColors enemyLifebarColors = new(Theme.Wound, Theme.Monster), bossLifebarColors = new(Theme.Wound, Theme.Danger);
    public readonly LifebarColors eliteLifeBarColors = new(Theme.Wound, Theme.Rarity[3]),
        playerLifebarColors = new(Theme.Life, Theme.Plain);

    public readonly ColorPaletteScriptable pseudosColorPaletteScriptable = Authored.Game.NameColors;

    public Color GetJobXPColorOfCareer(CareerType careerType) => careerType switch
    {
        CareerType.Cook => jobXPCookColor,
        CareerType.Wizard => jobXPWizardColor,
        _ => jobXPKnightColor,
    };

    /// <summary>The colours of players' names, as the server's catalogue has them.</summary>
    public ColorPalette? GetPseudosColors() =>
        SingletonBVAPI.API.GetMappedObject<ColorPalette>(pseudosColorPaletteScriptable.colorPaletteID);

    public sealed class LifebarColors(Ramp gauge, Ramp level)
    {
        /// <summary>What the gauge is painted with.</summary>
        public Ramp Gauge => gauge;

        public readonly Color backgroundColor = Theme.Ink, gaugeColor = gauge.Base, glowColor = gauge.Light,
            damageOverlayColor = Theme.Cream;
        public readonly Color shieldGaugeColor = Theme.Ward.Base, shieldGlowColor = Theme.Ward.Light;
        public readonly Color shieldDamageOverlayColor = Theme.Ward.Shade, levelBackgroundColor = level.Base;
        public readonly Color defaultNameColor = Theme.Cream, dangerousNameColor = Theme.Bad, dangerousGlowColor = Theme.Bad;
    }
}
