using System.Globalization;

namespace KYR.Core;

/// <summary>How players read numbers.</summary>
public static class NumberText
{
    /// <summary>A large number's thousands stand apart, with a space between them at which no line breaks.</summary>
    public static readonly NumberFormatInfo Grouping = new() { NumberGroupSeparator = "\u00A0" };
}
