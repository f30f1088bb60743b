using System.Numerics;
using Brimvale.Art.Colors;
using Brimvale.Engine.Geometry;
using static Brimvale.Art.Colors.Palette;

namespace Brimvale.Art.Arenas;

/// <summary>Everything that grows. Foliage is shaded like one round body, not leaf by leaf.</summary>
public static class Plants
{
    static readonly Vector3 Deep = Hex(0x1E6B4E), Mid = Hex(0x3F9A48), Fresh = Hex(0x9CCB45), Sunny = Hex(0xD4DE5A);

    static Func<Vector3, Vector3, Vector3> RoundAbout(Vector3 center, float share)
        => (p, n) => Vector3.Lerp(n, Vector3.Normalize(p - center + new Vector3(0, 0.02f, 0)), share);

    /// <summary>Ball of overlapping leaves on a dark core.</summary>
    public static void Clump(MeshBuilder b, Vector3 center, float radius, int seed, int leaves = 46, float warmth = 0)
    {
        var random = new Random(seed);
        // large clumps get more leaves, not larger ones
        leaves = (int)(leaves * MathF.Max(1, radius * radius * 0.5f) * b.Quality);
        float leaf = MathF.Min(radius, 0.85f + radius * 0.16f) / MathF.Sqrt(MathF.Max(0.3f, b.Quality));
        b.At(Matrix4x4.CreateTranslation(center)).Surface().Sway = 0.03f;
        b.SoftNormal = RoundAbout(center - new Vector3(0, radius * 0.3f, 0), 0.85f);
        b.Color(Deep.Dim(0.75f), Mid.Dim(0.9f), -radius, radius).Blob(0, 0, 0, radius * 0.86f, radius * 0.74f, radius * 0.86f, 6);
        for (int i = 0; i < leaves; i++)
        {
            float h = 1 - 1.88f * (i + 0.5f) / leaves, a = i * 2.39996f + random.NextSingle() * 0.5f, r = MathF.Sqrt(MathF.Max(0, 1 - h * h));
            var outward = new Vector3(r * MathF.Cos(a), h * 0.86f, r * MathF.Sin(a));
            var root = outward * radius * 0.80f;
            var along = Vector3.Normalize(outward + new Vector3(0, -0.75f, 0) + new Vector3(random.NextSingle() - 0.5f, 0, random.NextSingle() - 0.5f) * 0.5f);
            var side = Vector3.Normalize(Vector3.Cross(along, outward));
            var lift = Vector3.Cross(side, along);
            float length = leaf * (0.55f + 0.2f * random.NextSingle()), width = length * 0.38f;
            float light = 0.5f + 0.5f * h + 0.25f * (random.NextSingle() - 0.5f);
            var low = Deep.Mix(Mid, Math.Clamp(light * 1.2f, 0, 1));
            var high = Mid.Mix(Fresh, Math.Clamp(light, 0, 1)).Mix(Sunny, Math.Clamp(light - 0.55f, 0, 1) * (0.6f + warmth));
            Vector3 tip = root + along * length, middle = root + along * length * 0.42f + lift * length * 0.10f;
            List<Vector3> points = [root, middle - side * width - lift * width * 0.3f, middle, middle + side * width - lift * width * 0.3f, tip];
            if (Vector3.Dot(Vector3.Cross(points[1] - root, points[2] - root), lift) < 0) (points[1], points[3]) = (points[3], points[1]);
            b.Paint = p => low.Mix(high, Math.Clamp((p - root).Length() / length, 0, 1));
            if (b.Quality < 0.7f) b.Emit(points, [(0, 1, 4), (0, 4, 3)], 180, closed: false);
            else b.Emit(points, [(0, 1, 2), (0, 2, 3), (1, 4, 2), (2, 4, 3)], 180, closed: false);
        }
        b.SoftNormal = null;
        b.Sway = 0;
    }

