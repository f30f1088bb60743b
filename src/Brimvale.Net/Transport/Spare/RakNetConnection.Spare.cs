using Brimvale.Net.Peers;

namespace Veltrane;

public enum BPSLimitationType : byte { None, CongestionControl, OutgoingBandwidth }

public sealed partial class RakNetConnection
{
    /// <summary>Nothing moves it on: whether a link still lives, its pings tell.</summary>
    public DateTime LastActivityDate => ConnectionDate;
}

/// <summary>
/// The library knows how many datagrams wait, not their bytes or priority. So bytes are the most that it can be, and all count as medium.
/// </summary>
public readonly partial record struct RakNetConnectionStatistics
{
    /// <summary>So many datagrams may be on their way unconfirmed. Nothing else holds a link back.</summary>
    const int Window = 64;

    public BPSLimitationType BytesPerSecondLimitationType =>
        QueuedPackets > 0 ? BPSLimitationType.CongestionControl : BPSLimitationType.None;

    public long BytesPerSecondLimit => Window * IPeerLink.MaxUnreliableBytes * 1000L / Math.Max(1, Ping);
    public double QueuedBytes => QueuedPackets * (double)IPeerLink.MaxUnreliableBytes;

    public double QueuedBytesForPriority(PacketPriority priority) => IsQueues(priority) ? QueuedBytes : 0;
    public int QueuedPacketsForPriority(PacketPriority priority) => IsQueues(priority) ? QueuedPackets : 0;

    static bool IsQueues(PacketPriority priority) => priority == PacketPriority.MEDIUM_PRIORITY;
}
