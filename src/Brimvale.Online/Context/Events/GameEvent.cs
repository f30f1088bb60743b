/*
 * Ties each event to the GameEventSystem instance current when it is made; the named types only
 * fix a payload.
 */
namespace KYR;

public class GameEvent() : CoreEvent(GameEventSystem.Instance);
public class GameEvent<T>() : CoreEvent<T>(GameEventSystem.Instance);

public sealed class IntEvent : GameEvent<int>;
public sealed class ShakeEvent : GameEvent<ShakeParameters>;

/// <summary>With the pop-up's window.</summary>
public sealed class PopupEvent : GameEvent<Component>;
