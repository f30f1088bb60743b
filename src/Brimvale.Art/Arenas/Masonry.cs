using System.Numerics;
using Brimvale.Art.Colors;
using Brimvale.Engine.Geometry;
using static Brimvale.Art.Colors.Palette;

namespace Brimvale.Art.Arenas;

/// <summary>Stone things: round pavement, pillars, steps, the gate of the fallen temple.</summary>
public static class Masonry
{
    static readonly Vector3 Warm = Hex(0xDCC79A), Cool = Hex(0xA9ACA0), Shade = Hex(0x77806F);

    static Vector3 Tone(Random random) => Warm.Mix(Cool, random.NextSingle()).Dim(0.86f + 0.18f * random.NextSingle());

    /// <summary>Moss gathers low down and on what faces up.</summary>
    static Func<Vector3, Vector3> Mossy(Vector3 stone, float ground, float height)
        => p => stone.Mix(Moss.Dim(0.9f), 0.75f * MathF.Exp(-MathF.Max(0, p.Y - ground) / height));

    /// <summary>Rings of slabs round a carved middle. Slabs are missing towards the rim, where the grass takes over.</summary>
    public static void Plaza(MeshBuilder b, float radius)
    {
        var random = new Random(5);
        b.Surface(0, 0.8f);
        float inner = 1.25f;
        int count = 10, ring = 0;
        while (inner < radius)
        {
            float outer = inner + 0.88f + 0.06f * ring, start = random.NextSingle();
            for (int i = 0; i < count; i++)
            {
                float loss = Math.Clamp((outer - 3.2f) / (radius - 2.6f), 0, 1);
                if (random.NextSingle() < loss * 0.80f) continue;
                float a0 = (i + start) * MathF.Tau / count, a1 = a0 + MathF.Tau / count, gap = 0.035f;
                Slab(b, random, a0, a1, inner + gap, outer - gap, gap);
            }
            inner = outer;
            count += 7;
            ring++;
        }
        // the middle: a sun with twelve rays in relief
        b.At(0, 0, 0).Color(Warm.Dim(1.04f)).Lathe([new(1.20f, -0.1f), new(1.20f, 0.05f), new(1.15f, 0.085f), new(0.98f, 0.085f), new(0.95f, 0.045f), new(0.002f, 0.045f)], 36, 1, 30);
        for (int i = 0; i < 12; i++)
        {
            float length = i % 2 == 0 ? 0.40f : 0.28f;
            b.At(Matrix4x4.CreateRotationX(-MathF.PI / 2) * Matrix4x4.CreateTranslation(0, 0.05f, 0) * Matrix4x4.CreateRotationY(i * MathF.Tau / 12)).Color(Warm.Mix(Gold, 0.35f)).Plate([new(-0.085f, 0.46f), new(0.085f, 0.46f), new(0, 0.46f + length)], 0.07f, 0.015f);
        }
        b.At(0, 0, 0).Color(Warm.Mix(Gold, 0.4f)).Lathe([new(0.38f, 0.03f), new(0.38f, 0.075f), new(0.34f, 0.10f), new(0.002f, 0.115f)], 24, 1, 40);
    }

    static void Slab(MeshBuilder b, Random random, float a0, float a1, float r0, float r1, float gap)
    {
        var outline = new List<Vector2>();
        int steps = 3;
        for (int i = 0; i <= steps; i++) { float a = a0 + gap / r1 + (a1 - a0 - 2 * gap / r1) * i / steps; outline.Add(new(MathF.Sin(a) * r1, MathF.Cos(a) * r1)); }
        for (int i = steps; i >= 0; i -= steps) { float a = a0 + gap / r0 + (a1 - a0 - 2 * gap / r0) * i / steps; outline.Add(new(MathF.Sin(a) * r0, MathF.Cos(a) * r0)); }
        var middle = new Vector2(MathF.Sin((a0 + a1) / 2), MathF.Cos((a0 + a1) / 2)) * (r0 + r1) / 2;
        var turn = Matrix4x4.CreateRotationX((random.NextSingle() - 0.5f) * 0.045f) * Matrix4x4.CreateRotationZ((random.NextSingle() - 0.5f) * 0.045f);
        float lift = 0.015f + random.NextSingle() * 0.035f;
        var tone = Tone(random);
        float moss = random.NextSingle() * 0.45f, mossAngle = random.NextSingle() * MathF.Tau;
        b.At(0, 0, 0).Paint = p => tone.Mix(Moss, moss * Math.Clamp(0.5f + Vector2.Dot(new Vector2(p.X, p.Z) - middle, new(MathF.Cos(mossAngle), MathF.Sin(mossAngle))) * 1.4f, 0, 1));
        b.Plate([.. outline], 0.16f, 0.028f, 0, 20, p =>
        {
            var q = Vector3.Transform(new Vector3(p.X - middle.X, p.Z - 0.06f, p.Y - middle.Y), turn);
            return q + new Vector3(middle.X, lift, middle.Y);
        }, 1.13f, back: false);
    }

