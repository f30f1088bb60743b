/*
 * Caches shaped characters so that a Counter can place them one by one without shaping its text
 * again. Counters with equal styles share one set through Of, and the indexer adds a glyph when
 * its character is first asked for. Each glyph paints outline and face apart, which lets the
 * counter draw all outlines before any face.
 */
namespace Brimvale.Engine.Ui;

/// <summary>The characters that counters have used, in one style.</summary>
sealed class GlyphSet
{
    const string Digits = "0123456789";

    static readonly Dictionary<TextStyle, GlyphSet> Sets = [];

    readonly TextStyle style;
    readonly Dictionary<char, Glyph> glyphs = [];
    readonly float digitWidth;

    /// <summary>
    /// Drops every set when the frame loop resets; later calls to Of build new ones.
    /// </summary>
    static GlyphSet() => FrameLoop.Resetting += Sets.Clear;

    GlyphSet(TextStyle style)
    {
        this.style = style;
        // The width of "0" becomes the advance of all ten digits, so a "1" takes as much room and
        // the number doesn't shift as it changes.
        digitWidth = Shape("0").Size.X;
        Height = Shape("0").Size.Y;
    }

    public float Height { get; }

    public Glyph this[char character] => glyphs.TryGetValue(character, out var glyph) ? glyph : glyphs[character] = Make(character);

    public static GlyphSet Of(TextStyle style) => Sets.TryGetValue(style, out var set) ? set : Sets[style] = new GlyphSet(style);

    /// <summary>
    /// Called during a rehearsal draw, so that digits not yet in the text are resolved before they
    /// are needed; the returned sprites are not used.
    /// </summary>
    public void PaintDigitsAhead(DrawList list)
    {
        foreach (char digit in Digits)
        {
            if (style.Outline > 0) this[digit].Resolve(list, outline: true);
            this[digit].Resolve(list, outline: false);
        }
    }

    // A space has a width only before something else.
    Glyph Make(char character) =>
        new(Shape($"{character}"), char.IsAsciiDigit(character) ? digitWidth : Shape($"{character}0").Size.X - digitWidth);

    /// <summary>
    /// Neutralised, so that a "&lt;" is shaped as a character and not read as a tag.
    /// </summary>
    TextLayout Shape(string text) => TextLayout.Of(RichText.Neutralise(text), style);

    public sealed class Glyph(TextLayout layout, float advance)
    {
        readonly Picture outlinePicture = layout.MakePicture(int.MaxValue, TextLayout.Parts.Outline);
        readonly Picture facePicture = layout.MakePicture(int.MaxValue, TextLayout.Parts.Face);
        SpriteSlot outlineSlot, faceSlot;

        public Vector2 Size => layout.Size;
        public float Advance => advance;

        public Sprite? Resolve(DrawList list, bool outline) =>
            outline ? outlineSlot.Resolve(list, outlinePicture, Size) : faceSlot.Resolve(list, facePicture, Size);
    }
}
