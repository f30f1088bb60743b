/*
 * Puts markup tags around texts and turns identifiers into readable labels. Each tag method
 * returns a new string, so calls can be chained and the tags nest. The named colours go through
 * InColor with a Color, which writes its hexadecimal form.
 */
using System.Text;

namespace KYR;

/// <summary>Wraps texts in the tags that labels and the log understand.</summary>
public static partial class StringExtensions
{
    public static string InSize(this string text, int size) => $"<size={size}>{text}</size>";
    public static string InColor(this string text, Color color) => $"<color=#{color.ToHex()}>{text}</color>";
    public static string InColor(this string text, string color) => $"<color={color}>{text}</color>";
    public static string InRed(this string text) => text.InColor(Color.Red);
    public static string InGreen(this string text) => text.InColor(Color.Green);
    public static string InBlue(this string text) => text.InColor(Color.Blue);
    public static string InCyan(this string text) => text.InColor(Color.Cyan);
    public static string InMagenta(this string text) => text.InColor(Color.Magenta);
    public static string InYellow(this string text) => text.InColor(Color.Yellow);
    public static string InOrange(this string text) => text.InColor(new Color(1, 0.5f, 0));
    public static string InBold(this string text) => $"<b>{text}</b>";

    /// <summary>A label from an identifier: "Level10Boss" becomes "Level 10 Boss".</summary>
    public static string BeautifyName(this string label)
    {
        // Each letter adds one space at the very most, so twice the length is enough.
        var words = new StringBuilder(label.Length * 2);
        // Both flags start as true so that no space is put before the first letter.
        var afterDigit = true;
        var afterCapital = true;
        foreach (var letter in label.AsSpan().TrimStart('_'))
        {
            var digit = char.IsAsciiDigit(letter);
            var capital = char.IsAsciiLetterUpper(letter);
            // A space goes only where a run of digits or capitals begins: "Level10Boss" gets one
            // before 1 and one before B, but "HTTP" stays whole.
            if ((digit && !afterDigit) || (capital && !afterCapital)) words.Append(' ');
            words.Append(letter == '_' ? ' ' : letter);
            afterDigit = digit;
            afterCapital = capital;
        }
        return words.ToString();
    }
}
