namespace KYR;

public enum WindowTrigger { open, close, forceClose }

/// <summary>Plays a curve for its window's opening and one for its closing, and tells the window where each begins and ends.</summary>
/// <param name="show">Gets the curve's value in every frame.</param>
public sealed class WindowAnimator(AnimationCurve opening, AnimationCurve closing, Action<float> show) : Component
{
    readonly BaseWindowOpenedState opened = new(opening);
    readonly BaseWindowClosedState closed = new(closing);
    WindowState? playing;
    float time;

    public float speed { get; set; } = 1;

    BaseWindow? Window => Node.Get<BaseWindow>();

    /// <summary>False: it does not run, and the window must do without it.</summary>
    public bool SetTrigger(WindowTrigger trigger)
    {
        WindowState next = trigger == WindowTrigger.open ? opened : closed;
        if (Window is not { } window) EngineLog.Error($"Animator {Node.Name} has no BaseWindow component");
        else if (trigger == WindowTrigger.forceClose) playing = null;
        else if (IsRunning && playing != next)
        {
            LeaveState();
            if (!IsRunning) return true;
            playing = next;
            time = 0;
            show(next.Curve.Evaluate(0));
            next.OnEnter(window);
            return true;
        }
        return playing is not null;
    }

    protected override void Step()
    {
        if (playing is null) return;
        var curve = playing.Curve;
        show(curve.Evaluate(time += Time.Delta * speed));
        if (time >= curve.GetDuration()) LeaveState();
    }

    protected override void OnDisable() => LeaveState();

    void LeaveState()
    {
        var left = playing;
        playing = null;
        if (Window is { } window) left?.OnExit(window);
    }
}

/// <summary>One of the animator's two motions, and what its window hears as that begins and ends.</summary>
abstract class WindowState(AnimationCurve curve)
{
    public AnimationCurve Curve => curve;

    public abstract void OnEnter(BaseWindow window);
    public abstract void OnExit(BaseWindow window);
}

sealed class BaseWindowOpenedState(AnimationCurve curve) : WindowState(curve)
{
    public override void OnEnter(BaseWindow window) => window.OnOpening();
    public override void OnExit(BaseWindow window) => window.OnOpened();
}

sealed class BaseWindowClosedState(AnimationCurve curve) : WindowState(curve)
{
    public override void OnEnter(BaseWindow window) => window.OnClosing();
    public override void OnExit(BaseWindow window) => window.OnClosed();
}
