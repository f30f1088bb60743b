using Veltrane;

namespace Brimvale.Server.Time;

/// <summary>The one offset of <see cref="GameClock"/> for all silos. It is stored: players' dates must never lie in the future.</summary>
public interface ICalendarGrain : IGrainWithIntegerKey
{
    /// <returns>The offset afterwards, in seconds.</returns>
    Task<long> Move(long seconds);
}

public sealed class CalendarState
{
    public long OffsetSeconds;
}

public sealed class CalendarGrain([PersistentState("calendar")] IPersistentState<CalendarState> stored) : Grain, ICalendarGrain
{
    const long MaxOffset = 100 * 365 * TimeSpan.SecondsPerDay;

    public async Task<long> Move(long seconds)
    {
        var before = stored.State.OffsetSeconds;
        if (seconds == 0) return before;
        if (seconds < 0 || seconds > MaxOffset - before) throw new ClientException("The clock moves forward only, a century at most.");
        try
        {
            stored.State.OffsetSeconds += seconds;
            await stored.WriteStateAsync();
            return stored.State.OffsetSeconds;
        }
        catch
        {
            stored.State.OffsetSeconds = before;
            DeactivateOnIdle();
            throw;
        }
    }
}
