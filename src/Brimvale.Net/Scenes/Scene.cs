using Veltrane.Dto;

namespace Veltrane;

/// <summary>A named service of the server that the client joins. Declare its routes first, then connect it.</summary>
public sealed partial class Scene
{
    public const string LeftReason = "Client disconnected from the server";

    readonly Client _client;
    readonly PluginBuildContext _pluginCtx;
    readonly Dictionary<string, string> _metadata;
    readonly Lock stateChange = new();
    bool joined;

    public Scene(IConnection connection, Client client, string id, string token, SceneInfosDto dto, PluginBuildContext pluginCtx,
        VeltraneResolver res)
    {
        HostConnection = connection;
        _client = client;
        Id = id;
        Token = token;
        _pluginCtx = pluginCtx;
        _metadata = dto.Metadata ?? [];
        DependencyResolver = new VeltraneResolver(res);
        Host = new ScenePeer(this);
        foreach (var route in dto.Routes ?? []) remoteRoutes.Add(route.Name!, new Route(this, route.Name!, route.Handle, route.Metadata));
    }

    public string Id { get; }
    public string Token { get; }

    /// <summary>The first byte of this scene's frames; 0 until it is connected.</summary>
    public byte Handle { get; private set; }

    public IConnection HostConnection { get; }
    public IScenePeer Host { get; }
    public VeltraneResolver DependencyResolver { get; }
    public ConnectionState ConnectionState { get; private set; }
    public bool Connected => ConnectionState == ConnectionState.Connected;

    /// <summary>Raised before the change: observers still read the old <see cref="ConnectionState"/>.</summary>
    public Action<ConnectionStateCtx>? OnSceneConnectionStateChanged { get; set; }

    /// <summary>Why it was last left or lost; null while that has not happened.</summary>
    internal string? EndReason { get; set; }

    ILogger Logger => _client.Logger;

    /// <inheritdoc cref="Client.OnServer"/>
    public Uri? OnServer(Uri address) => _client.OnServer(address);

    public string? GetHostMetadata(string key) => _metadata.GetValueOrDefault(key);

    public async Task Connect()
    {
        await _client.ConnectToScene(this, Token, localRoutes.Values).ConfigureAwait(false);
        lock (stateChange)
        {
            // The connection can go between the server's answer and this line.
            if (EndReason is { } reason) throw new DisconnectedException(reason);
            Logger.Info("Successfully connected to scene : '{0}'.", Id);
            SetConnectionState(ConnectionState.Connected);
        }
    }

    public async Task Disconnect()
    {
        if (ConnectionState == ConnectionState.Disconnected) return;
        SetConnectionState(ConnectionState.Disconnecting);
        Logger.Trace(LeftReason);
        await _client.Disconnect(this, Handle).ConfigureAwait(false);
        SetConnectionState(ConnectionState.Disconnected, LeftReason);
    }

    /// <summary>Tells the plug-ins, once for each time the scene was joined.</summary>
    internal void AnnounceEnd()
    {
        if (Interlocked.Exchange(ref joined, false)) _pluginCtx.SceneDisconnected?.Invoke(this);
    }

    internal void SetConnectionState(ConnectionState state, string reason = "")
    {
        lock (stateChange)
        {
            try
            {
                OnSceneConnectionStateChanged?.Invoke(new ConnectionStateCtx(state, reason));
            }
            finally
            {
                ConnectionState = state;
            }
        }
    }
}
