namespace Brimvale.Server.Time;

/// <summary>Keeps this silo's clock at the offset of the <see cref="ICalendarGrain"/>.</summary>
sealed class Calendar(IGrainFactory grains, GameClock clock) : IDisposable
{
    static readonly TimeSpan ReadingInterval = TimeSpan.FromSeconds(5);

    Timer? reading;

    /// <summary>Once the silo runs, and before it lets players in.</summary>
    public async Task Open()
    {
        await Read();
        reading = new Timer(_ => Read().Ignore(), null, ReadingInterval, ReadingInterval);
    }

    public async Task Move(long seconds) => clock.Reach(await grains.GetGrain<ICalendarGrain>(0).Move(seconds));

    public void Dispose() => reading?.Dispose();

    Task Read() => Move(0);
}
