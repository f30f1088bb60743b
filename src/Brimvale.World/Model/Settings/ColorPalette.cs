/*
 * Holds a palette of named colours and looks one up by exact name, answering with the NoColor
 * marker when none matches.
 */
namespace BVModels;

public sealed class ColorPalette
{
    public int colorPaletteID;
    public string colorPaletteName = "";
    public Color[] colors = [];

    public Color GetColorByName(string colorName) => colors.FirstOrDefault(color => color.colorName == colorName, Color.NoColor);

    /// <summary>A named colour with components from 0 to 255. Nested, so that plain "Color" stays the one that is drawn with.</summary>
    public record struct Color(string colorName, short r, short g, short b, short a)
    {
        public static Color NoColor => new(nameof(NoColor), 0, 0, 0, 0);

        public static Color FromFloatValues(string colorName, float r, float g, float b, float a) =>
            new(colorName, Component(r), Component(g), Component(b), Component(a));

        /// <summary>
        /// Only the name decides: a fully transparent black under another name still counts as a
        /// colour.
        /// </summary>
        public readonly bool IsNoColor() => colorName == nameof(NoColor);

        /// <summary>
        /// Alpha comes last, two hexadecimal digits for each component: (255, 128, 0, 255) gives
        /// #FF8000FF.
        /// </summary>
        public readonly string ToHtmlColor() => $"#{r:X2}{g:X2}{b:X2}{a:X2}";

        public override readonly string ToString() => $"Color '{colorName}' ({r}, {g}, {b}, {a})";

        /// <summary>
        /// The cast cuts off the fraction: 0.5 gives 127.5 and so 127, while 1 gives 255.
        /// </summary>
        static short Component(float share) => (short)(int)(share * byte.MaxValue);
    }
}
