using System.Diagnostics.CodeAnalysis;
using System.Text;
using static System.Globalization.UnicodeCategory;

namespace BVModels;

/// <summary>Other players read a name, so all of it must show, and it must not turn the text around it.</summary>
public static class HeroName
{
    public const int MaxLength = 19;

    public static bool IsValid([NotNullWhen(true)] string? name) => !string.IsNullOrWhiteSpace(name) && name.Length <= MaxLength
        && name.EnumerateRunes().All(Shows) && !name.EnumerateRunes().All(sign => Rune.IsWhiteSpace(sign) || IsAccent(sign));

    // Half of a surrogate pair arrives as the replacement character.
    static bool Shows(Rune sign) => sign.Value == ' ' || (sign != Rune.ReplacementChar && !IsBlank(sign.Value)
        && Rune.GetUnicodeCategory(sign)
            is not (Control or Format or SpaceSeparator or LineSeparator or ParagraphSeparator or PrivateUse or OtherNotAssigned));

    static bool IsAccent(Rune sign) => Rune.GetUnicodeCategory(sign) is NonSpacingMark or EnclosingMark;

    /// <summary>Fillers, joiners and variation selectors that Unicode files among letters, marks and symbols.</summary>
    static bool IsBlank(int code) => code is 0x34F or 0x115F or 0x1160 or 0x17B4 or 0x17B5 or (>= 0x180B and <= 0x180F) or 0x2800
        or 0x3164 or (>= 0xFE00 and <= 0xFE0F) or 0xFFA0 or 0xFFFC or 0x1D159 or (>= 0xE0100 and <= 0xE01EF);
}
