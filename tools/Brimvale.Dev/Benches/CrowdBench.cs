using System.Diagnostics;
using Brimvale.Dev.Online;
using KYR.Online;

namespace Brimvale.Dev.Benches;

/// <summary>A crowd of real clients, each with its own socket, against a server in another process.</summary>
public static class CrowdBench
{
    const int CallsEachSecond = 10, WarmUpPlayers = 20;
    const double MostP99Milliseconds = 50;

    /// <summary>Every tenth call changes the profile and waits for the disk; the others load it whole.</summary>
    const int CallsEachWrite = 10;

    public static DevCommand Bench { get; } = new("crowd", "[--players N] [--seconds N]",
        "1,000 clients with 10 calls a second each", arguments =>
        Aims.Run(aims => Run(aims, arguments.Number("players") ?? 1000, arguments.Number("seconds") ?? 60)));

    static async Task Run(Aims aims, int players, int seconds)
    {
        using var scratch = new Scratch();
        using var server = await ServerProcess.Start(ServerProcess.FreePort(), $"--Store={scratch["store.db"]}");
        // So that what the server sets up only once is not counted against the connections.
        using var early = await Bot.Enter(WarmUpPlayers, _ => new Bot(server.Url));
        var empty = await server.Memory();

        var watch = Stopwatch.StartNew();
        using var troop = await Bot.Enter(players, _ => new Bot(server.Url));
        aims.Note($"{players} new players logged in and made their profiles in {watch.Elapsed.TotalSeconds:F1} s");
        var full = await server.Memory();
        aims.Note($"each idle connection, with its player's grain: {(full.Heap - empty.Heap) / 1e3 / players:F0} kB of the server's heap, "
            + $"{(full.Resident - empty.Resident) / 1e3 / players:F0} kB resident (in all {full.Resident / 1e6:F0} MB)");

        var (serverBefore, clientsBefore) = (server.ProcessorTime(), Environment.CpuUsage.TotalTime);
        var pausedBefore = GC.GetTotalPauseDuration();
        watch.Restart();
        var calls = (await Task.WhenAll(troop.Select(bot => Play(bot, seconds * CallsEachSecond, watch)))).SelectMany(own => own).ToList();
        var (elapsed, times) = (watch.Elapsed, calls.OfType<double>().DefaultIfEmpty(double.NaN).ToList());

        var failed = calls.Count(call => call is null);
        aims.Report(
            $"{calls.Count} calls in {elapsed.TotalSeconds:F1} s, one in {CallsEachWrite} a write: {failed} failed", "none", failed == 0);
        aims.Report($"median {times.Percentile(50):F2} ms, p99 {times.Percentile(99):F1} ms, longest {times.Max():F0} ms",
            $"p99 under {MostP99Milliseconds} ms", times.Percentile(99) < MostP99Milliseconds);
        aims.Note($"of {Environment.ProcessorCount} cores the server kept {(server.ProcessorTime() - serverBefore) / elapsed:F1} busy, "
            + $"the clients {(Environment.CpuUsage.TotalTime - clientsBefore) / elapsed:F1}; "
            + $"their garbage collector held them all for {(GC.GetTotalPauseDuration() - pausedBefore) / elapsed:P1} of the time");
    }

    /// <summary>Calls go out on time whether or not the last was answered, so that a slow server cannot thin out its own load.</summary>
    /// <returns>The milliseconds of each call; null for one that failed.</returns>
    static async Task<double?[]> Play(Bot bot, int count, Stopwatch clock)
    {
        var profiles = await bot.Get<ProfileService>();
        var (phase, writeTurn) = (Random.Shared.NextDouble(), Random.Shared.Next(CallsEachWrite));
        // Only numbers are kept: half a million finished tasks would keep the collector busy, and its pauses would count as the server's.
        var milliseconds = new double?[count];
        List<Task> open = [];
        for (var i = 0; i < count; i++)
        {
            if (TimeSpan.FromSeconds((i + phase) / CallsEachSecond) - clock.Elapsed is { Ticks: > 0 } early) await Task.Delay(early);
            open.RemoveAll(call => call.IsCompleted);
            open.Add(Call(i));
        }
        await Task.WhenAll(open);
        return milliseconds;

        async Task Call(int number)
        {
            var career = number / CallsEachWrite % 2 == 0 ? CareerType.Cook : CareerType.Wizard;
            var start = Stopwatch.GetTimestamp();
            Task call = number % CallsEachWrite == writeTurn ? profiles.SwitchCareer(career) : profiles.GetProfile();
            await call.ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
            if (call.IsCompletedSuccessfully) milliseconds[number] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
    }
}
