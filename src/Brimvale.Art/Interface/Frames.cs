/*
 * Draws the parts of the interface as Picture objects, each made from a name and a drawing
 * function of canvas and size. The drawings stack shapes from back to front, so a later call
 * covers part of an earlier one and leaves rims and lips showing. Pictures with fixed colours are
 * kept in static fields. Those that take a Ramp go through Once, which stores them in Made, so
 * asking again for the same colour gives the same object.
 */
using Brimvale.Engine.Ui;
using KYR.Core;
using SkiaSharp;

namespace Brimvale.Art.Interface;

/// <summary>Buttons, panels and bars. Each is one drawing, painted for the size it is used at.</summary>
public static class Frames
{
    const float Outline = 5;
    /// <summary>
    /// Shared by Field and FieldEnd, whose fills have to match for the one to blend into the other.
    /// </summary>
    static readonly Color FieldTop = Color.Lerp(Theme.Paper.Shade, Theme.Paper.Deep, 0.25f);
    /// <summary>
    /// The name is part of the key, so two kinds of picture under one name would share whichever
    /// was made first.
    /// </summary>
    static readonly Dictionary<(string, Ramp), Picture> Made = [];

    /// <summary>One picture for each colour, however often it is asked for.</summary>
    internal static Picture Once(string name, Ramp ramp, Func<Picture> make) =>
        Made.TryGetValue((name, ramp), out var p) ? p : Made[(name, ramp)] = make();

    /// <summary>A thick key of coloured wax: face, lip below, gloss above.</summary>
    public static Picture Button(Ramp c) => Once("button", c, () => new Picture("button", (canvas, size) =>
    {
        // Both follow the height up to a limit: at 100 high the radius is 30 and the lip 9, and
        // from about 145 on they stay at 38 and 13.
        float radius = MathF.Min(38, size.Height * 0.3f), lip = MathF.Min(13, size.Height * 0.09f);
        var area = SKRect.Create(size.Width, size.Height);
        using var outer = Brush.Rounded(area, radius);
        canvas.Shadow(outer);
        canvas.Fill(outer, Theme.Ink);
        // Body and face share three sides, but the face ends higher by the lip, so the darker body
        // shows below it: at 100 high they end at 95 and 86. Taking Outline off the radius too
        // keeps the rim evenly wide round the corners.
        using var body = Brush.Rounded(area.Inset(Outline), radius - Outline);
        canvas.FillDown(body, c.Shade, c.Deep);
        using var face = Brush.Rounded(area.Inset(Outline, Outline, Outline, Outline + lip), radius - Outline);
        canvas.FillDown(face, Color.Lerp(c.Base, c.Light, 0.55f), c.Base, Color.Lerp(c.Base, c.Shade, 0.55f));
        canvas.Edge(face, 0, 4, Color.Lerp(c.Light, Color.White, 0.55f));
        canvas.Edge(face, 0, -3, c.Shade);

        var gloss = face.Bounds.Inset(9, 9, 9, 0);
        // At 100 high the face measures 81 and the gloss about 29, so its radius is held to half
        // of that, 14.6, rather than 16.
        gloss.Bottom = gloss.Top + face.Bounds.Height * 0.36f;
        using var shine = Brush.Rounded(gloss, MathF.Min(radius - 14, gloss.Height / 2));
        canvas.FillDown(shine, Color.White.WithAlpha(0.38f), Color.White.WithAlpha(0.06f));
    })
    { Bleed = 16 });

    /// <summary>A dark, slightly translucent plate for bars over a scene.</summary>
    public static Picture Plate => Plaque(Theme.Night);

    /// <summary>The plate in any colour.</summary>
    public static Picture Plaque(Ramp c) => Once("plate", c, () => new Picture("plate", (canvas, size) =>
    {
        var area = SKRect.Create(size.Width, size.Height);
        using var outer = Brush.Rounded(area, 26);
        canvas.Shadow(outer, 6, 6, 0.3f);
        canvas.Fill(outer, Theme.Ink.WithAlpha(0.92f));
        using var face = Brush.Rounded(area.Inset(4), 22);
        canvas.FillDown(face, c.Base, c.Shade);
        canvas.Edge(face, 0, 3, c.Light.WithAlpha(0.8f));
    })
    { Bleed = 14, Border = 30 });

