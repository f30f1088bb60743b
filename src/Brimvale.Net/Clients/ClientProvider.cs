using Brimvale.Net.Login;
using Veltrane.Plugins.Authentication;

namespace Veltrane;

/// <summary>The game's door to its one client, which is built on first need from the settings given here.</summary>
public static partial class ClientProvider
{
    static readonly Lock Building = new();
    static ClientProviderImpl instance = new();

    /// <summary>Called on the main thread with the reason.</summary>
    public static event Action<string> OnDisconnected
    {
        add => instance.Disconnected += value;
        remove => instance.Disconnected -= value;
    }

    public static bool DebugLog { get => instance.DebugLog; set => instance.DebugLog = value; }
    public static InstallIdentity? Identity { get => instance.Identity; set => instance.Identity = value; }
    public static Task<AuthParameters?>? OnRequestAuthParameters { get => instance.AuthParameters; set => instance.AuthParameters = value; }

    /// <summary>Sees each new configuration before its client is built: the place to add plug-ins.</summary>
    public static Action<ClientConfiguration>? OnClientConfiguration { get => instance.Configure; set => instance.Configure = value; }

    public static Client Client
    {
        get
        {
            lock (Building) return instance.Client ??= instance.InitClient();
        }
    }

    /// <inheritdoc cref="Client.LastEnd"/>
    public static string? LastEnd => instance.Client?.LastEnd;

    public static bool IsConnected => instance.Client?.IsConnected == true;

    public static void SetAccountId(string accountId) => instance.AccountId = accountId;
    public static void SetApplicationName(string applicationName) => instance.ApplicationName = applicationName;
    public static void SetServerEndpoint(List<string> endpoints) => instance.ServerEndpoints = endpoints;

    public static T? GetService<T>() where T : class => Client.DependencyResolver.TryResolve<T>(out var service) ? service : null;
    public static Task<T> GetService<T>(string sceneId) where T : class => Client.Scenes.GetService<T>(sceneId);

    public static void DisconnectScene(string sceneId) => instance.Client?.Scenes.DisconnectScene(sceneId);

    /// <summary>The next use builds a new client from the same settings.</summary>
    public static void CloseClient()
    {
        Client? closing;
        lock (Building)
        {
            closing = instance.Client;
            instance.Client = null;
        }
        closing?.Dispose();
    }

    /// <summary>Closes the client and forgets every setting and listener.</summary>
    public static void Clean()
    {
        ClientProviderImpl dropped;
        lock (Building)
        {
            dropped = instance;
            instance = new ClientProviderImpl();
        }
        dropped.Disconnected = null;
        dropped.Client?.Dispose();
    }

    sealed class ClientProviderImpl
    {
        public string? AccountId, ApplicationName;
        public List<string>? ServerEndpoints;
        public bool DebugLog;
        public InstallIdentity? Identity;
        public Task<AuthParameters?>? AuthParameters;
        public Action<ClientConfiguration>? Configure;
        public Action<string>? Disconnected;
        public Client? Client;

        public Client InitClient()
        {
            var config = ClientConfiguration.ForAccount(AccountId, ApplicationName);
            if (string.IsNullOrEmpty(AccountId) || string.IsNullOrEmpty(ApplicationName))
                GameLog.Write(LogLevel.Error, "AccountId or Application name are not set. Cannot connect to remoteScene");
            if (ServerEndpoints is [_, ..]) config.ServerEndpoints = ServerEndpoints;
            else GameLog.Write(LogLevel.Error, "No server EndPoints");
            config.AddPlugin(new AuthenticationPlugin());
            config.AddPlugin(new FederatedAuthenticationPlugin());
            if (DebugLog) config.Logger = DebugLogger.Instance;
            config.TaskGetAuthParameters = AuthParameters;
            config.Identity = Identity;
            Configure?.Invoke(config);

            var client = new Client(config);
            client.OnDisconnected += reason =>
            {
                if (Disconnected is not null) MainThread.Post(() => Disconnected?.Invoke(reason));
            };
            return client;
        }
    }
}
