/*
 * Waits on an event and passes its payload to an optional action. Hear runs the action before
 * CancelWait, so the payload has been handled by the time the wait is cancelled.
 */
namespace KYR;

public sealed class WaitForEvent(GameEvent theEvent, object context) : WaitForCoreEvent<GameEvent>(theEvent, context);

/// <summary>Calls back at every raise until it is disposed.</summary>
public class WaitForEvent<TP>(GameEvent<TP> theEvent, object context, Action<TP>? parameterAction = null)
    : EventWait<CoreAction<TP>>(theEvent, context)
{
    /// <summary>
    /// Field initialisers run before the base constructor, so the action is in place by then.
    /// </summary>
    Action<TP>? action = parameterAction;

    protected override CoreAction<TP> Listener => Hear;

    public void SetParameterAction(Action<TP>? parameterAction) => action = parameterAction;

    void Hear(TP payload)
    {
        action?.Invoke(payload);
        CancelWait();
    }
}

/// <summary>Keeps the last payload.</summary>
public sealed class WaitForEvent<T, U> : WaitForEvent<U> where T : GameEvent<U>
{
    U? param;

    /// <summary>
    /// Replacing this action through SetParameterAction stops GetParam from being updated.
    /// </summary>
    public WaitForEvent(T theEvent, object context) : base(theEvent, context) => SetParameterAction(payload => param = payload);

    public U? GetParam() => param;
}
