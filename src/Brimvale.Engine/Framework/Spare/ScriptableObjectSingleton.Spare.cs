/*
 * Adds an empty hook that a derived singleton overrides if it needs to.
 */
namespace KYR;

public abstract partial class ScriptableObjectSingleton<T>
{
    public virtual void OnSingletonCreate() { }
}
