namespace Brimvale.Core.Tests.Numerics;

public sealed class RationalTests
{
    [Theory]
    [InlineData(6, 4, "3/2")]
    [InlineData(3, -4, "-3/4")]
    [InlineData(0, -5, "0/1")]
    [InlineData(-12345, 20000, "-617/1000")]
    [InlineData(123456789, 1000000, "1234567/10000")]
    [InlineData(1, 20000, "0/1")]
    [InlineData(1, -20000, "-1/20000")]
    [InlineData(int.MinValue, -1, "-2147483648/1")]
    public void A_fraction_is_shortened_and_reduced(int numerator, int denominator, string stored) =>
        Assert.Equal(stored, Fields(new Rational(numerator, denominator)));

    [Fact]
    public void Arithmetic_wraps_and_shortens_at_every_step()
    {
        Assert.Equal("2/3", Fields(Rational.half + new Rational(1, 6)));
        Assert.Equal("46968847/2333", Fields(new Rational(1000000, 7) + new Rational(1, 9999)));
        Assert.Equal("8/27", Fields(new Rational(2, 3).Power(3)));
        Assert.Equal("0/1", Fields(new Rational(1, 200).Power(2)));
        Assert.Equal([12, 24, 5], [Rational.LCM(3, 12), Rational.LCM(4, 6), Rational.LCM(5, 5)]);
        Assert.True(Rational.third < Rational.half && Rational.half <= 1 && !(2 < Rational.one));
    }

    [Theory]
    [InlineData(-7, 2, -3, -3, -3500)]
    [InlineData(5, 2, 2, 3, 2500)]
    [InlineData(-7, 4, -1, -1, -1750)]
    [InlineData(2, 3, 0, 1, 666)]
    [InlineData(0, 0, 0, 0, 0)]
    public void Whole_numbers_go_toward_zero_and_leave_the_fraction_as_it_was(
        int numerator, int denominator, int floor, int round, int milli)
    {
        var unreduced = new Rational { _numerator = numerator * 2, _denominator = denominator * 2 };
        Assert.Equal((floor, round, milli), (unreduced.Floor(), unreduced.Round(), unreduced.ToMilli()));
        Assert.Equal(numerator * 2, unreduced.GetNumerator());
    }

    [Fact]
    public void A_missing_fraction_equals_zero_but_cannot_be_reckoned_with()
    {
        Assert.True(default(Rational) == 0);
        Assert.Equal("Denominator must not be 0.", Assert.Throws<ArithmeticException>(() => default(Rational) + 1).Message);
        Assert.Throws<DivideByZeroException>(() => Rational.one / 0);
    }

    [Theory]
    [InlineData(0.75, 4096, "3/4")]
    [InlineData(-0.5, 4096, "-1/2")]
    [InlineData(0.1, 4096, "1/10")]
    [InlineData(Math.PI, 4096, "355/113")]
    [InlineData(0.00001, 4096, "0/1")]
    [InlineData(-2.7, 1, "-2/1")]
    public void A_float_becomes_its_nearest_fraction(double value, int largestDenominator, string fraction) =>
        Assert.Equal(fraction, Fields(Rational.FromDouble(value, largestDenominator)));

    [Fact]
    public void The_text_that_is_hashed_has_seven_digits() => Assert.Equal("-1/3 (-0.3333333)", (-Rational.third).ToString());

    static string Fields(Rational r) => $"{r._numerator}/{r._denominator}";
}
