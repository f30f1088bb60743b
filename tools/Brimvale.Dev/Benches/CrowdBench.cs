using System.Diagnostics;
using Brimvale.Dev.Online;
using KYR.Online;
using Microsoft.Data.Sqlite;

namespace Brimvale.Dev.Benches;

/// <summary>A crowd of real clients, each with its own socket, against a server in another process.</summary>
public static class CrowdBench
{
    const int CallsEachSecond = 10, WarmUpPlayers = 20;
    const double MostP99Milliseconds = 50, MostIdleWritesEachSecond = 10;

    /// <summary>Enough of them to pass the five minutes for which play time may wait.</summary>
    const int IdleUploads = 160, SecondsBetweenUploads = 2;

    /// <summary>Every tenth call opens a chest, upgrades or buys, and waits for the disk; the others load the whole profile.</summary>
    const int CallsEachWrite = 10;

    public static Probe Bench { get; } = new("crowd", "[--players N] [--seconds N]", 2,
        "1,000 clients with 10 calls a second each, then idle",
        (aims, arguments) => Run(aims, arguments.Number("players") ?? 1000, arguments.Number("seconds") ?? 60));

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

        var spenders = troop.ConvertAll(bot => new Spender(bot));
        await Task.WhenAll(spenders.Select(spender => spender.Prepare()));
        var writesBefore = PlayerWrites(scratch["store.db"]);
        var serverBefore = server.ProcessorTime();
        var clientsBefore = Environment.CpuUsage.TotalTime;
        var pausedBefore = GC.GetTotalPauseDuration();
        watch.Restart();
        var calls = (await Task.WhenAll(troop.Zip(spenders, (bot, spender) => Play(bot, spender, seconds * CallsEachSecond, watch))))
            .SelectMany(own => own).ToList();
        var elapsed = watch.Elapsed;
        var times = calls.OfType<double>().DefaultIfEmpty(double.NaN).ToList();

        var failed = calls.Count(call => call is null);
        var writes = PlayerWrites(scratch["store.db"]) - writesBefore;
        aims.Report($"{calls.Count} calls in {elapsed.TotalSeconds:F1} s, {writes} of them stored: {failed} failed", "none", failed == 0);
        aims.Report($"median {times.Percentile(50):F2} ms, p99 {times.Percentile(99):F1} ms, longest {times.Max():F0} ms",
            $"p99 under {MostP99Milliseconds} ms", times.Percentile(99) < MostP99Milliseconds);
        aims.Note($"of {Environment.ProcessorCount} cores the server kept {(server.ProcessorTime() - serverBefore) / elapsed:F1} busy, "
            + $"the clients {(Environment.CpuUsage.TotalTime - clientsBefore) / elapsed:F1}; "
            + $"their garbage collector held them all for {(GC.GetTotalPauseDuration() - pausedBefore) / elapsed:P1} of the time");
        await Idle(aims, troop, scratch["store.db"]);
    }

    /// <summary>Nobody waits for the next upload: the server's clock is moved on instead.</summary>
    static async Task Idle(Aims aims, Troop troop, string store)
    {
        var players = await Task.WhenAll(troop.Select(bot => bot.Get<UserDataService>()));
        var clock = await troop[0].Get<DevService>();
        await Task.WhenAll(players.Select(player => player.GetUserData()));

        var before = PlayerWrites(store);
        var refused = 0;
        for (var upload = 1; upload <= IdleUploads; upload++)
        {
            await clock.MoveClock(TimeSpan.FromSeconds(SecondsBetweenUploads), null);
            var record = new UserDataDTO { AccumulatedActiveSessionTime = upload * SecondsBetweenUploads };
            refused += (await Task.WhenAll(players.Select(player => player.SetUserData(record)))).Count(taken => !taken);
        }
        const int Seconds = IdleUploads * SecondsBetweenUploads;
        var writes = PlayerWrites(store) - before;
        aims.Report($"idle for {Seconds} s of the moved clock: {players.Length * IdleUploads - refused} uploads of play time, "
            + $"{(double)writes / Seconds:F1} writes a second",
            $"under {MostIdleWritesEachSecond}", refused == 0 && writes > 0 && writes < MostIdleWritesEachSecond * Seconds);
    }

    /// <summary>A row's version counts its writes.</summary>
    static long PlayerWrites(string store)
    {
        using var database = new SqliteConnection($"Data Source={store};Mode=ReadOnly;Pooling=false");
        database.Open();
        using var sum = new SqliteCommand("SELECT sum(version) FROM state WHERE name = 'player'", database);
        return (long)sum.ExecuteScalar()!;
    }

    /// <summary>Calls go out on time whether or not the last was answered, so that a slow server cannot thin out its own load.</summary>
    /// <returns>The milliseconds of each call; null for one that failed.</returns>
    static async Task<double?[]> Play(Bot bot, Spender spender, int count, Stopwatch clock)
    {
        var profiles = await bot.Get<ProfileService>();
        var phase = Random.Shared.NextDouble();
        var writeTurn = Random.Shared.Next(CallsEachWrite);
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
            var start = Stopwatch.GetTimestamp();
            Task call = number % CallsEachWrite == writeTurn ? spender.Spend(number / CallsEachWrite) : profiles.GetProfile();
            await call.ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
            if (call is { IsCompletedSuccessfully: true } and not Task<bool> { Result: false })
                milliseconds[number] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
    }
}
