using SkiaSharp;
using Topten.RichTextKit;

namespace Brimvale.Engine.Ui;

/// <summary>
/// A text broken into lines and shaped, in either writing direction. Shaping is for the main thread; its pictures paint anywhere.
/// </summary>
public sealed class TextLayout
{
    const int MostKept = 2000;
    const float Slant = -0.2f, CapitalHeight = 0.72f;

    static readonly Dictionary<(string, TextStyle, Align, float, bool), TextLayout> Kept = [];

    readonly TextStyle style;
    readonly TextBlock block;
    readonly List<GlyphRun> glyphRuns = [];
    readonly float left;

    TextLayout(string text, TextStyle style, Align align, float width, bool wrap)
    {
        this.style = style;
        var fonts = new FontChooser(style.Font);
        FontFallback.CharacterMatcher = fonts;
        block = new TextBlock { FontMapper = fonts, BaseDirection = TextDirection.Auto, MaxWidth = wrap ? MathF.Max(1, width) : null };
        var runs = RichText.Parse(text, style, width);
        foreach (var run in runs) block.AddText(run.Text, new RunStyle(run) { LineHeight = style.LineHeight });

        CharacterCount = block.Length;
        IsRightToLeft = ReadsRightToLeft(runs);
        Alignment = align switch { Align.Left => 0, Align.Center => 0.5f, Align.Right => 1, _ => IsRightToLeft ? 1 : 0 };
        block.BaseDirection = IsRightToLeft ? TextDirection.RTL : TextDirection.LTR;
        block.Alignment = Alignment switch { 0 => TextAlignment.Left, 1 => TextAlignment.Right, _ => TextAlignment.Center };
        if (!wrap) block.MaxWidth = block.MeasuredWidth + 1; // Lines are aligned only within a width.

        left = block.MeasuredPadding.Left;
        float furthest = block.Lines.Count == 0 ? 0 : block.Lines.Max(TakeGlyphs);
        Size = new(block.MeasuredWidth + furthest, block.MeasuredHeight);
        Picture = MakePicture(int.MaxValue);
    }

    [Flags]
    internal enum Parts { Outline = 1, Face = 2, Both = Outline | Face }

    public Vector2 Size { get; }

    /// <summary>Without the tags.</summary>
    public int CharacterCount { get; }
    public bool IsRightToLeft { get; }

    /// <summary>0 left, 1 right.</summary>
    internal float Alignment { get; }
    internal Picture Picture { get; }

    /// <param name="width">Where lines break, if they do, and what positions in percent refer to.</param>
    public static TextLayout Of(string text, TextStyle style, Align align = Align.Left, float width = 0, bool wrap = false)
    {
        if (Kept.TryGetValue((text, style, align, width, wrap), out var layout)) return layout;
        if (Kept.Count >= MostKept) Kept.Clear();
        return Kept[(text, style, align, width, wrap)] = new TextLayout(text, style, align, width, wrap);
    }

    /// <summary>How far from the left the caret stands before the character with this index.</summary>
    internal float CaretX(int character) => CharacterCount == 0 ? 0 : block.GetCaretInfo(new CaretPosition(character)).CaretXCoord - left;

    internal int CharacterAt(float x) => CharacterCount == 0 ? 0 : block.HitTest(x + left, Size.Y / 2).ClosestCodePointIndex;

    internal Picture MakePicture(int visibleCharacters, Parts parts = Parts.Both) =>
        new("text", (canvas, _) => Paint(canvas, visibleCharacters, parts))
        {
            Bleed = MathF.Ceiling(style.Outline + style.Drop + style.Size / 16),
        };

    /// <summary>The first letter decides, as in every editor.</summary>
    static bool ReadsRightToLeft(List<TextRun> runs) =>
        runs.SelectMany(run => run.Text).FirstOrDefault(char.IsLetter) is (>= '\u0590' and <= '\u08FF') or (>= '\uFB1D' and <= '\uFEFC');

