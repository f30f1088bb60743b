/*
 * Gives closed, named event types for four payloads; each only passes its event system to the
 * base.
 */
namespace KYR.Core;

public sealed class BoolEvent(CoreEventSystem system) : CoreEvent<bool>(system);
public sealed class FloatEvent(CoreEventSystem system) : CoreEvent<float>(system);
public sealed class IntArrayEvent(CoreEventSystem system) : CoreEvent<int[]>(system);
public sealed class StringArrayEvent(CoreEventSystem system) : CoreEvent<string[]>(system);
