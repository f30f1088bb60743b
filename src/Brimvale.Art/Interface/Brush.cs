/*
 * Makes Skia paths and extends SKCanvas with the fills, strokes, shadows and inner edges that are
 * drawn with them. The drawing methods create their paints, shaders and filters for one call and
 * dispose of them before returning, and those that move or clip the canvas restore it. Paths from
 * Path, Rounded and Circle belong to the caller, who has to dispose of them.
 */
using Brimvale.Engine.Ui;
using KYR.Core;
using SkiaSharp;

namespace Brimvale.Art.Interface;

/// <summary>The strokes that all frames are made of. Light falls from above.</summary>
public static class Brush
{
    public static SKRect Inset(this SKRect r, float by) => new(r.Left + by, r.Top + by, r.Right - by, r.Bottom - by);
    /// <summary>
    /// Negative values push a side outwards: (0, 3, 0, -3) moves the rectangle down by 3 without
    /// resizing it.
    /// </summary>
    public static SKRect Inset(this SKRect r, float left, float top, float right, float bottom) =>
        new(r.Left + left, r.Top + top, r.Right - right, r.Bottom - bottom);

    /// <summary>A shape in the words of an SVG path.</summary>
    public static SKPath Path(FormattableString data) => SKPath.ParseSvgPathData(FormattableString.Invariant(data));

    public static SKPath Rounded(SKRect r, float radius)
    {
        using var path = new SKPathBuilder();
        path.AddRoundRect(r, radius, radius);
        return path.Detach();
    }

    public static SKPath Circle(float x, float y, float radius)
    {
        using var path = new SKPathBuilder();
        path.AddCircle(x, y, radius);
        return path.Detach();
    }

    public static void Fill(this SKCanvas canvas, SKPath path, Color color)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = color.ToSkia() };
        canvas.DrawPath(path, paint);
    }

    /// <summary>Top to bottom through the given colours.</summary>
    public static void FillDown(this SKCanvas canvas, SKPath path, params Color[] colors)
    {
        // The gradient spans the shape's own height, so the first colour sits at its top edge
        // wherever it lies on the canvas.
        var bounds = path.TightBounds;
        using var shader = SKShader.CreateLinearGradient(new(0, bounds.Top), new(0, bounds.Bottom), ToSkia(colors), SKShaderTileMode.Clamp);
        using var paint = new SKPaint { IsAntialias = true, Shader = shader, IsDither = true };
        canvas.DrawPath(path, paint);
    }

    public static void FillAround(this SKCanvas canvas, SKPath path, SKPoint center, float radius, params Color[] colors)
    {
        using var shader = SKShader.CreateRadialGradient(center, radius, ToSkia(colors), SKShaderTileMode.Clamp);
        using var paint = new SKPaint { IsAntialias = true, Shader = shader, IsDither = true };
        canvas.DrawPath(path, paint);
    }

    public static void Line(this SKCanvas canvas, SKPath path, Color color, float width)
    {
        // The stroke lies half on either side of the path, so a width of 10 followed by a fill
        // leaves 5 showing outside.
        using var paint = new SKPaint { IsAntialias = true, Color = color.ToSkia(), IsStroke = true, StrokeWidth = width };
        paint.StrokeJoin = SKStrokeJoin.Round;
        paint.StrokeCap = SKStrokeCap.Round;
        canvas.DrawPath(path, paint);
    }

    /// <summary>A soft shadow below the shape.</summary>
    public static void Shadow(this SKCanvas canvas, SKPath path, float down = 8, float blur = 7, float strength = 0.38f)
    {
        using var filter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur);
        using var paint = new SKPaint { IsAntialias = true, Color = Color.Hex(0x10061C, strength).ToSkia(), MaskFilter = filter };
        // The move applies to the shadow alone. The shape itself has to be drawn afterwards, to
        // cover the part of the shadow that lies under it.
        canvas.Save();
        canvas.Translate(0, down);
        canvas.DrawPath(path, paint);
        canvas.Restore();
    }

    /// <summary>Colours the inner edge on one side: what the shape, moved by (x, y), no longer covers.</summary>
    public static void Edge(this SKCanvas canvas, SKPath path, float x, float y, Color color, float blur = 0)
    {
        // The moved copy is filled inside out, and the clip cuts that down to the shape. With (0,
        // 4) a strip of up to 4 units remains along the top, with (0, -3) one along the bottom.
        // Blur softens the strip's inner border, while the clip keeps the outer one crisp.
        using var rest = new SKPath(path);
        rest.Transform(SKMatrix.CreateTranslation(x, y));
        rest.FillType = SKPathFillType.InverseWinding;
        using var filter = blur > 0 ? SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur) : null;
        using var paint = new SKPaint { IsAntialias = true, Color = color.ToSkia(), MaskFilter = filter };
        canvas.Save();
        canvas.ClipPath(path, antialias: true);
        canvas.DrawPath(rest, paint);
        canvas.Restore();
    }

    /// <summary>Rays from a point, fading outwards.</summary>
    public static void Rays(this SKCanvas canvas, float x, float y, float radius, int count, Color color, float turn = 0)
    {
        using var rays = new SKPathBuilder();
        for (int i = 0; i < count; i++)
        {
            // A ray fills half of its share of the circle, and turn is counted in shares: 12 rays
            // have 30 degrees each, 15 of them coloured, and a turn of 0.2 starts the first at 6
            // degrees.
            float from = (i + turn) / count * MathF.Tau, to = from + MathF.Tau / count * 0.5f;
            rays.MoveTo(x, y);
            rays.LineTo(x + MathF.Cos(from) * radius, y + MathF.Sin(from) * radius);
            rays.LineTo(x + MathF.Cos(to) * radius, y + MathF.Sin(to) * radius);
            rays.Close();
        }
        using var path = rays.Detach();
        canvas.FillAround(path, new(x, y), radius, color, color.WithAlpha(0));
    }

    public static SKColor[] ToSkia(params Color[] colors) => Array.ConvertAll(colors, color => color.ToSkia());
}
