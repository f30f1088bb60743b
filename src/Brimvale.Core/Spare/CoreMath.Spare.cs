/*
 * Whole-number and Rational helpers, among them a pair that splits a long into two ints and joins
 * them again.
 */
namespace KYR.Core;

public static partial class CoreMath
{
    public static int IntSqrt(int num) => (int)LongSqrt(num);

    public static int Max(int a, int b) => a < b ? b : a;
    public static int Min(int a, int b) => b < a ? b : a;
    public static int Abs(int i) => Wrapping.Abs(i);
    public static int Sign(int i) => Math.Sign(i);
    public static int Sign(Rational r) => 0 < r ? 1 : r < 0 ? -1 : 0;

    /// <summary>The low half, then the high half.</summary>
    public static int[] LongToInts(long a) => [(int)a, (int)(a >> 32)];

    /// <summary>
    /// The uint cast stops a negative low half from spreading its sign over the high half: (-1, 0)
    /// gives 4294967295.
    /// </summary>
    public static long IntsToLong(int a1, int a2) => (long)a2 << 32 | (uint)a1;

    public static Rational Clamp(Rational x, Rational min, Rational max) => x > max ? max : x < min ? min : x;
}
