/*
 * Works out where planes, spheres, rays and lines meet or come closest. The intersection types do
 * their work in the constructor and keep the result in readonly fields, so a caller reads type
 * first and then the values that go with it. RaySphereIntersection picks one of the two hits of a
 * LineSphereIntersection. DistanceBetween2Lines works differently: the caller fills in the four
 * points, then calls ComputeDistance.
 */
namespace KYR;

public sealed class PlanePlaneIntersection
{
    public enum Type { None, Line, Plane }

    const float Parallel = 0.9999f, SameDistance = 0.001f;

    public readonly Type type;

    /// <summary>A point of the line, and its direction.</summary>
    public readonly Vector3 O, D;

    public PlanePlaneIntersection(Plane p0, Plane p1)
    {
        var dot = Vector3.Dot(p0.normal, p1.normal);
        var d0 = p0.distanceToOrigin;
        var d1 = p1.distanceToOrigin;
        // Both normals have unit length, so dot is the cosine of the angle between them. Returning
        // here also keeps the division by 1 - dot * dot below away from zero.
        if (MathF.Abs(dot) >= Parallel)
        {
            // Opposite normals describe one plane with opposite distances, hence the sign: normals
            // up and down with d0 = -2 and d1 = 2 give -2 + 2 = 0, the same plane.
            type = MathF.Abs(d0 - MathF.Sign(dot) * d1) < SameDistance ? Type.Plane : Type.None;
            return;
        }
        type = Type.Line;
        // The point of the line nearest the world origin. For the planes x = 3 and y = 2, dot is
        // 0, d0 is -3 and d1 is -2, which gives (3, 2, 0).
        O = (p0.normal * (dot * d1 - d0) + p1.normal * (dot * d0 - d1)) / (1 - dot * dot);
        D = Vector3.Cross(p0.normal, p1.normal).OrZeroNormalized();
    }
}

public readonly struct PlaneSphereIntersection
{
    public enum eType { None, Circle, Point }

    const float Touching = 0.00001f;

    public readonly eType type;
    public readonly float distance, circleRadius;
    public readonly Vector3 onPlane;
    public readonly Plane plane;

    public PlaneSphereIntersection(Plane p, Vector3 center, float radius)
    {
        plane = p;
        distance = p.Distance(center);
        onPlane = p.ProjectedPoint(center);
        // Pythagoras: radius 5 at distance 3 leaves 16, a circle of radius 4.
        var squared = radius * radius - distance * distance;
        if (squared > 0)
        {
            type = eType.Circle;
            circleRadius = MathF.Sqrt(squared);
        }
        else if (MathF.Abs(distance - radius) < Touching) type = eType.Point;
    }

    public Vector3 normal => plane.normal;

    public Vector3 ProjectOnCircle(Vector3 P) => onPlane + (plane.ProjectedPoint(P) - onPlane).OrZeroNormalized() * circleRadius;
}

public sealed class RaySphereIntersection
{
    public enum eType { None, InFront, Behind }

    public readonly eType type;
    public readonly Vector3 I;
    /// <summary>
    /// Counted in lengths of D, not in world units unless D is normalized. It stays 0 when type is
    /// None.
    /// </summary>
    public readonly float t;

    /// <summary>The nearer hit, unless that lies behind the ray's origin.</summary>
    public RaySphereIntersection(Vector3 O, Vector3 D, Vector3 C, float R)
    {
        // From inside the sphere t0 is negative and t1 positive, so the hit is the way out.
        var line = new LineSphereIntersection(O, D, C, R);
        if (line.type == LineSphereIntersection.eType.None) return;
        (t, I) = line.t0 < 0 ? (line.t1, line.I1) : (line.t0, line.I0);
        type = t < 0 ? eType.Behind : eType.InFront;
    }
}

public sealed class LineSphereIntersection
{
    public enum eType { None, OnePoint, TwoPoints }

    const float Touching = 0.0001f;

    public readonly eType type;
    public readonly Vector3 I0 = Vector3.PositiveInfinity, I1 = Vector3.PositiveInfinity;
    public readonly float t0 = float.PositiveInfinity, t1 = float.PositiveInfinity;

    public LineSphereIntersection(Vector3 O, Vector3 D, Vector3 C, float R)
    {
        // Coefficients of the quadratic in t, with a2 twice the leading one; D must not be zero.
        // For O at 0, D = (1, 0, 0), C = (5, 0, 0) and R = 2, a2 is 2, b is 10 and the
        // discriminant 16, so t0 = 3 and t1 = 7.
        var (a2, b) = (2 * D.LengthSquared(), 2 * Vector3.Dot(D, C - O));
        var discriminant = b * b - 2 * a2 * (Vector3.DistanceSquared(O, C) - R * R);
        if (discriminant < 0) return;

        type = discriminant < Touching ? eType.OnePoint : eType.TwoPoints;
        // A touching line gets root 0, so both hits are the same point.
        var root = type == eType.OnePoint ? 0 : MathF.Sqrt(discriminant);
        (t0, t1) = ((b - root) / a2, (b + root) / a2);
        (I0, I1) = (O + D * t0, O + D * t1);
    }
}

/// <summary>Two lines, each through two points, and where they come closest: PA and PB, at the fractions FA and FB of the way.</summary>
public struct DistanceBetween2Lines
{
    public Vector3 A1, A2, B1, B2, PA, PB;
    public float FA, FB;

    public readonly float LengthA => Vector3.Distance(A1, A2);
    public readonly float LengthB => Vector3.Distance(B1, B2);
    /// <summary>
    /// Meaningful after ComputeDistance, which does not clamp FA and FB to the stretch between the
    /// points. NaN from parallel lines gives false.
    /// </summary>
    public readonly bool OnA => FA is >= 0 and <= 1;
    public readonly bool OnB => FB is >= 0 and <= 1;

    /// <summary>Parallel lines give no number.</summary>
    public float ComputeDistance()
    {
        var (a, b) = (A2 - A1, B2 - B1);
        var across = Vector3.Cross(a, b);
        FA = Vector3.Dot(Vector3.Cross(B1 - A1, b), across) / across.LengthSquared();
        FB = Vector3.Dot(Vector3.Cross(B1 - A1, a), across) / across.LengthSquared();
        (PA, PB) = (A1 + a * FA, B1 + b * FB);
        return Vector3.Distance(PA, PB);
    }
}
