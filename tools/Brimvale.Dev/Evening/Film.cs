using SkiaSharp;

namespace Brimvale.Dev.Evening;

/// <summary>A numbered picture of each step.</summary>
/// <param name="folder">Null: nobody wants any.</param>
public sealed class Film(string? folder)
{
    /// <summary>What has just appeared still moves.</summary>
    static readonly TimeSpan Composure = TimeSpan.FromSeconds(0.7);

    int count;

    /// <param name="atOnce">Nothing waits for the photographer.</param>
    public void Take(string name, Func<SKBitmap> photograph, bool atOnce = false)
    {
        if (folder is null) return;
        if (!atOnce) Thread.Sleep(Composure);
        using var picture = photograph();
        Directory.CreateDirectory(folder);
        var file = string.Concat(name.Split(Path.GetInvalidFileNameChars()));
        using var stream = File.Create(Path.Combine(folder, $"{++count:000} {file}.png"));
        picture.Encode(stream, SKEncodedImageFormat.Png, 100);
    }
}
