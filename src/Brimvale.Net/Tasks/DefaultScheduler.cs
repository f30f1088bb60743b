namespace Veltrane;

public interface IScheduler
{
    /// <summary>Runs the action at once and then every <paramref name="delay"/> milliseconds, until the result is disposed.</summary>
    IDisposable SchedulePeriodic(int delay, Action action);
}

public sealed class DefaultScheduler : IScheduler
{
    public IDisposable SchedulePeriodic(int delay, Action action)
    {
        ArgumentOutOfRangeException.ThrowIfLessThan(delay, 1);
        ArgumentNullException.ThrowIfNull(action);
        return new Timer(_ => action(), null, 0, delay);
    }
}
