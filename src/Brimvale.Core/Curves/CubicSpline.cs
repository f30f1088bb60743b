using System.Numerics;
using KYR.Core;

namespace KYR;

/// <summary>One cubic from P0 to P1, for t from 0 to 1. Its tangents are derivatives by t.</summary>
public sealed class SimpleCubicSpline
{
    public const int Length = 2;

    private Vector3 _p0, _p1, _t0, _t1, _cubic, _square;

    public SimpleCubicSpline(Vector3 P0, Vector3 P1, Vector3 T0, Vector3 T1) => Set(P0, P1, T0, T1);

    public Vector3 start { get => _p0; set => Set(value, _p1, _t0, _t1); }
    public Vector3 end { get => _p1; set => Set(_p0, value, _t0, _t1); }
    public Vector3 startTangent { get => _t0; set => Set(_p0, _p1, value, _t1); }
    public Vector3 endTangent { get => _t1; set => Set(_p0, _p1, _t0, value); }

    public static Vector3 Spline(Vector3 P0, Vector3 P1, Vector3 T0, Vector3 T1, float t) =>
        new SimpleCubicSpline(P0, P1, T0, T1).Interpolate(t);

    public void Set(Vector3 P0, Vector3 P1, Vector3 T0, Vector3 T1)
    {
        (_p0, _p1, _t0, _t1) = (P0, P1, T0, T1);
        (_cubic, _square) = ((P0 - P1) * 2 + T0 + T1, (P1 - P0) * 3 - T0 * 2 - T1);
    }

    public Vector3 Interpolate(float t) => ((_cubic * t + _square) * t + _t0) * t + _p0;
    public Vector3 SplineTangent(float t) => (_cubic * 3 * t + _square * 2) * t + _t0;
}

public sealed class SimpleCubicSpline2D(Vector2 P0, Vector2 P1, Vector2 T0, Vector2 T1)
{
    private readonly SimpleCubicSpline _flat = new(P0.ToXY(), P1.ToXY(), T0.ToXY(), T1.ToXY());

    public static Vector2 Spline(Vector2 P0, Vector2 P1, Vector2 T0, Vector2 T1, float t) =>
        new SimpleCubicSpline2D(P0, P1, T0, T1).Interpolate(t);

    public void Set(Vector2 P0, Vector2 P1, Vector2 T0, Vector2 T1) => _flat.Set(P0.ToXY(), P1.ToXY(), T0.ToXY(), T1.ToXY());
    public Vector2 Interpolate(float t) => _flat.Interpolate(t).FromXY();
    public Vector2 SplineTangent(float t) => _flat.SplineTangent(t).FromXY();
}

/// <summary>A chain of cubics through points.</summary>
public sealed class CubicSpline(Vector3[] points, Vector3[] tangents)
{
    private readonly SimpleCubicSpline[] _segments = Segments(points, tangents, (p0, p1, t0, t1) => new SimpleCubicSpline(p0, p1, t0, t1));

    public int Length => _segments.Length + 1;

    public static Vector3 Spline(Vector3 P0, Vector3 P1, Vector3 T0, Vector3 T1, float t) => SimpleCubicSpline.Spline(P0, P1, T0, T1, t);

    public Vector3 Interpolate(int firstPointIndex, float t) => _segments[firstPointIndex].Interpolate(t);
    public Vector3 SplineTangent(int firstPointIndex, float t) => _segments[firstPointIndex].SplineTangent(t);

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

    private readonly Segment[] _segments = CubicSpline.Segments(points, tangents, (p0, p1, t0, t1) => new Segment(p0, p1, t0, t1));

    public int Length => _segments.Length + 1;

    public static Vector3Int Spline(Vector3Int P0, Vector3Int P1, Vector3Int T0, Vector3Int T1, int t) =>
        new Segment(P0, P1, T0, T1).Point(t);

    public Vector3Int Interpolate(int firstPointIndex, int t) => _segments[firstPointIndex].Point(t);
    public Vector3Int SplineTangent(int firstPointIndex, int t) => _segments[firstPointIndex].Tangent(t);

    private readonly record struct Segment(Vector3Int P0, Vector3Int P1, Vector3Int T0, Vector3Int T1)
    {
        private readonly Vector3Int _cubic = (P0 - P1) * 2 + T0 + T1, _square = (P1 - P0) * 3 - T0 * 2 - T1;

        public Vector3Int Point(int t) => Times(Times(Times(_cubic, t) + _square, t) + T0, t) + P0;
        public Vector3Int Tangent(int t) => Times(Times(_cubic * 3, t) + _square * 2, t) + T0;

        private static Vector3Int Times(Vector3Int v, int t) => v * Math.Clamp(t, 0, rangeMax) / rangeMax;
    }
}
