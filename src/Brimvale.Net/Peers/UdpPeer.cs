using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;
using System.Text;
using LiteNetLib;

namespace Brimvale.Net.Peers;

/// <summary>The peer over LiteNetLib. Its thread sleeps on the socket, so an arriving datagram wakes it; sending wakes the other thread.</summary>
public sealed class UdpPeer : IPeer, ILiteNetEventListener
{
    /// <summary>A message is cut into datagrams of about 1 KB, so this bounds what a stranger can make us hold.</summary>
    private const int MaxFragments = 128;

    /// <summary>Paces only confirmations, repeats and messages of low priority.</summary>
    public const int UpdateMilliseconds = 20;

    private const int MaxReasonBytes = 200;
    private const int ConnectAttempts = 12;

    private readonly LiteNetManager _manager;
    private readonly IPeerListener _listener;
    private readonly int _maxIncoming;
    private readonly ConcurrentDictionary<(IPAddress, int), TaskCompletionSource<IPeerLink>> _attempts = new();
    private int _disposed;

    // The library would print a line for every stray datagram.
    static UdpPeer() => NetDebug.Logger = new Silence();

    /// <exception cref="IOException">The address is not this machine's, or the port is taken.</exception>
    public UdpPeer(IPeerListener listener, PeerOptions options)
    {
        (_listener, _maxIncoming) = (listener, options.MaxIncoming);
        _manager = StartManager(this, options);
    }

    /// <summary>The library with our settings. Public for the bench that measures it bare.</summary>
    public static LiteNetManager StartManager(ILiteNetEventListener listener, PeerOptions options)
    {
        var both = options.Address.AddressFamily == AddressFamily.InterNetworkV6;
        // The light manager visits every channel in every round; the full one can overlook a message queued just as it leaves a channel.
        var manager = new LiteNetManager(listener)
        {
            UnsyncedEvents = true,
            AutoRecycle = true,
            EnableStatistics = true,
            IPv6Enabled = both,
            UpdateTime = UpdateMilliseconds,
            MaxFragmentsCount = MaxFragments,
            MaxConnectAttempts = ConnectAttempts,
            DisconnectTimeout = (int)options.Timeout.TotalMilliseconds,
            BroadcastReceiveEnabled = options.HearsAnnouncements,
            UnconnectedMessagesEnabled = options.HearsAnnouncements,
        };
        var addressV4 = !both ? options.Address : options.Address.Equals(IPAddress.IPv6Any) ? IPAddress.Any : IPAddress.Loopback;
        return manager.Start(addressV4, both ? options.Address : IPAddress.IPv6Any, options.Port)
            ? manager
            : throw new IOException($"UDP port {options.Port} on {options.Address} cannot be opened. Is another program using it?");
    }

    public int Port => _manager.LocalPort;

    public Task<IPeerLink> Connect(IPEndPoint remote)
    {
        ObjectDisposedException.ThrowIf(_disposed != 0, this);
        var attempt = _attempts.GetOrAdd((remote.Address, remote.Port), _ => new(TaskCreationOptions.RunContinuationsAsynchronously));
        var peer = _manager.Connect(remote, Greeting);
        if (peer is null) TakeAttempt(remote)?.SetException(new IOException($"{remote} is calling us at this moment."));
        else if (peer.Tag is UdpLink known) TakeAttempt(remote)?.SetResult(known);
        return attempt.Task;
    }

    public void Announce(ReadOnlySpan<byte> message, IPEndPoint remote)
    {
        if (remote.Address.Equals(IPAddress.Broadcast)) _manager.SendBroadcast(message.ToArray(), remote.Port);
        else _manager.SendUnconnectedMessage(message, remote);
    }

    public void Dispose()
    {
        if (Interlocked.Exchange(ref _disposed, 1) != 0) return;
        List<LiteNetPeer> peers = [];
        _manager.GetConnectedPeers(peers);
        _manager.Stop();
        foreach (var peer in peers) (peer.Tag as UdpLink)?.OnEnded(CloseReasons.Disconnected);
        foreach (var attempt in _attempts.Values) attempt.TrySetException(new IOException("The peer was closed."));
    }

    /// <summary>Keeps out other programs that happen to use the same library. No secret.</summary>
    private static ReadOnlySpan<byte> Greeting => "brimvale"u8;

    void ILiteNetEventListener.OnConnectionRequest(LiteConnectionRequest request)
    {
        if (!request.Data.GetRemainingBytesSpan().SequenceEqual(Greeting)) request.RejectForce();
        else if (_manager.ConnectedPeersCount >= _maxIncoming) request.RejectForce("full"u8);
        else request.Accept();
    }

    void ILiteNetEventListener.OnPeerConnected(LiteNetPeer peer)
    {
        var link = new UdpLink(peer, _listener);
        peer.Tag = link;
        try
        {
            _listener.Opened(link);
        }
        finally
        {
            TakeAttempt(peer)?.TrySetResult(link);
        }
    }

    void ILiteNetEventListener.OnPeerDisconnected(LiteNetPeer peer, DisconnectInfo disconnectInfo)
    {
        if (peer.Tag is UdpLink link) link.OnEnded(ReasonOf(disconnectInfo));
        else TakeAttempt(peer)?.TrySetException(new IOException($"No link to {peer}: {disconnectInfo.Reason}."));
    }

    void ILiteNetEventListener.OnNetworkReceive(LiteNetPeer peer, NetPacketReader reader, DeliveryMethod deliveryMethod)
    {
        if (peer.Tag is UdpLink { IsOpen: true } link && reader.AvailableBytes > 0) _listener.Received(link, reader.GetRemainingBytesSpan());
    }

    void ILiteNetEventListener.OnNetworkReceiveUnconnected(IPEndPoint remoteEndPoint, NetPacketReader reader, UnconnectedMessageType messageType) =>
        _listener.Announced(remoteEndPoint, reader.GetRemainingBytesSpan());

    private TaskCompletionSource<IPeerLink>? TakeAttempt(IPEndPoint remote) =>
        _attempts.TryRemove((remote.Address, remote.Port), out var attempt) ? attempt : null;

    private static string ReasonOf(DisconnectInfo info) => info switch
    {
        { Reason: not DisconnectReason.RemoteConnectionClose } => CloseReasons.Lost,
        { AdditionalData: { IsNull: false, AvailableBytes: > 0 and <= MaxReasonBytes } text } => Encoding.UTF8.GetString(text.GetRemainingBytesSpan()),
        _ => CloseReasons.Disconnected,
    };

    private sealed class Silence : INetLogger
    {
        public void WriteNet(NetLogLevel level, string str, params object[] args)
        {
        }
    }
}
