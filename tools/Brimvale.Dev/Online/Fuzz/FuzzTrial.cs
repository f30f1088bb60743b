using System.Diagnostics;
using Brimvale.Dev.Benches;
using Brimvale.Server;

namespace Brimvale.Dev.Online;

/// <summary>Vandals throw rubbish at a server on every level while honest players go on playing.</summary>
/// <param name="settling">
/// How long the server gets to drop the vandals' connections before its memory is weighed; null: it is not weighed.
/// </param>
public sealed class FuzzTrial(TimeSpan duration, TimeSpan? settling)
{
    const int Witnesses = 8;
    const long MostGrowth = 2 << 20;

    static readonly TimeSpan Breath = TimeSpan.FromMilliseconds(10);

    public async Task Run(Aims aims)
    {
        using var scratch = new Scratch();
        using var server = await ServerProcess.Start(
            ServerProcess.FreePort(), $"--Store={scratch["store.db"]}", $"--GameData={scratch.GameData}");
        if (OperatingSystem.IsLinux())
        {
            var ports = server.CountTcpPorts();
            aims.Report($"the server listens at {ports} TCP ports", "players' alone", ports == 1);
        }
        using var troop = await Bot.Enter(Witnesses, _ => new Bot(server.Url));
        await using var witnesses = new Earners(troop, pause: TimeSpan.FromMilliseconds(50));
        using var wiretapper = new Wiretapper(server);
        await wiretapper.Listen();
        using var party = await Party.Enter(server.Url, server.Port, _ => null);
        // Limits of an address are not for loopback, so these come by whatever other address this machine has.
        await using var open = await GameServer.Start(new()
        {
            Listen = "0.0.0.0",
            WebPort = 0,
            GamePort = 0,
            Store = scratch["open.db"],
            MaxPlayers = Squatters.Places,
            MaxNewPlayersOfAddress = Squatters.NewPlayersOfAddress,
        });
        var outside = open.Urls[0];
        using var falseHost = new FalseHost(outside);
        await falseHost.Welcome();
        IVandal[] vandals =
        [
            wiretapper, new BlindSender(server), new PacketSmith(server), new WebVandal(server),
            new Insider(server, [.. troop.Select(bot => bot.Login.UserId!)]), new Freeloader(troop[0]), new Gatecrashers(party),
            new Visitor(server), new DeafGuest(server), new Hothead(server),
            .. outside.IsLoopback ? [] : (IVandal[])[falseHost, new Squatters(open, outside)],
        ];
        // Beside the first assault, and over before anything is weighed.
        var cheating = new CheatsRaids(server, quitAfter: settling is null ? duration : null).Run(aims);

        // Two short assaults fill the server's pools and caches; what counts is whether a longer one adds to them.
        if (settling is not null) await AssaultAndWeigh(duration / 4);
        var before = settling is null ? default : await AssaultAndWeigh(duration / 4);
        var after = await AssaultAndWeigh(duration);
        var atWork = await witnesses.AllAtWork();

        foreach (var vandal in vandals) await vandal.Report(aims);
        await Sleepers.Run(server, aims);
        await Pesterer.Run(server, aims);
        await Bargainer.Run(server, scratch.GameData, aims);
        if (settling is not null)
        {
            await Loiterer.Run(server, aims);
            await Searchers.Run(server, aims);
        }
        // Orleans and the web server warn when the machine is slow, which is not the vandals' doing. Faults are logged as errors.
        var faults = server.Log.Where(line => !line.Contains(" warn: ", StringComparison.Ordinal)
            && !line.Contains(" info: ", StringComparison.Ordinal)).ToList();
        aims.Report($"the server is {(server.IsAlive ? "alive" : "DEAD")} and logged {faults.Count} faults {faults.FirstOrDefault()}",
            "no crash",
            server.IsAlive && faults.Count == 0);
        aims.Report($"{Witnesses} other players: {witnesses}", "undisturbed", atWork && witnesses is { Wrong: 0, CutOff: 0 });
        if (settling is null) return;
        aims.Report($"heap {before.Heap / 1e6:F1} MB before, {after.Heap / 1e6:F1} MB after "
            + $"(resident {before.Resident / 1e6:F0} and {after.Resident / 1e6:F0} MB)",
            "no growth (2 MB)", after.Heap - before.Heap < MostGrowth);

        async Task<(long Heap, long Resident)> AssaultAndWeigh(TimeSpan time)
        {
            await Task.WhenAll(vandals.Select(vandal => Task.Run(async () =>
            {
                for (var watch = Stopwatch.StartNew(); watch.Elapsed < time; await Task.Delay(Breath)) await vandal.Round();
            })));
            await cheating;
            await Task.Delay(settling ?? TimeSpan.Zero);
            return server.IsAlive ? await server.Memory() : default;
        }
    }
}

/// <summary>One kind of mischief, done round after round.</summary>
interface IVandal
{
    Task Round();
    Task Report(Aims aims);
}