    /// <summary>A hollow in the surface: holds numbers.</summary>
    public static readonly Picture Hollow = new("hollow", (canvas, size) =>
    {
        var area = SKRect.Create(size.Width, size.Height);
        float radius = size.Height / 2;
        // Reaches 1 unit further at the sides and 3 further down than the hollow drawn over it, so
        // only a thin light lip stays visible.
        using var rim = Brush.Rounded(area.Inset(-1, 0, -1, -3), radius);
        canvas.Fill(rim, Theme.Night.Light.WithAlpha(0.55f));
        using var outer = Brush.Rounded(area, radius);
        canvas.FillDown(outer, Theme.Ink, Theme.Night.Deep);
        canvas.Edge(outer, 0, 6, Color.Black.WithAlpha(0.35f), 3);
    })
    { Bleed = 5, Border = 30, Core = 6 };

    /// <summary>The empty bar.</summary>
    public static readonly Picture Track = new("track", (canvas, size) =>
    {
        var area = SKRect.Create(size.Width, size.Height);
        using var outer = Brush.Rounded(area, 14);
        canvas.Fill(outer, Theme.Ink);
        // The inset of 4 and the radius of 10 fit the shape that Bar draws, so change them
        // together.
        using var inner = Brush.Rounded(area.Inset(4), 10);
        canvas.FillDown(inner, Theme.Night.Deep, Theme.Night.Shade);
    })
    { Bleed = 1, Border = 15, Core = 6 };

    /// <summary>What fills a <see cref="Track"/>, inset by 4 units.</summary>
    public static Picture Bar(Ramp c) => Once("bar", c, () => new Picture("bar", (canvas, size) =>
    {
        var area = SKRect.Create(size.Width, size.Height);
        using var body = Brush.Rounded(area, 10);
        canvas.FillDown(body, Color.Lerp(c.Base, c.Light, 0.5f), c.Base, c.Shade);
        canvas.Edge(body, 0, 3, c.Light);
        canvas.Edge(body, 0, -4, c.Deep.WithAlpha(0.45f));
        using var shine = Brush.Rounded(new SKRect(6, 5, size.Width - 6, size.Height * 0.42f), 4);
        canvas.Fill(shine, Color.White.WithAlpha(0.35f));
    })
    { Border = 11, Core = 6 });

    /// <summary>Parchment in a wooden frame with golden corners, for pop-ups.</summary>
    public static readonly Picture Parchment = new("parchment", (canvas, size) =>
    {
        var area = SKRect.Create(size.Width, size.Height);
        using var outer = Brush.Rounded(area, 56);
        canvas.Shadow(outer, 18, 16, 0.5f);
        canvas.Fill(outer, Theme.Ink);
        using var wood = Brush.Rounded(area.Inset(6), 50);
        canvas.FillDown(wood, Theme.Wood.Light, Theme.Wood.Base, Theme.Wood.Shade);
        canvas.Edge(wood, 0, 5, Color.Lerp(Theme.Wood.Light, Color.White, 0.35f));
        canvas.Edge(wood, 0, -7, Theme.Wood.Deep);
        // The paper is 5 units smaller all round, with a radius 5 less, which leaves an even dark
        // line between it and the wood.
        using var groove = Brush.Rounded(area.Inset(25), 36);
        canvas.Fill(groove, Theme.Ink);
        using var paper = Brush.Rounded(area.Inset(30), 31);
        canvas.FillDown(paper, Theme.Paper.Light, Theme.Paper.Base, Color.Lerp(Theme.Paper.Base, Theme.Paper.Shade, 0.5f));
        canvas.Edge(paper, 0, 12, Theme.Paper.Deep.WithAlpha(0.55f), 8);
        canvas.Edge(paper, 0, -8, Theme.Paper.Deep.WithAlpha(0.4f), 8);
        using var thread = Brush.Rounded(area.Inset(44), 20);
        canvas.Line(thread, Theme.Paper.Deep.WithAlpha(0.45f), 3);
        for (int corner = 0; corner < 4; corner++)
        {
            // Corners 0 and 1 are the upper ones, 0 and 2 those on the left.
            float x = corner % 2 == 0 ? 28 : size.Width - 28, y = corner < 2 ? 28 : size.Height - 28;
            using var ring = Brush.Circle(x, y, 17);
            canvas.Fill(ring, Theme.Ink);
            using var stud = Brush.Circle(x, y, 12);
            // The gradient's centre lies up and left of the stud's, which puts the highlight
            // there. The far rim is up to 18.4 away, past the radius of 17, and takes the last
            // colour.
            canvas.FillAround(stud, new(x - 4, y - 5), 17, Theme.Gold.Light, Theme.Gold.Base, Theme.Gold.Deep);
        }
    })
    { Bleed = 40, Border = 90, Core = 40 };

