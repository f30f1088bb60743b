using System.Globalization;

namespace Brimvale.Engine.Ui;

/// <summary>A stretch of text with one look.</summary>
/// <param name="Position">Where on its line it begins, in units; null: after what comes before.</param>
public readonly record struct TextRun(string Text, Color Color, float Size, bool Bold, bool Italic, float? Position = null);

/// <summary>
/// The tags of texts: color (a name, #RRGGBB or #RRGGBBAA), size and pos (units or percent), b, i and noparse. They nest, overlap and may
/// stay open. What is no known tag is shown as it stands.
/// </summary>
public static class RichText
{
    const string NoParse = "<noparse>", EndOfNoParse = "</noparse>";
    const float SmallestSize = 1, LargestSize = 500;

    static readonly Dictionary<string, Color> Names = new(StringComparer.OrdinalIgnoreCase)
    {
        ["white"] = Color.White, ["black"] = Color.Black, ["grey"] = Color.Grey, ["red"] = Color.Red,
        ["green"] = Color.Green, ["blue"] = Color.Blue,
        ["cyan"] = Color.Cyan, ["magenta"] = Color.Magenta, ["yellow"] = Color.Yellow, ["orange"] = Color.Hex(0xFF8000),
        ["purple"] = Color.Hex(0xA020F0),
    };

    /// <summary>
    /// Makes a text from another person show letter for letter, whatever tags it holds. Wrapping
    /// it in noparse is not enough: it can close that.
    /// </summary>
    public static string Neutralise(string text) => text.Replace("<", NoParse + "<" + EndOfNoParse, StringComparison.Ordinal);

    /// <param name="width">What a position in percent is a share of.</param>
    public static List<TextRun> Parse(string text, TextStyle style, float width = 0)
    {
        var reader = new Reader(style, width);
        int start = 0;
        for (int open = text.IndexOf('<'); open >= 0; open = text.IndexOf('<', Math.Max(start, open + 1)))
        {
            int close = text.IndexOf('>', open);
            if (close < 0) break;
            if (text.AsSpan(open).StartsWith(NoParse, StringComparison.Ordinal))
            {
                int end = text.IndexOf(EndOfNoParse, close, StringComparison.Ordinal);
                reader.Write(text[start..open] + text[(close + 1)..(end < 0 ? text.Length : end)]);
                start = end < 0 ? text.Length : end + EndOfNoParse.Length;
            }
            else if (reader.Recognise(text[(open + 1)..close]) is { } apply)
            {
                reader.Write(text[start..open]);
                apply();
                start = close + 1;
            }
        }
        reader.Write(text[start..]);
        return reader.Runs;
    }

    sealed class Reader(TextStyle style, float width)
    {
        readonly Stack<Color> colors = [];
        readonly Stack<float> sizes = [];
        int bold, italic;
        float? position;

        public List<TextRun> Runs { get; } = [];

        public void Write(string text)
        {
            if (text.Length == 0) return;
            var color = colors.Count > 0 ? colors.Peek() : style.Color;
            float size = sizes.Count > 0 ? sizes.Peek() : style.Size;
            Runs.Add(new(text, color, size, style.Bold || bold > 0, style.Italic || italic > 0, position));
            position = null;
        }

        /// <summary>What the tag does; null when it is none.</summary>
        public Action? Recognise(string tag) => tag.Split('=', 2) switch
        {
            ["b"] => () => bold++,
            ["/b"] => () => bold = Math.Max(0, bold - 1),
            ["i"] => () => italic++,
            ["/i"] => () => italic = Math.Max(0, italic - 1),
            ["color", var value] when ReadColor(value.Trim('"')) is { } color => () => colors.Push(color),
            ["/color"] => () => colors.TryPop(out _),
            ["size", var value] when ReadLength(value, style.Size) is { } size =>
                () => sizes.Push(Math.Clamp(size, SmallestSize, LargestSize)),
            ["/size"] => () => sizes.TryPop(out _),
            ["pos", var value] when ReadLength(value, width) is { } at => () => position = at,
            ["/pos"] or ["/noparse"] or ["/style"] => DoNothing,
            _ => null,
        };

        static void DoNothing() { }

        Color? ReadColor(string value)
        {
            if (style.NamedColors?.TryGetValue(value, out var own) == true) return own;
            if (Names.TryGetValue(value, out var named)) return named;
            if (value is not ['#', .. { Length: 6 or 8 } digits]
                || !uint.TryParse(digits, NumberStyles.AllowHexSpecifier, null, out uint number)) return null;
            return digits.Length == 6 ? Color.Hex(number) : Color.Hex(number >> 8, (number & 255) / 255f);
        }

        static float? ReadLength(string value, float whole)
        {
            if (!float.TryParse(value.TrimEnd('%'), out float length) || !float.IsFinite(length)) return null;
            return value.EndsWith('%') ? length * whole / 100 : length;
        }
    }
}
