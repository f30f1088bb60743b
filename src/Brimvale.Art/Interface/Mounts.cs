/*
 * Paints mounts and marks as vector pictures, at whatever size the painter is handed. Those that
 * depend on a colour are methods that go through Frames.Once with a name and the ramp; the others
 * are static fields. Some scale the canvas from a fixed grid, so their outlines grow with the
 * picture; others compute from the size but keep outlines of fixed width. Layers go from back to
 * front, with the ink before the colours that cover its middle.
 */
using Brimvale.Engine.Ui;
using KYR.Core;
using SkiaSharp;

namespace Brimvale.Art.Interface;

/// <summary>What icons and numbers are mounted on, and the marks around them.</summary>
public static class Mounts
{
    /// <summary>Leads from a plate to what it tells about.</summary>
    public static readonly Picture Pointer = new("pointer", (canvas, size) =>
    {
        using var arrow = Brush.Path($"M0 30 L26 4 Q30 0 34 4 L60 30 Z");
        canvas.Scale(size.Width / 60, size.Height / 30);
        canvas.Fill(arrow, Theme.Ink);
        // Its base lies one unit below that of the ink, so the outline runs along the two slopes
        // and leaves the base open.
        using var inner = Brush.Path($"M9 31 L30 9 L51 31 Z");
        canvas.Fill(inner, Theme.Sun);
    });

    /// <summary>The tile of an item: rounded square in the colour of its rarity, with light behind the item.</summary>
    public static Picture Tile(Ramp c) => Frames.Once("tile", c, () => new Picture("tile", (canvas, size) =>
    {
        var area = SKRect.Create(size.Width, size.Height);
        // At width 200 the radius is 36 and the band 11. Each inner shape takes its inset off the
        // radius as well (rim 36 - 4 = 32, inner 36 - 15 = 21), which keeps the corners concentric
        // and the bands even.
        float radius = size.Width * 0.18f, band = size.Width * 0.055f;
        using var outer = Brush.Rounded(area, radius);
        canvas.Shadow(outer, 5, 4, 0.32f);
        canvas.Fill(outer, Theme.Ink);
        using var rim = Brush.Rounded(area.Inset(4), radius - 4);
        canvas.FillDown(rim, c.Light, c.Base, c.Shade);
        using var inner = Brush.Rounded(area.Inset(4 + band), radius - 4 - band);
        canvas.FillAround(inner, new(size.Width / 2, size.Height * 0.42f), size.Width * 0.68f, c.Light, c.Base, c.Shade, c.Deep);
        // The rays are clipped to the inner shape; the clip has to be undone before the edge is
        // drawn.
        canvas.Save();
        canvas.ClipPath(inner, antialias: true);
        canvas.Rays(size.Width / 2, size.Height * 0.46f, size.Width * 0.75f, 10, Color.White.WithAlpha(0.22f), 0.2f);
        canvas.Restore();
        canvas.Edge(inner, 0, 4, c.Deep.WithAlpha(0.55f), 2);
    })
    { Bleed = 12 });

    /// <summary>A cut stone in the colour of a rarity.</summary>
    public static Picture Gem(Ramp c) => Frames.Once("gem", c, () => new Picture("gem", (canvas, size) =>
    {
        canvas.Scale(size.Width / 52, size.Height / 58);
        using var stone = Brush.Path($"M26 3 L49 18 L49 40 L26 55 L3 40 L3 18 Z");
        using var table = Brush.Path($"M26 13 L40 22 L40 36 L26 45 L12 36 L12 22 Z");
        // The stroke is centred on the outline, and the fill then covers its inner half: 4 of the
        // 8 units stay visible. At the left side they reach from 3 to -1, past the grid, which the
        // bleed allows for.
        canvas.Line(stone, Theme.Ink, 8);
        canvas.FillDown(stone, c.Light, c.Base, c.Shade);
        canvas.FillDown(table, Color.Lerp(c.Light, Color.White, 0.5f), c.Light, c.Base);
    })
    { Bleed = 4 });

