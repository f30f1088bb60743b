using System.Reflection;

namespace KYR.Core;

/// <summary>Finds an event of a catalogue by the name of its field, for what is wired by name.</summary>
public sealed class CoreEventReflectionHelper(string eventName, object catalogue)
{
    public CoreEventBase destinationEvent { get; } = catalogue.GetType().GetField(eventName)?.GetValue(catalogue) as CoreEventBase
        ?? throw new ArgumentException($"{eventName} not found in {catalogue.GetType().FullName}");

    /// <summary>Subscribes at once.</summary>
    public CoreEventReflectionHelper(string eventName, object target, MethodInfo targetMethod, object catalogue)
        : this(eventName, catalogue) => AddListener(target, targetMethod);

    public void AddListener(object target, MethodInfo targetMethod) =>
        destinationEvent.coreEventSystem.Register(destinationEvent, targetMethod.CreateDelegate(destinationEvent.ListenerType, target));
}
