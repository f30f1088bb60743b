using System.Diagnostics;

namespace Brimvale.Server.Hosting;

/// <summary>Lets somebody do a thing at once, unless he has done it too often of late; then he waits for his turn.</summary>
/// <param name="burst">So many turns can be saved up.</param>
sealed class Pace(TimeSpan interval, int burst)
{
    readonly Stopwatch age = Stopwatch.StartNew();
    readonly Lock taking = new();
    TimeSpan next = -burst * interval;

    public Task TakeTurn()
    {
        lock (taking)
        {
            var now = age.Elapsed;
            var earliest = now - burst * interval;
            next = (next > earliest ? next : earliest) + interval;
            return next > now ? Task.Delay(next - now) : Task.CompletedTask;
        }
    }
}
