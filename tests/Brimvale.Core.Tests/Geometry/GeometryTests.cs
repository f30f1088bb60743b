using System.Numerics;
using KYR;

namespace Brimvale.Core.Tests.Geometry;

public sealed class GeometryTests
{
    [Fact]
    public void Segments_cross_also_where_they_only_touch()
    {
        Assert.True(Vector2Extensions.LineSegmentsIntersect(new(0, 0), new(2, 2), new(0, 2), new(2, 0), out var crossing, out _, out _));
        Assert.Equal(new(1, 1), crossing);
        Assert.True(Vector2Extensions.LineSegmentsIntersect(new(0, 0), new(1, 0), new(1, 0), new(1, 1), out _, out var first, out _));
        Assert.Equal(1, first);
        Assert.False(Vector2Extensions.LineSegmentsIntersect(new(0, 0), new(1, 0), new(0, 1), new(1, 1), out _, out var none, out _));
        Assert.Equal(-1, none);
    }

    [Theory]
    [InlineData(-5, -1f)]
    [InlineData(0, 1f)]
    [InlineData(5, null)]
    public void A_ray_meets_a_sphere_only_ahead_of_it(float start, float? hit) =>
        Assert.Equal(hit, Vector3Extensions.RayIntersectSphere(new(0, 0, start), Vector3.UnitZ, Vector3.Zero, 1)?.Z);

    [Fact]
    public void A_chain_of_cubics_passes_its_points_at_their_slopes()
    {
        Vector3[] points = [Vector3.Zero, new(1, 2, 3), new(4, 0, 0)], slopes = [Vector3.UnitX, new(0, 3, 1), Vector3.UnitY];
        var chain = new CubicSpline(points, slopes);
        Assert.Equal([points[1], points[1], slopes[1], slopes[1]],
            [chain.Interpolate(0, 1), chain.Interpolate(1, 0), chain.SplineTangent(0, 1), chain.SplineTangent(1, 0)]);

        var line = new CubicSplineInt([default, new(1000, 0, 0)], [new(1000, 0, 0), new(1000, 0, 0)]);
        Assert.Equal([0, 500, 1000], new[] { -20, 500, 1200 }.Select(t => line.Interpolate(0, t).x));
        Assert.Throws<ArgumentException>(() => new CubicSpline(points, [Vector3.Zero]));
    }

    [Fact]
    public void A_cubic_equation_gives_its_three_roots()
    {
        var (first, second, third) = KYRMath.RealRoots(-6, 11, -6);
        Assert.Equal([3, 1, 2], new[] { first, second, third }.Select(root => MathF.Round(root, 4)));
    }
}
