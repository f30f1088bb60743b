/*
 * Interpolates between points with given tangents, for one cubic or a chain of them. A chain
 * builds one segment per pair of neighbouring points when it is created, and a call picks a
 * segment by the index of its first point. The 2D form wraps the 3D one, while the whole-number
 * form repeats the formula with t in thousandths.
 */
using System.Numerics;

namespace KYR;

/// <summary>One cubic from P0 to P1, for t from 0 to 1. Its tangents are derivatives by t.</summary>
public sealed class SimpleCubicSpline
{
    public const int Length = 2;

    /// <summary>
    /// cubic and square are derived from the other four, so every change has to go through Set.
    /// </summary>
    Vector3 p0, p1, t0, t1, cubic, square;

    public SimpleCubicSpline(Vector3 P0, Vector3 P1, Vector3 T0, Vector3 T1) => Set(P0, P1, T0, T1);

    public Vector3 start { get => p0; set => Set(value, p1, t0, t1); }
    public Vector3 end { get => p1; set => Set(p0, value, t0, t1); }
    public Vector3 startTangent { get => t0; set => Set(p0, p1, value, t1); }
    public Vector3 endTangent { get => t1; set => Set(p0, p1, t0, value); }

    public static Vector3 Spline(Vector3 P0, Vector3 P1, Vector3 T0, Vector3 T1, float t) =>
        new SimpleCubicSpline(P0, P1, T0, T1).Interpolate(t);

    public void Set(Vector3 P0, Vector3 P1, Vector3 T0, Vector3 T1)
    {
        (p0, p1, t0, t1) = (P0, P1, T0, T1);
        // These make the curve hit both ends and both tangents: at t = 1, cubic, square, T0 and P0
        // add up to P1.
        cubic = (P0 - P1) * 2 + T0 + T1;
        square = (P1 - P0) * 3 - T0 * 2 - T1;
    }

    /// <summary>
    /// t is not clamped here; outside 0 to 1 the cubic simply runs on.
    /// </summary>
    public Vector3 Interpolate(float t) => ((cubic * t + square) * t + t0) * t + p0;
    public Vector3 SplineTangent(float t) => (cubic * 3 * t + square * 2) * t + t0;
}

public sealed class SimpleCubicSpline2D(Vector2 P0, Vector2 P1, Vector2 T0, Vector2 T1)
{
    readonly SimpleCubicSpline flat = new(P0.ToXY(), P1.ToXY(), T0.ToXY(), T1.ToXY());

    public static Vector2 Spline(Vector2 P0, Vector2 P1, Vector2 T0, Vector2 T1, float t) =>
        new SimpleCubicSpline2D(P0, P1, T0, T1).Interpolate(t);

    public void Set(Vector2 P0, Vector2 P1, Vector2 T0, Vector2 T1) => flat.Set(P0.ToXY(), P1.ToXY(), T0.ToXY(), T1.ToXY());
    public Vector2 Interpolate(float t) => flat.Interpolate(t).FromXY();
    public Vector2 SplineTangent(float t) => flat.SplineTangent(t).FromXY();
}

/// <summary>A chain of cubics through points.</summary>
public sealed class CubicSpline(Vector3[] points, Vector3[] tangents)
{
    readonly SimpleCubicSpline[] segments = Segments(points, tangents, (p0, p1, t0, t1) => new SimpleCubicSpline(p0, p1, t0, t1));

    /// <summary>
    /// Counts points, not segments, so the last valid firstPointIndex is Length - 2.
    /// </summary>
    public int Length => segments.Length + 1;

    public static Vector3 Spline(Vector3 P0, Vector3 P1, Vector3 T0, Vector3 T1, float t) => SimpleCubicSpline.Spline(P0, P1, T0, T1, t);

    public Vector3 Interpolate(int firstPointIndex, float t) => segments[firstPointIndex].Interpolate(t);
    public Vector3 SplineTangent(int firstPointIndex, float t) => segments[firstPointIndex].SplineTangent(t);

    /// <summary>
    /// Shared by the float and the whole-number chain. Neighbouring segments get the same point and
    /// tangent at their joint, so position and direction run on without a break. Four points give
    /// three segments.
    /// </summary>
    internal static TSegment[] Segments<T, TSegment>(T[] points, T[] tangents, Func<T, T, T, T, TSegment> segment)
    {
        if (points.Length < 2) throw new ArgumentException("There must be at least 2 points to create a CubicSpline.");
        if (points.Length != tangents.Length) throw new ArgumentException("Points and Tangents must be of same size");
        return [.. Enumerable.Range(0, points.Length - 1).Select(i => segment(points[i], points[i + 1], tangents[i], tangents[i + 1]))];
    }
}

/// <summary>A chain of cubics in whole numbers, for t from 0 to 1000.</summary>
public sealed class CubicSplineInt(Vector3Int[] points, Vector3Int[] tangents)
{
    public const int rangeMax = CoreMath.PerMille;

    readonly Segment[] segments = CubicSpline.Segments(points, tangents, (p0, p1, t0, t1) => new Segment(p0, p1, t0, t1));

    public int Length => segments.Length + 1;

    public static Vector3Int Spline(Vector3Int P0, Vector3Int P1, Vector3Int T0, Vector3Int T1, int t) =>
        new Segment(P0, P1, T0, T1).Point(t);

    public Vector3Int Interpolate(int firstPointIndex, int t) => segments[firstPointIndex].Point(t);
    public Vector3Int SplineTangent(int firstPointIndex, int t) => segments[firstPointIndex].Tangent(t);

    readonly record struct Segment(Vector3Int P0, Vector3Int P1, Vector3Int T0, Vector3Int T1)
    {
        readonly Vector3Int cubic = (P0 - P1) * 2 + T0 + T1, square = (P1 - P0) * 3 - T0 * 2 - T1;

        /// <summary>
        /// From 0 to 100 with zero tangents at t = 500, cubic is -200 and square 300; the steps
        /// give -100 + 300 = 200, then 100, then 50.
        /// </summary>
        public Vector3Int Point(int t) => Times(Times(Times(cubic, t) + square, t) + T0, t) + P0;
        public Vector3Int Tangent(int t) => Times(Times(cubic * 3, t) + square * 2, t) + T0;

        /// <summary>
        /// Each product is scaled back at once, so rounding happens at every step. Clamping holds t
        /// at the ends, where the result is exactly P0 or P1.
        /// </summary>
        static Vector3Int Times(Vector3Int v, int t) => v * Math.Clamp(t, 0, rangeMax) / rangeMax;
    }
}
