namespace Brimvale.Server;

/// <summary>The game's calendar: real time and an offset, so that developers can skip a day. Tokens and time-outs use real time.</summary>
public sealed class GameClock(TimeProvider time)
{
    readonly Lock moving = new();
    long offsetSeconds;

    /// <summary>Real time.</summary>
    public TimeProvider Time => time;

    public DateTime UtcNow => time.GetUtcNow().UtcDateTime + TimeSpan.FromSeconds(Volatile.Read(ref offsetSeconds));

    /// <summary>A late word of an earlier offset does not turn the clock back.</summary>
    internal void Reach(long offset)
    {
        lock (moving) offsetSeconds = Math.Max(offsetSeconds, offset);
    }
}
