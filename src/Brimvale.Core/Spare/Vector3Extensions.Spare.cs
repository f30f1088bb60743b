using System.Numerics;

namespace KYR;

public static partial class Vector3Extensions
{
    public static Vector2 FromXZ(this Vector3 v3) => new(v3.X, v3.Z);
    public static Vector2 FromXY(this Vector3 v3) => new(v3.X, v3.Y);
    public static Vector2 FromYZ(this Vector3 v3) => new(v3.Y, v3.Z);
    public static Vector3 ToXY(this Vector3 v3) => v3 with { Z = 0 };
    public static Vector3 ToYZ(this Vector3 v3) => v3 with { X = 0 };

    public static Vector3 Multiply(this Vector3 vector, Vector3 other) => vector * other;

    public static Vector3 LerpOverTime(this Vector3 source, Vector3 target, float smoothing, float dt) =>
        source + (target - source) * KYRMath.LerpOverTime(0, 1, smoothing, dt);

    /// <summary>The axis on which the vector has the lowest sign. Sizes don't count, so a negative axis gives itself.</summary>
    public static Vector3 MostNormalAxis(this Vector3 v)
    {
        var (x, y, z) = (MathF.Sign(v.X), MathF.Sign(v.Y), MathF.Sign(v.Z));
        if (z < x) return z < y ? Vector3.UnitZ : Vector3.UnitY;
        return x < y ? Vector3.UnitX : Vector3.UnitY;
    }

    public static Vector3 MostTangentAxis(this Vector3 v) => MostNormalAxis(-v);

    /// <summary>The angle between two vectors in radians, negative where their cross product points down.</summary>
    public static float RealAngle(this Vector3 v0, Vector3 v1)
    {
        var (from, to) = (v0.OrZeroNormalized(), v1.OrZeroNormalized());
        var cross = Vector3.Cross(from, to);
        var angle = MathF.Atan2(cross.Length(), Vector3.Dot(from, to));
        return cross.Y < 0 ? -angle : angle;
    }

    /// <summary>Crosses two lines as seen from above. The result keeps its height, and stays as it is where they don't cross.</summary>
    public static void IntersectionXZ(ref Vector3 result, Vector3 p0, Vector3 k0, Vector3 p1, Vector3 k1)
    {
        if (Vector2Extensions.FindInterSection(p0.FromXZ(), k0.FromXZ(), p1.FromXZ(), k1.FromXZ()) is { } crossing)
            result = crossing.ToXZ(result.Y);
    }

    /// <summary>The nearest hit ahead of the origin.</summary>
    public static Vector3? RayIntersectSphere(Vector3 origin, Vector3 direction, Vector3 center, float radius)
    {
        var fromCenter = origin - center;
        var speed = direction.LengthSquared();
        var approach = -Vector3.Dot(direction, fromCenter);
        var root = MathF.Sqrt(approach * approach - speed * (fromCenter.LengthSquared() - radius * radius));
        var (entry, exit) = ((approach - root) / speed, (approach + root) / speed);
        return entry > 0 ? origin + entry * direction : exit > 0 ? origin + exit * direction : null;
    }

    public static Matrix4x4 OuterProduct(this Vector3 u, Vector3 v) =>
        Matrix4x4.Create(new Vector4(v * u.X, 0), new Vector4(v * u.Y, 0), new Vector4(v * u.Z, 0), Vector4.Zero);
}
