using System.Runtime.CompilerServices;
using LiteNetLib;

namespace Brimvale.Net.Peers;

/// <summary>
/// What a peer may be sent until he confirms some of it. The library repeats up to 128 datagrams many times a second and for ever,
/// also to one who only pings.
/// </summary>
sealed class Allowance(LiteNetPeer remote)
{
    /// <summary>Some repeats of a login's largest answer. As much as he has sent himself may come on top.</summary>
    const int AtFirst = 2 << 10;

    /// <summary>A line that loses half of everything needs three or four kilobytes for each datagram that is confirmed.</summary>
    const int ForEachConfirmed = 8 << 10;

    /// <summary>By so much may he be sent more at once for each datagram that he has ever confirmed.</summary>
    const int Trust = 256;

    /// <summary>Two of the library's windows, or the raid's ticks of some seconds.</summary>
    const int Most = 128 << 10;

    /// <summary>Goes on trying a line that has been bad for long: a large datagram every two seconds.</summary>
    const int MillisecondsForEachByte = 2;

    /// <summary>The last is for the oldest datagram, since only with its confirmation the others move on.</summary>
    const int Reserve = 1 << 10;

    const int Sequences = 1 << 15;

    /// <summary>Saves the library most of its attempts. The next ping that is answered sets another.</summary>
    const int ResendMillisecondsWhenSpent = 250;

    static readonly Channel Ordered = new("_reliableChannel", Id: 2), Unordered = new("_reliableUnorderedChannel", Id: 0);

    readonly Lock turn = new();
    long left = AtFirst, countedAt = Environment.TickCount64, trusted = AtFirst;
    long? spentAt;
    int confirmed;

    /// <summary>How long he has had to be sent less than he is owed, and has confirmed nothing.</summary>
    public TimeSpan SpentFor
    {
        get
        {
            lock (turn) return TimeSpan.FromMilliseconds(Environment.TickCount64 - spentAt ?? 0);
        }
    }

    /// <param name="packet">One that carries messages, or a bundle of packets.</param>
    public bool Grants(ReadOnlySpan<byte> packet)
    {
        lock (turn)
        {
            Count();
            // Into debt, if need be, or small ones would use up the trickle for which a large one waits.
            if (left > Reserve || (left > 0 && HoldsOldest(packet)))
            {
                left -= packet.Length + Seal.Overhead;
                return true;
            }
            spentAt ??= countedAt;
            remote.ResendFixedDelay = ResendMillisecondsWhenSpent;
            return false;
        }
    }

    void Count()
    {
        var trickle = (Environment.TickCount64 - countedAt) / MillisecondsForEachByte;
        var starts = (Ordered.StartOf(remote) + Unordered.StartOf(remote)) % Sequences;
        var news = (starts - confirmed + Sequences) % Sequences;
        trusted += news * Trust;
        left = Math.Min(left + trickle + news * ForEachConfirmed, Math.Min(trusted + remote.Statistics.BytesReceived, Most));
        if (news > 0) spentAt = null;
        confirmed = starts;
        countedAt += trickle * MillisecondsForEachByte;
    }

    bool HoldsOldest(ReadOnlySpan<byte> packet)
    {
        if (!packet.IsBundle) return IsOldest(packet);
        for (var at = 1; at + 2 < packet.Length; at += 2 + (packet[at] | packet[at + 1] << 8))
            if (IsOldest(packet[(at + 2)..])) return true;
        return false;
    }

    // Its kind, its number in two bytes, and its channel.
    bool IsOldest(ReadOnlySpan<byte> packet) => packet.IsReliable && packet.Length > 3
        && (packet[1] | packet[2] << 8) == (packet[3] == Ordered.Id ? Ordered : Unordered).StartOf(remote);

    sealed record Channel(string Name, byte Id) : HiddenField(Name, Type.GetType(Hidden))
    {
        const string Hidden = "LiteNetLib.ReliableChannel, LiteNetLib";

        /// <summary>The number of the oldest datagram that is not confirmed.</summary>
        public int StartOf(LiteNetPeer peer) => In(peer) is { } open ? WindowStart(open) : 0;

        [UnsafeAccessor(UnsafeAccessorKind.Field, Name = "_localWindowStart")]
        static extern ref int WindowStart([UnsafeAccessorType(Hidden)] object channel);
    }
}

/// <summary>What a packet's first byte tells: those members of the library's hidden <c>PacketProperty</c> that matter here.</summary>
enum PacketKind { Unreliable = 0, Channeled = 1, ReliableMerged = 2, Merged = 13 }

static class PacketKinds
{
    const int KindBits = 0x1F;

    extension(ReadOnlySpan<byte> packet)
    {
        PacketKind Kind => (PacketKind)(packet[0] & KindBits);
        public bool IsBundle => packet.Kind == PacketKind.Merged;
        public bool IsReliable => packet.Kind is PacketKind.Channeled or PacketKind.ReliableMerged;

        /// <summary>And not a ping, a confirmation or a goodbye.</summary>
        public bool HoldsMessages => packet.IsBundle || packet.IsReliable || packet.Kind == PacketKind.Unreliable;
    }
}