    /// <summary>Pillar of stacked drums; <paramref name="broken"/> ones end in a slanted edge.</summary>
    public static void Pillar(MeshBuilder b, float x, float z, float height, float radius, int seed, bool broken = true)
    {
        var random = new Random(seed);
        b.Surface(0, 0.55f).At(x, 0, z);
        b.Paint = Mossy(Tone(random), 0, 0.35f);
        b.Box(new(0, 0.14f, 0), new(radius * 2.7f, 0.34f, radius * 2.7f), 0.05f);
        float y = 0.31f;
        while (y < height)
        {
            float part = MathF.Min(0.75f + random.NextSingle() * 0.4f, height - y + 0.05f), top = y + part;
            bool last = top >= height - 0.05f;
            var tone = Tone(random);
            b.At(Matrix4x4.CreateRotationY(random.NextSingle()) * Matrix4x4.CreateTranslation(x + (random.NextSingle() - 0.5f) * 0.05f, 0, z + (random.NextSingle() - 0.5f) * 0.05f)).Paint = p => Mossy(tone, 0, 0.35f)(p).Mix(Moss, last && broken ? 0.8f * Math.Clamp((p.Y - top + 0.25f) * 4, 0, 1) : 0);
            float r = radius * (1 - 0.035f * y / height);
            b.Lathe([new(r * 0.9f, y), new(r, y + 0.05f), new(r * 0.985f, top - 0.05f), new(r * 0.9f, top), new(0.002f, top + 0.01f)], 12, 1, 32, 1, p => last && broken && p.Y > top - 0.1f ? p with { Y = p.Y + p.X * 0.55f - 0.1f } : p);
            y = top;
        }
        if (!broken)
        {
            b.At(x, height, z).Color(Tone(random)).Box(new(0, 0.12f, 0), new(radius * 2.5f, 0.26f, radius * 2.5f), 0.05f);
            b.Color(Moss.Mix(Warm, 0.3f)).Box(new(0, 0.33f, 0), new(radius * 2.9f, 0.20f, radius * 2.9f), 0.05f);
        }
    }

