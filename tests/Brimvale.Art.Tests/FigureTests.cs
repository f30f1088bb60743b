using Brimvale.Art.Figures;
using Brimvale.Engine;
using Brimvale.Engine.Animation;
using Brimvale.Engine.Geometry;

namespace Brimvale.Art.Tests;

public sealed class FigureTests
{
    // Triangles of the light copies, which are what a machine without a graphics card draws.
    const int CommonerBudget = 2300, EliteBudget = 3000, BossBudget = 5900, OutfitBudget = 2500, HairBudget = 1100, BeardBudget = 300;

    static IEnumerable<FigureKind> Rigs =>
        [.. MonsterShelf.Names.Select(MonsterShelf.Rig), .. HeroShelf.Careers.Select(career => HeroShelf.Kind(career, female: true))];

    [Fact]
    public void Every_monster_builds_within_its_budget_and_is_as_tall_as_it_says() => Assert.All(MonsterShelf.Names, name =>
    {
        var kind = MonsterShelf.Kind(name);
        Assert.InRange(Triangles(kind.Body!), 1, kind.Height > 3 ? BossBudget : CommonerBudget);
        Assert.InRange(kind.Body!.Light.Bounds.Max.Y, 0.9 * kind.Height, 1.12 * kind.Height);
    });

    [Fact]
    public void An_elite_is_more_than_its_commoner_and_still_within_a_budget() => Assert.All(MonsterShelf.EliteNames, name =>
        Assert.InRange(Triangles(MonsterShelf.Kind(name, elite: true).Body!), Triangles(MonsterShelf.Kind(name).Body!) + 1, EliteBudget));

    [Fact]
    public void Every_part_of_a_hero_builds_within_its_budget()
    {
        Assert.All(HeroShelf.Sets,
            set => Assert.InRange(HeroShelf.Places.Sum(place => Triangles(HeroShelf.Piece($"{set}-{place}"))), 1, OutfitBudget));
        Assert.All(HeroShelf.BeardNames, (_, id) => Assert.InRange(Triangles(HeroShelf.Beard(id)), 1, BeardBudget));
        Assert.All(HeroShelf.PropNames, name => Assert.InRange(Triangles(HeroShelf.Prop(name)), 1, BeardBudget));
        foreach (bool female in (bool[])[false, true])
        {
            Assert.InRange(Triangles(HeroShelf.Head(female)), 1, HairBudget);
            Assert.All(HeroShelf.HairNames(female), (_, id) => Assert.InRange(Triangles(HeroShelf.Hair(female, id)), 1, HairBudget));
            // The first style stands in for those that a hat hides.
            Assert.DoesNotContain(HeroShelf.Sets, set => HeroShelf.HidesHair($"{set}-head", female, 0));
        }
    }

    [Theory]
    [InlineData("run", -1)]
    [InlineData("back", 1)]
    public void A_planted_foot_keeps_pace_with_the_ground(string gait, int direction)
    {
        using var run = new HeadlessRun();
        Assert.All(Rigs, rig =>
        {
            // The left foot is down for at least the first seventh of the round.
            var clip = rig.Clips[gait];
            float landing = clip.Seconds * 0.01f, leaving = clip.Seconds * 0.14f;
            var way = Joint(rig, Bone.FootL, clip.Sample(leaving)) - Joint(rig, Bone.FootL, clip.Sample(landing));
            Assert.InRange(direction * way.Z / (leaving - landing) / clip.GroundSpeed, 0.9, 1.1);
        });
    }

    [Fact]
    public void The_three_clips_of_every_spell_join_up_and_end_at_rest()
    {
        using var run = new HeadlessRun();
        var knight = HeroShelf.Kind("knight", female: false);
        void Meet(Pose first, Pose second) => Assert.All((Bone[])[Bone.Head, Bone.HandL, Bone.HandR, Bone.FootL, Bone.FootR],
            bone => Assert.InRange(Vector3.Distance(Joint(knight, bone, first), Joint(knight, bone, second)), 0, 0.01));

        Assert.All(HeroShelf.SpellNames, spell =>
        {
            var (start, loop, end) = HeroShelf.Spell("knight", spell);
            Meet(knight.Clips["idle"].Sample(0), start.Sample(0));
            Meet(start.Sample(start.Seconds), loop.Sample(0));
            Meet(loop.Sample(0), end.Sample(0));
            Meet(end.Sample(end.Seconds), knight.Clips["idle"].Sample(0));
        });
    }

    static int Triangles(Model model)
    {
        foreach (var mesh in (Mesh[])[model.Full, model.Light])
            Assert.All(Enumerable.Range(0, mesh.VertexCount), vertex => Assert.True(float.IsFinite(mesh.PositionOf(vertex).Length())));
        return model.Light.TriangleCount;
    }

    static Vector3 Joint(FigureKind rig, Bone bone, Pose pose)
    {
        var figure = Figure.Create(rig with { Sockets = new Dictionary<Socket, (Bone, Vector3)> { [Socket.Grip] = (bone, default) } });
        figure.Apply(pose);
        return figure.At(Socket.Grip);
    }
}
