namespace KYR.Core;

/// <summary>Integer maths that wraps and truncates alike on every machine, and the few float functions beside it.</summary>
public static partial class CoreMath
{
    public const int PerMille = 1000;

    const int Sine45 = 7071, Sine45Scale = 10000;

    /// <summary>The whole part of the root; 0 for a negative number.</summary>
    public static long LongSqrt(long num)
    {
        if (num <= 0) return 0;
        // PERF: the hardware's root is only the first guess; the two loops make it exact.
        var root = (ulong)Math.Sqrt(num);
        while (root * root > (ulong)num) root--;
        while ((root + 1) * (root + 1) <= (ulong)num) root++;
        return (long)root;
    }

    public static string SignString(int i) => i > 0 ? "+" : i < 0 ? "-" : "";
    public static int Squared(int i) => i * i;

    /// <summary>Bounds in the wrong order are no error: the upper one is tested first.</summary>
    public static T Clamp<T>(T x, T min, T max) where T : IComparable<T> => x.CompareTo(max) > 0 ? max : x.CompareTo(min) < 0 ? min : x;

    public static float Lerp(float a, float b, float t)
    {
        t = Clamp(t, 0f, 1f);
        return t * b + (1 - t) * a;
    }

    public static T InverseLerp<T>(T from, T to, T value) where T : System.Numerics.IFloatingPoint<T>
    {
        if (from < to ? value < from : value > from) return T.Zero;
        if (from < to ? value > to : value < to) return T.One;
        return (value - from) / (to - from);
    }

    /// <summary><paramref name="t"/> runs from 0 to 1000.</summary>
    public static int IntLerp(int a, int b, int t)
    {
        t = Clamp(t, 0, PerMille);
        return (b * t + (PerMille - t) * a) / PerMille;
    }

    public static Rational IntInverseLerp(int min, int max, int val) => new(Clamp(val, min, max) - min, max - min);

    /// <summary>Turns a point by 45 degrees, counter-clockwise.</summary>
    public static void Rotate45(int x1, int y1, out Rational x2, out Rational y2)
    {
        // Whole numbers first: fractions of different denominators would soon wrap.
        x2 = new((x1 - y1) * Sine45, Sine45Scale);
        y2 = new((x1 + y1) * Sine45, Sine45Scale);
    }
}
