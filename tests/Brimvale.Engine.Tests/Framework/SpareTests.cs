using Brimvale.Engine.Tests.Objects;
using Plane = KYR.Plane;

namespace Brimvale.Engine.Tests.Framework;

public sealed class SpareTests : EngineTest
{
    sealed class Lamp : Component;

    [Fact]
    public void A_fallback_serves_only_while_no_other_of_its_kind_is_there()
    {
        var fallback = new Node().Attach(new Lamp { Enabled = false });
        new Node().Attach(new FallbackComponent { componentsToManage = [null, fallback] });
        Run.Step(2);
        Assert.True(fallback.Enabled);
        new Node().Attach<Lamp>();
        Run.Step(2);
        Assert.False(fallback.Enabled);
        Assert.Equal(2, Run.Log.Count);
        Assert.Equal("<b>Found 1 Lamp</b>", Run.Log.Last().Text);
    }

    [Theory]
    [InlineData(1, PlaneSphereIntersection.eType.None, 0)]
    [InlineData(2, PlaneSphereIntersection.eType.Point, 0)]
    [InlineData(2.5f, PlaneSphereIntersection.eType.Circle, 1.5f)]
    public void A_plane_cuts_a_circle_out_of_a_sphere(float radius, PlaneSphereIntersection.eType type, float circle)
    {
        var cut = new PlaneSphereIntersection(new Plane(Vector3.UnitY, Vector3.UnitY), new Vector3(0, 3, 0), radius);
        Assert.Equal((type, circle), (cut.type, cut.circleRadius));
    }

    [Fact]
    public void Two_planes_meet_in_a_line_unless_they_are_parallel()
    {
        var floor = new Plane(Vector3.UnitY, Vector3.UnitY);
        var edge = new PlanePlaneIntersection(floor, new Plane(Vector3.UnitX, new Vector3(2, 0, 0)));
        Assert.Equal((new Vector3(2, 1, 0), -Vector3.UnitZ), (edge.O, edge.D));
        Assert.Equal(PlanePlaneIntersection.Type.Plane, new PlanePlaneIntersection(floor, new Plane(-Vector3.UnitY, Vector3.UnitY)).type);
        Assert.Equal(PlanePlaneIntersection.Type.None, new PlanePlaneIntersection(floor, new Plane(Vector3.UnitY, default)).type);
        Assert.Throws<ArgumentException>(() => new Plane(Vector3.Zero, Vector3.UnitX, Vector3.UnitX * 2));
    }
}
