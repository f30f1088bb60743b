using System.Collections;

namespace BV;

/// <summary>
/// An object of the simulation: it hears the four fixed-step events, in order of awakening, and steps three lists of routines.
/// </summary>
public abstract class BVObject : APIObject
{
    readonly RoutineList updateRoutines = new(), lateUpdateRoutines = new(), customRoutines = new();

    // Owns the base subscriptions, so that a derived class can end its own without ending these.
    readonly object baseContext = new();

    public void StartUpdateRoutine(IEnumerator routine) => updateRoutines.Start(routine);
    public void StartLateUpdateRoutine(IEnumerator routine) => lateUpdateRoutines.Start(routine);
    public void StartCustomRoutine(IEnumerator routine) => customRoutines.Start(routine);

    public void ExecuteCustomRoutines() => customRoutines.Step();
    public void StopCustomRoutines() => customRoutines.Clear();

    public void StopAllRoutines()
    {
        updateRoutines.Clear();
        lateUpdateRoutines.Clear();
        StopCustomRoutines();
    }

    /// <summary>Ends the object's own subscriptions and the base ones: from here on it costs nothing in a tick.</summary>
    public void UnregisterFromAllEvents()
    {
        api.eventSystem.UnregisterFromAllEvents(this);
        api.eventSystem.UnregisterFromAllEvents(baseContext);
    }

    protected override void Awake() => RegisterBaseEvents(baseContext);

    protected override void OnDestroy()
    {
        StopAllRoutines();
        UnregisterFromAllEvents();
    }

    protected virtual void RegisterBaseEvents(object context)
    {
        using var registering = api.eventSystem.Context(context);
        CoreEventHolder events = registering;
        events.bvObjectUpdate.AddListener(BVObjectUpdate);
        events.bvObjectRoutinesUpdate.AddListener(updateRoutines.Step);
        events.bvObjectLateUpdate.AddListener(BVObjectLateUpdate);
        events.bvObjectRoutinesLateUpdate.AddListener(lateUpdateRoutines.Step);
    }

    protected virtual void BVObjectUpdate() { }
    protected virtual void BVObjectLateUpdate() { }
}
