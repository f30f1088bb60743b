using Raylib_cs;

namespace Brimvale.Engine.Rendering.Gpu;

/// <summary>What covers the whole picture: the sky behind everything, and the glow over it.</summary>
sealed class ScreenPasses(FrameUniforms frame) : IDisposable
{
    const int GlowHeight = 240, BlurRounds = 3;

    readonly VertexBuffer<Vector2> cover = new([new(-1, -1), new(3, -1), new(-1, 3)], [0, 1, 2], changes: false, Member.Float2);
    readonly ShaderProgram sky = new("screen.vert", "sky.frag"), bright = Glow("BRIGHT"), blur = Glow("BLUR"), join = Glow("JOIN");
    readonly ShaderProgram ink = new("screen.vert", "ink.frag"), enlarge = new("screen.vert", "enlarge.frag");
    readonly Surface glow = new(), halfBlurred = new();

    public void DrawSky() => Cover(sky);

    /// <summary>Gathers the bright places of the scene into a small blurred picture.</summary>
    public void PrepareGlow(Texture2D scene)
    {
        Rlgl.DisableDepthTest();
        Rlgl.DisableColorBlend();
        int width = Math.Max(1, GlowHeight * scene.Width / scene.Height);
        Pass(scene, glow, bright, new(0.25f / width, 0.25f / GlowHeight));
        for (float round = 1; round <= BlurRounds; round++)
        {
            Pass(glow.Texture, halfBlurred, blur, new(round / width, 0));
            Pass(halfBlurred.Texture, glow, blur, new(0, round / GlowHeight));
        }

        void Pass(Texture2D from, Surface to, ShaderProgram program, Vector2 stride)
        {
            to.Enter(width, GlowHeight);
            ShaderProgram.Bind(0, from.Id);
            Cover(program, stride);
        }
    }

    /// <summary>Draws the scene, scaled down, with the prepared glow.</summary>
    public void DrawWithGlow(Texture2D scene)
    {
        ShaderProgram.Bind(0, scene.Id);
        ShaderProgram.Bind(1, glow.Texture.Id);
        Cover(join);
    }

    public void DrawEnlarged(Texture2D scene)
    {
        ShaderProgram.Bind(0, scene.Id);
        Cover(enlarge, new(scene.Width, scene.Height));
    }

    /// <summary>Draws the picture, scaled down, with a line round what is in it.</summary>
    /// <param name="reach">The line's width, in shares of the picture.</param>
    public void DrawInked(Texture2D picture, KYR.Core.Color color, Vector2 reach)
    {
        ShaderProgram.Bind(0, picture.Id);
        Cover(ink, reach, new(color.r, color.g, color.b, color.a));
    }

    public void Dispose()
    {
        foreach (var owned in (IDisposable[])[cover, sky, bright, blur, join, ink, enlarge, glow, halfBlurred]) owned.Dispose();
    }

    static ShaderProgram Glow(string step) => new("screen.vert", "glow.frag", step);

    void Cover(ShaderProgram program, Vector2 stride = default, Vector4 color = default)
    {
        Rlgl.DisableBackfaceCulling();
        program.Use(frame.Values);
        program.Set(Uniform.paint, [new(stride, 0, 1), color]);
        cover.Draw(1);
    }
}
