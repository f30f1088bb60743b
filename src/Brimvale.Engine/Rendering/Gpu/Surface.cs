using Raylib_cs;

namespace Brimvale.Engine.Rendering.Gpu;

/// <summary>A texture to draw into, made when its size is known and again when that changes.</summary>
sealed class Surface : IDisposable
{
    RenderTexture2D target;

    public Texture2D Texture => target.Texture;
    public uint Framebuffer => target.Id;

    public static void Enter(uint framebuffer, int width, int height)
    {
        Rlgl.EnableFramebuffer(framebuffer);
        Rlgl.Viewport(0, 0, width, height);
    }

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
