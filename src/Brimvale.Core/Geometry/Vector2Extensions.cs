namespace KYR;

public static partial class Vector2Extensions
{
    const float Tolerance = 0.00001f;

    public static bool IsZero(this float f) => MathF.Abs(f) < Tolerance;
}
