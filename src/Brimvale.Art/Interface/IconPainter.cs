using Brimvale.Engine.Ui;
using KYR.Core;
using SkiaSharp;

namespace Brimvale.Art.Interface;

/// <summary>
/// Gives every icon the same hand: one light from the upper left, a heavy outline around the whole, a thin one
/// between the parts, a hard shadow edge at the lower right and a hard highlight at the upper left.
/// </summary>
public static class IconPainter
{
    const float Outline = 5.5f, InnerLine = 2.6f, Weight = 2;

    /// <summary>Paints into a square of the given side.</summary>
    /// <param name="grid">Side of the square that the parts are drawn in.</param>
    /// <param name="line">Thickness of all outlines; less than 1 for pictures shown large.</param>
    public static void Paint(SKCanvas canvas, IReadOnlyList<IconPart> parts, float side, float grid = IconFile.Grid, float line = 1)
    {
        int saved = canvas.Save();
        canvas.Scale(side / grid);
        using var paint = new SKPaint { IsAntialias = true, StrokeJoin = SKStrokeJoin.Round, StrokeCap = SKStrokeCap.Round };

        // The outline of everything, a little heavier below: the icon stands on something.
        paint.Color = Theme.Ink.ToSkia();
        foreach (var part in parts)
        {
            if (part.Kind != PartKind.Solid) continue;
            for (float down = 0; down <= Weight * line; down += Weight * line)
            {
                canvas.Translate(0, down);
                Stroke(canvas, part.Path, paint, 2 * Outline * line);
                canvas.Translate(0, -down);
            }
        }

        SKPath? body = null;
        foreach (var part in parts)
        {
            var ramp = Theme.Materials[part.Material];
            switch (part.Kind)
            {
                case PartKind.Solid:
                    paint.Color = Theme.Ink.ToSkia();
                    Stroke(canvas, part.Path, paint, 2 * InnerLine * line);
                    body = part.Path;
                    Body(canvas, part.Path, ramp, paint);
                    break;
                case PartKind.Inlay:
                    canvas.Save();
                    if (body != null) canvas.ClipPath(body, antialias: true);
                    Body(canvas, part.Path, ramp, paint);
                    canvas.Restore();
                    break;
                case PartKind.Line:
                    paint.Color = ramp.Base.ToSkia();
                    Stroke(canvas, part.Path, paint, part.StrokeWidth);
                    break;
                case PartKind.Glow:
                    Glow(canvas, part.Path, ramp, paint);
                    break;
            }
        }
        canvas.RestoreToCount(saved);
    }

    static void Stroke(SKCanvas canvas, SKPath path, SKPaint paint, float width)
    {
        paint.Style = SKPaintStyle.Stroke;
        paint.StrokeWidth = width;
        canvas.DrawPath(path, paint);
        paint.Style = SKPaintStyle.Fill;
    }

    static void Body(SKCanvas canvas, SKPath path, Ramp ramp, SKPaint paint)
    {
        var bounds = path.TightBounds;
        using (paint.Shader = SKShader.CreateLinearGradient(
            new(bounds.Left + bounds.Width * .25f, bounds.Top), new(bounds.Right - bounds.Width * .25f, bounds.Bottom),
            Brush.ToSkia(Color.Lerp(ramp.Base, ramp.Light, .45f), ramp.Base, Color.Lerp(ramp.Base, ramp.Shade, .7f)), [0, .45f, 1], SKShaderTileMode.Clamp))
            canvas.DrawPath(path, paint);
        paint.Shader = null;

        // What the shape, moved towards the light, no longer covers lies in the shade; the other way round for the highlight.
        float size = MathF.Min(bounds.Width, bounds.Height), depth = Math.Clamp(size * .11f, 1.2f, 6.5f);
        canvas.Save();
        canvas.ClipPath(path, antialias: true);
        Crescent(canvas, path, -depth * .75f, -depth, ramp.Shade, paint);
        Crescent(canvas, path, depth * .5f, depth * .62f, ramp.Light.WithAlpha(.9f), paint);
        canvas.Restore();
    }

    static void Crescent(SKCanvas canvas, SKPath path, float x, float y, Color color, SKPaint paint)
    {
        using var rest = new SKPath(path);
        rest.Transform(SKMatrix.CreateTranslation(x, y));
        rest.FillType = path.FillType == SKPathFillType.EvenOdd ? SKPathFillType.InverseEvenOdd : SKPathFillType.InverseWinding;
        paint.Color = color.ToSkia();
        canvas.DrawPath(rest, paint);
        paint.Color = SKColors.White;
    }

    static void Glow(SKCanvas canvas, SKPath path, Ramp ramp, SKPaint paint)
    {
        using (paint.MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 5))
        {
            paint.Color = ramp.Base.WithAlpha(.6f).ToSkia();
            canvas.DrawPath(path, paint);
        }
        paint.MaskFilter = null;
        paint.Color = ramp.Light.ToSkia();
        canvas.DrawPath(path, paint);
        paint.Color = SKColors.White;
    }
}
