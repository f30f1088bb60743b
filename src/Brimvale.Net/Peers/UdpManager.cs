using System.Collections.Concurrent;
using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using System.Runtime.CompilerServices;
using LiteNetLib;

namespace Brimvale.Net.Peers;

/// <summary>
/// The library with our settings. Whoever sends writes to the socket himself. One that takes calls may hold thousands of links: a thread
/// of the library's reads for it, another keeps its time, and a message sets only its own link going. One that only makes calls, or hears
/// only this process, has no threads: a <see cref="UdpPump"/> serves it.
/// </summary>
// The light manager visits every channel in every round; the full one can overlook a message queued just as it leaves a channel.
public sealed class UdpManager : LiteNetManager
{
    /// <summary>Paces only confirmations, repeats and messages of low priority.</summary>
    public const int UpdateMilliseconds = 20;

    /// <summary>A message is cut into datagrams of about 1 KB, so this bounds what a stranger can make us hold.</summary>
    const int MaxFragments = 128;

    const int ConnectAttempts = 12;

    /// <summary>The library keeps a thousand, fewer than the datagrams that thousands of players have yet to confirm.</summary>
    const int MostSparePackets = 1 << 14;

    /// <summary>Three thousand players send this much in a tenth of a second, as the system counts. It may grant less.</summary>
    const int HostBufferBytes = 4 << 20;

    /// <summary>
    /// Linux would answer a caller from the temporary address that hides who calls others, and his router knows only the one he has called.
    /// </summary>
    const int IPv6Level = 41, AddressPreferences = 72;

    static readonly byte[] PublicSource = [2, 0, 0, 0];

    // The library has one log for all its managers; their threads inherit whose they are from the code that starts them.
    static readonly AsyncLocal<Action<Exception>?> ThreadsReportTo = new();

    /// <summary>By these the library makes a sender's address of what the system says.</summary>
    static readonly IPEndPoint AnyV4 = new(IPAddress.Any, 0), AnyV6 = new(IPAddress.IPv6Any, 0);

    readonly Action<Exception> reportFailure;
    readonly bool hearsStrangers;
    readonly Socket[] allSockets;
    readonly HashSet<Socket> called = [];

    // Without threads of its own the library takes one caller at a time.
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
        if (!pumped)
        {
            PacketPoolSize = MostSparePackets;
            // Its own would visit all links for each message. It starts none where there is one, and waits for ours when it stops.
            TimeKeeper(this) = new Thread(KeepTime) { Name = "UDP time", IsBackground = true };
        }
        ThreadsReportTo.Value = reportFailure;
        var started = Start(addressV4, IPv6Enabled ? options.Address : IPAddress.IPv6Any, options.Port, manualMode: pumped);
        ThreadsReportTo.Value = null;
        if (!started) throw new IOException($"UDP port {options.Port} on {options.Address} cannot be opened. Is another program using it?");
        Sockets = allSockets = SocketV6(this) is { } v6 ? [_udpSocketv4, v6] : [_udpSocketv4];
        hearsStrangers = options.MaxIncoming > 0 || options.HearsAnnouncements;
        if (pumped)
        {
            pump = UdpPump.Serve(this);
            return;
        }
        foreach (var socket in allSockets) socket.ReceiveBufferSize = HostBufferBytes;
        try
        {
            if (OperatingSystem.IsLinux()) SocketV6(this)?.SetRawSocketOption(IPv6Level, AddressPreferences, PublicSource);
        }
        catch (SocketException)
        {
            // What only resembles Linux may not know it, and most players come in all the same.
        }
        TimeKeeper(this)!.Start();
    }

    /// <summary>Those on which something may arrive.</summary>
    internal Socket[] Sockets { get; private set; }

    /// <summary>Null while that peer is calling us.</summary>
    public LiteNetPeer? Call(IPEndPoint remote, ReadOnlySpan<byte> greeting)
    {
        using (TakeTurn())
        {
            var socket = Array.Find(allSockets, socket => socket.AddressFamily == remote.AddressFamily);
            if (!hearsStrangers && socket is not null && called.Add(socket)) Sockets = [.. called];
            return Connect(remote, greeting);
        }
    }

    /// <summary>Sends what is queued for that peer without waiting for the next round. The caller may hold any lock.</summary>
    public void Flush(LiteNetPeer peer)
    {
        if (pump is null)
        {
            lock (peer) Update(peer, 0);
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

    /// <summary>Takes what has arrived on a socket that is ready.</summary>
    internal void Receive(Socket socket)
    {
        EndPoint sender = socket.AddressFamily == AddressFamily.InterNetwork ? AnyV4 : AnyV6;
        using (TakeTurn())
            for (var left = MaxPacketPerManualReceive; left > 0; left--)
            {
                ReceiveFrom(this, socket, ref sender);
                if (socket.Available == 0) return;
            }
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
            Flush(next.Peer);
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

    void KeepTime()
    {
        for (var last = Stopwatch.GetTimestamp(); IsRunning; Thread.Sleep(UpdateMilliseconds))
        {
            var elapsed = (float)Stopwatch.GetElapsedTime(last).TotalMilliseconds;
            last = Stopwatch.GetTimestamp();
            try
            {
                foreach (var peer in this) Visit(peer, elapsed);
                ProcessNtpRequests(elapsed);
            }
            catch (Exception failure)
            {
                reportFailure(failure);
            }
        }
    }

    void Visit(LiteNetPeer peer, float elapsed)
    {
        var isLost = peer.TimeSinceLastPacket + elapsed > DisconnectTimeout;
        if (isLost && peer.ConnectionState == LiteNetLib.ConnectionState.Disconnected) Remove(this, peer, enableWriteLock: true);
        // Here, and not in its update: its listener hears of it, who may be waiting for somebody that is just sending on this link.
        else if (isLost && peer.ConnectionState == LiteNetLib.ConnectionState.Connected) DisconnectPeerForce(peer);
        else
            lock (peer) Update(peer, elapsed);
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

    [UnsafeAccessor(UnsafeAccessorKind.Field, Name = "_logicThread")]
    static extern ref Thread? TimeKeeper(LiteNetManager manager);

    /// <summary>Counts the time for that peer, repeats what he has not confirmed, and sends what is queued. One thread at a time.</summary>
    [UnsafeAccessor(UnsafeAccessorKind.Method, Name = "Update")]
    static extern void Update(LiteNetPeer peer, float elapsedMilliseconds);

    [UnsafeAccessor(UnsafeAccessorKind.Method, Name = "ReceiveFrom")]
    static extern int ReceiveFrom(LiteNetManager manager, Socket socket, ref EndPoint sender);

    [UnsafeAccessor(UnsafeAccessorKind.Method, Name = "RemovePeer")]
    static extern void Remove(LiteNetManager manager, LiteNetPeer peer, bool enableWriteLock);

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
