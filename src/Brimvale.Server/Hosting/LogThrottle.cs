namespace Brimvale.Server.Hosting;

/// <summary>Lets a few lines of each kind through every minute, so that a fault which a client can cause at will fills no disk.</summary>
public sealed class LogThrottle(TimeProvider clock)
{
    public const int LinesEachMinute = 10;

    readonly Dictionary<object, (long Since, int Lines)> kinds = [];

    /// <param name="kind">Made of nothing that comes from outside, or there would be no end of kinds.</param>
    /// <param name="leftOut">The lines of this kind that were refused since the last one admitted.</param>
    public bool Admits(object kind, out int leftOut)
    {
        lock (kinds)
        {
            var known = kinds.TryGetValue(kind, out var tally);
            var anew = !known || clock.GetElapsedTime(tally.Since) >= TimeSpan.FromMinutes(1);
            leftOut = anew ? Math.Max(tally.Lines - LinesEachMinute, 0) : 0;
            kinds[kind] = tally = anew ? (clock.GetTimestamp(), 1) : (tally.Since, tally.Lines + 1);
            return tally.Lines <= LinesEachMinute;
        }
    }
}
