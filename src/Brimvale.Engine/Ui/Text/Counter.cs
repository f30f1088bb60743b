using System.Runtime.CompilerServices;

namespace Brimvale.Engine.Ui;

/// <summary>
/// A number or time that changes often: <c>counter.Set($"{mana}/{most}")</c> costs no painting and no memory, because its characters are
/// painted once for each style and then only placed. Digits share one width, so nothing jitters. No tags, left to right.
/// </summary>
public class Counter(TextStyle style, Align align = Align.Center) : Graphic
{
    const int Capacity = 32;

    readonly char[] text = new char[Capacity];
    readonly GlyphSet glyphs = GlyphSet.Of(style);
    int length;

    public ReadOnlySpan<char> Text => text.AsSpan(0, length);

    /// <summary>For texts that are no counters.</summary>
    public static string Grouped(long number) => number.ToString("N0", NumberText.Grouping);

    public void Set(long number) => Set($"{number}");

    public void Set(ReadOnlySpan<char> value)
    {
        length = 0;
        Append(value);
    }

    /// <summary>The writer has put the text in its place by the time this runs.</summary>
    public void Set([InterpolatedStringHandlerArgument("")] Writer text) => length = text.Length;

    protected override LayoutSize MeasureContent(Axis axis) => new(0, axis == Axis.Horizontal ? MeasureWidth() : glyphs.Height);

    private protected override void Draw(DrawList list, Rect rect)
    {
        if (list.IsRehearsal) glyphs.PaintDigitsAhead(list);
        float width = MeasureWidth(), fit = width > rect.Width ? MathF.Max(0, rect.Width) / width : 1;
        float left = rect.Min.X + (rect.Width - width * fit) * align switch { Align.Center => 0.5f, Align.Right => 1, _ => 0 };
        list.SetColor(Tint);

        // All outlines first, so that none covers a neighbour's face.
        for (int pass = style.Outline > 0 ? 0 : 1; pass < 2; pass++)
        {
            float x = left;
            foreach (char character in Text)
            {
                var glyph = glyphs[character];
                var size = glyph.Size * fit;
                var area = new Rect(new(x + (glyph.Advance * fit - size.X) / 2, rect.Center.Y - size.Y / 2), size);
                if (glyph.Resolve(list, outline: pass == 0) is { } sprite) list.Add(sprite, list.Cover(sprite, area));
                x += glyph.Advance * fit;
            }
        }
    }

    float MeasureWidth()
    {
        float width = 0;
        foreach (char character in Text) width += glyphs[character].Advance;
        return width;
    }

    void Append(ReadOnlySpan<char> part)
    {
        part = part[..Math.Min(part.Length, Capacity - length)];
        part.CopyTo(text.AsSpan(length));
        length += part.Length;
    }

    /// <summary>Writes an interpolated text straight into its counter.</summary>
    [InterpolatedStringHandler]
    public readonly ref struct Writer
    {
        readonly Counter counter;

        public Writer(int literalLength, int formattedCount, Counter counter)
        {
            this.counter = counter;
            counter.length = 0;
        }

        internal int Length => counter.length;

        public void AppendLiteral(string literal) => counter.Append(literal);
        public void AppendFormatted(string? part) => counter.Append(part);

        public void AppendFormatted<T>(T value, string? format = null) where T : ISpanFormattable
        {
            var free = counter.text.AsSpan(counter.length);
            if (value.TryFormat(free, out int written, format, NumberText.Grouping)) counter.length += written;
        }
    }
}
