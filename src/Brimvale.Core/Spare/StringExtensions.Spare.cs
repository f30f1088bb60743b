/*
 * Adds size, position and italic tags to texts, and copies a text to a given clipboard.
 */
namespace KYR;

public static partial class StringExtensions
{
    /// <summary>
    /// The cast drops fractions of a percent: 0.125 gives 12%.
    /// </summary>
    public static string InSizeRatio(this string text, float ratio) => $"<size={(int)(ratio * 100)}%>{text}</size>";
    public static string AtPos(this string text, float ratio) => $"<pos={(int)(ratio * 100)}%>{text}";
    public static string InItalic(this string text) => $"<i>{text}</i>";

    public static void CopyToClipboard(this string str, IClipboard clipboard) => clipboard.Text = str;
}
