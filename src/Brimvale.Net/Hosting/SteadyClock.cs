namespace Brimvale.Net.Hosting;

/// <summary>Goes on evenly from the date at which it was made, whatever becomes of the system's.</summary>
public sealed class SteadyClock(TimeProvider time) : TimeProvider
{
    readonly DateTimeOffset begun = time.GetUtcNow();
    readonly long begunAt = time.GetTimestamp();

    public override DateTimeOffset GetUtcNow() => begun + time.GetElapsedTime(begunAt);
}
