using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;
using System.Runtime.CompilerServices;
using LiteNetLib;

namespace Brimvale.Net.Peers;

/// <summary>
/// The library with our settings. One that takes calls has the library's two threads, for it may hold thousands of links.
/// One that only makes calls, or hears only this process, has none: a <see cref="UdpPump"/> reads for it, and whoever sends writes to the
/// socket himself.
/// </summary>
// The light manager visits every channel in every round; the full one can overlook a message queued just as it leaves a channel.
public sealed class UdpManager : LiteNetManager
{
    /// <summary>Paces only confirmations, repeats and messages of low priority.</summary>
    public const int UpdateMilliseconds = 20;

    /// <summary>A message is cut into datagrams of about 1 KB, so this bounds what a stranger can make us hold.</summary>
    const int MaxFragments = 128;

    const int ConnectAttempts = 12;

    // The library has one log for all its managers; their threads inherit whose they are from the code that starts them.
    static readonly AsyncLocal<Action<Exception>?> ThreadsReportTo = new();

    readonly Action<Exception> reportFailure;

    // Without its threads the library takes one caller at a time.
    readonly Lock turn = new();
    readonly UdpPump? pump;
    readonly ConcurrentQueue<(long Due, LiteNetPeer Peer, byte[] Message)> apart = [];
    int flushWanted;

    static UdpManager() => NetDebug.Logger = new FaultsOnly();

    /// <exception cref="IOException">The address is not this machine's, or the port is taken.</exception>
    public UdpManager(ILiteNetEventListener listener, PeerOptions options) : base(listener, options.Seals)
    {
        reportFailure = options.ReportFailure;
        options.Seals?.SendPlain = SendPlain;
        UnsyncedEvents = AutoRecycle = EnableStatistics = true;
        IPv6Enabled = options.Address.AddressFamily == AddressFamily.InterNetworkV6;
        UpdateTime = UpdateMilliseconds;
        MaxFragmentsCount = MaxFragments;
        MaxConnectAttempts = ConnectAttempts;
        DisconnectTimeout = (int)options.Timeout.TotalMilliseconds;
        BroadcastReceiveEnabled = UnconnectedMessagesEnabled = options.HearsAnnouncements;

        var addressV4 = !IPv6Enabled ? options.Address : options.Address.Equals(IPAddress.IPv6Any) ? IPAddress.Any : IPAddress.Loopback;
        var pumped = options.IsPrivate || options.MaxIncoming == 0;
        ThreadsReportTo.Value = reportFailure;
        var started = Start(addressV4, IPv6Enabled ? options.Address : IPAddress.IPv6Any, options.Port, manualMode: pumped);
        ThreadsReportTo.Value = null;
        if (!started) throw new IOException($"UDP port {options.Port} on {options.Address} cannot be opened. Is another program using it?");
        Sockets = SocketV6(this) is { } v6 ? [_udpSocketv4, v6] : [_udpSocketv4];
        if (pumped) pump = UdpPump.Serve(this);
    }

    internal Socket[] Sockets { get; }

    /// <summary>Null while that peer is calling us.</summary>
    public LiteNetPeer? Call(IPEndPoint remote, ReadOnlySpan<byte> greeting)
    {
        using (TakeTurn()) return Connect(remote, greeting);
    }

    /// <summary>Sends what is queued without waiting for the next round. Never blocks, so the caller may hold any lock.</summary>
    public void Flush()
    {
        if (pump is null)
        {
            TriggerUpdate();
            return;
        }
        Interlocked.Exchange(ref flushWanted, 1);
        FlushIfWanted();
    }

    public void Close()
    {
        pump?.Release(this);
        using (TakeTurn()) Stop();
    }

    /// <summary>Reliably, unordered, and a round later than what is sent now.</summary>
    internal void SendApart(LiteNetPeer peer, byte[] message) =>
        apart.Enqueue((Environment.TickCount64 + UpdateMilliseconds / 2, peer, message));

    internal void Receive()
    {
        using (TakeTurn()) PollEvents();
    }

    internal void Advance(TimeSpan elapsed)
    {
        using (TakeTurn()) ManualUpdate((float)elapsed.TotalMilliseconds);
    }

    // The library's only hook at the end of a round.
    protected override void ProcessNtpRequests(float elapsedMilliseconds)
    {
        while (apart.TryPeek(out var next) && next.Due <= Environment.TickCount64 && apart.TryDequeue(out next))
        {
            next.Peer.Send(next.Message, DeliveryMethod.ReliableUnordered);
            Flush();
        }
    }

    // Thrown any further, a listener's fault would leave the library's channel half way through a packet, and stuck there.
    protected override void ProcessEvent(NetEvent evt)
    {
        try
        {
            base.ProcessEvent(evt);
        }
        catch (Exception failure)
        {
            reportFailure(failure);
        }
    }

    void SendPlain(byte[] datagram, IPEndPoint remote)
    {
        try
        {
            (remote.AddressFamily == AddressFamily.InterNetwork ? _udpSocketv4 : SocketV6(this))?.SendTo(datagram, remote);
        }
        catch (SocketException)
        {
            // The address was made up, or the network is down: a datagram may always be lost.
        }
    }

    Turn TakeTurn()
    {
        turn.Enter();
        return new Turn(this);
    }

    // If somebody has the turn, even this thread further up, he flushes when he gives it back.
    void FlushIfWanted()
    {
        while (Volatile.Read(ref flushWanted) == 1 && !turn.IsHeldByCurrentThread && turn.TryEnter())
        {
            try
            {
                Interlocked.Exchange(ref flushWanted, 0);
                ManualUpdate(0);
            }
            finally
            {
                turn.Exit();
            }
        }
    }

    // The library shows its heirs only the IPv4 socket, and the pump must sleep on both.
    [UnsafeAccessor(UnsafeAccessorKind.Field, Name = "_udpSocketv6")]
    static extern ref Socket? SocketV6(LiteNetManager manager);

    readonly struct Turn(UdpManager manager) : IDisposable
    {
        public void Dispose()
        {
            manager.turn.Exit();
            manager.FlushIfWanted();
        }
    }

    /// <summary>The library has a line for every stray datagram, and only a text for what its threads catch.</summary>
    sealed class FaultsOnly : INetLogger
    {
        public void WriteNet(NetLogLevel level, string str, params object[] args)
        {
            if (str.Contains("Thread error", StringComparison.Ordinal))
                (ThreadsReportTo.Value ?? GameLog.Write)(new InvalidOperationException(str));
        }
    }
}
