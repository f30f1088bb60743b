namespace KYR;

/// <summary>Objects made ahead of need, handed out and taken back. It never runs out: it grows by half.</summary>
public abstract partial class AbstractPool<T> where T : class
{
    readonly Stack<T> free = new();
    readonly List<T> active = [];
    bool isInitialized;

    protected Node? parentTransform { get; private set; }

    public int CurrentPoolSize() => free.Count + active.Count;

    public virtual void InitWithSize(int size, Node? theParentTransform) => Initialize(size, theParentTransform);

    public virtual void Refill(int extraSize)
    {
        for (var i = 0; i < extraSize; i++) free.Push(CreateObject());
    }

    /// <summary>null: the pool was never initialised.</summary>
    public virtual T? Spawn()
    {
        if (!isInitialized)
        {
            EngineLog.Warning("Trying to spawn objects from a null Pool");
            return null;
        }
        if (free.Count == 0)
        {
            Refill(Math.Max(1, (active.Count + 1) / 2));
            EngineLog.Warning($"Refilled stack. New size = {CurrentPoolSize()}");
        }
        var spawned = free.Pop();
        active.Add(spawned);
        OnObjectSpawned(spawned);
        return spawned;
    }

    /// <summary>What is not out is not taken back: it would be handed to two users.</summary>
    public virtual void Despawn(T thePoolable)
    {
        if (!active.Remove(thePoolable)) return;
        free.Push(thePoolable);
        OnObjectDespawned(thePoolable);
    }

    protected void Initialize(int size, Node? parent)
    {
        parentTransform = parent;
        Refill(size);
        isInitialized = true;
    }

    protected abstract T CreateObject();
    protected abstract void OnObjectSpawned(T theObject);
    protected abstract void OnObjectDespawned(T theObject);
}

/// <summary>A pool of components, all on one node.</summary>
public abstract class AbstractBehaviourPool<T> : AbstractPool<T> where T : Component, new()
{
    public override void InitWithSize(int size, Node? theParentTransform) => Initialize(size, theParentTransform
        ?? throw new InvalidOperationException("This type of AbstractPool requires a Transform 'theParentTransform' to be initialized."));

    protected override T CreateObject() => parentTransform!.Attach<T>();
}
