using System.Numerics;
using Brimvale.Art.Colors;
using Brimvale.Engine.Geometry;

namespace Brimvale.Art.Figures;

/// <summary>
/// Draws a face as flat shapes that are projected from the front onto what has been modelled so far.
/// Sharp at any distance, no texture needed. Coordinates are those of the head's joint.
/// </summary>
public sealed class Face
{
    readonly MeshBuilder mesh;
    readonly TriangleTree surface;
    readonly Matrix4x4 frame;
    int layer;
    /// <summary>Metres between the skin and the first shape, and between shapes.</summary>
    public float Lift = 0.0025f;

    /// <param name="firstIndex">Where in the mesh's indices the head begins.</param>
    public Face(MeshBuilder mesh, int firstIndex)
    {
        this.mesh = mesh;
        frame = mesh.Frame;
        surface = new TriangleTree(mesh.Vertices, mesh.Indices, firstIndex);
    }

    /// <summary>A flat shape on the skin. Later shapes lie over earlier ones.</summary>
    public Face Draw(Vector3 color, float x, float y, Vector2[] outline, float turn = 0, float glow = 0, bool lift = true)
    {
        if (lift) layer++;
        if (Curves.Area(outline) < 0) outline = [.. outline.Reverse()];
        var points = new List<Vector3>();
        var faces = new List<(int, int, int)>();
        float cos = MathF.Cos(turn), sin = MathF.Sin(turn);
        if (mesh.CastOnly) return this;
        if (mesh.Quality < 0.9f && outline.Length > 9) outline = [.. outline.Where((_, i) => i % 2 == 0)];
        var middle = new Vector2(outline.Average(p => p.X), outline.Average(p => p.Y));
        // large shapes need a ring between rim and middle, or the skin pokes through
        int rings = outline.Max(p => (p - middle).Length()) > 0.05f ? 2 : 1;
        for (int ring = 0; ring <= rings; ring++)
            foreach (var corner in outline)
            {
                var q = Vector2.Lerp(corner, middle, ring / (float)rings);
                points.Add(Project(x + q.X * cos - q.Y * sin, y + q.X * sin + q.Y * cos));
            }
        int n = outline.Length;
        for (int ring = 0; ring < rings; ring++)
            for (int i = 0; i < n; i++)
            {
                int p = ring * n + i, q = ring * n + (i + 1) % n;
                faces.Add((p, q, q + n));
                faces.Add((p, q + n, p + n));
            }
        var (shine, paint) = (mesh.Shine, mesh.Paint);
        mesh.Frame = frame;
        mesh.Color(color).Shine = glow > 0 ? -glow : 0;
        mesh.Emit(points, faces, 80, closed: false, decal: true);
        (mesh.Shine, mesh.Paint) = (shine, paint);
        return this;
    }

    /// <summary>A strip between two lines: lids, brows, grins. (A fan would fill the hollow of a crescent.)</summary>
    public Face Band(Vector3 color, float x, float y, Vector2[] upper, Vector2[] lower, int steps = 1)
    {
        layer++;
        if (mesh.CastOnly) return this;
        // wide bands need points in between, or their chords sink into the round face
        (upper, lower) = (Curves.Smooth(upper, steps), Curves.Smooth(lower, steps));
        int n = upper.Length, rows = steps > 1 ? 3 : 2;
        var points = new List<Vector3>();
        for (int row = 0; row < rows; row++)
            for (int i = 0; i < n; i++)
            {
                var p = Vector2.Lerp(upper[i], lower[i], row / (rows - 1f));
                points.Add(Project(x + p.X, y + p.Y));
            }
        var faces = new List<(int, int, int)>();
        bool rightwards = upper[^1].X > upper[0].X;
        for (int i = 0; i < (rows - 1) * n; i++)
        {
            if (i % n == n - 1) continue;
            faces.Add(rightwards ? (i, i + n, i + n + 1) : (i, i + n + 1, i + n));
            faces.Add(rightwards ? (i, i + n + 1, i + 1) : (i, i + 1, i + n + 1));
        }
        mesh.Frame = frame;
        var paint = mesh.Paint;
        mesh.Color(color).Surface().Emit(points, faces, 80, closed: false, decal: true);
        mesh.Paint = paint;
        return this;
    }

