/*
 * Draws an icon's parts onto a canvas with Skia, back to front, after scaling the icon's grid to
 * the wanted side. Paint first strokes the solids' surrounds, then takes the parts in order, each
 * by its kind, so later ones cover earlier ones. One SKPaint is shared by the whole pass, so
 * helpers that set its style, shader or mask filter must put it back before the next one draws.
 */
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
    /// <summary>
    /// In grid units, as seen outside the shape. Strokes are drawn at twice these widths because
    /// their inner half ends up under the body.
    /// </summary>
    const float Outline = 5.5f, InnerLine = 2.6f, Weight = 2, Rim = 4;

    /// <summary>Paints into a square of the given side.</summary>
    public static void Paint(SKCanvas canvas, IconDrawing icon, float side)
    {
        int saved = canvas.Save();
        // A side of 64 on a grid of 128 halves everything, so the outline of 5.5 comes out 2.75
        // wide. A larger Grid with equally enlarged paths therefore gives finer lines.
        canvas.Scale(side / icon.Grid);
        using var paint = new SKPaint { IsAntialias = true, StrokeJoin = SKStrokeJoin.Round, StrokeCap = SKStrokeCap.Round };

        // Must come before the ink, which covers all but the outer 4 units of this wider stroke.
        if (icon.Rimmed) Surround(canvas, icon, paint, Theme.Cream, Outline + Rim);
        Surround(canvas, icon, paint, Theme.Ink, Outline);

        SKPath? body = null;
        foreach (var (path, material, kind) in icon.Parts)
        {
            var ramp = Theme.Materials[material];
            canvas.Save();
            // Body is the latest solid; before the first one there is nothing to clip to and the
            // part is drawn whole.
            if (kind is PartKind.Inlay or PartKind.Flat && body is not null) canvas.ClipPath(body, antialias: true);
            switch (kind)
            {
                case PartKind.Solid:
                    paint.Color = Theme.Ink.ToSkia();
                    // Falls on the parts already painted, which is what separates this solid from
                    // those behind it.
                    Stroke(canvas, path, paint, 2 * InnerLine);
                    Body(canvas, body = path, ramp, paint);
                    break;
                case PartKind.Inlay:
                    Body(canvas, path, ramp, paint);
                    break;
                case PartKind.Flat or PartKind.Line:
                    canvas.Fill(path, ramp.Base);
                    break;
                case PartKind.Glow:
                    Glow(canvas, path, ramp, paint);
                    break;
            }
            canvas.Restore();
        }
        canvas.RestoreToCount(saved);
    }

    /// <summary>The outline of everything, a little heavier below: the icon stands on something.</summary>
    static void Surround(SKCanvas canvas, IconDrawing icon, SKPaint paint, Color color, float width)
    {
        paint.Color = color.ToSkia();
        foreach (var part in icon.Parts)
        {
            if (part.Kind != PartKind.Solid) continue;
            // Runs twice, at 0 and at 2 units down.
            for (float down = 0; down <= Weight; down += Weight)
            {
                canvas.Translate(0, down);
                Stroke(canvas, part.Path, paint, 2 * width);
                canvas.Translate(0, -down);
            }
        }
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
            new(bounds.Left + bounds.Width * 0.25f, bounds.Top), new(bounds.Right - bounds.Width * 0.25f, bounds.Bottom),
            Brush.ToSkia(Color.Lerp(ramp.Base, ramp.Light, 0.45f), ramp.Base, Color.Lerp(ramp.Base, ramp.Shade, 0.7f)),
                [0, 0.45f, 1], SKShaderTileMode.Clamp))
            canvas.DrawPath(path, paint);
        // Otherwise the crescents would be drawn with the gradient, already disposed, instead of
        // their flat colours.
        paint.Shader = null;

        // What the shape, moved towards the light, no longer covers lies in the shade; the other way round for the highlight.
        float size = MathF.Min(bounds.Width, bounds.Height), depth = Math.Clamp(size * 0.11f, 1.2f, 6.5f);
        canvas.Save();
        canvas.ClipPath(path, antialias: true);
        // A shape 40 by 20 has a depth of 2.2: the shade's copy moves by -1.65 and -2.2, the
        // highlight's by 1.1 and about 1.36.
        Crescent(canvas, path, -depth * 0.75f, -depth, ramp.Shade, paint);
        Crescent(canvas, path, depth * 0.5f, depth * 0.62f, ramp.Light.WithAlpha(0.9f), paint);
        canvas.Restore();
    }

    /// <summary>
    /// Fills everything outside the moved copy, so the caller must have clipped to the path.
    /// </summary>
    static void Crescent(SKCanvas canvas, SKPath path, float x, float y, Color color, SKPaint paint)
    {
        // A copy, because Transform changes a path in place and the icon's own must stay where it
        // is.
        using var rest = new SKPath(path);
        rest.Transform(SKMatrix.CreateTranslation(x, y));
        rest.FillType = path.FillType == SKPathFillType.EvenOdd ? SKPathFillType.InverseEvenOdd : SKPathFillType.InverseWinding;
        paint.Color = color.ToSkia();
        canvas.DrawPath(rest, paint);
        // A paint's alpha also weakens its shader, so the next gradient needs an opaque colour.
        paint.Color = SKColors.White;
    }

    static void Glow(SKCanvas canvas, SKPath path, Ramp ramp, SKPaint paint)
    {
        using (paint.MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 5))
        {
            paint.Color = ramp.Base.WithAlpha(0.6f).ToSkia();
            canvas.DrawPath(path, paint);
        }
        paint.MaskFilter = null;
        paint.Color = ramp.Light.ToSkia();
        canvas.DrawPath(path, paint);
        paint.Color = SKColors.White;
    }
}