    /// <summary>A round medallion with a golden ring: spells, portraits.</summary>
    public static Picture Medallion(Ramp c) => Frames.Once("medallion", c, () => new Picture("medallion", (canvas, size) =>
    {
        // At width 200, r is 100 and the ring 15: gold begins at radius 95, ink at 80 and the
        // coloured disc at 77. Portraits.Get repeats this sum for its clip, so a change here must
        // be made there too.
        float r = size.Width / 2, ring = size.Width * 0.075f;
        using var outer = Brush.Circle(r, r, r);
        canvas.Shadow(outer);
        canvas.Fill(outer, Theme.Ink);
        using var metal = Brush.Circle(r, r, r - 5);
        var m = Theme.Gold;
        canvas.FillDown(metal, m.Light, m.Base, m.Shade, m.Base);
        canvas.Edge(metal, 0, 3, Color.Lerp(m.Light, Color.White, 0.6f));
        canvas.Edge(metal, 0, -4, m.Deep.WithAlpha(0.7f));
        using var line = Brush.Circle(r, r, r - 5 - ring);
        canvas.Fill(line, Theme.Ink);
        using var inner = Brush.Circle(r, r, r - 8 - ring);
        canvas.FillAround(inner, new(r, r * 0.75f), r, c.Light, c.Base, c.Shade, c.Deep);
        canvas.Save();
        canvas.ClipPath(inner, antialias: true);
        canvas.Rays(r, r, r, 9, Color.White.WithAlpha(0.14f), 0.3f);
        canvas.Restore();
        canvas.Edge(inner, 0, 6, c.Deep.WithAlpha(0.6f), 3);
    })
    { Bleed = 16 });

    /// <summary>A soft light, to be shown additively.</summary>
    public static readonly Picture Glow = new("glow", (canvas, size) =>
    {
        using var disc = Brush.Circle(size.Width / 2, size.Height / 2, size.Width / 2);
        // White, so that a tint alone decides the colour, as in Logo and Motes. The alpha falls to
        // 0 at the rim and leaves no visible edge.
        canvas.FillAround(disc, new(size.Width / 2, size.Height / 2), size.Width / 2, Color.White,
            Color.White.WithAlpha(0.45f), Color.White.WithAlpha(0.12f), Color.White.WithAlpha(0));
    })
    { Stretches = true };

    /// <summary>A plain disc, for the sweep of a cool-down.</summary>
    public static readonly Picture Disc = new("disc", (canvas, size) =>
    {
        using var disc = Brush.Circle(size.Width / 2, size.Height / 2, size.Width / 2);
        canvas.Fill(disc, Color.White);
    });

    /// <summary>Marks the chosen one of several round or square things.</summary>
    public static readonly Picture Selector =
        new("selector", (canvas, size) => Mark(canvas, Brush.Circle(size.Width / 2, size.Height / 2, size.Width / 2 - 8))) { Bleed = 4 };
    public static readonly Picture SquareSelector = new("square selector",
        (canvas, size) => Mark(canvas, Brush.Rounded(SKRect.Create(size.Width, size.Height).Inset(8), 44)))
    { Bleed = 4 };

    static void Mark(SKCanvas canvas, SKPath line)
    {
        // Three strokes on one line, each narrower than the last: 4 units of ink and 3 of gold
        // remain on either side of the light core. The widest reaches 8.5 outwards, hence the
        // inset of 8 and the bleed in both selectors.
        canvas.Line(line, Theme.Ink, 17);
        canvas.Line(line, Theme.Sun, 9);
        canvas.Line(line, Color.Hex(0xFFF6C8), 3);
    }

    /// <summary>The small red mark that something waits.</summary>
    public static readonly Picture Pellet = new("pellet", (canvas, size) =>
    {
        float r = size.Width / 2;
        using var outer = Brush.Circle(r, r, r);
        canvas.Shadow(outer, 3, 3, 0.35f);
        canvas.Fill(outer, Color.White);
        using var inner = Brush.Circle(r, r, r - 5);
        canvas.FillDown(inner, Theme.Danger.Light, Theme.Danger.Base, Theme.Danger.Shade);
    })
    { Bleed = 8 };

    /// <summary>A small shield that carries a level.</summary>
    public static readonly Picture LevelBadge = new("level badge", (canvas, size) =>
    {
        using var shield = Brush.Path($"M50 0 C66 8 84 10 98 8 C102 52 88 82 50 104 C12 82 -2 52 2 8 C16 10 34 8 50 0 Z");
        canvas.Save();
        canvas.Scale(size.Width / 100, size.Height / 104);
        canvas.Shadow(shield, 5, 4);
        canvas.Line(shield, Theme.Ink, 12);
        canvas.FillDown(shield, Theme.Gold.Light, Theme.Gold.Base, Theme.Gold.Shade);
        // The same shield again, smaller, so that the gold beneath is left as a rim. At 0.78 it is
        // 78 of 100 wide, and 11 on the left leaves 11 on the right.
        canvas.Translate(11, 10);
        canvas.Scale(0.78f);
        canvas.FillDown(shield, Theme.Knight.Base, Theme.Knight.Shade, Theme.Knight.Deep);
        canvas.Edge(shield, 0, 6, Theme.Knight.Light);
        canvas.Restore();
    })
    { Bleed = 28 };
}
