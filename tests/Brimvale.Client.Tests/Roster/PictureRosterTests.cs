using Brimvale.Art.Interface;
using SkiaSharp;

namespace Brimvale.Client.Tests.Roster;

public sealed class PictureRosterTests
{
    /// <summary>
    /// The sheets are read on a worker when an icon is first shown: a mistyped symbol or material would wait for a player.
    /// </summary>
    [Fact]
    public void Every_icon_can_be_painted()
    {
        const int side = 16;
        using var bitmap = new SKBitmap(side, side);
        using var canvas = new SKCanvas(bitmap);
        Assert.All(IconFile.Names, name =>
        {
            canvas.Clear();
            IconPainter.Paint(canvas, IconFile.Load(name), side);
            Assert.Contains(bitmap.Pixels, pixel => pixel.Alpha > 0);
        });
    }
}
