namespace Brimvale.Server.Raids;

/// <summary>The time by which raids run. Tests step it with their clients' frames; it has nothing to do with the calendar.</summary>
public sealed record RaidClock(TimeProvider Time)
{
    /// <summary>Monotonic, from no particular start.</summary>
    public TimeSpan Now => Time.GetElapsedTime(0);
}
