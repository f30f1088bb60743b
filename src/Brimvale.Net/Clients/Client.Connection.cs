using System.Collections.Concurrent;
using Brimvale.Net.Peers;
using Brimvale.Net.Web;

namespace Veltrane;

public sealed partial class Client
{
    readonly Lock connectionChange = new();
    readonly HashSet<Scene> everConnected = [];

    /// <summary>Null before the first scene is asked for and after a loss: the next scene opens a new one.</summary>
    volatile IConnection? _serverConnection;

    /// <summary>Whom the latest connection leads to.</summary>
    volatile ServerName? server;

    /// <summary>Where that has answered over HTTP.</summary>
    volatile Uri? entrance;

    /// <summary>Why the latest connection ended, however early; null: it has not.</summary>
    public string? LastEnd { get; private set; }

    public bool IsConnected => _serverConnection is { State: ConnectionState.Connected };

    /// <summary>
    /// Closes the connection. A player who is logged in comes back by himself unless he was logged out or the client disposed.
    /// </summary>
    public void Disconnect()
    {
        StopSyncClock();
        _serverConnection?.Close();
    }

    /// <summary>Where to call an address of this connection's server. Null: it is another host's, and could do the player harm.</summary>
    public Uri? OnServer(Uri address) =>
        server is { } known && entrance is { } called && WebAccess.AreSame(address.IdnHost, RakNetTransport.HostOf(known.Endpoint))
            ? new UriBuilder(called) { Path = address.AbsolutePath }.Uri
            : null;

    Task<Packet?> UpdateServerMetadata(IConnection connection) =>
        SendSystemRequest(connection, SystemRequestIDTypes.ID_SET_METADATA,
            frame => _systemSerializer.Serialize(connection.Metadata, frame));

    async Task<IConnection> ConnectionFor(string sceneId, SceneEndpoint token)
    {
        if (_serverConnection is { } open)
        {
            RequireOwn(token);
            return open;
        }
        server = NameIn(token);
        entrance = token.Source ?? entrance;
        return await OpenConnection(sceneId, token, server.Endpoint).ConfigureAwait(false);
    }

    // Or a host could pass off another server's token as his own, have the player sign it, and be that player there.
    void RequireOwn(SceneEndpoint token)
    {
        if (server is { } known && NameIn(token) is var named && named != known)
            throw new InvalidDataException($"The token is for {named}, not for {known}.");
    }

    ServerName NameIn(SceneEndpoint token) => new(
        token.TokenData.Endpoints?.GetValueOrDefault(_transport.Name)
            ?? throw new InvalidDataException("The token names no server address."),
        token.TokenData.DeploymentId);

    async Task<IConnection> OpenConnection(string sceneId, SceneEndpoint signed, string endpoint)
    {
        var token = signed.TokenData;
        var connection = await ConnectTransport(endpoint, signed.Pass).ConfigureAwait(false);
        var line = $"Trying to connect to scene '{sceneId}' through endpoint : '{endpoint}' "
            + $"on application : '{token.Application}' with id : '{token.AccountId}'";
        GameLog.Write(LogLevel.Info, line);
        Logger.Log(LogLevel.Trace, sceneId, line);

        foreach (var (key, value) in _config.ClientMetadata) connection.Metadata[key] = value;
        // Behind the packets, because the last answers may still be waiting to be read.
        connection.ConnectionClosed += reason => _config.Dispatcher.AfterPackets(() => OnConnectionClosed(connection, reason));
        lock (connectionChange)
        {
            if (connection.State == ConnectionState.Disconnected) throw new DisconnectedException("it closed as soon as it was open");
            _serverConnection = connection;
        }
        await UpdateServerMetadata(connection).ConfigureAwait(false);
        if (token.Version > 0) StartSyncClock();
        return connection;
    }

    async Task<IConnection> ConnectTransport(string endpoint, LinkPass pass)
    {
        LastEnd = CloseReasons.Unheard;
        if (!_transport.IsRunning) await StartTransport(AddressType.Ipv6).ConfigureAwait(false);
        GameLog.Write(LogLevel.Info, $"Connecting transport... mode : {AddressType.Ipv6}");
        var host = entrance?.IdnHost ?? RakNetTransport.HostOf(endpoint);
        var port = endpoint[endpoint.LastIndexOf(':')..];
        try
        {
            // A name may also have an address where nobody listens, and to learn that takes seconds.
            return await _transport.Connect(WebAccess.AddressOf(host) + port, pass).ConfigureAwait(false);
        }
        catch (InvalidOperationException failure) when (!IsDisposed)
        {
            if (failure.InnerException is { Message: CloseReasons.Full })
            {
                // The pass is used up: a second call would get no answer.
                LastEnd = CloseReasons.Full;
                throw;
            }
            GameLog.Write(LogLevel.Error, "Connection ipv6 failed, trying in ipv4");
            try
            {
                await StartTransport(AddressType.Ipv4).ConfigureAwait(false);
                return await _transport.Connect(host + port, pass).ConfigureAwait(false);
            }
            catch (InvalidOperationException second)
            {
                GameLog.Write(LogLevel.Error, $"create new transport ipv4 exception : {second.Message}");
                // Or a server with only an IPv6 address could never be reached again.
                await StartTransport(AddressType.Ipv6).ConfigureAwait(false);
            }
            throw;
        }
    }

    Task StartTransport(AddressType addressType) =>
        _transport.Start("client", new ConnectionHandler(this), port: null, (ushort)(_config.MaxPeers + 1), addressType, lifetime.Token);

    void OnConnectionClosed(IConnection connection, string reason)
    {
        Scene[] scenes;
        lock (connectionChange)
        {
            if (_serverConnection != connection) return;
            StopSyncClock();
            sceneDispatcher.Clear();
            scenes = [.. everConnected];
            everConnected.Clear();
            foreach (var scene in scenes) scene.EndReason = reason;
            _serverConnection = null;
        }
        requests.FailPending(connection, reason);
        // Each in a step of its own, so that one faulty observer cannot keep the news from the others.
        foreach (var scene in scenes) _config.Dispatcher.AfterPackets(() => Lose(scene, reason));
        _config.Dispatcher.AfterPackets(() => OnDisconnected?.Invoke(reason));
    }

    /// <param name="Certificate">Private addresses repeat from home to home; certificates don't.</param>
    sealed record ServerName(string Endpoint, string? Certificate);

    sealed class ConnectionHandler(Client owner) : IConnectionManager
    {
        readonly ConcurrentDictionary<long, IConnection> open = new(concurrencyLevel: 1, capacity: 1);
        long lastId = -1;

        public long GenerateNewConnectionId() => Interlocked.Increment(ref lastId);

        public void NewConnection(IConnection connection)
        {
            owner.LastEnd = null;
            open[connection.Id] = connection;
        }

        public IConnection? GetConnection(long id) => open.GetValueOrDefault(id);

        public void CloseConnection(IConnection connection, string reason)
        {
            owner.LastEnd = reason;
            open.TryRemove(connection.Id, out _);
        }
    }
}
