/*
 * Assembles the arch from icon parts in grid units, with y growing downwards. Build adds podium,
 * pillars, vault and ivy in that order, so that later parts lie over earlier ones. All share one
 * seeded random generator: each painting gives the same arch, but one more or one fewer draw
 * changes everything after it.
 */
using Brimvale.Engine.Ui;
using SkiaSharp;

namespace Brimvale.Art.Interface;

/// <summary>An overgrown stone arch on a podium, drawn with the icon painter: scenery and icons share one hand.</summary>
public static class HeroArch
{
    // On a grid 800 wide: where the vault springs from the pillars, its radii, and where the pillars stand
    const float Grid = 800, Center = 400, Spring = 400, Inner = 286, Outer = 384, Foot = 905;

    /// <summary>The frame around the 3D hero. Its opening stays clear.</summary>
    public static readonly Picture Frame =
        new("arch", (canvas, size) => IconPainter.Paint(canvas, new(Build(), Grid), size.Width)) { Bleed = 40 };

    static List<IconPart> Build()
    {
        var parts = new List<IconPart>();
        var random = new Random(3);
        parts.Add(new(Slab(390, 82, 42), "stone"));
        parts.Add(new(Slab(376, 68, 0), "bone"));
        parts.Add(new(Slab(250, 48, 0), "blue", PartKind.Inlay));
        Pillar(parts, Center - Outer, random);
        Pillar(parts, Center + Inner, random);
        Vault(parts, random);
        Ivy(parts, [(34, 884), (18, 800), (40, 716), (12, 636), (36, 552), (20, 468), (44, 392)], random);
        Ivy(parts, [(548, 52), (616, 88), (676, 138), (726, 200), (756, 270), (778, 344), (764, 420)], random);
        return parts;
    }

    /// <summary>A round slab seen from the front and above.</summary>
    static SKPath Slab(float rx, float ry, float thickness)
    {
        const float y = Foot + 16;
        // The upper half of an ellipse, a drop by the thickness, and the lower half back. With
        // thickness 0 it is a whole ellipse.
        return Brush.Path($"""
            M{Center - rx} {y} A{rx} {ry} 0 0 1 {Center + rx} {y}
            L{Center + rx} {y + thickness} A{rx} {ry} 0 0 1 {Center - rx} {y + thickness} Z
            """);
    }

    static void Pillar(List<IconPart> parts, float x, Random random)
    {
        for (float y = Foot - 4; y > Spring + 1;)
        {
            float height = random.Next(74, 100), wider = random.Next(0, 10);
            // A stone that would leave less than 40 to fill is stretched to end exactly at the
            // spring: from y = 530, a height of 95 becomes 130. This also ends the loop.
            if (y - height < Spring + 40) height = y - Spring;
            parts.Add(new(Brush.Rounded(new SKRect(x - wider, y - height, x + Outer - Inner + wider, y), 8), "stone"));
            y -= height;
        }
    }

    static void Vault(List<IconPart> parts, Random random)
    {
        const int stones = 11, keystone = stones / 2;
        for (int i = 0; i < stones; i++)
        {
            // Runs from the left (π) over the top (1.5 π) to the right (2 π). The count must be
            // odd for the keystone to sit in the middle.
            float from = MathF.PI * (1 + (float)i / stones), to = from + MathF.PI / stones, middle = (from + to) / 2;
            float outer = Outer + (i == keystone ? 26 : random.Next(0, 12));
            // The control points lie a little outside the circle, because a quadratic curve passes
            // halfway between chord and control: inside, (283 + 290) / 2 is about 286.
            SKPoint a = On(from, Inner), b = On(middle, Inner + 4), c = On(to, Inner), d = On(to, outer),
                e = On(middle, outer + 8), f = On(from, outer);
            parts.Add(new(Brush.Path($"M{a.X} {a.Y} Q{b.X} {b.Y} {c.X} {c.Y} L{d.X} {d.Y} Q{e.X} {e.Y} {f.X} {f.Y} Z"),
                i == keystone ? "gold" : "stone"));
        }
        parts.Add(new(Brush.Path($"M400 12 L428 48 L400 92 L372 48 Z"), "blue"));
        parts.Add(new(Brush.Path($"M400 12 L400 48 L372 48 Z"), "white", PartKind.Inlay));

        static SKPoint On(float angle, float radius) => new(Center + MathF.Cos(angle) * radius, Spring + MathF.Sin(angle) * radius);
    }

    /// <summary>Leaves in tufts along a stem, with a blossom here and there.</summary>
    static void Ivy(List<IconPart> parts, (float X, float Y)[] stem, Random random)
    {
        foreach (var (x, y) in stem)
        {
            int leaves = random.Next(2, 5);
            float turn = random.Next(360);
            for (int i = 0; i < leaves; i++)
            {
                var leaf = Brush.Path($"M0 6 C-8 -12 -30 -10 -36 -30 C-20 -36 -12 -34 0 -54 C12 -34 20 -36 36 -30 C30 -10 8 -12 0 6 Z");
                float size = .55f + random.NextSingle() * .55f;
                // Read from the last to the first: the leaf is scaled and turned about its root at
                // the origin, and only then moved to the stem. Transform changes the path itself,
                // so each leaf needs its own.
                leaf.Transform(SKMatrix.CreateTranslation(x + random.Next(-14, 15), y + random.Next(-14, 15))
                    .PreConcat(SKMatrix.CreateRotationDegrees(turn + i * 360f / leaves + random.Next(-20, 20)))
                        .PreConcat(SKMatrix.CreateScale(size, size)));
                parts.Add(new(leaf, "leaf"));
            }
            if (random.Next(3) == 0) parts.Add(new(Brush.Circle(x, y, 13), "pink"));
        }
    }
}
