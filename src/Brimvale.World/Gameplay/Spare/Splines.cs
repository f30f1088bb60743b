/*
 * Wraps the KYR splines so that callers deal only in the game's vector types. Each instance
 * converts its points and tangents once, when constructed, and then passes each call on to the
 * library object it holds. The static Spline methods evaluate a single segment without an
 * instance.
 */
using System.Numerics;
using KYR;

namespace BV.Gameplay;

// The framework's cubic splines, on the game's own vectors.

public sealed class SimpleCubicSpline(MyVector3 P0, MyVector3 P1, MyVector3 T0, MyVector3 T1)
{
    public const int Length = KYR.SimpleCubicSpline.Length;

    /// <summary>
    /// The KYR prefix is required: the plain name means this class, which would then construct
    /// itself without end.
    /// </summary>
    readonly KYR.SimpleCubicSpline curve = new(P0, P1, T0, T1);

    public static MyVector3 Spline(MyVector3 P0, MyVector3 P1, MyVector3 T0, MyVector3 T1, float t) =>
        KYR.SimpleCubicSpline.Spline(P0, P1, T0, T1, t);

    public MyVector3 Interpolate(float t) => curve.Interpolate(t);
    public MyVector3 SplineTangent(float t) => curve.SplineTangent(t);
}

public sealed class CubicSpline(MyVector3[] points, MyVector3[] tangents)
{
    /// <summary>
    /// Arrays do not convert along with their elements, so new ones are filled; later changes to
    /// the caller's arrays have no effect here.
    /// </summary>
    readonly KYR.CubicSpline chain = new(Convert(points), Convert(tangents));

    public int Length => chain.Length;

    public static MyVector3 Spline(MyVector3 P0, MyVector3 P1, MyVector3 T0, MyVector3 T1, float t) =>
        SimpleCubicSpline.Spline(P0, P1, T0, T1, t);

    public MyVector3 Interpolate(int firstPointIndex, float t) => chain.Interpolate(firstPointIndex, t);
    public MyVector3 SplineTangent(int firstPointIndex, float t) => chain.SplineTangent(firstPointIndex, t);

    static Vector3[] Convert(MyVector3[] vectors) => Array.ConvertAll(vectors, v => (Vector3)v);
}

/// <summary>
/// Here t is an integer, so results are converted back from the library's integer vector by Ours.
/// </summary>
public sealed class CubicSplineInt(Vector3i[] points, Vector3i[] tangents)
{
    public const int rangeMax = KYR.CubicSplineInt.rangeMax;

    readonly KYR.CubicSplineInt chain = new(Array.ConvertAll(points, Theirs), Array.ConvertAll(tangents, Theirs));

    public int Length => chain.Length;

    public static Vector3i Spline(Vector3i P0, Vector3i P1, Vector3i T0, Vector3i T1, int t) =>
        Ours(KYR.CubicSplineInt.Spline(Theirs(P0), Theirs(P1), Theirs(T0), Theirs(T1), t));

    public Vector3i Interpolate(int firstPointIndex, int t) => Ours(chain.Interpolate(firstPointIndex, t));
    public Vector3i SplineTangent(int firstPointIndex, int t) => Ours(chain.SplineTangent(firstPointIndex, t));

    static Vector3Int Theirs(Vector3i v) => new(v.x, v.y, v.z);
    static Vector3i Ours(Vector3Int v) => new(v.x, v.y, v.z);
}
