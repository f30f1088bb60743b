using Brimvale.Engine.Animation;
using Brimvale.Engine.Rendering;

namespace Brimvale.Engine.Tests;

public sealed class AnimatorTests : IDisposable
{
    const float Shoulder = 0.2f, Arm = 0.4f;

    static readonly FigureKind Doll = new()
    {
        Name = "doll",
        Skeleton = new(0.5f, 0.6f, 0.7f, 0.9f, new(Shoulder, 0.9f), Arm / 2, Arm / 2, 0.1f, 0.3f, 0.1f, default),
        Sockets = new Dictionary<Socket, (Bone, Vector3)>
        {
            [Socket.Grip] = (Bone.HandR, default), [Socket.Shield] = (Bone.FootL, default),
        },
        Clips = new Dictionary<string, Clip>(),
    };

    /// <summary>Right arm and left leg straight forward.</summary>
    static readonly Clip Reach = Hold("reach", -90), Rest = Hold("rest", 0);

    readonly HeadlessRun run = new();
    readonly Figure figure = Figure.Create(Doll);

    float HandAhead => figure.At(Socket.Grip).Z / Arm;

    public void Dispose() => run.Dispose();

    [Fact]
    public void A_figures_right_hand_is_at_its_right_and_things_on_sockets_follow_it()
    {
        figure.Place.Rotation = Rotations.Euler(0, 90, 0);
        var held = figure.NodeAt(Socket.Grip);
        figure.Apply(Reach.Sample(0));

        Assert.True(Vector3.Distance(new(Arm, 0.9f, -Shoulder), figure.At(Socket.Grip)) < 1e-4f);
        Assert.True(Vector3.Distance(figure.At(Socket.Grip), held.Position) < 1e-4f);
        Assert.True(Vector3.Distance(-Vector3.UnitX, held.Up) < 1e-4f);
    }

    [Fact]
    public void A_trigger_waits_until_it_can_be_used_and_reaches_every_layer_once()
    {
        AnimatorLayer Layer() => new(
            new("a", Rest) { Transitions = [new("b", 0) { Trigger = "go", After = 0.5f }] },
            new("b", Reach) { Transitions = [new("a", 0) { Trigger = "go" }] });
        var animator = figure.Node.Attach(new Animator(new(Layer(), Layer()) { Triggers = ["go"] }));

        animator.SetTrigger("go");
        animator.SetTrigger("unknown");
        run.Run(0.4f);
        Assert.Equal(("a", true, false), (animator.StateOf(), animator.IsPending("go"), animator.IsPending("unknown")));
        run.Run(0.4f);
        Assert.Equal(("b", "b", false), (animator.StateOf(0), animator.StateOf(1), animator.IsPending("go")));
    }

    [Fact]
    public void Layers_move_only_their_bones_and_an_echo_lends_the_rest()
    {
        var animator = figure.Node.Attach(new Animator(new(
            new(new AnimatorState("stand", Rest)),
            new(new AnimatorState("act", Reach)) { Mask = BoneMask.UpperBody },
            new() { Echoes = 1, Mask = BoneMask.Legs, Weight = 0 })));
        run.Step();
        Assert.Equal((1, 0), (MathF.Round(HandAhead, 2), MathF.Round(figure.At(Socket.Shield).Z, 2)));

        animator.SetLayerWeight(2, 1);
        run.Run(0.2f);
        Assert.True(figure.At(Socket.Shield).Z > 0.3f);
    }

    [Fact]
    public void A_fade_that_is_cut_short_goes_on_from_what_was_shown()
    {
        var layer = new AnimatorLayer(new("none"), new("reach", Reach))
        {
            FromAnyState = [new("reach", 0.5f) { When = a => a.GetBool("on") }, new("none", 0.5f) { When = a => !a.GetBool("on") }],
        };
        var animator = figure.Node.Attach(new Animator(new(layer)));
        var shown = new List<float> { 0 };
        foreach (var (on, frames) in ((bool, int)[])[(true, 10), (false, 5), (true, 25), (false, 25)])
        {
            animator.SetBool("on", on);
            for (int i = 0; i < frames; i++, shown.Add(HandAhead)) run.Step();
        }

        Assert.Equal((1, 0), (MathF.Round(shown.Max(), 2), MathF.Round(shown[^1], 2)));
        Assert.All(shown.Zip(shown.Skip(1)), pair => Assert.True(MathF.Abs(pair.First - pair.Second) < 0.13f));
    }

    [Theory]
    [InlineData(false, 1f, 1)]
    [InlineData(true, 1f, 3)]
    [InlineData(true, 2f, 5)]
    public void Replaced_clips_play_with_their_own_events(bool loops, float speed, int raised)
    {
        var animator = figure.Node.Attach(new Animator { Speed = speed });
        var replacement = Hold("wave", -90, loops, new ClipEvent(0.3f, "clap", 7));
        animator.Run(new(new(new AnimatorLayer(new AnimatorState("only", Rest)))) { ["rest"] = replacement });
        var heard = new List<int>();
        animator.EventReached += happening => heard.Add(happening.Value);
        run.Run(2.5f);

        Assert.Equal(Enumerable.Repeat(7, raised), heard);
        Assert.Equal(1, HandAhead, 2);
    }

    [Fact]
    public void Playing_a_state_jumps_there_and_calls_the_hooks()
    {
        var calls = new List<string>();
        var rise = new Clip("rise", 1, false, [new(0, PoseEase.Linear, Rest.Sample(0)), new(1, PoseEase.Linear, Reach.Sample(0))]);
        var animator = figure.Node.Attach(new Animator(new(new AnimatorLayer(
            new("a", Rest) { OnExit = _ => calls.Add("left") },
            new("b", rise) { OnEnter = _ => calls.Add("entered") }))));

        animator.Play("b", normalizedTime: 1);
        run.Step();

        Assert.Equal(["left", "entered"], calls);
        Assert.Equal(1, HandAhead, 2);
    }

    [Fact]
    public void Face_shapes_move_only_their_own_renderers_vertices()
    {
        var mesh = new Geometry.Mesh([default, default, default], [0, 1, 2]).AddShape(5, [Vector3.UnitY, default, default]);
        SkinnedMeshRenderer smiling = figure.AddPart(new(mesh)), plain = figure.AddPart(new(mesh));

        foreach (int weight in (int[])[100, 25, 0])
        {
            smiling.SetShapeWeight(5, weight);
            Assert.Equal((weight / 100f, 0), (smiling.Shaped(mesh).PositionOf(0).Y, plain.Shaped(mesh).PositionOf(0).Y));
        }
    }

    static Clip Hold(string name, float degrees, bool loops = false, params ClipEvent[] events)
    {
        var pose = Pose.Rest;
        pose.Turns[(int)Bone.ArmR] = pose.Turns[(int)Bone.LegL] = Pose.Turn(degrees, 0, 0);
        return new(name, 1, loops, [new(0, PoseEase.Linear, pose)]) { Events = events };
    }
}
