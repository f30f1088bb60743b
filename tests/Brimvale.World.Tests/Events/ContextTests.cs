using System.Collections;

namespace Brimvale.World.Tests.Events;

public sealed class ContextTests
{
    readonly BVAPI context = new(new GameParameters { ticksPerSecond = 20 }, []);
    readonly List<string> log = [];

    sealed class Thing : BVObject;

    [Fact]
    public void The_three_counters_run_apart_and_begin_again_with_each_game()
    {
        Assert.Equal([-2, -3, -2, -2],
            [context.GetNextUniqueID(), context.GetNextUniqueID(), context.GetNextCharacterID(), context.GetNextDeckID()]);
        context.Events.endGame.Invoke();
        Assert.Equal([-2, -2, -2], [context.GetNextUniqueID(), context.GetNextCharacterID(), context.GetNextDeckID()]);
    }

    [Fact]
    public void Routines_step_at_once_and_then_last_started_first_until_their_owner_is_destroyed()
    {
        var thing = context.CreateObject<Thing>();
        thing.StartLateUpdateRoutine(Saying("late", 9));
        thing.StartUpdateRoutine(Saying("a", 9));
        thing.StartUpdateRoutine(Saying("b", 2));
        thing.StartUpdateRoutine(Saying("c", 9, then: () => thing.StartUpdateRoutine(Saying("new", 9))));
        log.Clear();

        context.StepObjects();
        context.StepObjects();
        thing.Destroy();
        context.StepObjects();
        Assert.Equal("c new b a late new c a late", string.Join(' ', log));
        Assert.False(thing);
    }

    [Fact]
    public void A_routine_may_stop_all_routines_and_start_another()
    {
        var thing = context.CreateObject<Thing>();
        thing.StartCustomRoutine(Saying("stopped", 9));
        thing.StartCustomRoutine(Saying("stopper", 2, then: () =>
        {
            thing.StopAllRoutines();
            thing.StartCustomRoutine(Saying("heir", 9));
        }));
        log.Clear();

        thing.ExecuteCustomRoutines();
        thing.ExecuteCustomRoutines();
        Assert.Equal("stopper heir heir", string.Join(' ', log));
    }

    /// <summary>Says its name in so many steps, and does something in the second.</summary>
    IEnumerator Saying(string name, int steps, Action? then = null)
    {
        for (var step = 1; step <= steps; step++)
        {
            log.Add(name);
            if (step == 2) then?.Invoke();
            if (step < steps) yield return null;
        }
    }
}
