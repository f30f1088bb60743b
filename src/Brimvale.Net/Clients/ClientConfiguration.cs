using Brimvale.Net.Login;
using Brimvale.Net.Web;
using Veltrane.Plugins.Authentication;

namespace Veltrane;

/// <summary>Everything that one <see cref="Client"/> is built from.</summary>
public sealed partial class ClientConfiguration
{
    public const string LocalDevEndpoint = "http://127.0.0.1:8081/";

    static readonly CodecTable PlatformCodecs = new CodecTable().AddPlatformRecords();

    int endpointIndex = Random.Shared.Next(ushort.MaxValue);

    public ClientConfiguration()
    {
        MainThread.Initialize();
        UseCodecs(PlatformCodecs);
    }

    public bool IsLocalDev { get; set; }

    /// <summary>Base addresses of the server's web side; requests take them in turn.</summary>
    public List<string>? ServerEndpoints { get; set; }

    public string? Account { get; set; }
    public string? Application { get; set; }
    public int PingInterval { get; set; } = 5000;
    public ushort MaxPeers { get; set; } = 20;

    /// <summary>How long a request or an awaited call waits for a server that is still connected but does not answer.</summary>
    public TimeSpan CallTimeout { get; set; } = TimeSpan.FromSeconds(45);

    /// <summary>The pause after each failed attempt to log in again.</summary>
    public TimeSpan ReconnectDelay { get; set; } = TimeSpan.FromSeconds(5);

    public Task<AuthParameters?>? TaskGetAuthParameters { get; set; }

    /// <summary>Signs each login. Null: the parameters go out as they are.</summary>
    public InstallIdentity? Identity { get; set; }

    /// <summary>No game stands behind this client: there is no main thread to post to, and no log to write in.</summary>
    public bool Unattended { get; set; }

    public WebAccess Web { get; set; } = WebAccess.Shared;
    public ILogger Logger { get; set; } = NullLogger.Instance;
    public IScheduler Scheduler { get; set; } = new DefaultScheduler();
    public IPacketDispatcher Dispatcher { get; set; } = new DefaultPacketDispatcher(GameLog.Write);
    public List<ISerializer> Serializers { get; } = [];
    public List<IClientPlugin> Plugins { get; } = [new RpcClientPlugin()];

    public Func<IDependencyResolver, ITransport> TransportFactory { get; set; } =
        resolver => new RakNetTransport(resolver.Resolve<ILogger>(), resolver.Resolve<IConnectionHandler>());

    internal Dictionary<string, string> ClientMetadata { get; } = [];

    public static ClientConfiguration ForAccount(string? account, string? application) =>
        new() { Account = account, Application = application, IsLocalDev = true };

    public void AddPlugin(IClientPlugin plugin) => Plugins.Add(plugin);

    /// <summary>The records that this client can send and read; the table must hold the platform's own too.</summary>
    public void UseCodecs(CodecTable codecs)
    {
        void Warn(string line) => Logger.Log(LogLevel.Warn, MsgPackSerializer.LogCategory, line);
        Serializers.Clear();
        Serializers.AddRange(new MsgPackSerializer(codecs, Warn), new MsgPackMapSerializer(codecs, Warn));
    }

    public Uri GetApiEndpoint() => new(ServerEndpoints switch
    {
        [_, ..] listed => listed[Interlocked.Increment(ref endpointIndex) % listed.Count],
        [] when IsLocalDev => LocalDevEndpoint,
        _ => throw new ArgumentException("No server endpoint is configured."),
    });

    internal ISerializer Serializer(string name) => Serializers.First(serializer => serializer.Name == name);
}
