using System.Collections.Concurrent;
using System.Diagnostics;
using Brimvale.Art.Arenas;
using Brimvale.Dev.Online;
using Brimvale.Server;
using KYR.Online;
using Veltrane;

namespace Brimvale.Dev.Benches;

/// <summary>
/// Bots fight the endless raid in threes against a server in another process, and time their ticks as they arrive, so the figures hold the
/// wire and the bots' own load on the same machine. Most keep no world: those of three thousand players would fill it.
/// </summary>
public static class RaidsBench
{
    const int FirstRaids = 600, MoreRaids = 200, MostRaids = 1600, WantedRaids = 1000, Level = 25;

    /// <summary>In one of so many raids the players keep worlds of their own, and compare the hashes.</summary>
    const int RaidsForAWhole = 25;

    const int MostP99Milliseconds = 75, MostBytesEachSecond = 16_000, MostEmbeddedMilliseconds = 250;

    static readonly TimeSpan BetweenStarts = TimeSpan.FromMilliseconds(20), Settling = TimeSpan.FromSeconds(8);
    static readonly TimeSpan Patience = TimeSpan.FromMinutes(1);

    public static Probe Bench { get; } = new("raids", "[--raids N] [--seconds N] [--silos]", 8,
        "how many raids of three get their ticks on time; with --raids just so many", async (aims, arguments) =>
        {
            var time = TimeSpan.FromSeconds(arguments.Number("seconds") ?? 60);
            var database = Silos.Database(arguments);
            if (arguments.Number("raids") is { } raids) await Hold(aims, raids, time, database, judged: true);
            else await Climb(aims, time, database);
        });

    public static Probe Embedded { get; } = new("embedded", "", 1,
        "the ticks of the server inside the game, while arenas are built", (aims, _) => BesideTheArt(aims));

    static async Task Climb(Aims aims, TimeSpan time, string? database)
    {
        var held = 0;
        for (var raids = FirstRaids; raids <= MostRaids && await Hold(aims, raids, time, database, raids == FirstRaids); raids += MoreRaids)
            held = raids;
        aims.Report($"this machine holds {held} raids of three, and their players too", $"at least {WantedRaids}", held >= WantedRaids);
    }

