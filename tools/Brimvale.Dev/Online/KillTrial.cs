using System.Diagnostics;
using Brimvale.Dev.Benches;
using Veltrane;

namespace Brimvale.Dev.Online;

/// <summary>The server is killed again and again while players earn gold as fast as they can. Nobody tells them to log in again.</summary>
/// <param name="reconnectDelay">Null: the game's own.</param>
public sealed class KillTrial(int players, int kills, TimeSpan? reconnectDelay = null)
{
    const int LongestLifeMilliseconds = 1500;

    public async Task Run(Aims aims)
    {
        using var scratch = new Scratch();
        var (port, store) = (ServerProcess.FreePort(), $"--Store={scratch["store.db"]}");
        var server = await ServerProcess.Start(port, store);
        try
        {
            using var troop = await Bot.Enter(players,
                _ => new Bot(server.Url, adjust: config => config.ReconnectDelay = reconnectDelay ?? config.ReconnectDelay));
            await using var earners = new Earners(troop);
            List<double> secondsAway = [];
            await earners.AllAtWork();
            for (var kill = 1; kill <= kills; kill++)
            {
                await Task.Delay(Random.Shared.Next(LongestLifeMilliseconds));
                server.Dispose();
                // Now and then also while it starts and mends its store.
                if (kill % 3 == 0)
                    using (new ServerProcess(port, store)) await Task.Delay(Random.Shared.Next(LongestLifeMilliseconds));
                server = await ServerProcess.Start(port, store);
                var watch = Stopwatch.StartNew();
                if (await earners.AllAtWork()) secondsAway.Add(watch.Elapsed.TotalSeconds);
            }

            aims.Report($"{players} players, {kills} kills under load and {kills / 3} during a start: {earners}",
                "none lost", earners.Wrong == 0);
            aims.Report(
                $"all came back by themselves {secondsAway.Count} times, at most "
                + $"{secondsAway.DefaultIfEmpty().Max():F1} s after the server",
                "every time", secondsAway.Count == kills);
        }
        finally
        {
            server.Dispose();
        }
    }
}

/// <summary>Players who earn one gold after another, and check each total against what the server has confirmed before.</summary>
public sealed class Earners : IAsyncDisposable
{
    static readonly TimeSpan Patience = TimeSpan.FromSeconds(90), Pause = TimeSpan.FromMilliseconds(20);

    readonly long[] lastSuccessBegan;
    readonly Task earning;
    volatile bool stopped;
    int confirmed, wrong, cutOff;

    /// <param name="pause">Between two calls of one player.</param>
    public Earners(Troop troop, TimeSpan pause = default)
    {
        lastSuccessBegan = new long[troop.Count];
        earning = Task.WhenAll(troop.Select((bot, index) => Task.Run(() => Earn(bot, index, pause))));
    }

    /// <summary>Totals that lacked a confirmed change, or held one that was never asked for.</summary>
    public int Wrong => wrong;

    public int CutOff => cutOff;

    /// <summary>Waits until each player has had a call confirmed that began after this moment; false if that takes too long.</summary>
    public async Task<bool> AllAtWork()
    {
        for (var now = Stopwatch.GetTimestamp(); lastSuccessBegan.Min() < now; await Task.Delay(Pause))
            if (Stopwatch.GetElapsedTime(now) > Patience) return false;
        return true;
    }

    public override string ToString() => $"{confirmed} changes confirmed, {cutOff} cut off, {wrong} lost";

    public async ValueTask DisposeAsync()
    {
        stopped = true;
        // A call may be waiting for a server that is gone for good.
        await Task.WhenAny(earning, Task.Delay(TimeSpan.FromSeconds(1)));
    }

    async Task Earn(Bot bot, int index, TimeSpan pause)
    {
        long? total = null;
        var inDoubt = 0;
        while (!stopped)
        {
            var began = Stopwatch.GetTimestamp();
            try
            {
                var answer = await bot.EarnOneGold();
                // A call that was cut off may have been carried out or not.
                if (answer <= total || answer > total + 1 + inDoubt) Interlocked.Increment(ref wrong);
                (total, inDoubt, lastSuccessBegan[index]) = (answer, 0, began);
                Interlocked.Increment(ref confirmed);
                await Task.Delay(pause);
            }
            catch (Exception failure) when (failure is IOException or InvalidOperationException or TimeoutException or ClientException)
            {
                inDoubt++;
                Interlocked.Increment(ref cutOff);
                await Task.Delay(Pause);
            }
        }
    }
}
