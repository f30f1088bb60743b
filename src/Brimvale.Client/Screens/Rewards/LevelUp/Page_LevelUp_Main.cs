using Brimvale.Art.Sounds;
using Attribute = BV.Gameplay.GPAttributeFactory;

namespace BV.UI;

/// <summary>The new global level over the six statistics that it raises.</summary>
public sealed class Page_LevelUp_Global_Main : Page_LevelUp
{
    const float BadgeSide = 400;

    static readonly (string Name, string Title)[] Stats =
    [
        (Attribute.Health, "Health"), (Attribute.Mana, "Mana"), (Attribute.ManaRegeneration, "Mana regeneration"),
        (Attribute.Power, "Power"), (Attribute.Armor, "Armor"), (Attribute.CriticalChance, "Critical chance"),
    ];

    /// <param name="level">As it is counted, from 0.</param>
    public Page_LevelUp_Global_Main(CharacterBaseStats stats, int level) : base(Theme.Play)
    {
        var values = Kit.Columns(2, Widgets.TouchSize + Gap.Tight);
        foreach (var (index, (attribute, title)) in Stats.Index())
        {
            var icon = Statistic.Of(attribute)!.Icon;
            var (before, after) = (TextAt(attribute, level - 1), TextAt(attribute, level));
            values.Add(Entering(new StatRow(icon, title, before, after == before ? "" : after), 0.6f + 0.1f * index));
        }
        var badge = Kit.HeroLevel(level + 1, BadgeSide);
        Entering(badge.GetBelow<Label>()!, 0.3f, fromScale: 2);
        this.With(
            Entering(new Label("Level up!", Texts.Headline), 0).Centered(Point.Center, 0, 740, 1000, 150),
            Entering(badge, 0.1f).Centered(Point.Center, 0, 370, BadgeSide, BadgeSide),
            EnteringLevels(level + 1, 0.45f).Centered(Point.Center, 0, 70, 900, 80),
            values.Centered(Point.Center, 0, -220, 980, 0),
            Entering(new Label("Without equipment", Texts.Body.Colored(Theme.Muted)), 0.6f).Centered(Point.Center, 0, -450, 900, 50));
        values.Fit = Fit.Height;

        string TextAt(string attribute, int level) =>
            BVViewExtensions.FormatAttributeValue(attribute, stats.GetStatValueAtLevel(attribute, level), addMinValues: true);
    }

    public override void InitPage()
    {
        base.InitPage();
        GameAudio.Play(LootSounds.LevelUp);
    }
}

/// <summary>A career's new level. What it unlocks has pages of its own.</summary>
public sealed class Page_LevelUp_Job_Main : Page_LevelUp
{
    public Page_LevelUp_Job_Main(CareerType careerType, int upgradeLevel) : base(careerType.Ramp)
    {
        var looks = UISettings.Instance!.GetCharacterPrefab(careerType);
        var name = Texts.Headline.Colored(GameParametersScriptable.Instance!.careerXPFillColors[(int)careerType]);
        this.With(
            Entering(new Label($"{careerType}", name), 0).Centered(Point.Center, 0, 740, 1000, 150),
            Entering(new Image(looks.bigImage), 0.1f).Centered(Point.Center, 0, 350, 520, 520),
            Entering(Kit.Level(upgradeLevel, 240), 0.35f, fromScale: 2).Centered(Point.Center, 0, 20, 240, 252),
            EnteringLevels(upgradeLevel, 0.6f).Centered(Point.Center, 0, -170, 900, 80));
    }

    public override void InitPage()
    {
        base.InitPage();
        GameAudio.Play(LootSounds.LevelUp);
    }
}
