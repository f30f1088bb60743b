using Raylib_cs;

namespace Brimvale.Engine.Rendering.Gpu;

/// <summary>One depth picture as the sun sees it, of the ground that the camera looks at.</summary>
sealed class ShadowMap : IDisposable
{
    public const float HalfDepth = 30;

    readonly uint framebuffer;
    (uint Framebuffer, uint Texture) copy;

    public ShadowMap(int size)
    {
        Size = size;
        (framebuffer, Texture) = Make(size);
    }

    public int Size { get; }
    public uint Texture { get; }

    /// <summary>From the world to the map's cube, which covers <paramref name="span"/> metres round <paramref name="center"/>.</summary>
    public Matrix4x4 Project(Vector3 center, float span, Vector3 sunDirection)
    {
        var turn = Matrix4x4.CreateLookToLeftHanded(Vector3.Zero, -sunDirection, Vector3.UnitY);
        // The map moves in whole texels, or the shadows' edges crawl when the camera moves.
        float texel = span / Size;
        var middle = Vector3.Round(Vector3.Transform(center, turn) / texel) * texel;
        return turn * Matrix4x4.CreateTranslation(-middle) * Matrix4x4.CreateScale(2 / span, 2 / span, 1 / HalfDepth);
    }

    public void Enter()
    {
        Surface.Enter(framebuffer, Size, Size);
        Window.Clear();
    }

    /// <summary>
    /// PERF: without a graphics card, a texture that was drawn may count as being drawn for many frames more. Each shader that takes it up
    /// would wait until the other cores have painted everything. A copy never counts as drawn.
    /// </summary>
    public uint Copy()
    {
        const int Depth = 0x100;
        if (copy.Texture == 0) copy = Make(Size);
        Surface.Copy(framebuffer, copy.Framebuffer, Vector2.Zero, new(Size), Depth);
        return copy.Texture;
    }

    public void Dispose()
    {
        Rlgl.UnloadFramebuffer(framebuffer);
        if (copy.Framebuffer != 0) Rlgl.UnloadFramebuffer(copy.Framebuffer);
    }

    static (uint Framebuffer, uint Texture) Make(int size)
    {
        uint framebuffer = Rlgl.LoadFramebuffer(), texture = Rlgl.LoadTextureDepth(size, size, false);
        Rlgl.FramebufferAttach(framebuffer, texture, FramebufferAttachType.Depth, FramebufferAttachTextureType.Texture2D, 0);
        Window.WantNoColors(framebuffer);
        return (framebuffer, texture);
    }
}
