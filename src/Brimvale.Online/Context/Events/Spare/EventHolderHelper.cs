/*
 * Reflects once over EventHolder's public fields and answers questions about them: which event has
 * a name, what its Invoke takes, and which events carry a payload type. Payload types are read
 * from the generic base of the field's type, with typeof(void) standing for no payload.
 * EventReferenceAttribute uses these lookups to offer the names that fit a text field.
 */
using System.Reflection;

namespace KYR;

/// <summary>The framework's events by name and by payload, for what is wired by name.</summary>
public static class EventHolderHelper
{
    const BindingFlags AnyInstanceMethod = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;

    /// <summary>Sorted by name.</summary>
    public static IReadOnlyList<FieldInfo> EventInfos { get; } =
    [
        .. typeof(EventHolder).GetFields()
            .Where(info => info.FieldType.DerivesFrom(typeof(GameEvent)) || info.FieldType.DerivesFrom(typeof(GameEvent<>)))
            .OrderBy(info => info.Name, StringComparer.Ordinal),
    ];

    public static FieldInfo? GetEventFieldInfo(string eventName) => EventInfos.FirstOrDefault(info => info.Name == eventName);

    /// <summary>
    /// An unknown name and an event without a payload both give an empty array; only the out value,
    /// null for the unknown name, tells them apart.
    /// </summary>
    public static ParameterInfo[] GetEventParameters(string eventName, out MethodInfo? eventInvokeMethodInfo)
    {
        eventInvokeMethodInfo = null;
        return GetEventFieldInfo(eventName) is { } info ? GetEventParameters(info.FieldType, out eventInvokeMethodInfo) : [];
    }

    public static ParameterInfo[] GetEventParameters(Type eventType, out MethodInfo? eventInvokeMethodInfo)
    {
        // The lookup is by name alone, so an event type with two overloads of Invoke would make
        // GetMethod throw.
        eventInvokeMethodInfo = eventType.GetMethod(nameof(GameEvent.Invoke), AnyInstanceMethod);
        if (eventInvokeMethodInfo is not null) return eventInvokeMethodInfo.GetParameters();
        var methods = eventType.GetMethods(AnyInstanceMethod).OrderBy(m => m.Name, StringComparer.Ordinal)
            .Select(m => $"\n{m.Name} in {m.DeclaringType?.Name}");
        EngineLog.Warning($"No Emit function found on {eventType.FullName}".InRed() + "\nAvailable methods :" + string.Concat(methods));
        return [];
    }

    /// <summary>
    /// The payload may be more derived than the parameter, not the reverse: StringEvent fits a void
    /// method taking object, but an event carrying object does not fit one taking string. The
    /// counts must match too.
    /// </summary>
    public static bool IsCompatible(MethodInfo targetMethodInfo, ParameterInfo[] eventInvokeParameters) =>
        targetMethodInfo.ReturnType == typeof(void) && (targetMethodInfo.GetParameters(), eventInvokeParameters) switch
        {
            ([], []) => true,
            ([var wanted], [var given]) => given.ParameterType.IsAssignableTo(wanted.ParameterType),
            _ => false,
        };

    /// <summary>
    /// Goes up one step at most: IntEvent gives GameEvent&lt;int&gt;, while GameEvent gives itself.
    /// </summary>
    public static Type? GetBaseGameEventType(Type? type) =>
        type is null || type == typeof(GameEvent) || type == typeof(GameEvent<>) ? type : type.BaseType;

    /// <summary>
    /// IntEvent gives int through its base's type argument; GameEvent has no type argument and
    /// gives void.
    /// </summary>
    public static Type GetEventPayloadType(FieldInfo eventInfo) =>
        GetBaseGameEventType(eventInfo.FieldType)?.GenericTypeArguments.FirstOrDefault() ?? typeof(void);

    /// <summary>
    /// null means an unknown name, void a known event without a payload.
    /// </summary>
    public static Type? GetEventPayloadType(string eventName) => GetEventFieldInfo(eventName) is { } info
        ? GetEventPayloadType(info)
        : null;

    /// <summary>
    /// Passing void finds the events without a payload. Void is kept out of the second test because
    /// it counts as assignable to object, which would list those events for object as well.
    /// </summary>
    public static List<FieldInfo> GetEventsWithPayloadType(Type t) =>
        [.. EventInfos.Where(
            info => GetEventPayloadType(info) is var payload && (payload == t || (payload != typeof(void) && payload.IsAssignableTo(t))))];
}

/// <summary>Marks a text field that holds the name of an event with one of these payloads, or with any.</summary>
/// <param name="method">Says whether the field applies; empty: always.</param>
public sealed class EventReferenceAttribute(string method, params Type[] payloadTypes)
    : ConditionalHideFunctionAttribute(method, hide: true)
{
    public EventReferenceAttribute(params Type[] payloadTypes) : this("", payloadTypes) { }

    public Type[] availableTypes => payloadTypes;

    /// <summary>
    /// Built at the first read and then kept. Each type's list is sorted already, but joining
    /// several breaks the order, hence the second sort.
    /// </summary>
    public IReadOnlyList<FieldInfo> EventNames => field ??= payloadTypes.Length == 0
        ? EventHolderHelper.EventInfos
        : [.. payloadTypes.SelectMany(EventHolderHelper.GetEventsWithPayloadType).OrderBy(info => info.Name, StringComparer.Ordinal)];
}