    /// <summary>Trunk with buttress roots, crown of clumps, creepers.</summary>
    public static void Tree(MeshBuilder wood, MeshBuilder crown, float x, float z, float height, float girth, int seed, int clumps = 5)
    {
        var random = new Random(seed);
        var bark = Bark.Mix(Hex(0x5E6B4A), random.NextSingle() * 0.4f);
        wood.At(x, 0, z).Surface(0, 0.9f);
        wood.Paint = p => bark.Dim(0.85f).Mix(Moss, 0.6f * Math.Clamp(1.2f - p.Y * 0.5f, 0, 1) * (0.5f + 0.5f * MathF.Sin(MathF.Atan2(p.X, p.Z) * 2 + seed)));
        var lean = new Vector3((random.NextSingle() - 0.5f) * 1.2f, 0, (random.NextSingle() - 0.5f) * 0.8f);
        wood.Tube([new(0, -0.2f, 0), new Vector3(0, height * 0.3f, 0) + lean * 0.2f, new Vector3(0, height * 0.7f, 0) + lean * 0.8f, new Vector3(0, height, 0) + lean * 1.3f], [girth * 1.15f, girth * 0.86f, girth * 0.72f, girth * 0.6f], 10, 2);
        // far trees stand behind the thicket: nobody sees their roots
        for (int i = 0; i < 6 && wood.Quality == 1; i++)
        {
            float a = i * MathF.Tau / 6 + random.NextSingle() * 0.6f, far = girth * (2.1f + random.NextSingle());
            var d = new Vector3(MathF.Cos(a), 0, MathF.Sin(a));
            wood.Tube([d * girth * 0.4f + new Vector3(0, girth * 2.6f, 0), d * girth * 1.05f + new Vector3(0, girth * 0.9f, 0), d * far * 0.75f + new Vector3(0, 0.12f, 0), d * far + new Vector3(0, -0.15f, 0)], [girth * 0.28f, girth * 0.38f, girth * 0.24f, girth * 0.1f], 6, 2);
        }
        var top = new Vector3(x, height, z) + lean * 1.3f;
        for (int i = 0; i < clumps; i++)
        {
            float a = i * 2.4f + seed, r = i == 0 ? 0 : girth * 3.6f, size = girth * (3.1f + random.NextSingle());
            Clump(crown, top + new Vector3(MathF.Cos(a) * r, (random.NextSingle() - 0.3f) * girth * 2.4f + (i == 0 ? girth * 2 : 0), MathF.Sin(a) * r), size, seed * 10 + i, 40);
        }
    }

    public static void Creeper(MeshBuilder b, Vector3 from, Vector3 to, float sag, int seed)
    {
        var random = new Random(seed);
        Vector3 At(float t) => Vector3.Lerp(from, to, t) - new Vector3(0, sag * 4 * t * (1 - t), 0);
        b.At(0, 0, 0).Surface().Color(Hex(0x3F6B3A)).Sway = 0.04f;
        b.Tube([.. Enumerable.Range(0, 7).Select(i => At(i / 6f))], [.. Enumerable.Repeat(0.045f, 7)], 5, 1);
        for (int i = 1; i < 12; i++)
        {
            var p = At(i / 12f);
            Leaf(b, p, new Vector3(random.NextSingle() - 0.5f, -0.9f, random.NextSingle() - 0.2f), 0.34f + 0.2f * random.NextSingle(), 0.12f, Deep.Mix(Mid, 0.4f), Fresh, 0.1f);
        }
        b.Sway = 0;
    }

    /// <summary>One big arching leaf with a folded middle.</summary>
    public static void Leaf(MeshBuilder b, Vector3 root, Vector3 direction, float length, float width, Vector3 low, Vector3 high, float droop = 0.4f, int steps = 4)
    {
        var d = Vector3.Normalize(direction);
        var side = Vector3.Normalize(MathF.Abs(d.Y) > 0.98f ? Vector3.UnitX : Vector3.Cross(d, Vector3.UnitY));
        var up = Vector3.Cross(side, d);
        b.Frame = Matrix4x4.Identity;
        b.Paint = p => low.Mix(high, Math.Clamp((p - root).Length() / length, 0, 1));
        b.Sheet(2, steps, (x, t) =>
        {
            float w = width * MathF.Sin(MathF.PI * MathF.Pow(Math.Clamp(t, 0.02f, 1), 0.7f)) + 0.008f;
            return root + d * (length * t) - side * (x * w) + up * (MathF.Abs(x) * w * 0.35f) - new Vector3(0, droop * length * t * t, 0);
        }, 0, 180);
    }

