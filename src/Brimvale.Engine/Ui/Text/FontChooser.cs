/*
 * Picks typefaces for TextLayout, which installs it both as the mapper for styled runs and as the
 * matcher for characters that need a fallback.
 */
using SkiaSharp;
using Topten.RichTextKit;

namespace Brimvale.Engine.Ui;

/// <summary>Tells the text shaper which typeface of a <see cref="Font"/> a character comes from.</summary>
sealed class FontChooser(Font font) : FontMapper, ICharacterMatcher
{
    public const int RegularWeight = 400, BoldWeight = 700;

    /// <summary>
    /// Only weight counts here: 700 and above gives the bold face. Slant is applied when TextLayout
    /// draws.
    /// </summary>
    public override SKTypeface TypefaceFromStyle(IStyle style, bool ignoreFontVariants) => style.FontWeight >= BoldWeight
        ? font.Bold
        : font.Regular;

    /// <summary>
    /// The font's own fallbacks are tried in their order, and the system's fonts only after them.
    /// </summary>
    public SKTypeface? MatchCharacter(string familyName, int weight, int width, SKFontStyleSlant slant, string[] bcp47, int character) =>
        Array.Find(font.Fallbacks, typeface => Has(typeface, character)) ?? SKFontManager.Default.MatchCharacter(character);

    static bool Has(SKTypeface typeface, int character)
    {
        using var probe = new SKFont(typeface);
        return probe.ContainsGlyph(character);
    }
}
