namespace KYR;

public abstract partial class AbstractPool<T>
{
    public int AvailablesObjectsInPool() => free.Count;
    public int ActiveObjects() => active.Count;

    public virtual void DespawnAll()
    {
        foreach (var spawned in active.ToArray()) Despawn(spawned);
    }

    /// <summary>Adopts an object that was made elsewhere.</summary>
    public virtual void Pool(T thePoolable) => free.Push(thePoolable);
}
