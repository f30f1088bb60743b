using System.Numerics;

namespace KYR.Core;

public static class AngleExtensions
{
    /// <summary>The same angle between <paramref name="min"/> and a full turn above it.</summary>
    public static float NormalizeAngleInDegrees(this float angle, float min) => Normalize(angle, min, 360);

    public static float NormalizeAngleInRadians(this float angle, float min) => Normalize(angle, min, MathF.Tau);

    public static Vector3 NormalizeEulerAngles(this Vector3 e) =>
        new(e.X.NormalizeAngleInDegrees(-180), e.Y.NormalizeAngleInDegrees(-180), e.Z.NormalizeAngleInDegrees(-180));

    static float Normalize(float angle, float min, float turn)
    {
        if (angle > min + turn) return angle - turn * MathF.Ceiling((angle - min - turn) / turn);
        return angle < min ? angle + turn * MathF.Ceiling((min - angle) / turn) : angle;
    }
}
