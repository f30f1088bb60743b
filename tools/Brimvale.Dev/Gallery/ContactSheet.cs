using SkiaSharp;

namespace Brimvale.Dev.Gallery;

/// <summary>Many pictures in one, each with a caption.</summary>
public static class ContactSheet
{
    const int LongestSide = 2400, Gap = 6, CaptionSize = 20;

    public static SKBitmap Of(IReadOnlyList<(string Caption, SKBitmap Picture)> frames, int? columnCount)
    {
        var first = frames[0].Picture;
        var columns =
            Math.Clamp(columnCount ?? (int)Math.Ceiling(Math.Sqrt(1.3 * frames.Count * first.Height / first.Width)), 1, frames.Count);
        var rows = (frames.Count + columns - 1) / columns;
        var scale = Math.Min(1, LongestSide / (float)Math.Max(columns * first.Width, rows * first.Height));
        var (width, height) = ((int)(first.Width * scale), (int)(first.Height * scale));

        var sheet = new SKBitmap(columns * (width + Gap) - Gap, rows * (height + Gap) - Gap);
        using var canvas = new SKCanvas(sheet);
        using var font = new SKFont(SKTypeface.Default, CaptionSize);
        using var ink = new SKPaint { Color = SKColors.White, IsAntialias = true };
        using var shade = new SKPaint { Color = SKColors.Black.WithAlpha(160) };
        canvas.Clear(SKColors.Black);
        foreach (var (index, (caption, picture)) in frames.Index())
        {
            var cell = SKRect.Create(index % columns * (width + Gap), index / columns * (height + Gap), width, height);
            using var image = SKImage.FromBitmap(picture);
            canvas.DrawImage(image, cell, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
            canvas.DrawRect(cell.Left, cell.Top, font.MeasureText(caption) + 2 * Gap, CaptionSize + Gap, shade);
            canvas.DrawText(caption, cell.Left + Gap, cell.Top + CaptionSize, SKTextAlign.Left, font, ink);
        }
        return sheet;
    }
}
