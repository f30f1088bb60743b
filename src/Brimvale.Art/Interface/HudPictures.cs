using Brimvale.Engine.Ui;
using KYR.Core;
using SkiaSharp;

namespace Brimvale.Art.Interface;

/// <summary>What only the interface over a fight uses. It is lighter than that of the menus: the scene must stay the main thing.</summary>
public static class HudPictures
{
    const float VignetteDepth = 150;

    /// <summary>White light that creeps in from the edges of the window.</summary>
    public static readonly Picture Vignette = new("vignette", (canvas, size) =>
    {
        using var inside = Brush.Rounded(SKRect.Create(size.Width, size.Height).Inset(VignetteDepth * 0.22f), VignetteDepth * 0.5f);
        inside.FillType = SKPathFillType.InverseWinding;
        using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, VignetteDepth * 0.26f);
        using var paint = new SKPaint { Color = SKColors.White, MaskFilter = blur };
        canvas.DrawPath(inside, paint);
    })
    { Border = VignetteDepth, IsFrame = true };

    /// <summary>Dusk along the lower edge, on which the controls stand out from any ground. Mirrored, it serves the upper edge.</summary>
    public static readonly Picture Shade = new("shade", (canvas, size) =>
    {
        using var all = Brush.Rounded(SKRect.Create(size.Width, size.Height).Inset(-4), 0);
        canvas.FillDown(all, Theme.Ink.WithAlpha(0), Theme.Ink.WithAlpha(0.22f), Theme.Ink.WithAlpha(0.48f), Theme.Ink.WithAlpha(0.6f));
    })
    { Stretches = true, NativeSize = new(600, 256) };

    /// <summary>A dark band that fades towards both ends, behind announcements.</summary>
    public static readonly Picture Band = new("band", (canvas, size) =>
    {
        Stripe(0, size.Height, Theme.Ink.WithAlpha(0.78f));
        Stripe(0, 4, Theme.Gold.Base);
        Stripe(size.Height - 4, 4, Theme.Gold.Base);

        void Stripe(float top, float height, Color color)
        {
            var colors = Brush.ToSkia(color.WithAlpha(0), color, color, color.WithAlpha(0));
            using var shader = SKShader.CreateLinearGradient(
                new(0, 0), new(size.Width, 0), colors, [0, 0.25f, 0.75f, 1], SKShaderTileMode.Clamp);
            using var paint = new SKPaint { Shader = shader, IsDither = true };
            canvas.DrawRect(SKRect.Create(0, top, size.Width, height), paint);
        }
    });

    /// <summary>Where a spell rests; seen while it is away being cast.</summary>
    public static readonly Picture Socket = new("socket", (canvas, size) =>
    {
        using var hole = Brush.Circle(size.Width / 2, size.Height / 2, size.Width / 2 - 12);
        canvas.Fill(hole, Theme.Ink.WithAlpha(0.6f));
        canvas.Line(hole, Theme.Night.Light.WithAlpha(0.7f), 4);
    });

    /// <summary>Covers the golden ring of a <see cref="Mounts.Medallion"/> of its size.</summary>
    public static readonly Picture IronRim = new("iron rim", (canvas, size) =>
    {
        float r = size.Width / 2;
        using var outer = Brush.Circle(r, r, r - 4);
        using var inner = Brush.Circle(r, r, r - 6 - size.Width * 0.075f);
        using var rim = outer.Op(inner, SKPathOp.Difference);
        canvas.FillDown(rim, Theme.Off.Base, Theme.Off.Shade, Theme.Off.Deep);
        canvas.Edge(outer, 0, 3, Theme.Off.Light);
    });

    /// <summary>A white halo round a disc of its size.</summary>
    public static readonly Picture Halo = new("halo", (canvas, size) =>
    {
        using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 8);
        using var paint = new SKPaint { Color = SKColors.White, IsStroke = true, StrokeWidth = 18, MaskFilter = blur, IsAntialias = true };
        canvas.DrawCircle(size.Width / 2, size.Height / 2, size.Width / 2, paint);
    })
    { Bleed = 30, Stretches = true, NativeSize = new(180) };

    /// <summary>Dark with a soft edge, behind a figure.</summary>
    public static readonly Picture Blot = new("blot", (canvas, size) =>
    {
        using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 7);
        using var paint = new SKPaint { Color = Brush.ToSkia(Theme.Ink.WithAlpha(0.93f))[0], MaskFilter = blur };
        canvas.DrawRoundRect(SKRect.Create(size.Width, size.Height).Inset(16), 34, 34, paint);
    });

    /// <summary>White light round a plate of its size.</summary>
    public static readonly Picture Alarm = new("alarm", (canvas, size) =>
    {
        using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Solid, 9);
        using var paint = new SKPaint { Color = SKColors.White, MaskFilter = blur, IsAntialias = true };
        canvas.DrawRoundRect(SKRect.Create(size.Width, size.Height), 31, 31, paint);
    })
    { Bleed = 26, Border = 40 };

    /// <summary>A white ring, to be filled as time runs.</summary>
    public static readonly Picture Ring = new("ring", (canvas, size) =>
    {
        float width = size.Width * 0.1f;
        using var line = Brush.Circle(size.Width / 2, size.Height / 2, (size.Width - width) / 2);
        canvas.Line(line, Color.White, width);
    });

    /// <summary>A white bar with round ends.</summary>
    public static readonly Picture Pill = new("pill", (canvas, size) =>
    {
        using var body = Brush.Rounded(SKRect.Create(size.Width, size.Height), 10);
        canvas.Fill(body, Color.White);
    })
    { Border = 11, Core = 6 };

    /// <summary>A <see cref="Frames.Track"/> with a bright rim.</summary>
    public static Picture BrightTrack(Ramp c) => Frames.Once("bright track", c, () => new Picture("bright track", (canvas, size) =>
    {
        var area = SKRect.Create(size.Width, size.Height);
        using var outline = Brush.Rounded(area.Inset(-5), 17);
        canvas.Fill(outline, Theme.Ink);
        using var rim = Brush.Rounded(area.Inset(-2), 14);
        canvas.Fill(rim, c.Light);
        using var inside = Brush.Rounded(area.Inset(3), 10);
        canvas.Fill(inside, Theme.Night.Shade);
    })
    { Bleed = 6, Border = 13, Core = 6 });

    /// <summary>A little shield of one colour.</summary>
    public static Picture Crest(Ramp c) => Frames.Once("crest", c, () => new Picture("crest", (canvas, size) =>
    {
        using var shield = Brush.Path($"M50 10 L86 20 Q88 70 50 92 Q12 70 14 20 Z");
        canvas.Scale(size.Width / 100);
        canvas.Line(shield, Theme.Ink, 22);
        canvas.FillDown(shield, c.Light, c.Base, c.Shade);
        canvas.Line(shield, Color.White, 9);
    })
    { Bleed = 2 });

    /// <summary>A disc of one colour in a plain dark rim, for small marks.</summary>
    public static Picture Token(Ramp c) => Frames.Once("token", c, () => new Picture("token", (canvas, size) =>
    {
        float r = size.Width / 2;
        using var rim = Brush.Circle(r, r, r);
        canvas.Fill(rim, Theme.Ink);
        using var face = Brush.Circle(r, r, r - MathF.Max(3, r * 0.07f));
        canvas.FillDown(face, c.Base, c.Shade, c.Deep);
        canvas.Edge(face, 0, 2.5f, c.Light.WithAlpha(0.8f));
    }));
}
