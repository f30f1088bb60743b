namespace BV.Gameplay;

/// <summary>
/// One step of the raid: all that the server accepted since the one before, in order of arrival. Null arrays count as empty.
/// </summary>
public sealed class ServerTick : GPMessageBase
{
    public int currentTick;
    public CharacterTargetInput[]? characterTargetInputs;
    public CastingSpellInput[]? castingSpellsInputs;
    public InteractionWithQTEInput[]? interactionWithQTEInputs;
    public CharacterSimpleCommandInput[]? characterSimpleCommandInputs;
    public ServerEvent[]? events;

    /// <summary>Now and then, the hash of the server's state after this tick.</summary>
    public string? serverHash;

    /// <summary>Only time passes in it.</summary>
    public bool IsEmpty => this is
    {
        characterTargetInputs: null or [], castingSpellsInputs: null or [], interactionWithQTEInputs: null or [],
        characterSimpleCommandInputs: null or [], events: null or [], serverHash: null,
    };

    public override string ToString() =>
        $"tick: {currentTick} characterTargetInputs: {List(characterTargetInputs)} castingSpellsInputs: {List(castingSpellsInputs)} "
        + $"events: {List(events)}\nserverHash: {serverHash}";

    internal static string LastFirst<T>(T[] items) => string.Concat(Enumerable.Reverse(items).Select(item => $"[{item}]"));

    static string List<T>(T[]? items) => items is null ? "null " : $"{{{LastFirst(items)}}}";
}

/// <summary>A turn in the course of the raid, which only the server decides.</summary>
public readonly struct ServerEvent(ServerEvent.EventType eventType, int[]? eventParams = null) : IEquatable<ServerEvent>
{
    public enum EventType
    {
        RaidStarted = BaseEventID,
        RaidFailed,
        RaidFinished,
        BeginRaidInstance = RaidPhaseID,
        BeginRaidNode,
        SkipRaidNode,
    }

    public const int BaseEventID = 1, RaidPhaseID = 101;

    public static ServerEvent raidStarted => new(EventType.RaidStarted);
    public static ServerEvent raidFailed => new(EventType.RaidFailed);
    public static ServerEvent raidFinished => new(EventType.RaidFinished);
    public static ServerEvent beginRaidInstance => new(EventType.BeginRaidInstance);
    public static ServerEvent beginRaidNode => new(EventType.BeginRaidNode);
    public static ServerEvent skipRaidNode => new(EventType.SkipRaidNode);

    public EventType eventType { get; init; } = eventType;
    public int[]? eventParams { get; init; } = eventParams;

    /// <summary>Compares the types only.</summary>
    public static bool operator ==(ServerEvent a, ServerEvent b) => a.eventType == b.eventType;
    public static bool operator !=(ServerEvent a, ServerEvent b) => !(a == b);

    public bool Equals(ServerEvent other) => this == other && eventParams == other.eventParams;
    public override bool Equals(object? obj) => obj is ServerEvent other && Equals(other);
    public override int GetHashCode() => (int)eventType;
    public override string ToString() => $"{eventType} eventParams: {(eventParams is null ? "null" : ServerTick.LastFirst(eventParams))}";
}
