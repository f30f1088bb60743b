namespace BV;

/// <summary>
/// How views hear events. The simulation raises them in the middle of its work and catches nothing, so a faulty widget would change
/// the raid on this client alone: here its exception is logged, and the raise goes on.
/// A component's subscriptions end when it is disabled, a node's when it is destroyed.
/// </summary>
public static class Listening
{
    extension(EngineObject owner)
    {
        public void Listen<T>(CoreEvent<T> heard, Action<T> handler)
        {
            heard.AddListener(Guarded, owner);
            LeaveWhenOver(owner, heard);

            void Guarded(T payload)
            {
                if (owner.Exists()) EngineLog.Guard(payload, handler);
            }
        }

        /// <summary>For an event without a payload, or a handler that has no use for it.</summary>
        public void Listen(CoreEventBase heard, Action handler)
        {
            heard.AddPlainListener(Guarded, owner);
            LeaveWhenOver(owner, heard);

            void Guarded()
            {
                if (owner.Exists()) EngineLog.Guard(handler);
            }
        }

        /// <summary>Keeps a view true to the model: it refreshes now, and at each of these events.</summary>
        public void Follow(Action refresh, params ReadOnlySpan<CoreEventBase> changes)
        {
            foreach (var change in changes) owner.Listen(change, refresh);
            refresh();
        }
    }

    static void LeaveWhenOver(EngineObject owner, CoreEventBase heard) =>
        owner.WhenOver(() => heard.coreEventSystem.UnregisterFromAllEvents(owner));
}
