using Brimvale.Art.Colors;
using Brimvale.Engine.Geometry;

namespace Brimvale.Art.Figures.Sculpting;

/// <summary>What a part is made of. A bare 0xRRGGBB is matte paint; every paint is shaded towards the foot of its part.</summary>
readonly record struct Paint(Vector3 Color, float Shine = 0, float Brush = 0, Dye Dye = Dye.None)
{
    // Shade is cooler as well as darker.
    static readonly Vector3 Shade = new(0.82f, 0.78f, 0.86f);

    /// <summary>The colour at the top of a part or the end of a tube; null: one colour.</summary>
    Vector3? End { get; init; }

    public bool IsBlend => End is not null;
    public Paint Dark => this with { Color = Color * Shade * 0.85f, End = End * Shade * 0.85f };
    public Paint Pale => this with { Color = Color.Mix(Vector3.One, 0.35f), End = End?.Mix(Vector3.One, 0.35f) };

    public static implicit operator Paint(int rgb) => new(Palette.Hex(rgb));
    public static Paint Metal(int rgb, float shine = 0.8f) => new(Palette.Hex(rgb), shine);
    public static Paint Glow(int rgb, float strength = 0.6f) => new(Palette.Hex(rgb), -strength);
    public static Paint Blend(Paint start, Paint end) => start.To(end);
    public static Paint Rough(int rgb) => new(Palette.Hex(rgb), Brush: 0.4f);
    /// <summary>Takes its colour from the hero who wears it, multiplied by <paramref name="tint"/>.</summary>
    public static Paint Dyed(Dye dye, int tint = 0xFFFFFF) => new(Palette.Hex(tint), Dye: dye);

    public Paint To(Paint end) => this with { End = end.Color };

    public Vector3 At(float share) => Vector3.Lerp(IsBlend || Shine < 0 ? Color : Color * Shade, End ?? Color, share);
}
