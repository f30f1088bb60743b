using System.Numerics;

namespace KYR;

public static partial class Vector2Extensions
{
    const float ShortestSegment = 0.000001f;

    public static bool IsAlmost(this float f1, float f2) => IsZero(f1 - f2);

    public static Vector3 ToXZ(this Vector2 v2, float y = 0) => new(v2.X, y, v2.Y);
    public static Vector3 ToXY(this Vector2 v2, float z = 0) => new(v2.X, v2.Y, z);
    public static Vector3 ToYZ(this Vector2 v2, float x = 0) => new(x, v2.X, v2.Y);

    public static void ToXZ(this Vector2 v2, out Vector3 v3, float y = 0) => v3 = v2.ToXZ(y);
    public static void ToXY(this Vector2 v2, out Vector3 v3, float z = 0) => v3 = v2.ToXY(z);
    public static void ToYZ(this Vector2 v2, out Vector3 v3, float x = 0) => v3 = v2.ToYZ(x);

    public static float Cross(this Vector2 u, Vector2 v) => Vector2.Cross(u, v);
    public static float Dot(this Vector2 u, Vector2 v) => Vector2.Dot(u, v);

    /// <summary>The same direction with the length 1; a vector of almost no length gives the zero vector.</summary>
    public static Vector2 OrZeroNormalized(this Vector2 v) => v.Length().IsZero() ? Vector2.Zero : Vector2.Normalize(v);

    public static Vector2 LerpOverTime(this Vector2 source, Vector2 target, float smoothing, float dt) =>
        source + (target - source) * KYRMath.LerpOverTime(0, 1, smoothing, dt);

    /// <summary>Where the line through p0 along k0 crosses the line through p1 along k1.</summary>
    public static Vector2? FindInterSection(Vector2 p0, Vector2 k0, Vector2 p1, Vector2 k1) => KYRMath.LineLineIntersection(p0, k0, p1, k1);

    public static bool Intersection(ref Vector2 result, Vector2 p0, Vector2 k0, Vector2 p1, Vector2 k1)
    {
        if (FindInterSection(p0, k0, p1, k1) is not { } crossing) return false;
        result = crossing;
        return true;
    }

    /// <summary>Segments that only touch cross too. Parallel ones give the ratios -1.</summary>
    public static bool LineSegmentsIntersect(
        Vector2 p0, Vector2 p1, Vector2 q0, Vector2 q1, out Vector2 intersection, out float ratioP, out float ratioQ)
    {
        var alongP = p1 - p0;
        var alongQ = q1 - q0;
        var apart = q0 - p0;
        var spread = alongP.Cross(alongQ);
        (ratioP, ratioQ) = spread.IsZero() ? (-1, -1) : (apart.Cross(alongQ) / spread, apart.Cross(alongP) / spread);
        var crosses = ratioP is >= 0 and <= 1 && ratioQ is >= 0 and <= 1;
        intersection = crosses ? p0 + ratioP * alongP : Vector2.Zero;
        return crosses;
    }

    /// <summary>X: how far along the line the point lies, 0 at its origin and 1 at its end. Y: its distance from the line.</summary>
    public static Vector2 PointToLineDistance(this Vector2 pointPosition, Vector2 origin, Vector2 end)
    {
        var along = end - origin;
        if (along.Length() < ShortestSegment) return new(0, Vector2.Distance(pointPosition, end));
        var ratio = (pointPosition - origin).Dot(along) / along.LengthSquared();
        return new(ratio, Vector2.Distance(origin + along * ratio, pointPosition));
    }

    public static float PointToSegmentDistance(this Vector2 pointPosition, Vector2 origin, Vector2 end) =>
        Vector2.Distance(pointPosition, KYRMath.ProjectPointOnLineSegment(pointPosition, origin, end));
}
