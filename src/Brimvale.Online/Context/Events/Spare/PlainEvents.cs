/*
 * Gives common payload types a non-generic event type each, adding nothing to what GameEvent<T>
 * does. Each derives directly from GameEvent<T>, and must, because EventHolderHelper reads the
 * payload type from the immediate base.
 */
using System.Numerics;

namespace KYR;

public sealed class BoolEvent : GameEvent<bool>;
public sealed class IntArrayEvent : GameEvent<int[]>;
public sealed class FloatEvent : GameEvent<float>;
public sealed class StringEvent : GameEvent<string>;
public sealed class StringArrayEvent : GameEvent<string[]>;
public sealed class ColorEvent : GameEvent<Color>;
public sealed class Vector2Event : GameEvent<Vector2>;
public sealed class Vector3Event : GameEvent<Vector3>;
public sealed class Vector4Event : GameEvent<Vector4>;
public sealed class QuaternionEvent : GameEvent<Quaternion>;
public sealed class GameObjectEvent : GameEvent<Node>;
public sealed class TransformEvent : GameEvent<SceneNode>;
public sealed class EngineObjectEvent : GameEvent<EngineObject>;