    /// <summary>Steps up to a doorway under a carved beast's face with burning eyes.</summary>
    public static void Gate(MeshBuilder b, float z)
    {
        var random = new Random(9);
        b.Surface(0, 0.55f);
        for (int step = 0; step < 3; step++)
            for (int i = -3; i <= 3; i++)
            {
                b.At((i + (step % 2) * 0.5f - 0.25f) * 1.25f, 0.18f + step * 0.34f, z + 2.1f - step * 0.72f).Paint = Mossy(Tone(random), 0, 0.3f);
                b.Box(default, new(1.22f, 0.36f, 1.1f), 0.045f);
            }
        for (int s = -1; s <= 1; s += 2)
        {
            for (int i = 0; i < 5; i++)
            {
                b.At(Matrix4x4.CreateRotationY((random.NextSingle() - 0.5f) * 0.05f) * Matrix4x4.CreateTranslation(s * 2.15f, 1.05f + 0.5f + i * 0.98f, z)).Paint = Mossy(Tone(random), -3, 0.1f);
                b.Box(default, new(1.35f - 0.04f * i, 0.96f, 1.35f), 0.07f);
            }
            // wall that crumbles away to the sides
            for (int i = 0; i < 4; i++)
                for (int j = 0; j < 5 - i - (s > 0 ? 1 : 0); j++)
                {
                    b.At(s * (3.4f + i * 1.12f), 0.45f + j * 0.86f, z - 0.15f + (random.NextSingle() - 0.5f) * 0.12f).Paint = Mossy(Tone(random).Dim(0.94f), 0, 0.5f);
                    b.Box(default, new(1.09f, 0.84f, 0.95f), 0.06f);
                }
        }
        // lintel and the beast's face
        for (int i = -2; i <= 2; i++) { b.At(i * 1.16f, 6.35f, z).Color(Tone(random)); b.Box(default, new(1.13f, 0.72f, 1.45f), 0.07f); }
        b.At(0, 7.35f, z + 0.25f).Color(Shade, Warm, -1, 0.8f).Box(default, new(3.3f, 1.5f, 1.2f), 0.16f);
        b.Box(new(0, 0.95f, -0.1f), new(2.4f, 0.55f, 1.0f), 0.1f);
        foreach (int s in (int[])[1, -1])
        {
            b.Surface(0, 0.5f).Color(Warm.Dim(0.9f)).Box(new(0.82f * s, 0.44f, 0.62f), new(1.15f, 0.26f, 0.36f), 0.07f, 1.1f, 20, p => new(p.X, p.Y + p.X * s * 0.28f, p.Z));
            b.Color(Hex(0x2A2430)).Box(new(0.78f * s, 0.06f, 0.60f), new(0.78f, 0.46f, 0.06f), 0.03f);
            b.Surface(-0.9f).Color(Hex(0xFFB43A)).Blob(0.74f * s, 0.04f, 0.62f, 0.20f, 0.15f, 0.06f, 7);
            b.Surface(0, 0.5f).Color(Bone_).Tube([new(0.95f * s, -0.62f, 0.55f), new(1.02f * s, -1.1f, 0.66f), new(0.9f * s, -1.5f, 0.64f)], [0.19f, 0.15f, 0.03f], 7, 2);
        }
        b.Color(Warm.Dim(0.95f)).Box(new(0, -0.22f, 0.68f), new(0.62f, 0.42f, 0.4f), 0.09f);
        b.Color(Shade.Dim(0.8f)).Box(new(0, -0.60f, 0.62f), new(2.2f, 0.16f, 0.2f), 0.04f);
        // a glow from inside: the boss stands before it as a dark shape
        b.At(0, 3.6f, z - 0.5f).Surface(-0.16f).Color(Hex(0xFF9A48), Hex(0x4A3038), -2.6f, 2.0f).Box(default, new(3.2f, 5.4f, 0.3f), 0.02f);
        b.Surface();
    }

    static readonly Vector3 Bone_ = Palette.Ivory;

    /// <summary>Fire bowl on a stone foot. The flame itself is an effect.</summary>
    public static Vector3 Brazier(MeshBuilder b, float x, float z)
    {
        b.At(x, 0, z).Surface(0, 0.5f).Color(Shade, Warm, 0, 1).Lathe([new(0.36f, 0), new(0.34f, 0.12f), new(0.17f, 0.2f), new(0.14f, 0.85f), new(0.22f, 0.95f)], 8, 1, 30);
        b.Surface(0.5f).Color(Hex(0x7A4A2E), Gold, 0.9f, 1.3f).Lathe([new(0.16f, 0.93f), new(0.40f, 1.12f), new(0.45f, 1.28f), new(0.37f, 1.27f), new(0.002f, 1.16f)], 12, 1, 40);
        b.Surface(-0.9f).Color(Hex(0xFF7A1E)).Blob(0, 1.2f, 0, 0.32f, 0.07f, 0.32f, 5);
        b.Surface();
        return new(x, 1.28f, z);
    }

    public static void Rubble(MeshBuilder b, float x, float z, float size, int seed)
    {
        var random = new Random(seed);
        b.Surface(0, 0.6f).At(Matrix4x4.CreateRotationY(random.NextSingle() * 6) * Matrix4x4.CreateTranslation(x, size * 0.3f, z)).Paint = Mossy(Tone(random), -size * 0.3f, size * 0.35f);
        b.Rock(default, new(size, size * 0.72f, size * 0.85f), seed, detail: size > 0.4f ? 7 : 5);
    }
}
