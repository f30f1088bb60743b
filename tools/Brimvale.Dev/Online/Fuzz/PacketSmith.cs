using System.Diagnostics;
using System.Net;
using Brimvale.Dev.Benches;
using static Brimvale.Dev.Online.Rubbish;

namespace Brimvale.Dev.Online;

/// <summary>Opens links properly, never logs in, and seals packets that the UDP library would never write.</summary>
sealed class PacketSmith(ServerProcess server) : IVandal
{
    const int Volley = 100;
    const byte Channeled = 1, Merged = 13, Kinds = 19, IsFragment = 0x80, OrderedChannel = 2;

    // How soon a busy server comes to look at its links, and in which packet it says goodbye, is not ours to say.
    static readonly TimeSpan Patience = TimeSpan.FromSeconds(30);

    int links, packets, hoarders, dismissed;

    public async Task Round()
    {
        using var link = await HandMadeLink.For(server, IPAddress.Loopback);
        if (!await link.Open()) return;
        var hoards = links++ % 4 == 0;
        for (byte i = 0; i < Volley; i++, packets++) link.Send(link.Seal(hoards ? Fragment(i) : Packet(i, depth: 2)));
        if (hoards)
        {
            hoarders++;
            if (await IsDismissed(link)) dismissed++;
        }
        // Each link stays until it is missed, ten seconds from now.
        await Task.Delay(TimeSpan.FromMilliseconds(40));
    }

    public async Task Report(Aims aims)
    {
        // A busy server may have let in none while the others were at work.
        for (var watch = Stopwatch.StartNew(); hoarders == 0 && watch.Elapsed < Patience;) await Round();
        aims.Report($"{packets} malformed packets under the seals of {links} links; {dismissed} of {hoarders} dropped for hoarding half "
            + "messages", "hoarders dropped", dismissed > 0);
    }

    static async Task<bool> IsDismissed(HandMadeLink link)
    {
        for (var watch = Stopwatch.StartNew(); watch.Elapsed < Patience && await link.Receive() is { } packet;)
            if (packet.AsSpan().IndexOf("unfinished"u8) >= 0) return true;
        return false;
    }

    static byte[] Packet(byte number, int depth) => Dice.Next(depth > 0 ? 5 : 4) switch
    {
        0 => [(byte)(Dice.Next(Kinds) | Dice.Next(2) * IsFragment), .. Noise(40)],
        1 => [(byte)Dice.Next(Channeled, 4), (byte)Dice.Next(number), 0, (byte)Dice.Next(5), .. Frame()],
        2 => [0, .. Frame()],
        3 => Spoil(Fragment(number)),
        _ => Spoil([Merged, .. Enumerable.Range(0, 3).Select(_ => Packet(number, depth - 1)).SelectMany(WithLength)]),
    };

    static byte[] WithLength(byte[] packet) => [(byte)packet.Length, 0, .. packet];

    static byte[] Frame() => [(byte)Dice.Next(134, 144), Any<byte>([0, 1, 2, 134, 135, 136]), .. Noise(12)];

    /// <summary>The first of 128 parts of a message whose others never come.</summary>
    static byte[] Fragment(byte number) => [Channeled | IsFragment, number, 0, OrderedChannel, number, 0, 0, 0, 128, 0, 1];
}
