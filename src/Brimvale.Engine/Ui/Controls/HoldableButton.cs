using Brimvale.Engine.Ui;

namespace KYR;

/// <summary>While its button is held it reports a value that grows, ever more often; the first at once. Times are game seconds.</summary>
public sealed class HoldableButton : Component
{
    static readonly AnimationCurve Squared = new(new(0, 0), new(1, 1, 2, 2));

    float timer, currentInterval;

    public event Action? OnButtonPressed, OnButtonReleased;
    public event Action<float>? OnValueUpdate;

    public AnimationCurve valueEvolutionCurve { get; init; } = Squared;
    public float timeToReachMaxValue { get; init; } = 4;
    public float minValue { get; init; } = 1;
    public float maxValue { get; init; } = 50;

    public AnimationCurve intervalInterpolationCurve { get; init; } = Squared;
    public float timeToReachMaxInterval { get; init; } = 4;
    public float startIntervalTime { get; init; } = 1;
    public float endIntervalTime { get; init; } = 0.05f;

    public float CurrentHoldTime { get; private set; }

    public bool IsPressed
    {
        get;
        set
        {
            if (!(field = value))
            {
                CurrentHoldTime = 0;
                timer = 0;
                currentInterval = 0;
            }
        }
    }

    public float GetCurrentValue() => Along(valueEvolutionCurve, timeToReachMaxValue, minValue, maxValue);

    protected override void OnCreate()
    {
        var button = (Button)Node;
        button.Pressed += Press;
        button.Released += Release;
        button.Exited += Release;
    }

    protected override void OnDisable() => IsPressed = false;

    protected override void Step()
    {
        if (!IsPressed) return;
        CurrentHoldTime += Time.Delta;
        if ((timer += Time.Delta) < currentInterval) return;
        timer = 0;
        currentInterval = Along(intervalInterpolationCurve, timeToReachMaxInterval, startIntervalTime, endIntervalTime);
        OnValueUpdate?.Invoke(GetCurrentValue());
    }

    float Along(AnimationCurve curve, float seconds, float from, float to) =>
        float.Lerp(from, to, Math.Clamp(curve.Evaluate(CurrentHoldTime / seconds), 0, 1));

    void Press()
    {
        if (!IsRunning) return;
        OnButtonPressed?.Invoke();
        IsPressed = true;
    }

    void Release()
    {
        if (IsPressed) OnButtonReleased?.Invoke();
        IsPressed = false;
    }
}
