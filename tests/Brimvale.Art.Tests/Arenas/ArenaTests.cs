using Brimvale.Art.Arenas;
using Brimvale.Engine.Rendering;

namespace Brimvale.Art.Tests.Arenas;

public class ArenaTests
{
    /// <summary>Marks of spells lie just above this.</summary>
    const float HighestFloor = 0.065f;
    const int MostLightTriangles = 60_000;

    public static TheoryData<string> Names => [.. Arena.All.Select(arena => arena.Name)];

    [Theory]
    [MemberData(nameof(Names))]
    public void An_arena_leaves_the_heroes_their_ground_has_its_landmarks_and_keeps_its_budget(string name)
    {
        var meshes = Arena.Named(name)!.Build(RenderProfile.Light).Pieces.Select(piece => piece.Mesh).ToList();
        var points = meshes.SelectMany(mesh => Enumerable.Range(0, mesh.VertexCount).Select(mesh.PositionOf)).ToList();

        Assert.DoesNotContain(points, at => !float.IsFinite(at.LengthSquared()));
        Assert.DoesNotContain(points, at => IsWalkedOn(at) && at.Y is > HighestFloor and < 2);
        Assert.DoesNotContain(points, HidesTheCamp);
        Assert.All(Arena.Landmarks, landmark => Assert.Contains(points, at => Vector3.Distance(at, landmark with { Y = 3.5f }) < 2.5f));
        Assert.InRange(meshes.Sum(mesh => mesh.TriangleCount), 1, MostLightTriangles);
    }

    [Fact]
    public void What_hides_a_hero_who_leaves_makes_way_but_not_the_rocks_at_the_gate()
    {
        Vector3 eye = new(12, 4, 5), head = new(0, 2, 12);
        var pillar = new Obstacle(new(new(5, 0, 8), new(6, 3, 9)));
        var rocks = new Obstacle(new(new(1, 0, 9), new(9, 5, 16)));

        Assert.True(pillar.Hides(head, eye));
        Assert.False(rocks.Hides(head, eye));
    }

    static bool HidesTheCamp(Vector3 at) => Math.Abs(at.X) < 3.5f && at.Z is > -24 and < -18 && at.Y is > 1 and < 4;

    static bool IsWalkedOn(Vector3 at) => float.Hypot(at.X, at.Z) < 7 || (Math.Abs(at.X) < 1.5f && at.Z is > -17 and < 13);
}