    Vector3 Project(float x, float y)
    {
        var from = Vector3.Transform(new Vector3(x, y, 2), frame);
        float t = surface.Cast(from, -Vector3.UnitZ, 4);
        return new(x, y, (t < 4 ? 2 - t : 0) + Lift * layer);
    }

    /// <summary>Both eyes: white, iris, pupil, glint and the line of the upper lid.</summary>
    public Face Eyes(float apart, float y, float width, float height, Vector3 iris, float look = 0.08f, float lid = 1, bool lashes = false)
    {
        int under = layer;
        foreach (int side in (int[])[1, -1])
        {
            layer = under;
            float x = apart * side, inward = -side * width * look;
            Draw(Palette.White, x, y, Curves.Ellipse(width, height, 16, 2.3f));
            Draw(iris.Dim(0.55f), x + inward, y - height * 0.05f, Curves.Ellipse(width * 0.74f, height * 0.80f, 14));
            Draw(iris, x + inward, y - height * 0.22f, Curves.Ellipse(width * 0.60f, height * 0.56f, 12));
            Draw(Palette.Ink, x + inward, y - height * 0.02f, Curves.Ellipse(width * 0.40f, height * 0.50f, 12));
            Draw(Palette.White, x + inward + width * 0.24f, y + height * 0.30f, Curves.Ellipse(width * 0.24f, height * 0.21f, 8), glow: 0.4f);
DrawLid(x, y, width * 1.04f, height * 1.02f, 0.34f * lid, side, lashes);
        }
        return this;
    }

    /// <summary>Line over the upper half of the eye, thicker and longer on the outside.</summary>
    void DrawLid(float x, float y, float w, float h, float thick, int side, bool lashes)
    {
        const int N = 8;
        Vector2[] upper = new Vector2[N], lower = new Vector2[N];
        for (int i = 0; i < N; i++)
        {
            float t = i / (N - 1f), a = MathF.PI * (0.06f + 0.88f * t), outside = side > 0 ? 1 - t : t;
            lower[i] = new Vector2(MathF.Cos(a) * w, MathF.Sin(a) * h) * 0.97f;
            upper[i] = lower[i] * (1 + thick * (0.15f + 0.85f * outside) * MathF.Pow(MathF.Sin(MathF.PI * Math.Clamp(t, 0.06f, 0.94f)), 0.6f));
            if (lashes && outside > 0.99f) upper[i] = lower[i] + new Vector2(side * w * 0.35f, h * 0.16f);
        }
        Band(Palette.Ink, x, y, upper, lower);
    }

    public Face Brows(Vector3 color, float apart, float y, float length, float thick, float slant)
    {
        int under = layer;
        foreach (int side in (int[])[1, -1])
        {
            layer = under;
            Vector2[] upper = new Vector2[5], lower = new Vector2[5];
            for (int i = 0; i < 5; i++)
            {
                float t = i / 2f - 1, rise = slant * t * length + (1 - t * t) * thick * 0.8f, half = thick * 0.5f * MathF.Sqrt(1.05f - t * t);
                upper[i] = new(t * length * side, rise + half);
                lower[i] = new(t * length * side, rise - half);
            }
            Band(color, apart * side, y, upper, lower);
        }
        return this;
    }

    /// <summary>Open laughing mouth with a tongue and a row of teeth.</summary>
    public Face Smile(float y, float width, float height, bool teeth = true)
    {
        Vector2[] open = [.. Enumerable.Range(0, 11).Select(i => { float a = MathF.PI * (1 + i / 10f); return new Vector2(MathF.Cos(a) * width, MathF.Sin(a) * height); }), new(width * 0.5f, -height * 0.12f), new(-width * 0.5f, -height * 0.12f)];
        Draw(Palette.Hex(0x7A1F2B), 0, y, open);
        Draw(Palette.Hex(0xFF7C74), 0, y - height * 0.72f, Curves.Ellipse(width * 0.45f, height * 0.24f, 10));
        if (teeth) Draw(Palette.White, 0, y - height * 0.2f, [new(-width * 0.72f, 0.02f * height), new(-width * 0.6f, -height * 0.2f), new(width * 0.6f, -height * 0.2f), new(width * 0.72f, 0.02f * height)]);
        return this;
    }
}
