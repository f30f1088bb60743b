using System.Numerics;
using Raylib_cs;

namespace Brimvale.Engine.Rendering;

/// <summary>Glow, contrast and vignette over a finished picture. For graphics cards; the software renderer does without.</summary>
public sealed class Finish : IDisposable
{
    readonly Shader bright = Load(1), blur = Load(2), join = Load(3);
    readonly int stride, glow;
    readonly RenderTexture2D one, two;

    public Finish(int width, int height)
    {
        stride = Raylib.GetShaderLocation(blur, "stride");
        glow = Raylib.GetShaderLocation(join, "glow");
        (one, two) = (Raylib.LoadRenderTexture(width / 8, height / 8), Raylib.LoadRenderTexture(width / 8, height / 8));
        foreach (var t in (RenderTexture2D[])[one, two])
        {
            Raylib.SetTextureFilter(t.Texture, TextureFilter.Bilinear);
            Raylib.SetTextureWrap(t.Texture, TextureWrap.Clamp);
        }
    }

    static Shader Load(int step) => Renderer.LoadShader("screen.vert", "finish.frag", $"STEP {step}");

    /// <summary>Call first: collects the glow of <paramref name="scene"/> in a small texture.</summary>
    public void Prepare(Texture2D scene)
    {
        Pass(scene, one, bright);
        for (int round = 1; round <= 3; round++)
        {
            Raylib.SetShaderValue(blur, stride, new Vector2(round / (float)one.Texture.Width, 0), ShaderUniformDataType.Vec2);
            Pass(one.Texture, two, blur);
            Raylib.SetShaderValue(blur, stride, new Vector2(0, round / (float)one.Texture.Height), ShaderUniformDataType.Vec2);
            Pass(two.Texture, one, blur);
        }
    }

    /// <summary>
    /// Draws the scene with its glow into the window, or into another texture. Textures stand on their head
    /// in OpenGL, so the way to the window needs one more turn.
    /// </summary>
    public void Draw(Texture2D scene, Rectangle place, bool toWindow)
    {
        Raylib.BeginShaderMode(join);
        Raylib.SetShaderValueTexture(join, glow, one.Texture);
        Raylib.DrawTexturePro(scene, new(0, 0, scene.Width, toWindow ? -scene.Height : scene.Height), place, default, 0, Color.White);
        Raylib.EndShaderMode();
    }

    static void Pass(Texture2D from, RenderTexture2D to, Shader shader)
    {
        Raylib.BeginTextureMode(to);
        Raylib.BeginShaderMode(shader);
        // negative height: keep the picture the same way up from target to target
        Raylib.DrawTexturePro(from, new(0, 0, from.Width, -from.Height), new(0, 0, to.Texture.Width, to.Texture.Height), default, 0, Color.White);
        Raylib.EndShaderMode();
        Raylib.EndTextureMode();
    }

    public void Dispose()
    {
        Raylib.UnloadRenderTexture(one);
        Raylib.UnloadRenderTexture(two);
        foreach (var s in (Shader[])[bright, blur, join]) Raylib.UnloadShader(s);
    }
}
