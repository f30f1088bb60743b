namespace BV.Gameplay;

public interface IRaidNodeReader
{
    bool IsActive();
    int GetStartTick();
}

public interface IRaidNodeParams
{
    /// <summary>The name of the node class that these parameters are for.</summary>
    string GetRaidNodeTypeName();
}

/// <summary>One step of a raid. It ends itself when its phase is over; the server then announces the next.</summary>
public abstract class RaidNode : GPObject, IRaidNodeReader
{
    bool isActive;
    int startTick;

    protected int CurrentTick => api.gameScheduler.CurrentTick;

    public bool IsActive() => isActive;
    public int GetStartTick() => startTick;

    public abstract void Initialize(IRaidNodeParams raidNodeParams);

    public virtual bool ShouldBeNotifiedOnOtherNodeStart() => false;
    public virtual void NotifyOnOtherNodeStart(IReadOnlyList<RaidNode> raidNodes, int currentNodeIndex, int myNodeIndex) { }

    /// <summary>Called in every tick while the node is active, before <c>tickUpdate</c>.</summary>
    public virtual void Tick() { }

    public void Start()
    {
        isActive = true;
        startTick = CurrentTick;
        api.Events.raidNodeStarted.Invoke(this);
        OnStart();
    }

    public void End()
    {
        if (!isActive) return;
        OnEnding();
        isActive = false;
        api.Events.raidNodeEnded.Invoke(this);
        OnEnded();
    }

    public void Skip()
    {
        OnSkipping();
        End();
    }

    /// <summary>
    /// The raid has moved on for good: the node stops listening, so that a long raid's ticks cost no more than a short one's.
    /// </summary>
    internal virtual void Retire() => UnregisterFromAllEvents();

    protected int TickAfter(int milliseconds) => api.gameScheduler.TickAfter(milliseconds);

    protected bool HasLasted(int milliseconds) => CurrentTick >= startTick + milliseconds.MilliToTick(api.gameParameters);

    protected virtual void OnStart() { }
    protected virtual void OnSkipping() { }

    /// <summary>The node still reads as active.</summary>
    protected virtual void OnEnding() { }

    /// <summary>What a node subscribed to for its phase ends with the phase.</summary>
    protected virtual void OnEnded() => api.eventSystem.UnregisterFromAllEvents(this);
}

public abstract class RaidNode<TParams> : RaidNode where TParams : class, IRaidNodeParams
{
    protected TParams myParams { get; private set; } = null!;

    public override void Initialize(IRaidNodeParams raidNodeParams) => myParams = (TParams)raidNodeParams;
}
