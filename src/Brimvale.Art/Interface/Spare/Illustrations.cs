using Brimvale.Engine.Ui;
using SkiaSharp;

namespace Brimvale.Art.Interface;

/// <summary>Pictures of something in its place, for whoever tells of it.</summary>
public static class Illustrations
{
    const float Width = 760, Height = 560, Share = 0.8f;

    /// <param name="icon">Such as a monster's portrait.</param>
    public static Picture Of(string icon)
    {
        var thing = Icons.Get(icon, Height);
        return new("illustration " + icon, (canvas, size) =>
        {
            var side = size.Height * Share;
            canvas.ClipRoundRect(new(new(0, 0, size.Width, size.Height), 24), antialias: true);
            Backdrops.RaidView.Paint(canvas, size);
            canvas.Translate((size.Width - side) / 2, size.Height - side);
            thing.Paint(canvas, new SKSize(side, side));
        })
        { NativeSize = new(Width, Height) };
    }
}
