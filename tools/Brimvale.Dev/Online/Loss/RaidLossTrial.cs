/*
 * Plays whole raids over two kinds of bad line and judges how late ticks and inputs come and how
 * often the picture would freeze. Run starts a server in this process, adds a scene for probes and
 * plays all raids at once. For each raid a party of bots enters, one tally to a bot; the relay's
 * weather, the raid's tick event and the probe route all write into it. Report reads the tallies
 * after every raid has ended and groups them by line.
 */
using System.Collections.Concurrent;
using System.Diagnostics;
using Brimvale.Dev.Benches;
using Brimvale.Net.Hosting;
using Brimvale.Server;
using Veltrane;

namespace Brimvale.Dev.Online;

/// <summary>Raids in real time, of strangers and of groups by turns, each player behind a bad line of his own from his login on.</summary>
/// <param name="quitAfter">Null: they are played to their end. With it only what a busy machine cannot spoil is judged.</param>
public sealed class RaidLossTrial(int raidsEachLine, TimeSpan? quitAfter = null)
{
    const string Probe = "trial.probe";
    const int TicksEachProbe = 5, FramesEachSecond = 60;

    static readonly TimeSpan LongestRaid = TimeSpan.FromMinutes(10);
    static readonly GameParameters Rules = Packaged.Tables.Parameters;
    static readonly double TickMilliseconds = 1000.0 / Rules.ticksPerSecond;

    /// <summary>
    /// By user id. An entry must exist before its player sends a probe, since the route looks it up
    /// without a fallback.
    /// </summary>
    readonly ConcurrentDictionary<string, Tally> tallies = [];

    public async Task Run(Aims aims)
    {
        using var scratch = new Scratch();
        await using var server = await GameServer.Start(new() { WebPort = 0, GamePort = 0, Store = scratch["store.db"], Developer = true });
        // The raid tells only in which tick an input came. A probe travels as an input does, and tells the millisecond.
        var probes = new HostedScene { Id = Probe };
        // The packet carries the sender's Stopwatch timestamp. It can be compared here because
        // bots and server run in one process and share that clock.
        probes.Route(Probe, (member, packet) =>
        {
            tallies[member.UserId].Inputs.Enqueue(Stopwatch.GetElapsedTime(packet.ReadObject<long>()).TotalMilliseconds);
            return Task.CompletedTask;
        });
        server.Scenes.Add(probes);

        await Task.WhenAll(from line in new[] { BadLine.Lossy, BadLine.Thin }
                           from number in Enumerable.Range(0, raidsEachLine)
                           select Play(server, line, asGroup: number % 2 == 0));
        // The lossy line may miss the limit with one delay in a hundred; on the thin line the
        // percentile of 100 makes the longest delay count, and frozen frames are merely noted.
        Report(aims, BadLine.Lossy, percentile: 99, mostMilliseconds: 150, mostFrozen: 0.01);
        Report(aims, BadLine.Thin, percentile: 100, mostMilliseconds: 2000, mostFrozen: null);
    }

    async Task Play(GameServer server, BadLine line, bool asGroup)
    {
        // Indexed by career number when the weather is made and by place among the members later,
        // so both orders must match, or bytes and arrivals of different players would mix.
        var own = Career.AllTypes.Select(_ => new Tally(line)).ToArray();
        using var party = await Party.Enter(server.Url, server.GamePort, career => own[(int)career].Counting(line.NewWeather()));
        var probes = await Task.WhenAll(party.Members.Select(bot => bot.Client.Scenes.GetAndConnectScene(Probe)));
        if (asGroup) await party.StartGroup(Packaged.Gates[0]);
        // The tally is registered while the arguments are evaluated, thus before the bot can send
        // its first probe.
        await Task.WhenAll(party.Members.Select((bot, place) => Play(bot, probes[place], tallies[bot.Login.UserId!] = own[place])));
    }

    async Task Play(Bot bot, Veltrane.Scene probes, Tally tally)
    {
        var raid = new BotRaid(bot);
        var watch = Stopwatch.StartNew();
        var hasQuit = false;
        raid.TickArrived += tick =>
        {
            // One entry for each tick, in order: Delays takes the position in this list for the
            // tick's number.
            tally.Arrivals.Add(watch.Elapsed.TotalMilliseconds);
            if (tick.currentTick % TicksEachProbe == 0 && probes.Connected) probes.Send(Probe, Stopwatch.GetTimestamp());
            // Without quitAfter the comparison with null is false, its negation true, and the raid
            // goes on to its end. Writing it as a plain "less than" would turn that round.
            if (hasQuit || !(tick.currentTick * TickMilliseconds >= quitAfter?.TotalMilliseconds)) return;
            hasQuit = true;
            raid.Quit();
        };
        // A raid that hangs ends in a TimeoutException, which fails the whole trial instead of
        // blocking it.
        var outcome = await raid.Play(Packaged.Gates[0]).WaitAsync(LongestRaid);
        tally.Held = (hasQuit || outcome.Result != RaidResult.Unfinished) && raid.Errors is [];
    }

