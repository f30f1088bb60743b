using Name = BV.Gameplay.GPAttributeFactory;
using Stat = BV.Gameplay.SpellEffect.StatisticList;

namespace BV;

// Attributes as players read them.
public static partial class BVViewExtensions
{
    public static List<Stat> AttributeNameToStats(string? attributeName) => attributeName switch
    {
        Name.AllBaseStats => [Stat.Armor, Stat.Power, Stat.Health, Stat.MaxMana],
        Name.Mana => [Stat.MaxMana],
        Name.ManaRegeneration => [Stat.ManaRegen],
        Name.AutoAttackSpeed => [Stat.AutoAttackSpeed],
        Name.AutoAttackSpeedPercent => [Stat.AutoAttackSpeedPercent],
        // All others are called what their statistic is.
        not null when Name.AttributeNameExists(attributeName) => [Enum.Parse<Stat>(attributeName)],
        _ => [Stat.None],
    };

    /// <param name="addMinValues">A critical blow's damage then includes what each one deals without any bonus.</param>
    public static string FormatAttributeValue(string? attributeName, int statValue, bool addMinValues) => attributeName switch
    {
        Name.AutoAttackSpeed or Name.ManaRegeneration => $"{statValue / 1000f:0.00}",
        Name.MoveSpeed => $"{statValue / 100f:0.00}",
        Name.CriticalChance => $"{statValue / 10f}%",
        Name.CriticalDamage => $"{Percent(statValue, addMinValues ? Parameters.minCriticalDamage : Rational.zero)}%",
        Name.HealthPercent or Name.ManaPercent or Name.ManaRegenerationPercent or Name.ArmorPercent or Name.PowerPercent
            or Name.AutoAttackSpeedPercent or Name.AutoAttackDamagePercent or Name.CoolDownReduction or Name.CastTimeReduction
            or Name.ThreatReduction or Name.ThreatAugmentation or Name.AdditionalHealPercent or Name.LifeStealPercent
            or Name.ManaStealPercent => $"{statValue}%",
        _ => $"{statValue}",
    };

    public static string FormatAttributeValueAsDifference(string? attributeName, int statValue) =>
        FormatAttributeValue(attributeName, statValue, addMinValues: false);

    /// <summary>Exact, and cut towards zero.</summary>
    static long Percent(int perMille, Rational plus) => plus.IsZero()
        ? perMille / 10
        : ((long)perMille * plus.GetDenominator() + 1000L * plus.GetNumerator()) / (10L * plus.GetDenominator());
}
