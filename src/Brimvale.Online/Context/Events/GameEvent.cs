using System.Numerics;

namespace KYR;

public class GameEvent() : CoreEvent(GameEventSystem.Instance);
public class GameEvent<T>() : CoreEvent<T>(GameEventSystem.Instance);

public sealed class BoolEvent : GameEvent<bool>;
public sealed class IntEvent : GameEvent<int>;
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
public sealed class ShakeEvent : GameEvent<ShakeParameters>;

/// <summary>With the pop-up's window.</summary>
public sealed class PopupEvent : GameEvent<Component>;

public sealed class WaitForEvent(GameEvent theEvent, object context) : WaitForCoreEvent<GameEvent>(theEvent, context);

/// <summary>Calls back at every raise until it is disposed.</summary>
public class WaitForEvent<TP>(GameEvent<TP> theEvent, object context, Action<TP>? parameterAction = null)
    : EventWait<CoreAction<TP>>(theEvent, context)
{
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

    public WaitForEvent(T theEvent, object context) : base(theEvent, context) => SetParameterAction(payload => param = payload);

    public U? GetParam() => param;
}
