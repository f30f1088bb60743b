using System.Diagnostics;
using Brimvale.Dev.Benches;
using static Brimvale.Dev.Online.Rubbish;

namespace Brimvale.Dev.Online;

/// <summary>Greets with valid tokens but never listens, like one who writes his victim's address on each datagram.</summary>
sealed class BlindSender(ServerProcess server) : IVandal
{
    const int Volley = 25, MaxDatagram = 1400;

    /// <summary>A socket stays this many rounds, so that late answers are counted too.</summary>
    const int Lingering = 100;

    readonly Queue<(HandMadeLink Link, int Greeted)> waiting = [];
    int datagrams;
    double mostDrawn;

    public async Task Round()
    {
        var link = await HandMadeLink.For(server);
        var greeted = 0;
        for (var i = 0; i < Volley; i++, datagrams += 2)
        {
            greeted += link.Send(link.Seal(HandMadeLink.Request));
            link.Send(Any([Noise(MaxDatagram), Spoil(HandMadeLink.Request), Spoil(link.Seal(HandMadeLink.Request))]));
        }
        waiting.Enqueue((link, greeted));
        if (waiting.Count > Lingering) Count();
    }

    public Task Report(Aims aims)
    {
        while (waiting.Count > 0) Count();
        aims.Report($"{datagrams} blind greetings and rubbish: no sender drew more than {mostDrawn:P0} of his greetings' bytes",
            "no more than came", mostDrawn is > 0 and <= 1);
        return Task.CompletedTask;
    }

    void Count()
    {
        var (link, greeted) = waiting.Dequeue();
        using (link) mostDrawn = Math.Max(mostDrawn, (double)link.Drain() / greeted);
    }
}

/// <summary>No vandal at all: new players, who must get in while the others are at work.</summary>
sealed class Newcomers(ServerProcess server) : IVandal
{
    static readonly TimeSpan Pause = TimeSpan.FromMilliseconds(200);

    readonly List<double> milliseconds = [];
    int failed;

    public async Task Round()
    {
        using var bot = new Bot(server.Url);
        var watch = Stopwatch.StartNew();
        Task login = bot.Login.Login();
        await login.ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
        milliseconds.Add(watch.Elapsed.TotalMilliseconds);
        if (!login.IsCompletedSuccessfully) failed++;
        await Task.Delay(Pause);
    }

    public Task Report(Aims aims)
    {
        aims.Report(
            $"{milliseconds.Count} logins meanwhile (median {milliseconds.Percentile(50):F0} ms, longest {milliseconds.Max():F0} ms), "
                + $"{failed} failed", "all get in", failed == 0);
        return Task.CompletedTask;
    }
}