    /// <summary>A field on parchment for a group of things.</summary>
    public static readonly Picture Field = new("field", (canvas, size) =>
    {
        var area = SKRect.Create(size.Width, size.Height);
        // As large as the field but 3 units lower, so only a white line along the bottom stays
        // visible.
        using var light = Brush.Rounded(area.Inset(0, 3, 0, -3), 26);
        canvas.Fill(light, Color.White.WithAlpha(0.7f));
        using var outer = Brush.Rounded(area, 26);
        canvas.FillDown(outer, FieldTop, Theme.Paper.Shade);
        canvas.Edge(outer, 0, 6, Theme.Paper.Deep.WithAlpha(0.7f), 4);
    })
    { Bleed = 4, Border = 34 };

    /// <summary>Laid over the right end of a <see cref="Field"/>, it lets fade what goes on beyond.</summary>
    public static readonly Picture FieldEnd = new("field end", (canvas, size) =>
    {
        using var all = Brush.Rounded(SKRect.Create(size.Width, size.Height), 0);
        canvas.FillDown(all, FieldTop, Theme.Paper.Shade);
        using var shader = SKShader.CreateLinearGradient(
            default, new(size.Width, 0), [SKColors.Transparent, SKColors.Black], SKShaderTileMode.Clamp);
        // DstIn keeps what is already drawn in proportion to the alpha of the mask, whose colour
        // doesn't count: nothing at the left, half in the middle, all at the right. It affects the
        // whole canvas, so the fill has to come first.
        using var fading = new SKPaint { Shader = shader, BlendMode = SKBlendMode.DstIn };
        canvas.DrawPaint(fading);
    })
    { Stretches = true, NativeSize = new(96, 128) };

