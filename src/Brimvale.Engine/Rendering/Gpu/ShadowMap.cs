using Raylib_cs;

namespace Brimvale.Engine.Rendering.Gpu;

/// <summary>One depth picture as the sun sees it, of the ground that the camera looks at.</summary>
sealed class ShadowMap : IDisposable
{
    public const float HalfDepth = 30;

    readonly uint framebuffer = Rlgl.LoadFramebuffer();

    public ShadowMap(int size)
    {
        Size = size;
        Texture = Rlgl.LoadTextureDepth(size, size, false);
        Rlgl.FramebufferAttach(framebuffer, Texture, FramebufferAttachType.Depth, FramebufferAttachTextureType.Texture2D, 0);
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

    public void Dispose() => Rlgl.UnloadFramebuffer(framebuffer);
}
