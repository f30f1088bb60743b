using Raylib_cs;

namespace Brimvale.Engine.Rendering;

/// <summary>Pictures for documents: rendered at twice the size, scaled down, put together as sheets.</summary>
public sealed class Picture : IDisposable
{
    readonly RenderTexture2D paper;
    readonly List<(string Text, int X, int Y)> labels = [];

    public Picture(int width, int height) => paper = Raylib.LoadRenderTexture(width, height);

    public static void Save(Renderer renderer, Stage stage, Camera3D camera, int width, int height, string file, bool finish = false)
    {
        using var picture = new Picture(width, height);
        picture.Add(renderer, stage, camera, 0, 0, width, height, finish: finish).Save(file);
    }

    public Picture Add(Renderer renderer, Stage stage, Camera3D camera, int x, int y, int width, int height, string label = "", bool finish = false)
    {
        var big = Raylib.LoadRenderTexture(width * 2, height * 2);
        renderer.Draw(stage, camera, big);
        Raylib.SetTextureFilter(big.Texture, TextureFilter.Bilinear);
        using var glow = finish ? new Finish(width, height) : null;
        glow?.Prepare(big.Texture);
        Raylib.BeginTextureMode(paper);
        // drawing one render texture into another turns it upside down, which is how a PNG wants it
        var place = new Rectangle(x, paper.Texture.Height - y - height, width, height);
        if (glow != null) glow.Draw(big.Texture, place, toWindow: false);
        else Raylib.DrawTexturePro(big.Texture, new(0, 0, width * 2, height * 2), place, default, 0, Color.White);
        Raylib.EndTextureMode();
        Raylib.UnloadRenderTexture(big);
        if (label != "") labels.Add((label, x + 14, y + 12));
        return this;
    }

    public void Save(string file)
    {
        var image = Raylib.LoadImageFromTexture(paper.Texture);
        foreach (var (text, x, y) in labels)
        {
            Raylib.ImageDrawText(ref image, text, x + 1, y + 2, 20, new Color(0, 0, 0, 160));
            Raylib.ImageDrawText(ref image, text, x, y, 20, Color.White);
        }
        Raylib.ImageFormat(ref image, PixelFormat.UncompressedR8G8B8);
        Raylib.ExportImage(image, file);
        Raylib.UnloadImage(image);
    }

    public void Dispose() => Raylib.UnloadRenderTexture(paper);
}
