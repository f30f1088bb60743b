using System.Reflection;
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
    const int AtFirst = 4 << 10;

    /// <summary>A line that loses half of everything needs three or four kilobytes for each datagram that is confirmed.</summary>
    const int ForEachConfirmed = 8 << 10;

    /// <summary>Two of the library's windows, or the raid's ticks of some seconds.</summary>
    const int Most = 128 << 10;

    /// <summary>Goes on trying a line that has been bad for long: a large datagram every two seconds.</summary>
    const int MillisecondsForEachByte = 2;

    const int Sequences = 1 << 15;

    /// <summary>Saves the library most of its attempts. The next ping that is answered sets another.</summary>
    const int ResendMillisecondsWhenSpent = 250;

    static readonly FieldInfo[] Channels =
        [.. new[] { "_reliableChannel", "_reliableUnorderedChannel" }.Select(name =>
            typeof(LiteNetPeer).GetField(name, BindingFlags.Instance | BindingFlags.NonPublic)!)];

    readonly Lock turn = new();
    long left = AtFirst, countedAt = Environment.TickCount64;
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

    public bool Grants(int bytes)
    {
        lock (turn)
        {
            Count();
            if (left >= bytes)
            {
                left -= bytes;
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
        var starts = Channels.Sum(channel => channel.GetValue(remote) is { } open ? WindowStart(open) : 0) % Sequences;
        var news = (starts - confirmed + Sequences) % Sequences;
        left += trickle + news * ForEachConfirmed;
        left = Math.Min(left, Math.Min(AtFirst + remote.Statistics.BytesReceived, Most));
        if (news > 0) spentAt = null;
        confirmed = starts;
        countedAt += trickle * MillisecondsForEachByte;
    }

    [UnsafeAccessor(UnsafeAccessorKind.Field, Name = "_localWindowStart")]
    static extern ref int WindowStart([UnsafeAccessorType("LiteNetLib.ReliableChannel, LiteNetLib")] object channel);
}