    /// <summary>A cloth ribbon with folded ends, for headings.</summary>
    public static Picture Ribbon(Ramp c) => Once("ribbon", c, () => new Picture("ribbon", (canvas, size) =>
    {
        // At 100 high tail is 62 and drop 20: the ends hang 20 lower than the band and reach 99
        // inwards, 37 of that behind it. The band runs from tail to tail, so the width has to
        // exceed 1.24 times the height.
        float w = size.Width, h = size.Height, tail = h * 0.62f, drop = h * 0.2f;
        foreach (bool right in (bool[])[false, true])
        {
            canvas.Save();
            // Turns x into w - x, so the same path serves for the right end, while the shadow
            // still falls downwards.
            if (right) { canvas.Translate(w, 0); canvas.Scale(-1, 1); }
            using var end = Brush.Path(
                $"M0 {drop} L{tail * 1.6f} {drop} L{tail * 1.6f} {h + drop} L0 {h + drop} L{tail * 0.45f} {h / 2 + drop} Z");
            canvas.Shadow(end, 5, 5, 0.3f);
            canvas.Line(end, Theme.Ink, 10);
            canvas.FillDown(end, c.Shade, c.Deep);
            // The dark triangle between the band's lower edge and the end behind it. It starts 4
            // units above that edge, so the band, drawn later, covers the join.
            using var fold = Brush.Path($"M{tail} {h - 4} L{tail * 1.6f} {h - 4} L{tail * 1.6f} {h + drop} Z");
            canvas.Fill(fold, Theme.Ink);
            canvas.Restore();
        }
        using var band = Brush.Rounded(new SKRect(tail, 0, w - tail, h), 14);
        canvas.Shadow(band, 6, 6, 0.3f);
        canvas.Line(band, Theme.Ink, 10);
        canvas.FillDown(band, Color.Lerp(c.Base, c.Light, 0.5f), c.Base, c.Shade);
        canvas.Edge(band, 0, 4, c.Light);
        canvas.Edge(band, 0, -5, c.Deep.WithAlpha(0.6f));
        using var seam = Brush.Rounded(new SKRect(tail + 12, 11, w - tail - 12, h - 12), 8);
        // Round caps add 1.25 to both ends of a dash, so 14 on and 9 off come out as 16.5 and 6.5.
        using var dashes = SKPathEffect.CreateDash([14, 9], 0);
        using var thread = new SKPaint
        {
            IsAntialias = true, IsStroke = true, StrokeWidth = 2.5f,
            PathEffect = dashes, StrokeCap = SKStrokeCap.Round
        };
        thread.Color = c.Light.WithAlpha(0.7f).ToSkia();
        canvas.DrawPath(seam, thread);
    })
    { Bleed = 34 });

    /// <summary>The strip behind the top bar, with a golden seam.</summary>
    public static readonly Picture TopBar = Strip("top bar", below: true);

    /// <summary>The strip behind the bottom bar.</summary>
    public static readonly Picture BottomBar = Strip("bottom bar", below: false);

    static Picture Strip(string name, bool below) => new(name, (canvas, size) =>
    {
        var area = SKRect.Create(size.Width, size.Height);
        using var outer = Brush.Rounded(area, 30);
        canvas.Shadow(outer, below ? 10 : -6, 9, 0.45f);
        canvas.Fill(outer, Theme.Ink);
        // The insets of 4, 11 and 14 leave rings 4 dark, 7 golden and 3 dark units wide around the
        // face.
        using var seam = Brush.Rounded(area.Inset(4), 27);
        canvas.FillDown(seam, Theme.Gold.Light, Theme.Gold.Base, Theme.Gold.Shade);
        using var line = Brush.Rounded(area.Inset(11), 21);
        canvas.Fill(line, Theme.Ink);
        using var face = Brush.Rounded(area.Inset(14), 18);
        canvas.FillDown(face, Theme.Night.Base, Theme.Night.Shade, Theme.Night.Deep);
        canvas.Edge(face, 0, 4, Theme.Night.Light.WithAlpha(0.7f));
    })
    { Bleed = 24 };

    /// <summary>The lit field under the current page's icon.</summary>
    public static readonly Picture Tab = new("tab", (canvas, size) =>
    {
        using var face = Brush.Rounded(SKRect.Create(size.Width, size.Height), 30);
        canvas.Line(face, Theme.Ink, 8);
        canvas.FillDown(face, Theme.Plain.Light, Theme.Plain.Base, Theme.Plain.Shade);
        canvas.Edge(face, 0, 5, Color.White.WithAlpha(0.6f));
        // The clip stays on for the rest of the drawing, so it comes after the outline, whose
        // outer 4 units it would cut off. It ends the rays at the rounded edge, since they reach
        // 0.8 of the width from the middle.
        canvas.ClipPath(face, antialias: true);
        canvas.Rays(size.Width / 2, size.Height * 0.42f, size.Width * 0.8f, 9, Color.White.WithAlpha(0.3f), 0.25f);
    })
    { Bleed = 8 };
}
