namespace KYR;

public abstract partial class AbstractPool<T>
{
    public int AvailablesObjectsInPool() => free.Count;
    public int ActiveObjects() => active.Count;

    public virtual void DespawnAll()
    {
        foreach (var spawned in active.ToArray()) Despawn(spawned);
    }
}
