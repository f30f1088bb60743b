using System.Collections;

namespace Brimvale.Engine;

/// <summary>Late steps run in this order, so that nothing trails the camera by a frame.</summary>
public enum LateOrder { Cameras, Followers, Interface, Arranging }

/// <summary>
/// Behaviour on a node. Its life: created and enabled as soon as its node is active, started before its first step,
/// stepped, disabled, destroyed. What a callback throws is logged and ends only that call.
/// </summary>
public abstract class Component : EngineObject
{
    Node? node;
    bool created, started;

    public Node Node =>
        node ?? throw new InvalidOperationException($"This {GetType().Name} has no node yet: use OnCreate in place of the constructor.");

    /// <summary>The node as a place in the scene.</summary>
    public SceneNode Place => Node as SceneNode ?? throw new InvalidOperationException($"{this} needs a {nameof(SceneNode)}.");

    /// <summary>The component's own switch. Its routines go on while it is off.</summary>
    public bool Enabled
    {
        get;
        set
        {
            field = value;
            Settle();
        }
    } = true;

    /// <summary>Enabled, on a node that is active in the tree.</summary>
    public bool IsRunning { get; private set; }

    /// <summary>The first step runs inside this call. The routine ends when the node is hidden or the component destroyed.</summary>
    public Routine StartRoutine(IEnumerator steps) => new Routine(this, steps).Begin();

    public void StopAllRoutines() => Routine.StopAllOf(this);

    public override string ToString() => $"{node?.Name} ({GetType().FullName})";

    protected virtual LateOrder LateOrder => LateOrder.Followers;

    protected virtual void OnCreate() { }
    protected virtual void OnEnable() { }
    protected virtual void OnStart() { }
    /// <summary>Once for each <see cref="Time.FixedDelta"/> of game time.</summary>
    protected virtual void FixedStep() { }
    protected virtual void Step() { }
    protected virtual void LateStep() { }
    protected virtual void OnDisable() { }
    protected virtual void OnDestroy() { }
    /// <summary>The window was minimised, or came back.</summary>
    protected virtual void OnPause(bool paused) { }
    protected virtual void OnFocus(bool focused) { }
    /// <summary>Comes before the components are disabled and destroyed.</summary>
    protected virtual void OnQuit() { }

    /// <summary>The index in the list of running components.</summary>
    internal int Slot { get; set; }
    internal bool MayRunRoutines => !Gone && Node.ActiveInTree;

    internal void Join(Node owner) => node = node is null ? owner : throw new InvalidOperationException($"{this} has a node already.");

    internal void MarkGone() => Gone = true;

    /// <summary>Makes the calls that bring the component in line with its switches. Each of them may throw those switches again.</summary>
    internal void Settle()
    {
        if (node is null || (!created && Templates.Defer(this))) return;
        if (!created && MayRunRoutines)
        {
            created = true;
            EngineLog.Guard(this, static c => c.OnCreate());
        }
        if (!MayRunRoutines) StopAllRoutines();
        if (IsRunning == (Enabled && MayRunRoutines)) return;

        IsRunning = !IsRunning;
        if (IsRunning)
        {
            RunningComponents.Add(this);
            EngineLog.Guard(this, static c => c.OnEnable());
        }
        else
        {
            RunningComponents.Remove(this);
            CleanUp();
            EngineLog.Guard(this, static c => c.OnDisable());
        }
    }

    internal void RunStart()
    {
        if (started) return;
        started = true;
        OnStart();
    }

    internal void RunFixedStep() { if (started) FixedStep(); }
    internal void RunStep() { if (started) Step(); }
    internal void RunLateStep(LateOrder order) { if (started && LateOrder == order) LateStep(); }
    internal void RunPause(bool paused) { if (created) OnPause(paused); }
    internal void RunFocus(bool focused) { if (created) OnFocus(focused); }
    internal void RunQuit() { if (created) OnQuit(); }

    private protected override void Vanish()
    {
        Gone = true;
        node?.Drop(this);
        Settle();
    }

    private protected override void Bury()
    {
        if (created) EngineLog.Guard(this, static c => c.OnDestroy());
    }
}
