namespace KYR.Core;

public abstract partial class CoreEventBase
{
    internal abstract Type ListenerType { get; }
}

public abstract partial class CoreEventBase<TListener>
{
    internal override Type ListenerType => typeof(TListener);

    /// <summary>Joins without an owner: only <see cref="DirectRemoveListener"/> ends it.</summary>
    public void DirectAddListener(TListener action) => Join(action);

    public void DirectRemoveListener(TListener action) => Leave(action);
}

public interface IEmitable
{
    /// <summary><see cref="void"/> for an event without payload.</summary>
    Type PayloadType { get; }
}

public partial class CoreEvent : IEmitable
{
    public Type PayloadType => typeof(void);
}

public partial class CoreEvent<T> : IEmitable
{
    public Type PayloadType => typeof(T);
}
