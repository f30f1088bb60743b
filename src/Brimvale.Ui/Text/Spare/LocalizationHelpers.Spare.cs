namespace KYR;

public static partial class LocalizationHelpers
{
    /// <summary>The name of the element that holds a text of that language.</summary>
    public static string ToIsoCode(this Language language) => Codes.ElementAtOrDefault((int)language) ?? "EN";
}
