namespace KYR.Core;

public partial struct Rational
{
    public static Rational operator +(Rational r) => new(r);
    public static Rational operator -(Rational r) => new(-r._numerator, r._denominator);

    public static Rational operator +(Rational r1, Rational r2)
    {
        var (left, right, denominator) = OverOneDenominator(r1, r2);
        return new(left + right, denominator);
    }

    public static Rational operator -(Rational r1, Rational r2)
    {
        var (left, right, denominator) = OverOneDenominator(r1, r2);
        return new(left - right, denominator);
    }

    public static Rational operator *(Rational r1, Rational r2) => new(r1._numerator * r2._numerator, r1._denominator * r2._denominator);

    public static Rational operator /(Rational r1, Rational r2) =>
        r2._numerator == 0 ? throw new DivideByZeroException() : new(r2._denominator * r1._numerator, r2._numerator * r1._denominator);

    public static bool operator ==(Rational r1, Rational r2)
    {
        var (left, right) = (r1.Normalized(), r2.Normalized());
        return left._numerator == right._numerator && left._denominator == right._denominator;
    }

    public static bool operator <(Rational r1, Rational r2)
    {
        var (left, right, _) = OverOneDenominator(r1, r2);
        return left < right;
    }

    public static bool operator <=(Rational r1, Rational r2)
    {
        var (left, right, _) = OverOneDenominator(r1, r2);
        return left <= right;
    }

    public static bool operator !=(Rational r1, Rational r2) => !(r1 == r2);
    public static bool operator >(Rational r1, Rational r2) => r2 < r1;
    public static bool operator >=(Rational r1, Rational r2) => r2 <= r1;

    /// <summary>Every step is shortened: (1/200) squared is 0.</summary>
    public readonly Rational Power(int power)
    {
        if (power <= 0) return one;
        var result = new Rational(this);
        for (var i = 1; i < power; i++) result = this * result;
        return result;
    }

    public static Rational Absolute(Rational r) => new(Wrapping.Abs(r._numerator), Wrapping.Abs(r._denominator));

    public static Rational InverseLerp(Rational a, Rational b, Rational value) =>
        b <= value ? one : value <= a ? zero : (value - a) / (b - a);

    /// <summary>0 when either number is 0.</summary>
    public static int Gcd(int v1, int v2)
    {
        if (v1 == 0 || v2 == 0) return 0;
        var (a, b) = (Wrapping.Abs(v1), Wrapping.Abs(v2));
        while (b != 0) (a, b) = (b, Wrapping.Remainder(a, b));
        return a;
    }

    /// <summary>A common multiple: the larger number where doubling the smaller one reaches it, else the product.</summary>
    public static int LCM(int a, int b)
    {
        var larger = Math.Max(a, b);
        for (long doubled = Math.Min(a, b); doubled > 0 && doubled <= larger; doubled *= 2)
            if (doubled == larger) return larger;
        return a * b;
    }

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
            if (step > 0 && term == 0) break;
            if (k1 * term + k0 >= MaximumDenominator)
            {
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

    static (int Left, int Right, int Denominator) OverOneDenominator(Rational r1, Rational r2)
    {
        Rational a = new(r1), b = new(r2);
        if (a._denominator == b._denominator) return (a._numerator, b._numerator, a._denominator);
        var common = LCM(a._denominator, b._denominator);
        return (a._numerator * (common / a._denominator), b._numerator * (common / b._denominator), common);
    }
}
