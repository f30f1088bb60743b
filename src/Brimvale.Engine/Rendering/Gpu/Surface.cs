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
        }
        Enter(target.Id, width, height);
    }

    public void Dispose() => Raylib.UnloadRenderTexture(target);
}
