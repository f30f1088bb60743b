using SkiaSharp;
using Topten.RichTextKit;

namespace Brimvale.Engine.Tests;

public class PictureTests
{
    [Fact]
    public void Text_and_vectors_are_painted_without_a_window()
    {
        using var bitmap = new SKBitmap(200, 100);
        using var canvas = new SKCanvas(bitmap);
        new TextBlock { MaxWidth = 200 }.Also(t => t.AddText("שלום Go", new Style { FontSize = 40, TextColor = SKColors.Red })).Paint(canvas);
        using var svg = new Svg.Skia.SKSvg();
        svg.FromSvg("""<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 10 10"><rect x="0" y="0" width="10" height="10" fill="#00ff00"/></svg>""");
        canvas.DrawPicture(svg.Picture);
        Assert.Equal(new SKColor(0, 255, 0), bitmap.GetPixel(5, 5));
        Assert.Contains(bitmap.Pixels, p => p.Red > 200 && p.Green < 50);
    }
}

internal static class Fluent
{
    public static T Also<T>(this T value, Action<T> action)
    {
        action(value);
        return value;
    }
}
