namespace KYR;

public enum WindowTrigger { open, close, forceClose }

/// <summary>Plays a curve for its window's opening and one for its closing, and tells the window where each begins and ends.</summary>
/// <param name="show">Gets the curve's value in every frame.</param>
public sealed class WindowAnimator(AnimationCurve opening, AnimationCurve closing, Action<float> show) : Component
{
    WindowTrigger? playing;
    float time;

    public float speed { get; set; } = 1;

    BaseWindow? Window => Node.Get<BaseWindow>();

    /// <summary>False: it does not run, and the window must do without it.</summary>
    public bool SetTrigger(WindowTrigger trigger)
    {
        if (Window is not { } window) EngineLog.Error($"Animator {Node.Name} has no BaseWindow component");
        else if (trigger == WindowTrigger.forceClose) playing = null;
        else if (IsRunning && playing != trigger)
        {
            LeaveState();
            if (!IsRunning) return true;
            playing = trigger;
            time = 0;
            show(Curve.Evaluate(0));
            if (trigger == WindowTrigger.open) window.OnOpening();
            else window.OnClosing();
            return true;
        }
        return playing != null;
    }

    AnimationCurve Curve => playing == WindowTrigger.open ? opening : closing;

    protected override void Step()
    {
        if (playing == null) return;
        show(Curve.Evaluate(time += Time.Delta * speed));
        if (time >= Curve.GetDuration()) LeaveState();
    }

    protected override void OnDisable() => LeaveState();

    void LeaveState()
    {
        var left = playing;
        playing = null;
        if (left == WindowTrigger.open) Window?.OnOpened();
        else if (left == WindowTrigger.close) Window?.OnClosed();
    }
}
