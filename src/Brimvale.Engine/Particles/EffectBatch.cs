using System.Numerics;
using Brimvale.Engine.Rendering;
using Raylib_cs;

namespace Brimvale.Engine.Particles;

/// <summary>Colour, share of life left (1 fresh, 0 gone), cover (0 adds light, 1 paints) and heat (white core) of a sprite.</summary>
public readonly record struct Ink(Vector3 Color, float Life = 1, float Cover = 0, float Heat = 0.6f);

/// <summary>Draws sprites, ground circles and ribbons as quads; one texture, one shader, so one draw call.</summary>
public sealed class EffectBatch
{
    readonly Shader shader;
    readonly Texture2D atlas;
    Vector3 right, up, eye;

    public EffectBatch()
    {
        shader = Renderer.LoadShader("effect.vert", "effect.frag");
        atlas = EffectAtlas.Load();
    }

    public void Begin(Camera3D camera)
    {
        eye = camera.Position;
        var forward = Vector3.Normalize(camera.Target - camera.Position);
        right = Vector3.Normalize(Vector3.Cross(forward, camera.Up));
        up = Vector3.Cross(right, forward);
        Raylib.BeginShaderMode(shader);
        Raylib.BeginBlendMode(BlendMode.AlphaPremultiply);
        Rlgl.DisableBackfaceCulling();
        Rlgl.DisableDepthMask();
        Rlgl.SetTexture(atlas.Id);
        Rlgl.Begin(DrawMode.Quads);
    }

    public void End()
    {
        Rlgl.End();
        Rlgl.SetTexture(0);
        Raylib.EndBlendMode();
        Raylib.EndShaderMode();
        Rlgl.EnableDepthMask();
        Rlgl.EnableBackfaceCulling();
    }

    /// <summary>
    /// Faces the camera. It is pulled towards the eye by its own size (and shrunk to look the same),
    /// or the ground would cut it off in a straight line.
    /// </summary>
    public void Billboard(Sprite sprite, Vector3 at, float size, in Ink ink, float turn = 0, float tall = 1)
    {
        float distance = Vector3.Distance(at, eye), pull = MathF.Min(size, distance * 0.3f) / distance;
        at = Vector3.Lerp(at, eye, pull);
        size *= 1 - pull;
        float c = MathF.Cos(turn), s = MathF.Sin(turn);
        Quad(sprite, at, (right * c + up * s) * size, (up * c - right * s) * size * tall, ink);
    }

    /// <summary>Points along a direction as far as the camera sees it: sparks, rays.</summary>
    public void Streak(Sprite sprite, Vector3 at, Vector3 along, float width, in Ink ink)
    {
        var side = Vector3.Cross(along, at - eye);
        if (side.LengthSquared() < 1e-8f) return;
        Quad(sprite, at, along, Vector3.Normalize(side) * width, ink);
    }

    public void OnGround(Sprite sprite, Vector3 at, float radius, in Ink ink, float turn = 0)
    {
        float c = MathF.Cos(turn) * radius, s = MathF.Sin(turn) * radius;
        Quad(sprite, at, new(c, 0, s), new(s, 0, -c), ink);
    }

    /// <summary>Stands upright and turns only about the vertical: light shafts, flames.</summary>
    public void Upright(Sprite sprite, Vector3 at, float width, float height, in Ink ink, Vector3 lean = default)
        => Quad(sprite, at, Vector3.Normalize(new Vector3(right.X, 0, right.Z)) * width, Vector3.UnitY * height + lean, ink);

    public void Quad(Sprite sprite, Vector3 center, Vector3 x, Vector3 y, in Ink ink)
    {
        if (ink.Life <= 0.004f) return;
        var (min, max) = EffectAtlas.Place(sprite);
        Start(ink, sprite is Sprite.Glow or Sprite.Soft or Sprite.Beam);
        Corner(center - x + y, min.X, min.Y);
        Corner(center - x - y, min.X, max.Y);
        Corner(center + x - y, max.X, max.Y);
        Corner(center + x + y, max.X, min.Y);
    }

    /// <summary>
    /// Trail of a blade between the ways of its middle and its tip, oldest point first: a pale sheet in the plane of
    /// the swing, and along the tip a hot line that always turns its width to the eye.
    /// </summary>
    public void Slash(ReadOnlySpan<Vector3> inner, ReadOnlySpan<Vector3> outer, float width, in Ink ink)
    {
        var (min, max) = EffectAtlas.Place(Sprite.Streak);
        float middle = (min.Y + max.Y) / 2, last = inner.Length - 1;
        var before = Vector3.Zero;
        for (int i = 0; i < last; i++)
        {
            float a = i / last, b = (i + 1) / last;
            float u = min.X + (max.X - min.X) * (0.15f + 0.7f * a), v = min.X + (max.X - min.X) * (0.15f + 0.7f * b);
            Start(ink with { Life = ink.Life * (0.30f + 0.45f * b), Heat = 0.2f });
            Corner(inner[i], u, max.Y);
            Corner(inner[i + 1], v, max.Y);
            Corner(outer[i + 1], v, middle);
            Corner(outer[i], u, middle);

            var side = Vector3.Cross(outer[i + 1] - outer[i], outer[i] - eye);
            if (side.LengthSquared() < 1e-10f) continue;
            side = Vector3.Normalize(side) * width;
            if (i == 0) before = side;
            Start(ink with { Life = ink.Life * (0.35f + 0.65f * b) });
            Corner(outer[i] - before * a, u, max.Y);
            Corner(outer[i + 1] - side * b, v, max.Y);
            Corner(outer[i + 1] + side * b, v, min.Y);
            Corner(outer[i] + before * a, u, min.Y);
            before = side;
        }
    }

    static void Start(in Ink ink, bool soft = false)
    {
        var c = Vector3.Clamp(ink.Color, Vector3.Zero, Vector3.One) * 255;
        Rlgl.Color4ub((byte)c.X, (byte)c.Y, (byte)c.Z, (byte)(Math.Clamp(ink.Life, 0, 1) * 255));
        Rlgl.Normal3f(ink.Cover + (soft ? 2 : 0), ink.Heat, 1);
    }

    static void Corner(Vector3 p, float u, float v)
    {
        Rlgl.TexCoord2f(u, v);
        Rlgl.Vertex3f(p.X, p.Y, p.Z);
    }
}
