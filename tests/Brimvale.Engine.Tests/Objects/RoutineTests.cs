using System.Collections;
using Veltrane;

namespace Brimvale.Engine.Tests.Objects;

public class RoutineTests : EngineTest
{
    Routine? slot;

    Component Owner => field ??= new Node().Attach(new Probe([]));

    [Theory]
    [InlineData("frame", 1, 1)]
    [InlineData("nothing", 1, 0)]
    [InlineData("seconds", 1, 20)]
    [InlineData("seconds", 0.5f, 40)]
    [InlineData("real", 0, 20)]
    [InlineData("milliseconds", 2, 10)]
    [InlineData("routine", 1, 20)]
    public void A_wait_takes_its_frames(string kind, float scale, int frames)
    {
        Time.Scale = scale;
        var routine = Owner.StartRoutine(Await(kind switch
        {
            "nothing" => Array.Empty<object>().GetEnumerator(),
            "seconds" => Wait.Seconds(0.5f),
            "real" => Wait.RealSeconds(0.5f),
            "milliseconds" => new WaitForMilliseconds(500),
            "routine" => Owner.StartRoutine(Await(Wait.Seconds(0.5f))),
            _ => null,
        }));
        Run.RunUntil(() => routine.IsDone);
        Assert.Equal(frames, Time.FrameCount);
    }

    [Theory]
    [InlineData("stop", "inner outer")]
    [InlineData("hide", "inner outer")]
    [InlineData("destroy", "inner outer")]
    [InlineData("disable", "resumed inner outer")]
    public void Ending_early_runs_the_finally_blocks_from_the_inside(string how, string expected)
    {
        var routine = Owner.StartRoutine(Guarded("outer", Guarded("inner", Await(null, then: () => Diary.Add("resumed")))));
        if (how == "stop") routine.Stop();
        if (how == "hide") Owner.Node.Active = false;
        if (how == "destroy") Owner.Destroy();
        if (how == "disable") Owner.Enabled = false;
        Run.Step();
        AssertDiary(expected);
    }

    [Fact]
    public void A_routine_may_restart_its_own_slot_even_in_its_first_step()
    {
        Owner.StopAndStartCoroutine(ref slot, Guarded("first", Restarting()));
        AssertDiary("first");
        Owner.DestroyCoroutine(ref slot);
        Run.Step(2);
        AssertDiary("second");

        IEnumerator Restarting()
        {
            Owner.StopAndStartCoroutine(ref slot, Guarded("second", Await(null, then: () => Diary.Add("unwanted"))));
            yield return null;
            Diary.Add("unwanted");
        }
    }

    [Fact]
    public void An_await_comes_back_to_the_main_thread_though_posted_actions_are_discarded()
    {
        var answer = new TaskCompletionSource();
        Thread? resumedOn = null;
        MainThread.Post(() => _ = Ask());
        Run.Step();
        var answering = new Thread(answer.SetResult);
        answering.Start();
        answering.Join();
        MainThread.Post(() => Diary.Add("discarded"));
        MainThread.ResetActions();
        Run.Step();
        Assert.Same(Thread.CurrentThread, resumedOn);
        AssertDiary("");

        async Task Ask()
        {
            await answer.Task;
            resumedOn = Thread.CurrentThread;
        }
    }

    [Fact]
    public void An_event_wait_keeps_the_first_payload_until_it_is_disposed()
    {
        var raised = new KYR.Core.IntEvent(new Events());
        var wait = new WaitForCoreEvent<KYR.Core.IntEvent, int>(raised, this);
        raised.Invoke(1);
        raised.Invoke(2);
        Assert.Equal((false, 1), (wait.KeepWaiting, wait.GetParam()));

        wait.ResetEvent();
        wait.Dispose();
        raised.Invoke(3);
        Assert.Equal((true, 1), (wait.KeepWaiting, wait.GetParam()));
    }

    static IEnumerator Await(object? what, Action? then = null)
    {
        yield return what;
        then?.Invoke();
    }

    IEnumerator Guarded(string name, IEnumerator inner)
    {
        try
        {
            yield return inner;
        }
        finally
        {
            Diary.Add(name);
        }
    }

    sealed class Events : CoreEventSystem
    {
        protected override object GetEvents() => this;
    }
}
