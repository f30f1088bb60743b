using System.Collections.Concurrent;
using System.Diagnostics;

namespace Brimvale.Net.Hosting;

/// <summary>Lets everybody do a thing at once, unless he has done it too often of late; then he waits for his turn.</summary>
/// <param name="burst">So many turns can be saved up.</param>
public sealed class Paces(TimeSpan interval, int burst)
{
    readonly Stopwatch age = Stopwatch.StartNew();
    readonly ConcurrentDictionary<object, TimeSpan> next = new();

    /// <param name="who">A player by his id: whatever ends with his connection he could have anew by another login.</param>
    public Task TakeTurn(object who)
    {
        var now = age.Elapsed;
        var earliest = now - burst * interval;
        var turn = next.AddOrUpdate(who, _ => earliest, (_, last) => last + interval > earliest ? last + interval : earliest);
        return turn > now ? Task.Delay(turn - now) : Task.CompletedTask;
    }

    /// <summary>Whether he could do it at once.</summary>
    public bool HasTurn(object who) => !next.TryGetValue(who, out var last) || last + interval <= age.Elapsed;

    /// <summary>Those who have saved up all their turns.</summary>
    public void ForgetRested()
    {
        var earliest = age.Elapsed - burst * interval;
        foreach (var entry in next)
            if (entry.Value + interval < earliest) next.TryRemove(entry);
    }
}
