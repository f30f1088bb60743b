using System.Collections;
using KYR.Core;

namespace BV;

/// <summary>
/// An object of the simulation: it hears the four fixed-step events, in order of awakening, and steps three lists of routines.
/// </summary>
public abstract class BVObject : APIObject
{
    private readonly RoutineList _updateRoutines = new(), _lateUpdateRoutines = new(), _customRoutines = new();

    // Owns the base subscriptions, so that a derived class can end its own without ending these.
    private readonly object _baseContext = new();

    public void StartUpdateRoutine(IEnumerator routine) => _updateRoutines.Start(routine);
    public void StartLateUpdateRoutine(IEnumerator routine) => _lateUpdateRoutines.Start(routine);
    public void StartCustomRoutine(IEnumerator routine) => _customRoutines.Start(routine);

    public void ExecuteCustomRoutines() => _customRoutines.Step();
    public void StopCustomRoutines() => _customRoutines.Clear();

    public void StopAllRoutines()
    {
        _updateRoutines.Clear();
        _lateUpdateRoutines.Clear();
        StopCustomRoutines();
    }

    /// <summary>Ends the object's own subscriptions and the base ones: from here on it costs nothing in a tick.</summary>
    public void UnregisterFromAllEvents()
    {
        api.eventSystem.UnregisterFromAllEvents(this);
        api.eventSystem.UnregisterFromAllEvents(_baseContext);
    }

    protected override void Awake() => RegisterBaseEvents(_baseContext);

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
        events.bvObjectRoutinesUpdate.AddListener(_updateRoutines.Step);
        events.bvObjectLateUpdate.AddListener(BVObjectLateUpdate);
        events.bvObjectRoutinesLateUpdate.AddListener(_lateUpdateRoutines.Step);
    }

    protected virtual void BVObjectUpdate() { }
    protected virtual void BVObjectLateUpdate() { }
}
