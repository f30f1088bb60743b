using Brimvale.Engine.Rendering;
using Raylib_cs;
using SkiaSharp;

namespace Brimvale.Engine;

/// <summary>Photographs the next frame that is shown, the interface included. Without a window there is none.</summary>
public sealed class ScreenCapture : FrameSystem
{
    readonly Queue<(OffscreenPicture? Subject, TaskCompletionSource<SKBitmap> Taken)> wanted = [];

    public override SystemOrder Order => SystemOrder.Overlay;

    /// <param name="subject">What a camera has drawn; null: the window.</param>
    public static Task<SKBitmap> Take(OffscreenPicture? subject = null)
    {
        var taken = new TaskCompletionSource<SKBitmap>(TaskCreationOptions.RunContinuationsAsynchronously);
        FrameLoop.Use<ScreenCapture>().wanted.Enqueue((subject, taken));
        return taken.Task;
    }

    protected internal override void Draw()
    {
        while (wanted.TryDequeue(out var next))
        {
            if (next.Subject is null) next.Taken.SetResult(Window.ReadPixels());
            else if (next.Subject.Texture is { } texture) next.Taken.SetResult(Read(texture));
            else next.Taken.SetCanceled();
        }
    }

    protected internal override void Shutdown()
    {
        while (wanted.TryDequeue(out var next)) next.Taken.SetCanceled();
    }

    static unsafe SKBitmap Read(Texture2D texture)
    {
        var pixels = Rlgl.ReadTexturePixels(texture.Id, texture.Width, texture.Height, texture.Format);
        var picture = new SKBitmap(new SKImageInfo(texture.Width, texture.Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        for (int row = 0, length = picture.RowBytes; row < picture.Height; row++)
        {
            new ReadOnlySpan<byte>((byte*)pixels + row * length, length)
                .CopyTo(picture.GetPixelSpan()[((picture.Height - 1 - row) * length)..]);
        }
        Raylib.MemFree(pixels);
        return picture;
    }
}
