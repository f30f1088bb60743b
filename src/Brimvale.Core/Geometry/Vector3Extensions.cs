using System.Numerics;

namespace KYR;

public static partial class Vector3Extensions
{
    public static Vector3 ToXZ(this Vector3 v3) => v3 with { Y = 0 };

    /// <summary>The same direction with the length 1; a vector of almost no length gives the zero vector.</summary>
    public static Vector3 OrZeroNormalized(this Vector3 v) => v.Length().IsZero() ? Vector3.Zero : Vector3.Normalize(v);
}
