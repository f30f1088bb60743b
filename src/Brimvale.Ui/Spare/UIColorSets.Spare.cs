using Brimvale.Content;
using Brimvale.Content.Authoring;

namespace BV.UI;

public sealed partial class UIColorSets
{
    public readonly Color buttonColorDarkGreen = Theme.Go.Deep, buttonColorLightRed = Theme.Danger.Base;
    public readonly Color buttonColorOrange = Theme.Play.Base, buttonColorBlue = Theme.Plain.Base, buttonLocked = Theme.Off.Base;
    public readonly Color frameColorLightGray = Theme.Off.Light, frameColorGray = Theme.Off.Shade, frameColorDark = Theme.Ink;
    public readonly Color frameColorYellow = Theme.Gold.Base, textColorGray = Theme.Muted, textColorDarkGray = Theme.OnPaper;
    public readonly Color globalXPColor = Theme.Experience.Base, userNameLegendaryColor = Theme.Gold.Base;

    public readonly LifebarColors enemyLifebarColors = new(Theme.Wound, Theme.Monster), bossLifebarColors = new(Theme.Wound, Theme.Danger);
    public readonly LifebarColors eliteLifeBarColors = new(Theme.Wound, Theme.Rarity[3]),
        playerLifebarColors = new(Theme.Life, Theme.Plain);

    public readonly ColorPaletteScriptable pseudosColorPaletteScriptable = Authored.Game.NameColors;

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
