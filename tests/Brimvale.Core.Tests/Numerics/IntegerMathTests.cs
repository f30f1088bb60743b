using System.Numerics;
using KYR;

namespace Brimvale.Core.Tests.Numerics;

public sealed class IntegerMathTests
{
    [Theory]
    [InlineData(1u, 0, 1000, new[] { 0, 15, 617, 71, 559, 173 })]
    [InlineData(0u, 3, 9, new[] { 3, 3 })]
    [InlineData(77u, 5, 4, new[] { 5, 5 })]
    [InlineData(1584200935u, 0, 1000, new[] { 1000 })] // leads to the highest state of all
    public void The_generator_draws_its_fixed_sequence_within_both_bounds(uint seed, int min, int max, int[] draws)
    {
        var rand = new Rand(seed, min, max);
        Assert.Equal(draws, draws.Select(_ => rand.Next()));
    }

    [Theory]
    [InlineData(3, 1)]
    [InlineData(24, 4)]
    [InlineData(25, 5)]
    [InlineData(4611686014132420608, 2147483646)] // one below a square that a double cannot tell from it
    [InlineData(long.MaxValue, 3037000499)]
    public void Roots_are_exact(long number, long root) => Assert.Equal(root, CoreMath.LongSqrt(number));

    [Theory]
    [InlineData(0, 10)]
    [InlineData(3, 30)]
    [InlineData(5, 50)]
    [InlineData(6, 46)]
    [InlineData(20, 20)]
    public void A_curve_is_exact_at_its_keys_and_level_outside_them(int level, int value) =>
        Assert.Equal(value, new IntegerAnimationCurve([new(1, 10), new(5, 50), new(10, 20)]).Evaluate(level));

    [Fact]
    public void A_curve_follows_its_tangents_and_survives_json()
    {
        var line = GameJson.Read<IntegerAnimationCurve>(
            GameJson.Write(new IntegerAnimationCurve([new(0, 0, 0, 10000), new(10, 100, 10000, 0)])));
        Assert.Equal([20, 50, 80], [line.Evaluate(2), line.Evaluate(5), line.Evaluate(8)]);
    }

    [Fact]
    public void A_point_is_on_a_line_or_a_segment_whichever_side_or_length()
    {
        Assert.False(KYRMath.PointIsOnLine(new(0, 1), Vector2.UnitX, Vector2.Zero, 0.01f));
        Assert.False(KYRMath.PointIsOnLine(new(0, -1), Vector2.UnitX, Vector2.Zero, 0.01f));
        Assert.True(KYRMath.AreCollinear(new(1, 1), new(2, 2), new(5, 5, 9), 0.01f));
        Assert.Equal(new(3, 0), KYRMath.ProjectPointOnLineSegment(new(3, 2), Vector2.Zero, new(4, 0)));
    }
}
