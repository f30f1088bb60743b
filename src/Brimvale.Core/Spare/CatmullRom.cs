/*
 * Evaluates a curve through points, with its derivatives and curvature. The 3D class does the
 * arithmetic: its methods combine the same two coefficient vectors, Square and Cubic, which are
 * worked out anew at each call, so no state is kept. The scalar and 2D forms convert their input,
 * call the 3D methods and take the result back.
 */
using System.Numerics;

namespace KYR;

/// <summary>The uniform Catmull-Rom segment between the second and the third of four points.</summary>
public static class CatmullRom
{
    public static float Get(float p0, float p1, float p2, float p3, float t) => Get(new Vector3(p0), new(p1), new(p2), new(p3), t).X;

    /// <summary>
    /// Nested multiplication by t. At 0 only p1 is left; at 1 the terms of p0, p1 and p3 cancel and
    /// p2 is left, so neighbouring segments meet.
    /// </summary>
    public static Vector3 Get(Vector3 p0, Vector3 p1, Vector3 p2, Vector3 p3, float t) =>
        0.5f * (2 * p1 + t * (p2 - p0 + t * (Square(p0, p1, p2, p3) + t * Cubic(p0, p1, p2, p3))));

    public static Vector3 GetFirstDerivative(Vector3 P0, Vector3 P1, Vector3 P2, Vector3 P3, float t) =>
        0.5f * (P2 - P0 + 2 * Square(P0, P1, P2, P3) * t + 3 * Cubic(P0, P1, P2, P3) * t * t);

    /// <summary>
    /// The factor 0.5 has already cancelled against the 2 and 6 that differentiating twice brings
    /// out.
    /// </summary>
    public static Vector3 GetSecondDerivative(Vector3 P0, Vector3 P1, Vector3 P2, Vector3 P3, float t) =>
        Square(P0, P1, P2, P3) + 3 * Cubic(P0, P1, P2, P3) * t;

    /// <summary>The step in t that covers this distance.</summary>
    public static float WorldDistanceToSplineDistance(Vector3 P0, Vector3 P1, Vector3 P2, Vector3 P3, float t, float worldDistance) =>
        worldDistance / MathF.Max(GetFirstDerivative(P0, P1, P2, P3, t).Length(), float.Epsilon);

    public static float GetCurvature(Vector3 p0, Vector3 p1, Vector3 p2, Vector3 p3, float t)
    {
        var velocity = GetFirstDerivative(p0, p1, p2, p3, t);
        var speed = velocity.Length();
        // Curvature is one over the radius of the bend. A point without speed would divide by
        // zero, so it counts as the sharpest bend.
        return speed == 0
            ? float.MaxValue
            : Vector3.Cross(velocity, GetSecondDerivative(p0, p1, p2, p3, t)).Length() / (speed * speed * speed);
    }

    static Vector3 Square(Vector3 p0, Vector3 p1, Vector3 p2, Vector3 p3) => 2 * p0 - 5 * p1 + 4 * p2 - p3;
    static Vector3 Cubic(Vector3 p0, Vector3 p1, Vector3 p2, Vector3 p3) => 3 * (p1 - p2) + p3 - p0;
}

public static class CatmullRom2D
{
    public static Vector2 Get(Vector2 p0, Vector2 p1, Vector2 p2, Vector2 p3, float t) =>
        CatmullRom.Get(p0.ToXY(), p1.ToXY(), p2.ToXY(), p3.ToXY(), t).FromXY();

    public static Vector2 GetFirstDerivative(Vector2 P0, Vector2 P1, Vector2 P2, Vector2 P3, float t) =>
        CatmullRom.GetFirstDerivative(P0.ToXY(), P1.ToXY(), P2.ToXY(), P3.ToXY(), t).FromXY();

    public static Vector2 GetSecondDerivative(Vector2 P0, Vector2 P1, Vector2 P2, Vector2 P3, float t) =>
        CatmullRom.GetSecondDerivative(P0.ToXY(), P1.ToXY(), P2.ToXY(), P3.ToXY(), t).FromXY();

    /// <summary>
    /// Divides by the speed at t alone, so the step is an estimate that suits short distances.
    /// </summary>
    public static float WorldDistanceToSplineDistance(Vector2 P0, Vector2 P1, Vector2 P2, Vector2 P3, float t, float worldDistance) =>
        CatmullRom.WorldDistanceToSplineDistance(P0.ToXY(), P1.ToXY(), P2.ToXY(), P3.ToXY(), t, worldDistance);

    public static float GetCurvature(Vector2 p0, Vector2 p1, Vector2 p2, Vector2 p3, float t) =>
        CatmullRom.GetCurvature(p0.ToXY(), p1.ToXY(), p2.ToXY(), p3.ToXY(), t);
}
