using System.Collections;

namespace BV.Gameplay;

/// <summary>An object of one raid: its routines step in the late pass of each tick, and it ends with the game.</summary>
public class GPObject : BVObject
{
    /// <summary>Steps the routine at once, and then in every late pass until it ends.</summary>
    public void StartLateTickUpdateRoutine(IEnumerator routine) => StartCustomRoutine(routine);

    public void ExecuteActionInLateTickUpdate(Action? action) => StartCustomRoutine(ExecuteActionInLateTickUpdateRoutine(action));

    protected static IEnumerator ExecuteActionInLateTickUpdateRoutine(Action? action)
    {
        yield return null;
        action?.Invoke();
    }

    protected override void RegisterBaseEvents(object context)
    {
        base.RegisterBaseEvents(context);
        using var registering = api.eventSystem.Context(context);
        api.Events.lateTickUpdate.AddListener(_ => ExecuteCustomRoutines());
        api.Events.endGame.AddListener(Destroy);
    }
}