    /// <returns>Whether their ticks came on time.</returns>
    static async Task<bool> Hold(Aims aims, int raids, TimeSpan time, string? database, bool judged)
    {
        using var silos = await Silos.Start(database, "--MatchWait=45");
        // One player's traffic goes through a meter.
        long bytes = 0;
        using var meter = new Relay(silos.All[0].Port, (datagram, toServer) =>
        {
            Interlocked.Add(ref bytes, toServer ? 0 : datagram.Length);
            return TimeSpan.Zero;
        });
        using var troop = await Bot.Enter(3 * raids,
            index => index == 0 ? new(silos.All[0].Url, adjust: config => config.AddPlugin(meter)) : silos.NewBot(config =>
            {
                if (!KeepsWorld(index)) config.Dispatcher = new DefaultPacketDispatcher(GameLog.Write, isPrompt: true);
            }));
        await Parallel.ForAsync(0, troop.Count, async (index, _) => await Prepare(troop[index], Career.AllTypes[index % 3]));

        // A short raid for each first, so that what the server sets up only once is not taken for a leak.
        await new Fighters(troop, raids * BetweenStarts).Stop();
        var before = await Heap();
        var fighters = new Fighters(troop, raids * BetweenStarts);
        await fighters.AllBegun;
        // Until then both ends are still compiling what they do most.
        await Task.Delay(Settling);
        var watch = Stopwatch.StartNew();
        var bytesBefore = bytes;
        var serverBefore = ServerTime();
        var botsBefore = Environment.CpuUsage.TotalTime;
        var pausedBefore = GC.GetTotalPauseDuration();
        var gaps = await fighters.Measure(() => Task.Delay(time));
        var rate = (bytes - bytesBefore) / watch.Elapsed.TotalSeconds;
        var cores = (ServerTime() - serverBefore) / watch.Elapsed;
        var botCores = (Environment.CpuUsage.TotalTime - botsBefore) / watch.Elapsed;
        var paused = (GC.GetTotalPauseDuration() - pausedBefore) / watch.Elapsed;
        var share = gaps.Count / (troop.Count * watch.Elapsed.TotalSeconds * Packaged.Tables.Parameters.ticksPerSecond);
        var onTime = gaps.Percentile(99) < MostP99Milliseconds && share > 0.95 && fighters.Faults.IsEmpty;
        var timing = $"{raids} raids: gap median {gaps.Percentile(50)} ms, p99 {gaps.Percentile(99)}, longest {gaps.Percentile(100)}; "
            + $"{share:P1} of ticks, {fighters.Faults.Count} faults {fighters.Faults.FirstOrDefault()}";
        if (judged) aims.Report(timing, $"p99 under {MostP99Milliseconds} ms", onTime);
        else aims.Note(timing);
        aims.Note($"of {Environment.ProcessorCount} cores {silos.All.Count} silo(s) kept {cores:F1} busy, the bots {botCores:F1}; "
            + $"their garbage collector held them all for {paused:P1} of the time");
        aims.Note($"for a second of one raid: {1e3 * cores / raids:F2} ms of the server, {1e3 * botCores / raids:F2} of the bots");
        var (inputs, inputsOfWhole) = gaps.InputRates();
        aims.Note($"a player sends {inputs:F2} inputs a second, and one with a world of his own {inputsOfWhole:F2}");
        foreach (var line in silos.All.SelectMany(silo => silo.Log.Take(3))) aims.Note($"the server logged: {line}");

        // Bots that have fallen behind would take minutes to hear that their raids are over.
        var stopping = fighters.Stop();
        if (!judged || share < 0.95) return onTime;
        await stopping.WaitAsync(Patience);
        await Task.Delay(Settling);
        var after = await Heap();
        aims.Report($"a player receives {rate / 1e3:F1} kB/s", $"under {MostBytesEachSecond / 1000}", rate < MostBytesEachSecond);
        aims.Report($"the server's heap: {before / 1e6:F0} MB before, {after / 1e6:F0} after", "back within 10 %", after < before * 1.1);
        return onTime;

        async Task<long> Heap() => (await Task.WhenAll(silos.All.Select(silo => silo.Memory()))).Sum(memory => memory.Heap);
        TimeSpan ServerTime() => silos.All.Aggregate(TimeSpan.Zero, (sum, silo) => sum + silo.ProcessorTime());
    }

    static async Task BesideTheArt(Aims aims)
    {
        using var scratch = new Scratch();
        await using var server = await GameServer.Start(new() { WebPort = 0, GamePort = 0, Store = scratch["store.db"], Developer = true });
        using var troop = await Bot.Enter(1, _ => new(server.Url));
        await Prepare(troop[0], CareerType.Knight);
        var fighters = new Fighters(troop);
        await fighters.AllBegun;
        var gaps = await fighters.Measure(async () =>
        {
            await Task.WhenAll(Arena.All.Select(arena => arena.Load()));
            // It takes one more tick, so a stall that outlasts the arenas is counted.
            await fighters.Stop();
        });
        var longest = gaps.Percentile(100);
        aims.Report($"inside the game, while {Arena.All.Count} arenas are built at once: longest of {gaps.Count} gaps {longest} ms",
            $"under {MostEmbeddedMilliseconds} ms", longest < MostEmbeddedMilliseconds && gaps.Count > 0 && fighters.Faults.IsEmpty);
        foreach (var fault in fighters.Faults) aims.Note($"  {fault}");
    }

    /// <summary>Those who set out together mostly meet in one raid.</summary>
    static bool KeepsWorld(int index) => index / 3 % RaidsForAWhole == 0;

    static async Task Prepare(Bot bot, CareerType career)
    {
        await (await bot.Get<ProfileService>()).SwitchCareer(career);
        await bot.Grow(Level, developerKey: null);
    }

