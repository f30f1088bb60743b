using SkiaSharp;

namespace Brimvale.Engine.Ui;

/// <summary>Shows pixels where the interface takes a drawing.</summary>
public static class Photo
{
    static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear, SKMipmapMode.Linear);

    /// <param name="filter">Changes how it looks; lengths are in units.</param>
    public static Picture Of(SKImage pixels, SKImageFilter? filter = null) => new("photo", (canvas, size) =>
    {
        using var paint = new SKPaint { ImageFilter = filter };
        canvas.DrawImage(pixels, SKRect.Create(size), Smooth, paint);
    })
    { NativeSize = new(pixels.Width, pixels.Height) };
}
