namespace Brimvale.World.Tests.Data;

public sealed class SpaceTests
{
    [Fact]
    public void Integer_vectors_truncate_toward_zero_and_never_throw()
    {
        Assert.Equal(new(3, -4, 4), new Vector3i(7, -8, 9) / 2);
        Assert.Equal(Vector3i.zero, new Vector3i(7, -8, 9) / 0);
        Assert.Equal(new(int.MinValue, -1, 0), new Vector3i(int.MinValue, 1, 0) / -1);
        Assert.Equal(new(333, -333, 3), Vector3i.Lerp(Vector3i.zero, new(1000, -1000, 10), 333));
        Assert.Equal(new(70, 5, 70), Vector3i.Rotate45CounterClockwise(new(100, 5, 0)));
        Assert.Equal(new(-44, 0, 761), Vector3i.Rotate45CounterClockwise(new(507, 0, 570)));
        Assert.Equal(5_000_000, Vector3i.IntDistance(Vector3i.zero, new(3_000_000, 0, -4_000_000)));
    }

    [Theory]
    [InlineData(-50, 0)]
    [InlineData(2500, 2.5f)]
    [InlineData(6000, 7)]
    [InlineData(9999, 9)]
    public void A_path_is_followed_at_each_stretchs_speed(int ms, float x)
    {
        static SplinePoint At(float x, int speed) => new(new(x, 0, 0), MyVector3.right, default, 0, speed);
        var path = new SplinePath([At(0, 0), At(5.001f, 100), At(9.002f, 200)]);
        path.GenerateSpline();

        Assert.Equal(7000, path.GetTotalDuration());
        Assert.Equal(x, path.GetPositionAtTime(ms).x, 0.02f);
    }

    [Theory]
    [InlineData(9.5f, 9.5f)]
    [InlineData(7.25f, 7.25f)]
    [InlineData(3, 7)]
    [InlineData(12, 10)]
    public void A_position_is_shown_between_the_ticks_that_are_remembered(float tick, float x)
    {
        var position = new BVAPI(new() { ticksPerSecond = 20, driftingClockMinimumTicks = 2 }, []).CreateObject<Vector3iInterpolable>();
        position.Initialize(default, Vector3iInterpolable.Mode.Interpolate);
        Assert.Equal(MyVector3.zero, position.GetInterpolatedWorldValue(0));

        foreach (var recorded in (int[])[6, 7, 8, 9, 10, 10]) position.UpdateConreteValue(new(Vector3i.right * 100 * recorded, recorded));
        Assert.Equal(x, position.GetInterpolatedWorldValue(tick / 20).x, 0.001f);
    }
}