    /// <summary>Bots that go from one raid into the next until they are stopped.</summary>
    sealed class Fighters
    {
        readonly List<TaskCompletionSource> begun;
        readonly Task fighting;
        readonly TimeSpan gathering;
        volatile Gaps? gaps;
        volatile bool stopped;

        /// <param name="gathering">The time over which they set out.</param>
        public Fighters(Troop troop, TimeSpan gathering = default)
        {
            this.gathering = gathering;
            begun = troop.ConvertAll(_ => new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously));
            fighting = Task.WhenAll(troop.Select((bot, index) =>
                Fight(bot, KeepsWorld(index), begun[index], gathering * index / troop.Count)));
        }

        /// <summary>It does not wait for ever: who has not begun shows in the ticks that are missing.</summary>
        public Task AllBegun => Task.WhenAny(Task.WhenAll(begun.Select(one => one.Task)), Task.Delay(gathering + Patience));

        /// <summary>Searches that failed, and raids that were broken off or whose hashes differed.</summary>
        public ConcurrentQueue<string> Faults { get; } = [];

        public async Task<Gaps> Measure(Func<Task> meanwhile)
        {
            var measured = gaps = new();
            await meanwhile();
            // A gap that is still open counts too.
            await Task.Delay(MostP99Milliseconds);
            gaps = null;
            return measured;
        }

        public Task Stop()
        {
            stopped = true;
            return fighting;
        }

        async Task Fight(Bot bot, bool isWhole, TaskCompletionSource began, TimeSpan delay)
        {
            await Task.Delay(delay);
            do
            {
                RaidSeat raid = isWhole ? new BotRaid(bot) : new BlindRaid(bot);
                raid.Sent += _ => gaps?.AddInput(isWhole);
                var last = 0L;
                raid.TickArrived += _ =>
                {
                    var now = Stopwatch.GetTimestamp();
                    if (last == 0) began.TrySetResult();
                    else gaps?.Add(Stopwatch.GetElapsedTime(last, now), isWhole);
                    last = now;
                    if (stopped) raid.Quit();
                };
                try
                {
                    await (await bot.Get<GeneratorsService>()).GiveMaxTokens(secretKey: null);
                    await raid.Take(Packaged.DailyGate);
                    var brokenOff = raid.IsDecided || stopped ? null : "A raid was broken off.";
                    if (((raid as BotRaid)?.Errors.FirstOrDefault() ?? brokenOff) is { } fault) Faults.Enqueue(fault);
                }
                catch (Exception failure) when (Toilers.IsCutOff(failure))
                {
                    Faults.Enqueue(failure.Message);
                    began.TrySetResult();
                    return;
                }
            }
            while (!stopped);
        }
    }

    /// <summary>Counted by the millisecond: millions of single values would keep the collector busy.</summary>
    sealed class Gaps
    {
        readonly int[] counts = new int[10_000];
        long inputs, inputsOfWhole, gapsOfWhole;

        public long Count => counts.Sum();

        public void Add(TimeSpan gap, bool isWhole)
        {
            Interlocked.Increment(ref counts[Math.Min((int)gap.TotalMilliseconds, counts.Length - 1)]);
            if (isWhole) Interlocked.Increment(ref gapsOfWhole);
        }

        public void AddInput(bool isWhole) => Interlocked.Increment(ref isWhole ? ref inputsOfWhole : ref inputs);

        /// <summary>In a second, of a player without a world and of one with his own.</summary>
        public (double Blind, double Whole) InputRates()
        {
            double ticksPerSecond = Packaged.Tables.Parameters.ticksPerSecond;
            return (ticksPerSecond * inputs / (Count - gapsOfWhole), ticksPerSecond * inputsOfWhole / gapsOfWhole);
        }

        public int Percentile(int percent)
        {
            var milliseconds = 0;
            var left = Count * percent / 100;
            while ((left -= counts[milliseconds]) > 0) milliseconds++;
            return milliseconds;
        }
    }
}
