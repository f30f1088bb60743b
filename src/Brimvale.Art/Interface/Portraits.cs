/*
 * Paints a medallion and then the icon over it, clipped to a window that is round below and open
 * above. Pictures are kept by icon and colour, so equal requests share one.
 */
using Brimvale.Engine.Ui;
using SkiaSharp;

namespace Brimvale.Art.Interface;

/// <summary>A face in a medallion; its hat or horns reach out over the ring.</summary>
public static class Portraits
{
    static readonly Dictionary<(string, Ramp), Picture> Made = [];

    public static Picture Get(string icon, Ramp color)
    {
        if (Made.TryGetValue((icon, color), out var picture)) return picture;
        var face = Icons.Get(icon);
        var medallion = Mounts.Medallion(color);
        return Made[(icon, color)] = new Picture("portrait " + icon, (canvas, size) =>
        {
            // The inner disc of Mounts.Medallion: 100 - 8 - 15 = 77 at width 200.
            float side = size.Width, radius = side / 2 - 8 - side * 0.075f;
            medallion.Paint(canvas, size);
            using var inner = Brush.Circle(side / 2, side / 2, radius);
            // Reaches 20 above the medallion and down to 0.45 of it; below that the disc alone
            // bounds the face.
            using var above = Brush.Rounded(new SKRect(side * 0.08f, -20, side * 0.92f, side * 0.45f), 0);
            using var window = inner.Op(above, SKPathOp.Union);
            canvas.Save();
            canvas.ClipPath(window, antialias: true);
            canvas.Translate(side * 0.13f, side * 0.1f);
            face.Paint(canvas, new SKSize(side * 0.74f, side * 0.74f));
            canvas.Restore();
        })
        { Bleed = medallion.Bleed };
    }
}
