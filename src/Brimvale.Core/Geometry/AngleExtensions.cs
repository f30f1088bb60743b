namespace KYR.Core;

public static partial class AngleExtensions
{
    /// <summary>The same angle between <paramref name="min"/> and a full turn above it.</summary>
    public static float NormalizeAngleInDegrees(this float angle, float min) => Normalize(angle, min, 360);

    static float Normalize(float angle, float min, float turn)
    {
        if (angle > min + turn) return angle - turn * MathF.Ceiling((angle - min - turn) / turn);
        return angle < min ? angle + turn * MathF.Ceiling((min - angle) / turn) : angle;
    }
}
