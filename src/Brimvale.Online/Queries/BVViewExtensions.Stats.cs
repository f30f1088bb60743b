using Brimvale.Engine.Ui;

namespace BV;

// Attributes as players read them.
public static partial class BVViewExtensions
{
    /// <param name="addMinValues">A critical blow's damage then includes what each one deals without any bonus.</param>
    public static string FormatAttributeValue(string? attributeName, int statValue, bool addMinValues) =>
        Statistic.Of(attributeName)?.Unit switch
        {
            StatisticUnit.Flow or StatisticUnit.Delay => $"{statValue / 1000f:0.00}",
            StatisticUnit.Length => $"{statValue / 100f:0.00}",
            StatisticUnit.PerMille => $"{statValue / 10f}%",
            StatisticUnit.CriticalPerMille => $"{Percent(statValue, addMinValues ? Parameters.minCriticalDamage : Rational.zero)}%",
            StatisticUnit.Percent => $"{statValue}%",
            _ => Counter.Grouped(statValue),
        };

    public static string FormatAttributeValueAsDifference(string? attributeName, int statValue) =>
        FormatAttributeValue(attributeName, statValue, addMinValues: false);

    /// <summary>Exact, and cut towards zero.</summary>
    static long Percent(int perMille, Rational plus) => plus.IsZero()
        ? perMille / 10
        : ((long)perMille * plus.GetDenominator() + 1000L * plus.GetNumerator()) / (10L * plus.GetDenominator());
}
