using SkiaSharp;

namespace Brimvale.Engine.Ui;

/// <summary>
/// How something looks, as a vector drawing in units. It is painted once for each size and sharpness that the window needs.
/// </summary>
/// <param name="paint">
/// Paints for a rectangle of the given size, (0, 0) at its top left. Runs on worker threads, on several at once.
/// </param>
public sealed class Picture(string name, Action<SKCanvas, SKSize> paint)
{
    /// <summary>One flat colour: tint it.</summary>
    public static readonly Picture Solid = new("solid", (canvas, _) => canvas.Clear(SKColors.White)) { Border = 3, Core = 6 };

    public string Name => name;

    /// <summary>How far the drawing reaches beyond its rectangle (shadow, glow, outline).</summary>
    public float Bleed { get; init; }

    /// <summary>
    /// Width of the borders that keep their size when the picture is stretched as nine parts; 0: painted anew for each size.
    /// </summary>
    public float Border { get; init; }

    /// <summary>Side of the middle part of a picture with borders.</summary>
    public float Core { get; init; } = 24;

    /// <summary>The middle part is empty and need not be drawn, which for a frame round the whole window is most of the work.</summary>
    public bool IsFrame { get; init; }

    /// <summary>Only for soft pictures such as glows: painted once at its native size, and stretched.</summary>
    public bool Stretches { get; init; }

    /// <summary>The size and proportions it was designed for.</summary>
    public Vector2 NativeSize { get; init; } = new(128);

    public void Paint(SKCanvas canvas, SKSize size) => paint(canvas, size);

    public override string ToString() => name;
}

public static class SkiaColors
{
    public static SKColor ToSkia(this Color color) =>
        new(Color.ToByte(color.r), Color.ToByte(color.g), Color.ToByte(color.b), Color.ToByte(color.a));
}
