using System.Numerics;

namespace KYR;

/// <summary>Vector and equation helpers for the views. None of it is part of the simulation.</summary>
public static partial class KYRMath
{
    /// <summary>Moves from a toward b at the rate <paramref name="lambda"/>, alike at any frame rate.</summary>
    public static float LerpOverTime(float a, float b, float lambda, float dt) =>
        a + (b - a) * Math.Clamp(1 - MathF.Exp(-lambda * dt), 0, 1);

    public static Vector3Int Vector3IntLerp(Vector3Int v0, Vector3Int v1, int t) =>
        new(CoreMath.IntLerp(v0.x, v1.x, t), CoreMath.IntLerp(v0.y, v1.y, t), CoreMath.IntLerp(v0.z, v1.z, t));

    public static int IntMagnitude(this Vector3Int v) => (int)CoreMath.LongSqrt((long)v.x * v.x + (long)v.y * v.y + (long)v.z * v.z);
    public static int IntDistance(Vector3Int v1, Vector3Int v2) => IntMagnitude(v1 - v2);
    public static int Vector3IntDot(Vector3Int v0, Vector3Int v1) => v0.x * v1.x + v0.y * v1.y + v0.z * v1.z;

    /// <summary>The same direction with a length of about 1000.</summary>
    public static Vector3Int normalized(this Vector3Int v) => v * CoreMath.PerMille / v.IntMagnitude();
    public static Vector3Int Vector3IntNormalize(Vector3Int v) => v.normalized();

    public static bool IsNaN(this Vector3 v) => float.IsNaN(v.X) || float.IsNaN(v.Y) || float.IsNaN(v.Z);

    public static float PowThird(float n) => MathF.Cbrt(n);

    public static void QR(float a2, float a1, float a0, out float Q, out float R) =>
        (Q, R) = ((3 * a1 - a2 * a2) / 9, (9 * a2 * a1 - 27 * a0 - 2 * a2 * a2 * a2) / 54);

    /// <summary>The real roots of x³ + a2 x² + a1 x + a0; those that don't exist are not a number.</summary>
    public static (float, float, float) RealRoots(float a0, float a1, float a2)
    {
        QR(a2, a1, a0, out var q, out var r);
        var discriminant = q * q * q + r * r;
        var shift = -a2 / 3;
        if (discriminant >= 0)
        {
            var (s, t) = (PowThird(r + MathF.Sqrt(discriminant)), PowThird(r - MathF.Sqrt(discriminant)));
            return (shift + (s + t), discriminant == 0 ? shift - s : float.NaN, float.NaN);
        }
        var angle = MathF.Acos(r / MathF.Sqrt(-q * q * q));
        float Root(float turn) => shift + 2 * MathF.Sqrt(-q) * MathF.Cos((angle + turn) / 3);
        return (Root(0), Root(MathF.Tau), Root(-MathF.Tau));
    }

    public static float Median(this IEnumerable<int> source) => Middle(source, (a, b) => (a + (float)b) * 0.5f);
    public static float Median(this IEnumerable<float> source) => Middle(source, (a, b) => (a + b) * 0.5f);
    public static double Median(this IEnumerable<double> source) => Middle(source, (a, b) => (a + b) * 0.5);
    public static float Median(this IEnumerable<char> source) => Middle(source, (a, b) => (float)((a + b) >> 1));
    public static float Median<T>(this IEnumerable<T> source, Func<T, int> selector) => source.Select(selector).Median();
    public static float Median<T>(this IEnumerable<T> source, Func<T, float> selector) => source.Select(selector).Median();
    public static double Median<T>(this IEnumerable<T> source, Func<T, double> selector) => source.Select(selector).Median();
    public static float Median<T>(this IEnumerable<T> source, Func<T, char> selector) => source.Select(selector).Median();

    // With an odd count the two middle values are the same one.
    static TMean Middle<T, TMean>(IEnumerable<T> source, Func<T, T, TMean> mean)
    {
        var sorted = source.Order().ToArray();
        return mean(sorted[(sorted.Length - 1) / 2], sorted[sorted.Length / 2]);
    }
}
