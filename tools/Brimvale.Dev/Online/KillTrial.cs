using System.Diagnostics;
using Brimvale.Dev.Benches;
using Veltrane;

namespace Brimvale.Dev.Online;

/// <summary>The server is killed again and again while players earn gold as fast as they can. Nobody tells them to log in again.</summary>
/// <param name="reconnectDelay">Null: the game's own.</param>
public sealed class KillTrial(int players, int kills, TimeSpan? reconnectDelay = null)
{
    private const int LongestLifeMilliseconds = 1500;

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

            aims.Report($"{players} players, {kills} kills under load and {kills / 3} during a start: {earners}", "none lost", earners.Wrong == 0);
            aims.Report($"all came back by themselves {secondsAway.Count} times, at most {secondsAway.DefaultIfEmpty().Max():F1} s after the server",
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
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(90), Pause = TimeSpan.FromMilliseconds(20);

    private readonly long[] _lastSuccessBegan;
    private readonly Task _earning;
    private volatile bool _stopped;
    private int _confirmed, _wrong, _cutOff;

    /// <param name="pause">Between two calls of one player.</param>
    public Earners(Troop troop, TimeSpan pause = default)
    {
        _lastSuccessBegan = new long[troop.Count];
        _earning = Task.WhenAll(troop.Select((bot, index) => Task.Run(() => Earn(bot, index, pause))));
    }

    /// <summary>Totals that lacked a confirmed change, or held one that was never asked for.</summary>
    public int Wrong => _wrong;

    public int CutOff => _cutOff;

    /// <summary>Waits until each player has had a call confirmed that began after this moment; false if that takes too long.</summary>
    public async Task<bool> AllAtWork()
    {
        for (var now = Stopwatch.GetTimestamp(); _lastSuccessBegan.Min() < now; await Task.Delay(Pause))
            if (Stopwatch.GetElapsedTime(now) > Patience) return false;
        return true;
    }

    public override string ToString() => $"{_confirmed} changes confirmed, {_cutOff} cut off, {_wrong} lost";

    public async ValueTask DisposeAsync()
    {
        _stopped = true;
        // A call may be waiting for a server that is gone for good.
        await Task.WhenAny(_earning, Task.Delay(TimeSpan.FromSeconds(1)));
    }

    private async Task Earn(Bot bot, int index, TimeSpan pause)
    {
        long? total = null;
        var inDoubt = 0;
        while (!_stopped)
        {
            var began = Stopwatch.GetTimestamp();
            try
            {
                var answer = await bot.EarnOneGold();
                // A call that was cut off may have been carried out or not.
                if (answer <= total || answer > total + 1 + inDoubt) Interlocked.Increment(ref _wrong);
                (total, inDoubt, _lastSuccessBegan[index]) = (answer, 0, began);
                Interlocked.Increment(ref _confirmed);
                await Task.Delay(pause);
            }
            catch (Exception failure) when (failure is IOException or InvalidOperationException or TimeoutException or ClientException)
            {
                inDoubt++;
                Interlocked.Increment(ref _cutOff);
                await Task.Delay(Pause);
            }
        }
    }
}
