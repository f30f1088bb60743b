namespace BV.Gameplay;

public readonly record struct RecordedValue<T>(T value, int tick);

/// <summary>The last few ticks' values of a quantity, for views that show it between ticks. Times are seconds since tick 0.</summary>
public abstract class Interpolable<T> : APIObject
{
    public enum Mode { Concrete, Interpolate, Extrapolate }

    Mode mode;

    /// <summary>The newest first.</summary>
    protected RecordedValue<T>[] recordedValues { get; private set; } = [];

    public void Initialize(RecordedValue<T> initialValue, Mode mode)
    {
        recordedValues = new RecordedValue<T>[2 * Math.Max(api.gameParameters.driftingClockMinimumTicks, 1)];
        this.mode = mode;
        ReInitializeTo(initialValue);
    }

    /// <summary>Forgets the history, so that a jump is not shown as a slide.</summary>
    public void ReInitializeTo(RecordedValue<T> value) => Array.Fill(recordedValues, value);

    public void UpdateConreteValue(RecordedValue<T> concreteValue)
    {
        if (recordedValues[0].tick != concreteValue.tick) recordedValues.AsSpan(..^1).CopyTo(recordedValues.AsSpan(1));
        recordedValues[0] = concreteValue;
    }

    public T GetConcreteValue() => recordedValues[0].value;

    public T GetInterpolatedValue(float time) => (mode, time > TimeOf(0)) switch
    {
        (Mode.Concrete, _) or (Mode.Interpolate, true) => GetConcreteValue(),
        (Mode.Extrapolate, true) => Extrapolate(time),
        _ => Interpolate(time),
    };

    protected float TimeOf(int entry) => recordedValues[entry].tick.TickToTime(api.gameParameters);

    protected abstract T Interpolate(float time);
    protected abstract T Extrapolate(float time);
}

public sealed class Vector3iInterpolable : Interpolable<Vector3i>
{
    /// <summary>The position in engine units; before and after the history, its ends.</summary>
    public MyVector3 GetInterpolatedWorldValue(float time)
    {
        var newer = recordedValues.Length - 2;
        while (newer > 0 && TimeOf(newer) <= time) newer--;
        var (from, to) = (TimeOf(newer + 1), TimeOf(newer));
        var share = from == to ? 1 : CoreMath.InverseLerp(from, to, time);
        return MyVector3.Lerp(recordedValues[newer + 1].value.ToEngineWorld(), recordedValues[newer].value.ToEngineWorld(), share);
    }

    // Whole game units have nothing in between.
    protected override Vector3i Interpolate(float time) => GetConcreteValue();
    protected override Vector3i Extrapolate(float time) => GetConcreteValue();
}
