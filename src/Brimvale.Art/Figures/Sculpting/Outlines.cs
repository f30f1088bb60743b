using Brimvale.Engine.Geometry;

namespace Brimvale.Art.Figures.Sculpting;

/// <summary>Flat outlines for plates.</summary>
static class Outlines
{
    public static Dot[] Star(int tips, double outer, double inner) =>
        [.. Curves.Star(tips, (float)outer, (float)inner).Select(point => new Dot(point.X, point.Y))];

    /// <summary>A whole outline from its left half; points on the middle line are not doubled.</summary>
    public static Dot[] Mirrored(params Dot[] half) =>
        [.. half, .. half.Reverse().Where(dot => dot.X != 0).Select(dot => dot with { X = -dot.X })];

    public static Dot[] Scaled(this Dot[] outline, double factor) => [.. outline.Select(dot => (Dot)(dot.X * factor, dot.Y * factor))];
}