    /// <summary>Fan of broad leaves close to the ground.</summary>
    public static void BroadPlant(MeshBuilder b, float x, float z, float size, int seed, int leaves = 8, Vector3? tint = null)
    {
        var random = new Random(seed);
        var center = new Vector3(x, 0, z);
        b.Surface(0.12f).Sway = 0.02f;
        b.SoftNormal = (p, n) => Vector3.Lerp(n.Y < 0 ? -n : n, Vector3.UnitY, 0.35f);
        for (int i = 0; i < leaves; i++)
        {
            float a = i * 2.4f + seed, steep = i < leaves / 2 ? 0.5f : 1.25f;
            var low = Deep.Mix(Mid, random.NextSingle() * 0.5f);
            var high = Mid.Mix(Fresh, 0.35f + random.NextSingle() * 0.5f);
            if (tint is { } t) high = high.Mix(t, 0.6f);
            Leaf(b, center + new Vector3(0, 0.02f, 0), new Vector3(MathF.Cos(a), steep, MathF.Sin(a)), size * (0.8f + 0.4f * random.NextSingle()), size * 0.21f, low, high, 0.42f);
        }
        b.SoftNormal = null;
        b.Sway = 0;
    }

    /// <summary>A few blades; normals point up, so the tuft melts into the ground.</summary>
    public static void Tuft(MeshBuilder b, Vector3 at, float size, int seed, Vector3 root, Vector3 tip)
    {
        var random = new Random(seed);
        b.At(Matrix4x4.Identity).Surface().Sway = 0.025f;
        b.SoftNormal = (_, _) => Vector3.UnitY;
        for (int i = 0; i < 4; i++)
        {
            float a = i * 1.57f + random.NextSingle(), lean = 0.35f + 0.4f * random.NextSingle(), h = size * (0.7f + 0.5f * random.NextSingle());
            var d = new Vector3(MathF.Cos(a), 0, MathF.Sin(a));
            var side = new Vector3(-d.Z, 0, d.X) * size * 0.13f;
            Vector3 p = at + d * size * 0.08f, q = p + d * h * lean * 0.35f + new Vector3(0, h * 0.6f, 0), r = p + d * h * lean + new Vector3(0, h, 0);
            b.Paint = v => root.Mix(tip, Math.Clamp((v.Y - at.Y) / size, 0, 1));
            b.Emit([p - side, p + side, q + side * 0.7f, q - side * 0.7f, r], [(0, 1, 2), (0, 2, 3), (3, 2, 4)], 180, closed: false);
        }
        b.SoftNormal = null;
        b.Sway = 0;
    }

    public static void Flower(MeshBuilder b, Vector3 at, float size, Vector3 color, int seed)
    {
        var random = new Random(seed);
        b.SoftNormal = (_, _) => Vector3.UnitY;
        var tilt = Matrix4x4.CreateRotationX(0.5f + random.NextSingle() * 0.3f) * Matrix4x4.CreateRotationY(random.NextSingle() * 1.5f - 0.75f) * Matrix4x4.CreateTranslation(at);
        b.At(tilt).Surface().Color(color);
        var points = new List<Vector3> { Vector3.Zero };
        var faces = new List<(int, int, int)>();
        for (int i = 0; i < 10; i++)
        {
            float a = i * MathF.Tau / 10, r = i % 2 == 0 ? size : size * 0.42f;
            points.Add(new(MathF.Cos(a) * r, i % 2 == 0 ? size * 0.25f : 0, MathF.Sin(a) * r));
            faces.Add((0, 1 + (i + 1) % 10, 1 + i));
        }
        b.Emit(points, faces, 180, closed: false);
        b.Color(Hex(0xFFE27A)).Blob(0, size * 0.1f, 0, size * 0.24f, size * 0.2f, size * 0.24f, 4);
        b.SoftNormal = null;
    }
}
