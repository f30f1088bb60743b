using System.Numerics;
using Brimvale.Art.Arenas;
using Brimvale.Content.Game;
using Brimvale.Engine.Rendering;
using Brimvale.Harness.Fights;

namespace Brimvale.Client.Tests.RaidView;

public sealed class StagecraftTests : IDisposable
{
    readonly HeadlessRun run = new();

    public void Dispose() => run.Dispose();

    [Fact]
    public void Only_the_owner_moves_the_camera()
    {
        var node = new SceneNode();
        var camera = node.Attach(new GameCamera(node.Attach<Camera>()));
        var owner = new object();
        camera.SetOwner(owner);

        camera.SetWorldPosition(owner, Vector3.One);
        camera.SetWorldPosition(this, Vector3.Zero);
        camera.SetFOV(this, 10);

        Assert.Equal((Vector3.One, 50), (camera.GetPosition(), camera.GetCamera().FieldOfView));
    }

    [Fact]
    public void A_fade_ignores_its_twin_and_the_last_word_wins()
    {
        var canvas = new Canvas();
        var overlay = canvas.Attach(new RaidViewBlackOverlay(canvas.Add(new Image())));
        var finished = new List<string>();
        overlay.FadeIn(1, () => finished.Add("first"));
        run.Run(0.5f);
        overlay.FadeIn(0.1f, () => finished.Add("twin"));
        Assert.Equal(0.5f, overlay.Darkness, 0.03f);
        run.Run(0.6f);
        Assert.Equal(["first"], finished);

        overlay.FadeOut(1, null);
        overlay.FadeIn(1, null);
        overlay.FadeOut(0.2f, null);
        run.Run(1.5f);
        Assert.Equal(0, overlay.Darkness);
    }

    [Fact]
    public void Shakes_add_up_and_the_last_one_leaves_the_node_where_it_was()
    {
        static ShakeParameters Lift(int duration, int pause) => new()
        {
            duration = duration, delayBeforeRepeat = pause, verticalMove = new(new Keyframe(0, 1)),
            horizontalMove = new(new Keyframe(0, 0)),
            verticalRange = new(1, 1), horizontalRange = new(1, 1),
        };
        var node = new SceneNode { Position = Vector3.UnitX };
        node.Attach<CameraShaker>();

        GameEventSystem.Events.cameraShake.Invoke(Lift(250, 0));
        GameEventSystem.Events.cameraShake.Invoke(Lift(500, 0));
        run.Run(0.15f);
        Assert.Equal(new(1, 2, 0), node.Position);
        run.Run(0.5f);
        Assert.Equal(Vector3.UnitX, node.Position);

        GameEventSystem.Events.cameraShake.Invoke(Lift(500, 100));
        run.Run(2.2f);
        Assert.Equal(1, node.Position.Y);
        GameEventSystem.Events.cameraStopShake.Invoke();
        run.Run(1);
        Assert.Equal(Vector3.UnitX, node.Position);
    }

    [Fact]
    public void Who_leaps_is_not_drawn_back_before_he_lands()
    {
        var fight = Rehearsal.Begin([Monsters.Snowman]);
        run.Run(2);
        var goal = CharacterBehaviour.FindCharacterBehaviourFromCharacter(fight.FirstMonster)!.Place.Position;
        var knight = CharacterBehaviour.FindCharacterBehaviourFromCharacter(fight.Characters[(int)CareerType.Knight])!;
        // Out of somebody's way, who is not there where he comes down.
        knight.Aside = Vector3.UnitX * 1.2f;
        run.Run(1);
        fight.Cast(KnightSpells.Leap);
        float way = WayLeft();
        for (int frame = 0; frame < 70; frame++)
        {
            run.Step();
            Assert.InRange(WayLeft(), 0, way + 0.05f);
            way = WayLeft();
        }

        float WayLeft() => Vector3.Distance(knight.Body.Place.Position.ToXZ(), goal);
    }

    [Fact]
    public void An_arenas_light_arrives_whole_but_for_the_reflections()
    {
        foreach (var arena in Arena.All)
        {
            Lighting.Current = new() { Reflections = 0.5f };
            ScriptableLightingSettings.Of(arena.Lighting).SetSceneLightingParameters();
            Assert.Equal(arena.Lighting with { Reflections = 0.5f, SunDirection = arena.Lighting.SunDirection }, Lighting.Current);
        }
    }
}
