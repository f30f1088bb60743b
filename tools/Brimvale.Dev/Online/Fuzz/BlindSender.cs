using System.Net;
using Brimvale.Dev.Benches;
using static Brimvale.Dev.Online.Rubbish;

namespace Brimvale.Dev.Online;

/// <summary>Greets with valid tokens but never listens, like one who writes his victim's address on each datagram.</summary>
sealed class BlindSender(ServerProcess server) : IVandal
{
    const int Volley = 25, MaxDatagram = 1400;

    /// <summary>A socket stays this many rounds, so that late answers are counted too.</summary>
    const int Lingering = 100;

    // Or he could inherit the port of a link that the server has not yet missed. macOS has only one such address.
    static readonly IPAddress Apart = OperatingSystem.IsMacOS() ? IPAddress.Loopback : new([127, 0, 0, 2]);

    readonly Queue<(HandMadeLink Link, int Greeted)> waiting = [];
    int datagrams;
    double mostDrawn;

    public async Task Round()
    {
        var link = await HandMadeLink.For(server, Apart);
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
