using System.Net;

namespace Brimvale.Net.Peers;

/// <summary>One reliable-UDP socket with its links. Disposing it closes them all; never do that from inside a listener's call.</summary>
public interface IPeer : IDisposable
{
    int Port { get; }

    /// <summary>Fails with an <see cref="IOException"/> when nobody answers within a few seconds, or the other end refuses.</summary>
    Task<IPeerLink> Connect(IPEndPoint remote);

    /// <summary>Sends one loose datagram to <see cref="IPeerListener.Announced"/> of a peer, or of all on the local network.</summary>
    void Announce(ReadOnlySpan<byte> message, IPEndPoint remote);
}

/// <summary>An open link to another peer. Any thread may use it.</summary>
public interface IPeerLink
{
    /// <summary>The most that an unreliable message can hold: a datagram of 1,024 bytes less its seal and the library's header.</summary>
    const int MaxUnreliableBytes = 1024 - Seal.Overhead - 1;

    IPEndPoint Remote { get; }
    bool IsOpen { get; }

    /// <summary>The last measured round trip in milliseconds.</summary>
    int Ping { get; }

    /// <summary>Datagrams that wait because the other end has not yet confirmed the earlier ones.</summary>
    int Backlog { get; }

    float LossRate { get; }

    /// <summary>
    /// Repeats what is unconfirmed every 40 ms, however long the way. Only for an end that sends little: a stream would choke a thin line.
    /// It takes effect with the next ping, within a second.
    /// </summary>
    bool ResendsEagerly { get; set; }

    /// <summary>Whatever the listener wants to find again when something arrives on this link.</summary>
    object? Tag { get; set; }

    /// <summary>
    /// False when the link is closed or the message too large. A message of low priority waits a few milliseconds for company.
    /// But on a lossy line an unordered reliable one lets that company go ahead: it is the spare copy, and must not be lost with it.
    /// </summary>
    bool Send(ReadOnlySpan<byte> message, PacketReliability reliability, PacketPriority priority = PacketPriority.MEDIUM_PRIORITY);

    /// <summary>Both ends hear <see cref="IPeerListener.Closed"/> with this reason. What was not yet delivered is dropped.</summary>
    void Close(string reason = CloseReasons.Disconnected);
}

/// <summary>Called on threads that serve many links, the moment something arrives: hand the work on and return.</summary>
public interface IPeerListener
{
    void Opened(IPeerLink link);

    /// <summary>The bytes are valid during the call only.</summary>
    void Received(IPeerLink link, ReadOnlySpan<byte> message);

    /// <summary>Exactly once for each link that opened, whichever end closed it.</summary>
    void Closed(IPeerLink link, string reason);

    void Announced(IPEndPoint sender, ReadOnlySpan<byte> message)
    {
    }
}

public static class CloseReasons
{
    public const string Disconnected = "CLIENT_DISCONNECTED";
    public const string Lost = "CONNECTION_LOST";

    /// <summary>Not ended, but never open: the other end's datagrams do not come, or ours do not arrive.</summary>
    public const string Unheard = "unheard";

    /// <summary>The other end has no place for a link.</summary>
    public const string Full = "full";

    /// <summary>With this begins every refusal for what one address may have.</summary>
    public const string Crowded = "Too many players at your address";
}

public sealed record PeerOptions
{
    /// <summary>Where to listen. <see cref="IPAddress.IPv6Any"/> and <see cref="IPAddress.IPv6Loopback"/> serve IPv4 as well.</summary>
    public IPAddress Address { get; init; } = IPAddress.IPv6Any;

    /// <summary>0: any free one.</summary>
    public int Port { get; init; }

    /// <summary>0: this peer only calls others.</summary>
    public int MaxIncoming { get; init; }

    public bool HearsAnnouncements { get; init; }

    /// <summary>A few callers, all in this process. They share this peer's time, so none takes the machine's sleep for silence.</summary>
    public bool IsPrivate { get; init; }

    /// <summary>Null: anybody can read this peer's datagrams, and forge them.</summary>
    public SealLayer? Seals { get; init; }

    /// <summary>Hears what goes wrong on the peer's threads, in a listener or below it. The peer goes on.</summary>
    public Action<Exception> ReportFailure { get; init; } = GameLog.Write;

    /// <summary>A link that stays silent this long is lost.</summary>
    public TimeSpan Timeout { get; init; } = TimeSpan.FromSeconds(10);
}
