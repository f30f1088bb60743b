/*
 * Runs one UdpManager that both calls and accepts peers, and turns LiteNetLib's events into calls
 * on the IPeerListener. Connect files a task under the remote address and port, and the connected
 * or disconnected event takes it out and completes it. A connected LiteNetPeer carries its UdpLink
 * in Tag, where later events find it. Dispose closes the manager before it ends the links and the
 * waiting tasks.
 */
using System.Collections.Concurrent;
using System.Net;
using System.Text;
using LiteNetLib;

namespace Brimvale.Net.Peers;

/// <summary>The peer over LiteNetLib. A thread sleeps on its socket, so an arriving datagram wakes it.</summary>
public sealed class UdpPeer : IPeer, ILiteNetEventListener
{
    const int MaxReasonBytes = 200;

    readonly UdpManager manager;
    readonly IPeerListener listener;
    readonly PeerOptions options;
    readonly ConcurrentDictionary<(IPAddress, int), TaskCompletionSource<IPeerLink>> attempts = new();
    int disposed;

    /// <exception cref="IOException">The address is not this machine's, or the port is taken.</exception>
    public UdpPeer(IPeerListener listener, PeerOptions options)
    {
        this.listener = listener;
        this.options = options;
        manager = new UdpManager(this, options);
    }

    public int Port => manager.LocalPort;

    public Task<IPeerLink> Connect(IPEndPoint remote)
    {
        ObjectDisposedException.ThrowIf(disposed != 0, this);
        // Filed before the call goes out, so that an event on another thread finds it. Calls to
        // the same address and port share one task while it waits, and its continuations don't run
        // on the thread that completes it.
        var attempt = attempts.GetOrAdd((remote.Address, remote.Port), _ => new(TaskCreationOptions.RunContinuationsAsynchronously));
        var peer = manager.Call(remote, Watchword);
        if (peer is null) TakeAttempt(remote)?.SetException(new IOException($"{remote} is calling us at this moment."));
        else if (peer.Tag is UdpLink { IsSetUp: true } known) TakeAttempt(remote)?.SetResult(known);
        return attempt.Task;
    }

    public void Announce(ReadOnlySpan<byte> message, IPEndPoint remote)
    {
        if (remote.Address.Equals(IPAddress.Broadcast)) manager.SendBroadcast(message.ToArray(), remote.Port);
        else manager.SendUnconnectedMessage(message, remote);
    }

    public void Dispose()
    {
        if (Interlocked.Exchange(ref disposed, 1) != 0) return;
        List<LiteNetPeer> peers = [];
        // Collected before Close, so that their links can still be told of the end.
        manager.GetConnectedPeers(peers);
        manager.Close();
        foreach (var peer in peers) (peer.Tag as UdpLink)?.OnEnded(CloseReasons.Disconnected);
        foreach (var attempt in attempts.Values) attempt.TrySetException(new IOException("The peer was closed."));
    }

    /// <summary>Keeps out other programs that happen to use the same library. No secret.</summary>
    static ReadOnlySpan<byte> Watchword => "brimvale"u8;

    void ILiteNetEventListener.OnConnectionRequest(LiteConnectionRequest request)
    {
        if (!request.Data.GetRemainingBytesSpan().SequenceEqual(Watchword)) request.RejectForce();
        else if (options.Seals?.Find(request.RemoteEndPoint)?.Link is not null) request.RejectForce();
        else if (manager.ConnectedPeersCount >= options.MaxIncoming) request.RejectForce(Encoding.UTF8.GetBytes(CloseReasons.Full));
        else request.Accept();
    }

    void ILiteNetEventListener.OnPeerConnected(LiteNetPeer peer)
    {
        var link = new UdpLink(peer, listener, options.Seals?.Find(peer));
        link.Line?.Link = link;
        peer.Tag = link;
        try
        {
            listener.Opened(link);
        }
        finally
        {
            // Set before the attempt is taken: a Connect that files its task too late for the next
            // line then sees the flag and completes the task itself. Both steps happen even if the
            // listener throws.
            link.IsSetUp = true;
            TakeAttempt(peer)?.TrySetResult(link);
        }
    }

    void ILiteNetEventListener.OnPeerDisconnected(LiteNetPeer peer, DisconnectInfo disconnectInfo)
    {
        // Without a link in Tag the peer never got connected, so it is the attempt that fails.
        if (peer.Tag is UdpLink link) link.OnEnded(ReasonOf(disconnectInfo));
        else TakeAttempt(peer)?.TrySetException(new IOException(
            ReasonOf(disconnectInfo) is CloseReasons.Full ? CloseReasons.Full : $"No link to {peer}: {disconnectInfo.Reason}."));
    }

    void ILiteNetEventListener.OnNetworkReceive(LiteNetPeer peer, NetPacketReader reader, DeliveryMethod deliveryMethod)
    {
        if (peer.Tag is UdpLink { IsOpen: true } link && reader.AvailableBytes > 0) listener.Received(link, reader.GetRemainingBytesSpan());
    }

    /// <summary>
    /// LiteNetLib reports half the round trip: a latency of 40 passes on 80.
    /// </summary>
    void ILiteNetEventListener.OnNetworkLatencyUpdate(LiteNetPeer peer, int latency) => (peer.Tag as UdpLink)?.PaceResends(2 * latency);

    void ILiteNetEventListener.OnNetworkReceiveUnconnected(
        IPEndPoint remoteEndPoint, NetPacketReader reader, UnconnectedMessageType messageType) =>
        listener.Announced(remoteEndPoint, reader.GetRemainingBytesSpan());

    TaskCompletionSource<IPeerLink>? TakeAttempt(IPEndPoint remote) =>
        attempts.TryRemove((remote.Address, remote.Port), out var attempt) ? attempt : null;

    /// <summary>
    /// The other end's text counts only for a remote close or a rejection, and only at 1 to 200
    /// bytes. A timeout gives Lost; a close with 0 or 201 bytes gives Disconnected.
    /// </summary>
    static string ReasonOf(DisconnectInfo info) => info switch
    {
        { Reason: not (DisconnectReason.RemoteConnectionClose or DisconnectReason.ConnectionRejected) } => CloseReasons.Lost,
        { AdditionalData: { IsNull: false, AvailableBytes: > 0 and <= MaxReasonBytes } text } =>
            Encoding.UTF8.GetString(text.GetRemainingBytesSpan()),
        _ => CloseReasons.Disconnected,
    };
}
