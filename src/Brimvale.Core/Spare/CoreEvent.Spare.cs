namespace KYR.Core;

public abstract partial class CoreEventBase<TListener>
{
    /// <summary>Joins without an owner: only <see cref="DirectRemoveListener"/> ends it.</summary>
    public void DirectAddListener(TListener action) => Join(action);

    public void DirectRemoveListener(TListener action) => Leave(action);
}
