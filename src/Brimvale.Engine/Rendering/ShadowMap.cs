using System.Numerics;
using Raylib_cs;

namespace Brimvale.Engine.Rendering;

/// <summary>One depth picture seen from the sun, centred on the fight.</summary>
public sealed class ShadowMap
{
    public readonly int Size;
    /// <summary>Metres of ground that the map covers.</summary>
    public readonly float Span;
    public Texture2D Depth { get; }
    /// <summary>World to sun space, laid out as raylib's uniforms want it.</summary>
    public Matrix4x4 Matrix { get; private set; }
    RenderTexture2D target;

    public ShadowMap(int size, float span)
    {
        Size = size; Span = span;
        target.Id = Rlgl.LoadFramebuffer();
        target.Texture.Width = target.Texture.Height = size;
        Rlgl.EnableFramebuffer(target.Id);
        target.Depth = new Texture2D { Id = Rlgl.LoadTextureDepth(size, size, false), Width = size, Height = size, Format = (PixelFormat)19, Mipmaps = 1 };
        Rlgl.FramebufferAttach(target.Id, target.Depth.Id, FramebufferAttachType.Depth, FramebufferAttachTextureType.Texture2D, 0);
        if (!Rlgl.FramebufferComplete(target.Id)) throw new InvalidOperationException("The shadow map's framebuffer is incomplete");
        Rlgl.DisableFramebuffer();
        Depth = target.Depth;
    }

    public void Begin(Vector3 center, Vector3 sunDirection)
    {
        // move in whole texels, or the shadows' edges crawl when the camera moves
        var right = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, sunDirection));
        var up = Vector3.Cross(sunDirection, right);
        float texel = Span / Size;
        center += right * (MathF.Round(Vector3.Dot(center, right) / texel) * texel - Vector3.Dot(center, right));
        center += up * (MathF.Round(Vector3.Dot(center, up) / texel) * texel - Vector3.Dot(center, up));

        Raylib.BeginTextureMode(target);
        Raylib.ClearBackground(Color.White);
        Rlgl.SetClipPlanes(1, 60);
        Raylib.BeginMode3D(new Camera3D(center + sunDirection * 30, center, Vector3.UnitY, Span, CameraProjection.Orthographic));
        Matrix = Rlgl.GetMatrixProjection() * Rlgl.GetMatrixModelview();
    }

    public void End()
    {
        Raylib.EndMode3D();
        Raylib.EndTextureMode();
    }
}