    void Report(Aims aims, BadLine line, int percentile, double mostMilliseconds, double? mostFrozen)
    {
        var players = tallies.Values.Where(tally => tally.Line == line).ToList();
        var held = players.Count(player => player.Held);
        var ticks = players.Sum(player => player.Arrivals.Count);
        aims.Report($"{line.Name}: {held} of {players.Count} players saw their raid through, with equal hashes", "no raid lost",
            held == players.Count);
        // Without ticks there would be no longest delay to take and a division by zero below.
        if (quitAfter is not null || ticks == 0) return;

        Judge("ticks", [.. players.SelectMany(player => Delays(player.Arrivals))]);
        Judge("inputs", [.. players.SelectMany(player => player.Inputs)]);
        // Ticks stand for playing time, summed over the players. With ticks of 50 ms, 600 of them
        // are 30 s or 1800 frames, so 9 frozen ones are 0.5 %.
        var frozen = players.Sum(player => FrozenFrames(player.Arrivals)) / (ticks * TickMilliseconds / 1000 * FramesEachSecond);
        // Bytes for each millisecond are the same number as kilobytes for each second.
        var rest =
            $"  {frozen:P2} of frames frozen; {players.Sum(player => player.Bytes) / (ticks * TickMilliseconds):F1} kB/s to a player";
        if (mostFrozen is null) aims.Note(rest);
        else aims.Report(rest, $"under {mostFrozen:P0}", frozen < mostFrozen);

        void Judge(string what, double[] delays) => aims.Report(
            $"  {delays.Length} {what} took: median {delays.Percentile(50):F0} ms, p99 {delays.Percentile(99):F0} ms, "
            + $"longest {delays.Max():F0} ms",
            $"{(percentile < 100 ? $"p{percentile}" : "all")} under {mostMilliseconds}", delays.Percentile(percentile) < mostMilliseconds);
    }

    /// <summary>The host keeps fixed deadlines, and the quickest tick took just the way. So a late host counts against the link.</summary>
    static IEnumerable<double> Delays(List<double> arrivals)
    {
        // With ticks of 50 ms, arrivals at 1000, 1055 and 1200 are 1000, 1005 and 1100 behind. The
        // quickest is set to the one-way time of 50, which gives 50, 55 and 150.
        var behind = arrivals.Select((arrival, tick) => arrival - tick * TickMilliseconds).ToList();
        var quickest = behind.DefaultIfEmpty().Min();
        return behind.Select(time => time - quickest + BadLine.OneWay.TotalMilliseconds);
    }

    /// <summary>The frames in which the game's clock would have stood still.</summary>
    static int FrozenFrames(List<double> arrivals)
    {
        const double Frame = 1000.0 / FramesEachSecond;
        var frozen = 0;
        var newest = 0;
        var cursor = 0f;
        // Steps through the raid frame by frame from the first arrival and stops when the last
        // tick is in, so the wait after the end is not taken for freezing. Fewer than two arrivals
        // give 0.
        for (var now = arrivals.FirstOrDefault(); newest < arrivals.Count - 1; now += Frame)
        {
            while (newest < arrivals.Count - 1 && arrivals[newest + 1] <= now) newest++;
            // The speed depends on how many ticks the newest one is ahead of the tick the cursor
            // is in; the cursor counts seconds.
            var speed = DriftingClock.SpeedAt(newest - (int)(cursor / Rules.durationBetweenTicks), Rules);
            if (speed == 0) frozen++;
            cursor = DriftingClock.Moved(cursor, speed / FramesEachSecond, newest, Rules);
        }
        return frozen;
    }

    sealed record Tally(BadLine Line)
    {
        /// <summary>When each tick could be processed, in milliseconds.</summary>
        public List<double> Arrivals { get; } = [];

        public ConcurrentQueue<double> Inputs { get; } = [];
        public long Bytes { get; private set; }
        public bool Held { get; set; }

        public Relay.Weather Counting(Relay.Weather weather) => (datagram, toServer) =>
        {
            // Starts with the first tick, which leaves out login and loading. It counts before the
            // weather decides, so datagrams that get lost are included.
            if (!toServer && Arrivals.Count > 0) Bytes += datagram.Length + BadLine.HeaderBytes;
            return weather(datagram, toServer);
        };
    }
}
