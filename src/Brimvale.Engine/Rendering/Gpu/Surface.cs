using System.Runtime.InteropServices;
using Raylib_cs;

namespace Brimvale.Engine.Rendering.Gpu;

/// <summary>A texture to draw into, made when its size is known and again when that changes.</summary>
sealed partial class Surface : IDisposable
{
    RenderTexture2D target;

    public Texture2D Texture => target.Texture;
    public uint Framebuffer => target.Id;

    public static void Enter(uint framebuffer, int width, int height)
    {
        Rlgl.EnableFramebuffer(framebuffer);
        Rlgl.Viewport(0, 0, width, height);
    }

    /// <summary>Copies a part of what one framebuffer holds to the same place in another, which then is the target.</summary>
    /// <param name="buffers">Which of them, in OpenGL's bits.</param>
    public static void Copy(uint from, uint to, Vector2 min, Vector2 max, int buffers)
    {
        const uint ReadFramebuffer = 0x8CA8;
        var (left, bottom, right, top) = ((int)min.X, (int)min.Y, (int)max.X, (int)max.Y);
        Rlgl.EnableFramebuffer(to);
        Rlgl.BindFramebuffer(ReadFramebuffer, from);
        BlitFramebuffer(left, bottom, right, top, left, bottom, right, top, buffers);
        Rlgl.BindFramebuffer(ReadFramebuffer, to);
    }

    /// <summary>Raylib-cs forgets the parameters.</summary>
    [LibraryImport("raylib", EntryPoint = "rlBlitFramebuffer")]
    private static partial void BlitFramebuffer(
        int fromLeft, int fromBottom, int fromRight, int fromTop, int left, int bottom, int right, int top, int buffers);

    public void Enter(int width, int height)
    {
        if (Texture.Width != width || Texture.Height != height)
        {
            Dispose();
            target = Raylib.LoadRenderTexture(width, height);
            Raylib.SetTextureFilter(Texture, TextureFilter.Bilinear);
            Raylib.SetTextureWrap(Texture, TextureWrap.Clamp);
            // PERF: Mesa works on several scenes at once, and seldom reuses the later ones. A picture that is drawn once in one of those
            // counts as being painted for ever, and whoever shows it waits in each frame for all that was drawn before.
            Window.FinishPainting();
        }
        Enter(target.Id, width, height);
    }

    public void Dispose() => Raylib.UnloadRenderTexture(target);
}
