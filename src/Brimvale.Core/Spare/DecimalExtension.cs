using System.Globalization;

namespace KYR.Core;

public static class DecimalExtension
{
    /// <summary>A price with the culture's own symbol where the currency is that culture's, else behind its ISO code.</summary>
    public static string ToFormattedCurrencyString(this decimal currencyAmount, string isoCurrencyCode, CultureInfo userCulture)
    {
        try
        {
            return new RegionInfo(userCulture.Name).ISOCurrencySymbol == isoCurrencyCode
                ? currencyAmount.ToString("C", userCulture)
                : $"{isoCurrencyCode} {currencyAmount.ToString("N2", userCulture)}";
        }
        catch (ArgumentException)
        {
            // The culture names no region.
            return $"{isoCurrencyCode} {currencyAmount}";
        }
    }
}