    /// <summary>Copies a line out of the shaper, and returns how far position tags have moved its end.</summary>
    float TakeGlyphs(TextLine line)
    {
        float shift = 0;
        TextRun? previous = null;
        foreach (var run in line.Runs)
        {
            if (run.RunKind == FontRunKind.TrailingWhitespace || run.Glyphs.Length == 0) continue;
            var look = ((RunStyle)run.Style).Run;
            if (look.Position is { } position && look != previous && run.Start == run.StyleRun.Start)
                shift = position - (run.XCoord - left);
            previous = look;
            var places = Array.ConvertAll(run.GlyphPositions.ToArray(), place => new SKPoint(place.X + shift - left, place.Y));
            glyphRuns.Add(new(look, run.Typeface, run.Glyphs.ToArray(), places, run.Clusters.ToArray(), line.YCoord + line.BaseLine));
        }
        return shift;
    }

    /// <summary>First the outlines of all letters, then their faces, so that no outline covers a neighbour.</summary>
    void Paint(SKCanvas canvas, int visibleCharacters, Parts parts)
    {
        using var paint = new SKPaint { IsAntialias = true, StrokeJoin = SKStrokeJoin.Round, StrokeWidth = style.Outline * 2 };
        if (style.Outline > 0 && parts.HasFlag(Parts.Outline))
        {
            paint.Style = SKPaintStyle.StrokeAndFill;
            int copies = (int)MathF.Ceiling(style.Drop / MathF.Max(1, style.Outline / 2));
            foreach (var run in glyphRuns)
            {
                paint.Color = style.OutlineColor.WithAlpha(style.OutlineColor.a * run.Look.Color.a).ToSkia();
                for (int i = 0; i <= copies; i++) run.Draw(canvas, visibleCharacters, style.Drop * i / Math.Max(1, copies), paint);
            }
        }
        if (parts == Parts.Outline)
        {
            HollowOut(canvas, paint);
            return;
        }

        paint.Style = SKPaintStyle.Fill;
        foreach (var run in glyphRuns)
        {
            paint.Color = run.Look.Color.ToSkia();
            using var gradient = style.Foot is { } foot && run.Look.Color == style.Color ? run.Gradient(foot) : null;
            paint.Shader = gradient;
            run.Draw(canvas, visibleCharacters, 0, paint);
            paint.Shader = null;
        }
    }

    /// <summary>
    /// An outline that is drawn apart from its face would darken that as both fade. A thin seam
    /// stays, so that no ground shows between them.
    /// </summary>
    void HollowOut(SKCanvas canvas, SKPaint paint)
    {
        paint.Style = SKPaintStyle.Fill;
        paint.BlendMode = SKBlendMode.DstOut;
        foreach (var run in glyphRuns) run.Draw(canvas, int.MaxValue, 0, paint);
        paint.Style = SKPaintStyle.Stroke;
        paint.BlendMode = SKBlendMode.SrcOver;
        paint.StrokeWidth = style.Outline / 2;
        foreach (var run in glyphRuns) run.Draw(canvas, int.MaxValue, 0, paint);
    }

    sealed class RunStyle : Style
    {
        public RunStyle(TextRun run)
        {
            Run = run;
            FontSize = run.Size;
            FontWeight = run.Bold ? FontChooser.BoldWeight : FontChooser.RegularWeight;
        }

        public TextRun Run { get; }
    }

    /// <param name="Characters">For each glyph, the index of its first character in the whole text.</param>
    sealed record GlyphRun(TextRun Look, SKTypeface Typeface, ushort[] Glyphs, SKPoint[] Places, int[] Characters, float Baseline)
    {
        public void Draw(SKCanvas canvas, int visibleCharacters, float down, SKPaint paint)
        {
            int count = Characters.Count(character => character < visibleCharacters);
            if (count == 0) return;
            int first = Characters[0] < visibleCharacters ? 0 : Glyphs.Length - count; // A run from right to left begins at its end.

            using var font = new SKFont(Typeface, Look.Size)
            {
                Subpixel = true, Hinting = SKFontHinting.None, SkewX = Look.Italic ? Slant : 0,
            };
            using var builder = new SKTextBlobBuilder();
            builder.AddPositionedRun(Glyphs.AsSpan(first, count), font, Places.AsSpan(first, count));
            using var blob = builder.Build();
            canvas.DrawText(blob, 0, down, paint);
        }

        public SKShader Gradient(Color foot) => SKShader.CreateLinearGradient(
            new(0, Baseline - Look.Size * CapitalHeight), new(0, Baseline),
            [Look.Color.ToSkia(), Look.Color.ToSkia(), foot.ToSkia()], [0, 0.35f, 1], SKShaderTileMode.Clamp);
    }
}
