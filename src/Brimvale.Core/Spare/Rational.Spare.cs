/*
 * Adds powers, absolute values, inverse interpolation, random fractions, text output and
 * conversion from double to the fraction type. FromDouble does the longest work: it writes the
 * number as a whole number over a power of two, then expands that ratio term by term until it ends
 * or meets the denominator limit. The other methods lean on the type's operators and constructor.
 */
namespace KYR.Core;

public partial struct Rational
{
    /// <summary>Every step is shortened: (1/200) squared is 0.</summary>
    public readonly Rational Power(int power)
    {
        if (power <= 0) return one;
        var result = new Rational(this);
        for (var i = 1; i < power; i++) result = this * result;
        return result;
    }

    public static Rational Absolute(Rational r) => new(Wrapping.Abs(r._numerator), Wrapping.Abs(r._denominator));

    /// <summary>
    /// With b tested first, the division runs only where a &lt; value &lt; b, so b - a is above
    /// zero even if the ends are equal or swapped.
    /// </summary>
    public static Rational InverseLerp(Rational a, Rational b, Rational value) =>
        b <= value ? one : value <= a ? zero : (value - a) / (b - a);

    /// <summary>The nearest fraction with a bounded denominator, by continued fractions.</summary>
    public static Rational FromDouble(double f, long MaximumDenominator)
    {
        const long finestScale = 1L << 62;
        if (!double.IsFinite(f)) throw new ArgumentOutOfRangeException(nameof(f), f, "Only a finite number has a fraction.");
        if (MaximumDenominator <= 1) return (int)f;

        var x = Math.Abs(f);
        var scale = 1L;
        while (x != Math.Floor(x) && scale < finestScale) (x, scale) = (x * 2, scale * 2);

        var rest = (long)x;
        long h0 = 0, h1 = 1, k0 = 1, k1 = 0;
        for (var (step, last) = (0, false); step < 64 && !last; step++)
        {
            var term = scale == 0 ? 0 : rest / scale;
            // Term 0 is a valid whole part at step 0 only; later it means that the expansion has
            // come out even.
            if (step > 0 && term == 0) break;
            if (k1 * term + k0 >= MaximumDenominator)
            {
                // The largest term that keeps the denominator within the limit. Pi has the terms
                // 3, 7, 15: a limit of 100 allows 14 and gives 311/99, while 50 allows 7, less
                // than half of 15, so 22/7 stays.
                var allowed = (MaximumDenominator - k0) / k1;
                if (2 * allowed < term && k1 < MaximumDenominator) break;
                term = allowed;
                last = true;
            }
            (h0, h1, k0, k1) = (h1, term * h1 + h0, k1, term * k1 + k0);
            (rest, scale) = (scale, rest % scale);
        }
        return new(f < 0 ? -(int)h1 : (int)h1, (int)k1);
    }

    /// <summary>From 0 to 1 in steps of 1/precision. Not for the simulation: it draws from the process's generator.</summary>
    public static Rational RandomRational01(int precision) => RandomRational01((min, max) => Random.Shared.Next(min, max + 1), precision);

    public static Rational RandomRational01(Func<int, int, int> MinMaxInclusiveRandFunction, int precision) =>
        new(MinMaxInclusiveRandFunction(0, precision), precision);

    public readonly bool IsOne() => _numerator == _denominator;

    public readonly int ToDeci() => Scaled(10);

    public readonly string ToStringWithDigits(int digits)
    {
        var value = Normalized();
        // At least one decimal is shown, even for digits of 0 or less: 1/2 with 2 digits gives
        // 0.50.
        return value._denominator == 1 ? value.ToString() : ((float)value).ToString("0." + new string('0', Math.Max(digits, 1)));
    }
}
