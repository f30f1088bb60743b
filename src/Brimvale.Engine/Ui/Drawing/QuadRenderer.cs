using Brimvale.Engine.Rendering;
using Brimvale.Engine.Rendering.Gpu;
using Raylib_cs;
using SkiaSharp;

namespace Brimvale.Engine.Ui;

/// <summary>The one place where the interface meets the graphics card.</summary>
sealed unsafe class QuadRenderer : IAtlasTextures, IQuadCanvas
{
    const PixelFormat Format = PixelFormat.UncompressedR8G8B8A8;
    const int ColorBuffer = 0x4000;

    readonly StillQuads still = new();
    readonly Surface[] layers = [new(), new()];

    public uint Create(int width, int height)
    {
        uint texture = Rlgl.LoadTexture(null, width, height, Format, 1);
        var described = new Texture2D { Id = texture, Width = width, Height = height, Mipmaps = 1, Format = Format };
        Raylib.SetTextureFilter(described, TextureFilter.Bilinear);
        Raylib.SetTextureWrap(described, TextureWrap.Clamp);
        return texture;
    }

    public void Write(AtlasPage page, int x, int y, SKBitmap pixels) =>
        Rlgl.UpdateTexture(page.Texture, x, y, pixels.Width, pixels.Height, Format, (void*)pixels.GetPixels());

    public void Delete(uint texture) => Rlgl.UnloadTexture(texture);

    public void Free() => Array.ForEach(layers, static layer => layer.Dispose());

    /// <summary>Draws over what the window holds.</summary>
    public void Show(ReadOnlySpan<Quad> quads, Rect screen)
    {
        if (Window.IsSoftwareRendered && Camera.Main is null)
        {
            still.Draw(quads, screen, this);
            return;
        }
        still.Forget();
        Draw(quads);
    }

    public void Keep(StillLayer layer, ReadOnlySpan<Quad> quads)
    {
        layers[(int)layer].Enter(Screen.Width, Screen.Height);
        Raylib.ClearBackground(Window.Night);
        Draw(quads);
        Surface.Enter(0, Screen.Width, Screen.Height);
    }

    public void Show(StillLayer layer, Rect area) =>
        Surface.Copy(layers[(int)layer].Framebuffer, 0, area.Min, area.Max, ColorBuffer);

    /// <summary>Draws over what the current target holds.</summary>
    public void Draw(ReadOnlySpan<Quad> quads)
    {
        if (quads.IsEmpty) return;
        var screen = UiScale.Pixels;
        Rlgl.DrawRenderBatchActive();
        var projection = Rlgl.GetMatrixProjection();
        var view = Rlgl.GetMatrixModelview();
        Rlgl.SetMatrixProjection(Raymath.MatrixOrtho(0, screen.Width, 0, screen.Height, -1, 1));
        Rlgl.SetMatrixModelView(Matrix4x4.Identity);
        Rlgl.DisableBackfaceCulling(); // A negative scale mirrors.
        Rlgl.DisableDepthTest();
        Raylib.BeginBlendMode(BlendMode.AlphaPremultiply);

        var clip = screen;
        foreach (ref readonly var quad in quads)
        {
            if (quad.Clip != clip) SetClip(clip = quad.Clip);
            Rlgl.SetTexture(quad.Texture);
            Rlgl.Begin(DrawMode.Quads);
            Rlgl.Color4f(quad.Color.X, quad.Color.Y, quad.Color.Z, quad.Color.W);
            Emit(quad.A);
            Emit(quad.B);
            Emit(quad.C);
            Emit(quad.D);
            Rlgl.End();
        }

        Rlgl.SetTexture(0);
        Rlgl.DrawRenderBatchActive();
        Raylib.EndBlendMode();
        Rlgl.DisableScissorTest();
        Rlgl.EnableBackfaceCulling();
        Rlgl.SetMatrixProjection(projection);
        Rlgl.SetMatrixModelView(view);
    }

    static void SetClip(Rect clip)
    {
        Rlgl.DrawRenderBatchActive();
        Rlgl.EnableScissorTest();
        var (min, max) = (Vector2.Round(clip.Min), Vector2.Round(clip.Max));
        Rlgl.Scissor((int)min.X, (int)min.Y, (int)(max.X - min.X), (int)(max.Y - min.Y));
    }

    static void Emit(Corner corner)
    {
        Rlgl.TexCoord2f(corner.Texel.X, corner.Texel.Y);
        Rlgl.Vertex2f(corner.Pixel.X, corner.Pixel.Y);
    }
}
