using System.Collections;
using System.Net;
using System.Text;
using LiteNetLib;

namespace Brimvale.Net.Peers;

sealed class UdpLink(LiteNetPeer remote, IPeerListener listener, Line? line) : IPeerLink
{
    /// <summary>A confirmation waits up to a round; repeating sooner only adds to the load of a busy peer.</summary>
    const int ResendMilliseconds = 2 * UdpManager.UpdateMilliseconds;

    /// <summary>
    /// The library's mean counts a lost ping as a second, so it gets only a small say: enough to back off on a full line.
    /// </summary>
    const float ShareOfMeanRoundTrip = 0.25f;

    const float LossyLine = 0.03f;

    // The library would hold 64 half messages of each link, 12 MB, and tells nobody.
    static readonly HiddenField HeldFragments = new("_holdedFragments", typeof(ICollection));

    readonly ICollection unfinished = (ICollection)HeldFragments.In(remote)!;
    int closed, lastRoundTrip;

    /// <summary>Its listener has taken it up. On loopback a link can open before the call that asked for it has returned.</summary>
    public volatile bool IsSetUp;

    public IPEndPoint Remote { get; } = new(remote.Address, remote.Port);
    public bool IsOpen => Volatile.Read(ref closed) == 0;
    public int Ping => remote.RoundTripTime;
    public int Backlog => remote.GetPacketsCountInReliableQueue(ordered: true) + remote.GetPacketsCountInReliableQueue(ordered: false);
    public float LossRate => remote.Statistics.PacketLossPercent / 100f;
    public object? Tag { get; set; }
    public Line? Line => line;
    public int UnfinishedMessages => unfinished.Count;
    public Allowance Allowance { get; } = new(remote);

    public bool ResendsEagerly
    {
        get;
        set
        {
            field = value;
            PaceResends(lastRoundTrip);
        }
    }

    /// <param name="roundTrip">Of the last ping that was answered, in milliseconds.</param>
    public void PaceResends(int roundTrip)
    {
        lastRoundTrip = roundTrip;
        (remote.ResendFixedDelay, remote.ResendRttMultiplier) =
            ResendsEagerly ? (ResendMilliseconds, 0) : (ResendMilliseconds + roundTrip, ShareOfMeanRoundTrip);
    }

    public bool Send(ReadOnlySpan<byte> message, PacketReliability reliability, PacketPriority priority)
    {
        // An empty message would end the datagram that it shares with others.
        if (!IsOpen || message.IsEmpty) return false;
        var manager = (UdpManager)remote.NetManager;
        if (priority == PacketPriority.LOW_PRIORITY && reliability == PacketReliability.RELIABLE
            && message.Length <= IPeerLink.MaxUnreliableBytes && line?.Seal.RecentLoss > LossyLine)
        {
            manager.SendApart(remote, message.ToArray());
            return true;
        }
        try
        {
            remote.Send(message, MethodFor(reliability));
        }
        catch (TooBigPacketException)
        {
            return false;
        }
        if (priority != PacketPriority.LOW_PRIORITY) manager.Flush(remote);
        return true;
    }

    public void Close(string reason)
    {
        if (!TryEnd()) return;
        remote.Disconnect(Encoding.UTF8.GetBytes(reason));
        listener.Closed(this, reason);
    }

    public void OnEnded(string reason)
    {
        if (TryEnd()) listener.Closed(this, reason);
    }

    bool TryEnd() => Interlocked.Exchange(ref closed, 1) == 0;

    static DeliveryMethod MethodFor(PacketReliability reliability) => reliability switch
    {
        PacketReliability.UNRELIABLE => DeliveryMethod.Unreliable,
        PacketReliability.UNRELIABLE_SEQUENCED => DeliveryMethod.Sequenced,
        PacketReliability.RELIABLE => DeliveryMethod.ReliableUnordered,
        // The library's light peer has no channel that skips stale reliable messages; all of them in order keeps that promise too.
        _ => DeliveryMethod.ReliableOrdered,
    };
}
