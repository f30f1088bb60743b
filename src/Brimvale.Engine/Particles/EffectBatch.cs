using System.Runtime.InteropServices;
using Brimvale.Engine.Geometry;
using Brimvale.Engine.Rendering;

namespace Brimvale.Engine.Particles;

/// <summary>
/// Colour, share of life left (1 fresh, 0 gone), cover (0 adds light, 1 paints), heat (a white core; below 0 a black one) and rim
/// (dark edge) of a stamp.
/// </summary>
public readonly record struct Ink(Vector3 Color, float Life = 1, float Cover = 0, float Heat = 0.6f, float Rim = 0);

[StructLayout(LayoutKind.Sequential)]
readonly record struct EffectVertex(Vector3 Position, Vector2 Uv, uint ColorAndLife, uint Manner);

/// <summary>Collects stamps as quads, in the order in which they cover each other. Sizes are half widths, turns radians.</summary>
public sealed class EffectBatch
{
    /// <summary>What comes after that many is left out.</summary>
    public const int MostQuads = 8192;
    const float LeastLife = 0.004f;

    readonly EffectVertex[] vertices = new EffectVertex[MostQuads * 4];
    Vector3 right, up;

    public Vector3 Eye { get; private set; }
    public int QuadCount { get; private set; }

    internal ReadOnlySpan<EffectVertex> Vertices => vertices.AsSpan(0, QuadCount * 4);

    public void Begin(Camera camera)
    {
        Eye = camera.Place.Position;
        right = camera.Place.Right;
        up = camera.Place.Up;
        QuadCount = 0;
    }

    /// <summary>
    /// Faces the camera. It is pulled towards the eye by its own size (and shrunk to look the same),
    /// or the ground would cut it off in a straight line.
    /// </summary>
    public void Billboard(Stamp stamp, Vector3 at, float size, in Ink ink, float turn = 0, float tall = 1)
    {
        float pull = MathF.Min(size / Vector3.Distance(at, Eye), 0.3f);
        var (sin, cos) = MathF.SinCos(turn);
        size *= 1 - pull;
        Quad(stamp, Vector3.Lerp(at, Eye, pull), (right * cos + up * sin) * size, (up * cos - right * sin) * size * tall, ink);
    }

    /// <summary>Points along a direction as far as the camera sees it: sparks, rays.</summary>
    public void Streak(Stamp stamp, Vector3 at, Vector3 along, float width, in Ink ink) =>
        Quad(stamp, at, along, Across(at, along) * width, ink);

    public void OnGround(Stamp stamp, Vector3 at, float radius, in Ink ink, float turn = 0)
    {
        var (sin, cos) = MathF.SinCos(turn);
        Quad(stamp, at, new Vector3(cos, 0, -sin) * radius, new Vector3(sin, 0, cos) * radius, ink);
    }

    /// <summary>Stands upright and turns only about the vertical: light shafts, flames.</summary>
    public void Upright(Stamp stamp, Vector3 at, float width, float height, in Ink ink, Vector3 lean = default) =>
        Quad(stamp, at, Vector3.Normalize(right with { Y = 0 }) * width, Vector3.UnitY * height + lean, ink);

    public void Quad(Stamp stamp, Vector3 center, Vector3 x, Vector3 y, in Ink ink) =>
        Section(stamp, new(center - x + y, center - x - y, 0, ink), new(center + x + y, center + x - y, 1, ink));

    /// <summary>A band through the points that always turns its width to the eye; the stamp's x runs along it.</summary>
    /// <param name="tail">The share of width and life that is left at the first point.</param>
    public void Ribbon(Stamp stamp, ReadOnlySpan<Vector3> points, float width, in Ink ink, float tail = 1)
    {
        Edge before = default;
        for (int i = 0, last = points.Length - 1; i <= last && last > 0; i++)
        {
            float along = i / (float)last, share = float.Lerp(tail, 1, along);
            var side = Across(points[i], points[Math.Min(i + 1, last)] - points[Math.Max(i - 1, 0)]) * (width * share);
            var edge = new Edge(points[i] + side, points[i] - side, along, ink with { Life = ink.Life * share });
            if (i > 0) Section(stamp, before, edge);
            before = edge;
        }
    }

    /// <summary>The piece of a stamp between two cuts across it.</summary>
    public void Section(Stamp stamp, in Edge from, in Edge to)
    {
        if (QuadCount == MostQuads || MathF.Max(from.Ink.Life, to.Ink.Life) <= LeastLife) return;
        int first = QuadCount++ * 4;
        (vertices[first], vertices[first + 1]) = Ends(stamp, from);
        (vertices[first + 3], vertices[first + 2]) = Ends(stamp, to);
    }

    /// <summary>The direction at right angles to <paramref name="along"/> in which the eye sees width.</summary>
    public Vector3 Across(Vector3 at, Vector3 along) => Vector3.Cross(at - Eye, along) is var side && side.LengthSquared() > 1e-10f
        ? Vector3.Normalize(side)
        : up;

    static (EffectVertex Top, EffectVertex Bottom) Ends(Stamp stamp, in Edge edge)
    {
        float u = float.Lerp(stamp.Min.X, stamp.Max.X, edge.Along);
        uint color = PackedVertex.Pack(new(edge.Ink.Color, edge.Ink.Life));
        float kind = stamp.Soft ? 1 : edge.Ink.Heat < 0 ? 0.25f : 0;
        uint manner = PackedVertex.Pack(new(edge.Ink.Cover, MathF.Abs(edge.Ink.Heat), kind, edge.Ink.Rim));
        return (new(edge.Top, new(u, stamp.Min.Y), color, manner), new(edge.Bottom, new(u, stamp.Max.Y), color, manner));
    }

    /// <summary>A cut across a stamp, <paramref name="Along"/> of the way from its left to its right.</summary>
    public readonly record struct Edge(Vector3 Top, Vector3 Bottom, float Along, Ink Ink);
}
