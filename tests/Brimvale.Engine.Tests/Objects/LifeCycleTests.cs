using System.Collections;
using Veltrane;

namespace Brimvale.Engine.Tests.Objects;

public class LifeCycleTests : EngineTest
{
    [Fact]
    public void A_frame_keeps_its_order()
    {
        Run.FrameSeconds = 2 * Time.FixedDelta;
        var probe = new Node().Attach(new Probe(Diary));
        new Node().Attach(new Probe(Diary, "camera-") { Late = LateOrder.Cameras });
        probe.StartRoutine(Steps());
        MainThread.Post(() => MainThread.Post(() => Diary.Add("posted")));
        AssertDiary("create enable camera-create camera-enable");

        Run.Step();
        AssertDiary("start camera-start fixed camera-fixed fixed camera-fixed posted step camera-step routine camera-late late end");
        FrameLoop.Quit();
        AssertDiary("quit camera-quit camera-disable camera-destroy disable destroy");

        IEnumerator Steps()
        {
            yield return null;
            Diary.Add("routine");
            yield return Wait.EndOfFrame;
            Diary.Add("end");
        }
    }

    [Theory]
    [InlineData(1 / 60f, 600, 1, 200)]
    [InlineData(1 / 30f, 300, 1, 200)]
    [InlineData(5, 1, 1, 8)]
    [InlineData(1 / 30f, 300, 0, 0)]
    public void Fixed_steps_follow_game_time_but_never_race(float frameSeconds, int frames, float scale, int steps)
    {
        Run.FrameSeconds = frameSeconds;
        Time.Scale = scale;
        new Node().Attach(new Probe(Diary));
        Run.Step(frames);
        Assert.Equal(steps, Diary.Count(entry => entry == "fixed"));
    }

    [Fact]
    public void What_is_hidden_early_is_created_and_started_when_it_is_shown()
    {
        var parent = new Node { Active = false };
        var probe = parent.Add(new Node()).Attach(new Probe(Diary));
        Run.Step();
        AssertDiary("");

        probe.On = callback => parent.Active &= callback != "create";
        parent.Active = true;
        Time.Scale = 0;
        Run.Step();
        AssertDiary("create");

        parent.Active = true;
        Run.Step();
        parent.Active = false;
        AssertDiary("enable start step late disable");
    }

    [Fact]
    public void A_destroyed_node_is_gone_at_once_and_buried_at_the_end_of_the_frame()
    {
        var parent = new Node("parent");
        var probe = parent.Add(new Node("child")).Add(new Node()).Attach(new Probe(Diary));
        Assert.NotNull(Find.Named("/parent/child"));

        parent.Children[0].Destroy();
        Assert.False(probe.Exists());
        Assert.Empty(parent.Children);
        Assert.Null(Find.First<Probe>(includeInactive: true));
        AssertDiary("create enable disable");
        Run.Step(2);
        AssertDiary("destroy");
    }

    [Fact]
    public void An_exception_ends_only_its_own_call()
    {
        Run.ToleratesExceptions = true;
        new Node().Attach(new Probe([]) { On = _ => throw new InvalidDataException("faulty") });
        new Node().Attach(new Probe(Diary));
        MainThread.Post(() => throw new InvalidDataException("posted"));
        MainThread.Post(() => Diary.Add("posted"));
        Time.Scale = 0;
        Run.Step(2);
        AssertDiary("create enable start step late posted step late");
        Assert.Contains(Run.Logged(LogType.Exception), line => line.Contains("faulty"));
    }

    [Fact]
    public void A_template_wakes_when_it_is_whole_and_in_its_place()
    {
        var parent = new Node("parent");
        Templates.Instantiate(
            () =>
            {
                var root = new Node("root");
                root.Attach(new Probe([])).On = callback => Diary.Add($"{callback}:{root.Children[0].HierarchyPath()}");
                root.Add(new Node("later"));
                return root;
            },
            parent);
        AssertDiary("create:/parent/root/later enable:/parent/root/later");
    }

    [Fact]
    public void Scenes_load_at_the_end_of_a_frame_when_allowed_and_spare_persistent_roots()
    {
        var kept = new Node();
        var dropped = new Node();
        kept.MakePersistent();
        Scenes.Define("arena", () => _ = new Node("tree"));
        Scenes.Define("menu", () => _ = new Node("title"));

        Scenes.Load("arena", SceneMode.Added).AllowActivation = false;
        Scenes.Load("menu", SceneMode.Alone);
        Assert.True(dropped.Exists());
        Run.Step();
        var held = Scenes.Load("arena", SceneMode.Added);
        held.AllowActivation = false;
        Run.Step();
        Assert.Equal((true, false, false), (kept.Exists(), dropped.Exists(), Scenes.IsLoaded("arena")));

        held.AllowActivation = true;
        Run.Step();
        Assert.Equal("arena", Find.Named("tree")!.Scene!.Name);
        Scenes.Unload("arena");
        Run.Step();
        Assert.Equal(["title", "Node"], Scenes.Roots.Select(root => root.Name));
        Assert.False(Scenes.IsLoading);
    }

    [Fact]
    public void Places_are_left_handed_and_can_keep_their_world_pose_under_a_new_parent()
    {
        var turned = new SceneNode { LocalPosition = new(1, 0, 0), LocalRotation = Rotations.Euler(0, 90, 0), LocalScale = new(2) };
        var child = turned.Add(new Node()).Add(new SceneNode { LocalPosition = Vector3.UnitZ });
        AssertNear(new(3, 0, 0), child.Position);
        turned.LocalPosition = Vector3.Zero;
        AssertNear(new(2, 0, 0), child.Position);

        child.SetParent(new SceneNode { LocalRotation = Rotations.Euler(30, 200, 10) }, keepWorldPlace: true);
        child.Forward = Vector3.Zero;
        AssertNear(new(2, 0, 0), child.Position);
        AssertNear(Vector3.UnitX, child.Forward);
        AssertNear(new(30, 200, 10), ((SceneNode)child.Parent!).Rotation.ToEuler());

        static void AssertNear(Vector3 expected, Vector3 actual) => Assert.True(Vector3.Distance(expected, actual) < 1e-3f, $"{actual}");
    }

    [Fact]
    public void A_tap_within_one_frame_is_felt_and_the_second_finger_moves_up()
    {
        Input.Feed.Press(new Vector2(1), finger: 0);
        Input.Feed.Press(new Vector2(2), finger: 1);
        Input.Feed.Release(new Vector2(1), finger: 0);
        Input.Feed.Tap(Key.Escape);
        for (var frame = 0; frame < 3; frame++)
        {
            Run.Step();
            Diary.Add(string.Join('+', Input.Touches.Select(touch => $"{touch.Finger}{touch.Phase}"))
                + (Input.WasPressed(Key.Escape) ? "!" : ""));
        }
        AssertDiary("0Began+1Began! 0Ended+1Stationary 1Stationary");
    }

    [Fact]
    public void A_quiet_frame_allocates_nothing()
    {
        new Node().Attach<KYRMono>().StartRoutine(Enumerable.Repeat<object?>(null, 1000).GetEnumerator());
        Run.Step(5);
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 50; i++) FrameLoop.Step(Run.FrameSeconds);
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
    }
}
