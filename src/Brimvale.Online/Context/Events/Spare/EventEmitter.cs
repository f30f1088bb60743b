/*
 * Turns event names into raises through reflection. Init must run first: it looks each name up
 * with EventHolderHelper, picks the payload and stores a ready call, which Emit then only runs. A
 * source whose name was not found keeps no call, so emitting it does nothing.
 */
using System.Reflection;

namespace KYR;

/// <summary>Raises framework events by name, for controls and animations that know only names.</summary>
public sealed class EventEmitter : KYRMono
{
    public List<EventSource> eventsSource { get; init; } = [];

    public override IEnumerator Init()
    {
        eventsSource.ForEach(source => source.Init());
        yield break;
    }

    public void EmitAll() => eventsSource.ForEach(source => source.Emit());

    public void Emit(string eventName)
    {
        // Searches this emitter's own list, not EventHolder; of several sources with one name,
        // only the first is raised.
        if (eventsSource.Find(source => source.eventName == eventName) is { } first) first.Emit();
        else EngineLog.Error($"No event named <b>{eventName}</b> exists");
    }
}

/// <summary>An event's name, and a payload of each kind, of which the event takes the one that fits.</summary>
public sealed class EventSource
{
    public string eventName = "", StringParameter = "";
    public int Int32Parameter;
    public float FloatParameter;
    public bool BooleanParameter;
    public EngineObject? ObjectParameter;

    Action? raise;

    public void Init()
    {
        if (EventHolderHelper.GetEventFieldInfo(eventName) is not { } info)
        {
            EngineLog.Error($"No event named {eventName} found in EventHolder");
            return;
        }
        var raised = info.GetValue(GameEventSystem.Events);
        // Event and payload are fixed here: changing a parameter field later has no effect until
        // Init runs again.
        object?[] payload = [.. EventHolderHelper.GetEventParameters(info.FieldType, out var invoke).Select(GetParameterValue)];
        // DoNotWrapExceptions lets a listener's exception through as itself, not inside a
        // TargetInvocationException.
        raise = () => invoke?.Invoke(raised, BindingFlags.DoNotWrapExceptions, null, payload, null);
    }

    public void Emit() => raise?.Invoke();

    /// <summary>
    /// IntEvent takes Int32Parameter. A null for a value type, as with Vector3Event, reaches the
    /// event as that type's default.
    /// </summary>
    object? GetParameterValue(ParameterInfo parameterInfo) => Type.GetTypeCode(parameterInfo.ParameterType) switch
    {
        TypeCode.Int32 => Int32Parameter,
        TypeCode.String => StringParameter,
        TypeCode.Single => FloatParameter,
        TypeCode.Boolean => BooleanParameter,
        _ => parameterInfo.ParameterType.IsAssignableTo(typeof(EngineObject)) ? ObjectParameter : null,
    };
}
