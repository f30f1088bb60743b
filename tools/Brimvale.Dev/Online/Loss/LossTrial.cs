/*
 * Measures whether calls and pushes survive a bad network complete and in order. Run starts a
 * server in this process and lets all players play at once, each through a relay with weather of
 * its own. Play sends bursts of overlapping calls mixed with numbered pushes, then compares totals
 * and numbers with the sequence they must form. The players add to shared counters, hence the
 * interlocked updates, and Run reports them once all have finished.
 */
using System.Collections.Concurrent;
using System.Diagnostics;
using Brimvale.Dev.Benches;
using Brimvale.Server;
using Brimvale.Server.Players;
using KYR.Core.Records;
using Veltrane;

namespace Brimvale.Dev.Online;

/// <summary>Players behind a network that loses, delays and shuffles datagrams in both directions, from the first handshake on.</summary>
public sealed class LossTrial(int players, TimeSpan duration)
{
    const double Loss = 0.10;
    /// <summary>
    /// Delays run from 60 to 140 ms. Sends within a burst are a quarter of the jitter, 10 ms,
    /// apart, so a later datagram can easily overtake an earlier one.
    /// </summary>
    const int DelayMilliseconds = 100, JitterMilliseconds = 40;
    const int Burst = 20;
    const string PushRoute = "trial.number";

    // Larger than a datagram, so that each push is cut up and put together again.
    const int PushBytes = 1500;

    readonly ConcurrentBag<double> callMilliseconds = [];
    int datagrams, lost, overtaking, failed, pushes, outOfOrder;

    public async Task Run(Aims aims)
    {
        using var scratch = new Scratch();
        await using var server = await GameServer.Start(new() { WebPort = 0, GamePort = 0, Store = scratch["store.db"], Developer = true });
        await Task.WhenAll(Enumerable.Range(0, players).Select(_ => Play(server)));

        aims.Note($"{players} players, {datagrams} datagrams: {lost} lost, {overtaking} overtook an earlier one, "
            + $"each {DelayMilliseconds} ± {JitterMilliseconds} ms late");
        aims.Report($"{callMilliseconds.Count} calls ended "
            + $"(median {callMilliseconds.Percentile(50):F0} ms, longest {callMilliseconds.Max():F0} ms), {failed} failed",
            "none fails", failed == 0);
        // Some overtaking is required too: without it, correct order would prove nothing about a
        // network that shuffles.
        aims.Report($"{outOfOrder} of those and of {pushes} pushes were out of order, missing or doubled", "none",
            outOfOrder == 0 && overtaking > 0);
    }

    async Task Play(GameServer server)
    {
        List<int> heard = [];
        using var relay = new Relay(server.GamePort, NewWeather());
        using var bot = new Bot(server.Url, adjust: config =>
        {
            config.AddPlugin(relay);
            config.AddPlugin(new ServicePlugin<IDisposable>(Routes.Profiles.Plugin,
                scene => scene.AddRoute<string>(PushRoute, text => heard.Add(int.Parse(text)))));
        });
        var gold = (await bot.Enter()).Inventory!.SoftCurrency;
        var grain = server.Grains.GetGrain<IPlayerGrain>(bot.Login.UserId!);

        var pushed = 0;
        // The time is checked between bursts, so a burst that has begun is finished and judged.
        for (var watch = Stopwatch.StartNew(); watch.Elapsed < duration;)
        {
            List<Task<long?>> calls = [];
            for (var i = 0; i < Burst; i++)
            {
                // Not awaited here, so that up to 20 calls are under way together and their order
                // is put to the test.
                calls.Add(TimedCall(bot));
                // The number is padded with spaces to the full size; int.Parse ignores them on
                // arrival.
                await grain.Push(Protocol.ServicesScene, PushRoute, server.Scenes.Serializer.Serialize($"{pushed++,PushBytes}"));
                // Apart, or they would share one datagram and its fate.
                await Task.Delay(JitterMilliseconds / 4);
            }
            // WhenAll keeps the order of the calls, so from 50 gold the totals must read 51, 52,
            // 53. A failed call gives null, which differs from any number and counts here as well.
            foreach (var total in await Task.WhenAll(calls))
                if (total != ++gold) Interlocked.Increment(ref outOfOrder);
        }
        // Its answer queues up behind the last push.
        await TimedCall(bot);
        Interlocked.Add(ref pushes, pushed);
        // Each number must equal its place. If 0, 2, 3 are heard of 4 pushes, two are misplaced
        // and one is missing, which adds 3; what matters is that a clean run adds 0.
        Interlocked.Add(ref outOfOrder, heard.Index().Count(push => push.Item != push.Index) + Math.Abs(pushed - heard.Count));
    }

    async Task<long?> TimedCall(Bot bot)
    {
        var watch = Stopwatch.StartNew();
        var call = bot.EarnOneGold();
        // A failure is to be counted, not thrown. The cast is needed because SuppressThrowing is
        // not supported on a Task with a result.
        await ((Task)call).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
        callMilliseconds.Add(watch.Elapsed.TotalMilliseconds);
        if (call.IsCompletedSuccessfully) return call.Result;
        Interlocked.Increment(ref failed);
        return null;
    }

    Relay.Weather NewWeather()
    {
        var watch = Stopwatch.StartNew();
        Dictionary<bool, TimeSpan> latestArrival = [];
        return (_, toServer) =>
        {
            Interlocked.Increment(ref datagrams);
            if (Random.Shared.NextDouble() < Loss)
            {
                Interlocked.Increment(ref lost);
                return null;
            }
            var delay = TimeSpan.FromMilliseconds(DelayMilliseconds + Random.Shared.Next(-JitterMilliseconds, JitterMilliseconds + 1));
            // Kept for each direction. A datagram sent at 0 ms with a delay of 140 arrives at 140;
            // one sent at 10 with 60 arrives at 70 and has overtaken it. The latest arrival then
            // stays at 140.
            if (watch.Elapsed + delay < latestArrival.GetValueOrDefault(toServer)) Interlocked.Increment(ref overtaking);
            else latestArrival[toServer] = watch.Elapsed + delay;
            return delay;
        };
    }
}
