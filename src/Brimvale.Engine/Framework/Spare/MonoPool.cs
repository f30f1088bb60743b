using System.Collections;

namespace KYR;

/// <summary>The pool neither shows nor hides its objects: the two hooks do, if they want to.</summary>
public class PoolableMono : KYRMono
{
    public virtual void OnSpawn() { }
    public virtual void OnDespawn() { }

    public virtual IEnumerator PoolUpdate()
    {
        yield break;
    }
}

/// <summary>A pool of the trees that a template builds.</summary>
public abstract class AbstractPoolableMonoPool<T> : AbstractPool<T> where T : PoolableMono
{
    Func<T>? poolable;

    public override void InitWithSize(int size, Node? theParentTransform) =>
        throw new InvalidOperationException("This type of AbstractPool requires a PoolableMono object to be initialized.");

    public virtual void InitWithSize(int size, Func<T>? thePoolable, string nameForWarningMessage, Node? theParentTransform)
    {
        if (thePoolable is null)
            EngineLog.Warning($"Cannot create Pool {nameForWarningMessage} as the prefab has not been set ({typeof(T).Name})");
        InitWithSize(size, thePoolable, theParentTransform);
    }

    public virtual void InitWithSize(int size, Func<T>? thePoolable, Node? theParentTransform)
    {
        if (thePoolable is null) return;
        poolable = thePoolable;
        Initialize(size, theParentTransform);
    }

    protected override T CreateObject() => Templates.Instantiate(poolable!, parentTransform);
    protected override void OnObjectSpawned(T theObject) => theObject.OnSpawn();
    protected override void OnObjectDespawned(T theObject) => theObject.OnDespawn();
}

public class MonoPool : AbstractPoolableMonoPool<PoolableMono>;

public class AutoDespawnPoolableMono : PoolableMono
{
    Routine? timer;

    /// <summary>Milliseconds of game time.</summary>
    public int timeToLive { get; set; } = 1000;

    public IEnumerator DespawnAfterTTL(AutoDespawnPool thePool)
    {
        yield return Wait.Seconds(timeToLive / 1000f);
        thePool.Despawn(this);
    }

    public void PlanDespawn(AutoDespawnPool thePool) => this.StopAndStartCoroutine(ref timer, DespawnAfterTTL(thePool));

    internal void CancelDespawn() => this.DestroyCoroutine(ref timer);
}

/// <summary>Takes each object back when its time is up. A timer belongs to one spawn, and ends when the object comes back early.</summary>
public class AutoDespawnPool : AbstractPoolableMonoPool<AutoDespawnPoolableMono>
{
    public override AutoDespawnPoolableMono? Spawn()
    {
        var spawned = base.Spawn();
        spawned?.PlanDespawn(this);
        return spawned;
    }

    public override void Despawn(AutoDespawnPoolableMono thePoolable)
    {
        thePoolable.CancelDespawn();
        base.Despawn(thePoolable);
    }
}
