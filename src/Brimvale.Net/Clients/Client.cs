using System.Diagnostics;
using Veltrane.Plugins.Authentication;

namespace Veltrane;

/// <summary>One player's connection to the server, with the scenes on it. The game has one, behind <see cref="ClientProvider"/>.</summary>
public sealed partial class Client : IDisposable
{
    const string Platform = "Brimvale";

    readonly ClientConfiguration _config;
    readonly PluginBuildContext _pluginCtx = new();
    readonly ISerializer _systemSerializer;
    readonly RequestProcessor requests;
    readonly SceneDispatcher sceneDispatcher = new();
    readonly ITransport _transport;
    readonly CancellationTokenSource lifetime = new();
    int _disposed;

    public Client(ClientConfiguration configuration)
    {
        _config = configuration;
        _systemSerializer = configuration.Serializer(MsgPackMapSerializer.NAME);
        var arraySerializer = configuration.Serializer(MsgPackSerializer.NAME);
        Scenes = new SceneCache(this);

        DependencyResolver.RegisterComponent(configuration);
        DependencyResolver.Register(() => configuration.Logger);
        DependencyResolver.Register(() => new ApiClient(configuration, DependencyResolver));
        DependencyResolver.Register<ITokenHandler>(() => new TokenHandler(arraySerializer));
        DependencyResolver.RegisterComponent(new IConnectionHandler());
        DependencyResolver.RegisterComponent(new IClock(this));
        DependencyResolver.Register(configuration.TransportFactory);

        requests = new RequestProcessor(arraySerializer, Logger);
        configuration.Dispatcher.AddProcessor(requests);
        configuration.Dispatcher.AddProcessor(sceneDispatcher);

        foreach (var plugin in configuration.Plugins) plugin.Build(_pluginCtx);
        _pluginCtx.ClientCreated?.Invoke(this);

        _transport = DependencyResolver.Resolve<ITransport>();
        var metadata = configuration.ClientMetadata;
        metadata.Add("serializers", string.Join(',', configuration.Serializers.Select(serializer => serializer.Name)));
        metadata.Add("transport", _transport.Name);
        metadata.Add("version", "1.1.0");
        metadata.Add("platform", Platform);
        metadata.Add("protocol", "2");
        DependencyResolver.Resolve<AuthenticationService>().OnGetAuthParameters = configuration.TaskGetAuthParameters;

        Logger.Trace("creating client");
        _transport.PacketReceived += configuration.Dispatcher.DispatchPacket;
        _watch = Stopwatch.StartNew();
    }

    /// <summary>The connection has closed, for the given reason. Raised on a pool thread.</summary>
    public event Action<string>? OnDisconnected;

    public VeltraneResolver DependencyResolver { get; } = new();
    public ILogger Logger => _config.Logger;
    public SceneCache Scenes { get; }
    public bool IsDisposed => _disposed != 0;

    public void Dispose()
    {
        if (Interlocked.Exchange(ref _disposed, 1) != 0) return;
        Disconnect();
        lifetime.Cancel();
        _pluginCtx.ClientDestroyed?.Invoke(this);
    }

    async Task<TResult?> SendSystemRequest<TParam, TResult>(IConnection connection, SystemRequestIDTypes id, TParam parameter)
    {
        try
        {
            var reply = await SendSystemRequest(connection, id, frame => _systemSerializer.Serialize(parameter, frame))
                .ConfigureAwait(false);
            return reply is null ? default : _systemSerializer.Deserialize<TResult>(reply.Stream);
        }
        catch (Exception failure)
        {
            throw new InvalidOperationException($"pakcet fail : {failure.Message}", failure);
        }
    }

    // A request that times out keeps its id, so that a late reply cannot be taken for another's.
    Task<Packet?> SendSystemRequest(IConnection connection, SystemRequestIDTypes id, Action<Stream> writer,
        PacketPriority priority = PacketPriority.MEDIUM_PRIORITY) =>
        requests.SendSystemRequest(connection, (byte)id, writer, priority).WaitAsync(_config.CallTimeout);
}
