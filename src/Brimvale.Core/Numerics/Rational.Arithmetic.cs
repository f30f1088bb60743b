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

    static (int Left, int Right, int Denominator) OverOneDenominator(Rational r1, Rational r2)
    {
        Rational a = new(r1), b = new(r2);
        if (a._denominator == b._denominator) return (a._numerator, b._numerator, a._denominator);
        var common = LCM(a._denominator, b._denominator);
        return (a._numerator * (common / a._denominator), b._numerator * (common / b._denominator), common);
    }
}
