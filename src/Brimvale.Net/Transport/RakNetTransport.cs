using System.Net;
using System.Net.Sockets;
using Brimvale.Net.Peers;

namespace Veltrane;

/// <summary>The client's network: turns a peer's links into connections and their messages into packets.</summary>
public sealed class RakNetTransport(ILogger logger, IConnectionHandler connectionHandler) : ITransport, IPeerListener
{
    public const string TransportName = "raknet";

    sealed record Run(IPeer Peer, CallerSeals? Seals, IConnectionManager Manager, AddressType AddressType);

    /// <summary>A hook may put its own connection in the place of ours; packets still name ours as their source.</summary>
    sealed record Opening(RakNetConnection Source, IConnection Reported, IConnectionManager Manager);

    volatile Run? run;

    public string Name => TransportName;
    public bool IsRunning => run is not null;
    public long? Id { get; private set; }
    public Action<Packet>? PacketReceived { get; set; }
    public Action<IConnection>? ConnectionOpened { get; set; }
    public Action<IConnection>? ConnectionClosed { get; set; }

    /// <summary>An endpoint is a name or an address, a colon and a port.</summary>
    public static string HostOf(string endpoint) => endpoint[..Math.Max(endpoint.LastIndexOf(':'), 0)];

    public async Task Start(string type, IConnectionManager handler, ushort? port, ushort maxConnections, AddressType addressType,
        CancellationToken token)
    {
        ArgumentNullException.ThrowIfNull(handler);
        if (run is { } previous) await Stop(previous).ConfigureAwait(false);
        token.ThrowIfCancellationRequested();
        logger.Info("Starting raknet transport {0}", type);
        logger.Debug("using address type {0}", addressType);
        // Peers that call each other have no tokens.
        var seals = port is null ? new CallerSeals() : null;
        var options = new PeerOptions
        {
            Address = addressType == AddressType.Ipv4 ? IPAddress.Any : IPAddress.IPv6Any,
            Port = port ?? 0,
            MaxIncoming = port is null ? 0 : maxConnections,
            Seals = seals,
        };
        try
        {
            var run = this.run = new Run(new UdpPeer(this, options), seals, handler, addressType);
            token.Register(() => _ = Stop(run));
        }
        catch (IOException failure)
        {
            logger.Error(failure);
            throw new InvalidOperationException($"Couldn't start raknet peer :{failure.Message}", failure);
        }
        logger.Info("Raknet transport {0} started", type);
    }

    public async Task<IConnection> Connect(string endpoint, LinkPass pass)
    {
        logger.Debug("Connecting to endpoint {0}", endpoint);
        var run = this.run ?? throw new InvalidOperationException("Transport not started. Call Start before connect.");
        var name = HostOf(endpoint);
        var port = ushort.Parse(endpoint.AsSpan(endpoint.LastIndexOf(':') + 1));
        GameLog.Write(LogLevel.Info, $"add pending connection to host '{name}' on port '{port}' with socketIndex '0'");
        try
        {
            var host = new IPEndPoint(await Resolve(name, run.AddressType).ConfigureAwait(false), port);
            run.Seals?.Present(pass, host);
            var link = await run.Peer.Connect(host).ConfigureAwait(false);
            logger.Debug("Connection request to {0} accepted.", link.Remote);
            if (link.Tag is not Opening opening) throw new IOException("The link could not be set up.");
            logger.Trace("Task for the connection request to {0} completed.", link.Remote);
            return opening.Reported;
        }
        catch (Exception failure) when (failure is IOException or SocketException)
        {
            logger.Error(failure);
            throw new InvalidOperationException($"Connection attempt for endpoint {endpoint} failed.", failure);
        }
    }

    void IPeerListener.Opened(IPeerLink link)
    {
        try
        {
            logger.Trace("Connected to endpoint {0}", link.Remote);
            var manager = run?.Manager ?? throw new InvalidOperationException("The transport has stopped.");
            var source = new RakNetConnection(link, manager.GenerateNewConnectionId());
            var context = new PeerConnectedContext(source);
            connectionHandler.PeerConnected?.Invoke(context);
            var connection = context.Connection;
            manager.NewConnection(connection);
            ConnectionOpened?.Invoke(connection);
            connection.SendSystem((byte)MessageIDTypes.ID_CONNECTION_RESULT, frame => frame.WriteInt64(connection.Id));
            link.Tag = new Opening(source, connection, manager);
        }
        catch (Exception failure)
        {
            // Whatever a hook threw, the attempt must end, and it does so when it finds no tag.
            logger.Error(failure);
            link.Close();
        }
    }

    void IPeerListener.Received(IPeerLink link, ReadOnlySpan<byte> message)
    {
        if (link.Tag is not Opening opening) return;
        var stream = Frames.Copy(message);
        if (message[0] != (byte)MessageIDTypes.ID_CONNECTION_RESULT)
        {
            PacketReceived?.Invoke(new Packet(opening.Source, stream));
        }
        else if (message.Length > sizeof(long))
        {
            stream.Position = 1;
            Id = stream.ReadInt64();
        }
    }

    void IPeerListener.Closed(IPeerLink link, string reason)
    {
        logger.Trace(reason == CloseReasons.Lost ? "{0} lost the connection." : "{0} disconnected.", link.Remote);
        logger.Trace("Disconnected from endpoint {0}", link.Remote);
        if (link.Tag is not Opening opening) return;
        opening.Manager.CloseConnection(opening.Reported, reason);
        ConnectionClosed?.Invoke(opening.Reported);
        opening.Reported.ConnectionClosed?.Invoke(reason);
    }

    Task Stop(Run run)
    {
        if (Interlocked.CompareExchange(ref this.run, null, run) != run) return Task.CompletedTask;
        // On a thread of its own: stopping waits for the peer's threads, and the caller may be one of them, or the frame loop.
        return Task.Factory.StartNew(() =>
        {
            run.Peer.Dispose();
            logger.Info("Stopped raknet server.");
        }, CancellationToken.None, TaskCreationOptions.LongRunning, TaskScheduler.Default);
    }

    static async Task<IPAddress> Resolve(string host, AddressType addressType)
    {
        var addresses = IPAddress.TryParse(host, out var literal) ? [literal] : await Dns.GetHostAddressesAsync(host).ConfigureAwait(false);
        var preferred = addressType == AddressType.Ipv4
            ? null
            : Array.Find(addresses, a => a.AddressFamily == AddressFamily.InterNetworkV6);
        return preferred ?? Array.Find(addresses, a => a.AddressFamily == AddressFamily.InterNetwork)
            ?? throw new IOException($"{host} has no address.");
    }
}
