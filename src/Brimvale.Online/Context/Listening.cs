namespace BV;

/// <summary>
/// How views hear events. The simulation raises them in the middle of its work and catches nothing, so a faulty widget would change
/// the raid on this client alone: here its exception is logged, and the raise goes on.
/// A component's subscriptions end when it is disabled, a node's when it is destroyed.
/// </summary>
public static class Listening
{
    public static void Listen(this EngineObject owner, CoreEvent heard, Action handler) => Subscribe<CoreAction>(owner, heard, () =>
    {
        if (owner.Exists()) EngineLog.Guard(handler);
    });

    public static void Listen<T>(
        this EngineObject owner, CoreEvent<T> heard, Action<T> handler) => Subscribe<CoreAction<T>>(owner, heard, payload =>
    {
        if (owner.Exists()) EngineLog.Guard(payload, handler);
    });

    /// <summary>For a handler that has no use for the payload.</summary>
    public static void Listen<T>(this EngineObject owner, CoreEvent<T> heard, Action handler) => owner.Listen(heard, (T _) => handler());

    static void Subscribe<TListener>(EngineObject owner, CoreEventBase<TListener> heard, TListener listener) where TListener : Delegate
    {
        heard.AddListener(listener, owner);
        owner.WhenOver(() => heard.coreEventSystem.UnregisterFromAllEvents(owner));
    }
}
