namespace Brimvale.Engine.Tweens;

public enum LoopKind { Restart, YoYo }

/// <summary>
/// A change over time, on game time unless told otherwise. An object has one for each property: a new one replaces the old. It ends with
/// its object, but runs on while that is hidden. A routine can wait for it. Memory is used only when one starts.
/// </summary>
public sealed class Tween : IWait
{
    public const int Endless = int.MaxValue;

    readonly float seconds;
    readonly Action<float> step;
    Ease ease = Ease.OutQuad;
    AnimationCurve? curve;
    LoopKind loopKind;
    int loops = 1;
    bool realTime;
    float elapsed;
    Action? completed;

    Tween(EngineObject owner, string property, float seconds, Action<float> step)
    {
        Owner = owner;
        Property = property;
        this.seconds = seconds;
        this.step = step;
    }

    public bool IsRunning { get => field && Owner.Exists(); private set; } = true;
    bool IWait.KeepWaiting => IsRunning;

    internal EngineObject Owner { get; }
    internal string Property { get; }

    /// <summary>A shake or punch only borrows its property, and gives it back even when it is killed.</summary>
    internal bool EndsWhenKilled { get; set; }

    /// <param name="step">Called once a frame with the eased progress from 0 to 1.</param>
    public static Tween Run(EngineObject owner, string property, float seconds, Action<float> step)
    {
        var system = FrameLoop.Use<TweenSystem>();
        system.Kill(owner, property);
        return system.Add(new Tween(owner, property, seconds, step));
    }

    public Tween Eased(Ease by)
    {
        ease = by;
        return this;
    }

    /// <summary>The curve is stretched over the tween's time; the tween ends on its last value, whatever that is.</summary>
    public Tween Eased(AnimationCurve by)
    {
        curve = by;
        return this;
    }

    public Tween After(float delaySeconds)
    {
        elapsed = -delaySeconds;
        return this;
    }

    /// <param name="count">In a yo-yo, there and back are two.</param>
    public Tween Looped(LoopKind kind = LoopKind.Restart, int count = Endless)
    {
        loopKind = kind;
        loops = count;
        return this;
    }

    public Tween InRealTime()
    {
        realTime = true;
        return this;
    }

    /// <summary>Runs when the tween reaches its end or is completed, not when it is killed or replaced.</summary>
    public Tween Then(Action action)
    {
        completed += action;
        return this;
    }

    /// <summary>Jumps to the end; an endless one to the end of one round.</summary>
    public void Complete()
    {
        if (!IsRunning) return;
        IsRunning = false;
        Show(loopKind == LoopKind.YoYo && loops % 2 == 0 ? 0 : 1);
        completed?.Invoke();
    }

    /// <summary>Stops where it is.</summary>
    public void Kill()
    {
        if (IsRunning && EndsWhenKilled) step(1);
        IsRunning = false;
    }

    internal void Advance()
    {
        elapsed += realTime ? Time.RealDelta : Time.Delta;
        if (elapsed < 0) return;
        if (loops == Endless && seconds > 0) elapsed %= 2 * seconds;
        if (elapsed + Time.Tolerance >= (double)seconds * loops)
        {
            Complete();
            return;
        }
        float rounds = elapsed / seconds, share = rounds % 1;
        Show(loopKind == LoopKind.YoYo && (int)rounds % 2 == 1 ? 1 - share : share);
    }

    void Show(float share) => step(curve?.Evaluate(share * curve.keys[^1].time) ?? ease.Apply(share));
}
