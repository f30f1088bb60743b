using Veltrane.Plugins.Authentication;

namespace KYR.Online;

/// <summary>Logs in, and is the game's way to the services of the server's main scene.</summary>
public sealed partial class OnlineServices : Component
{
    /// <summary>Null before the start and after <see cref="CleanServices"/>.</summary>
    public GameAssetsServices? GameAssetsServices { get; private set; }

    /// <summary>Null before the login.</summary>
    public static string? UserId => Authentication.UserId;

    static AuthenticationService Authentication => ClientProvider.GetService<AuthenticationService>()!;

    /// <summary>Builds the online object, which outlives the scenes.</summary>
    public static OnlineServices Create()
    {
        var node = new Node("Veltrane");
        node.MakePersistent();
        node.Attach<ClientBehaviour>();
        return node.Attach<OnlineServices>();
    }

    /// <summary>Ask for a service at each use: after a lost connection it is a new one.</summary>
    public static Task<T> Get<T>() where T : class => ClientProvider.GetService<T>(OnlineConstantValues.SERVICES_SCENE_ID);

    /// <summary>Logs in and makes sure of the five services that the game cannot start without.</summary>
    public async Task TaskInit(string streamingAssetsPath)
    {
        // Held on to, so that a start which was given up cannot build the provider a new client.
        var client = ClientProvider.Client;
        var authentication = Authentication;
        try
        {
            if (await authentication.Login() is not { Connected: true }) throw new OnlineException("Couldn't connect to services");
            await Find<ProfileService>();
            await Find<InventoryServices>();
            await Find<RewardServices>();
            await Find<CareerServices>();
            var assets = await Find<GameAssetsServices>();
            assets.Initialize(streamingAssetsPath);
            GameAssetsServices = assets;
            if (OnlineConstantValues.SecretKey is { } key && await (await Find<DevService>()).Knows(key))
                OnlineConstantValues.SharedKey = key;
        }
        catch (Exception failure) when (!client.IsDisposed)
        {
            GameLog.Write(LogLevel.Error, $"An error occured while initializing OnlineService :\n{failure.Message}");
            if (authentication.State == GameConnectionState.Authenticated) await authentication.Logout();
            throw;
        }

        Task<T> Find<T>() where T : class => client.Scenes.GetService<T>(OnlineConstantValues.SERVICES_SCENE_ID);
    }

    /// <summary>Closes the client and discards whatever was posted to the main thread. The next start builds a new client.</summary>
    public void CleanServices()
    {
        ClientProvider.Clean();
        MainThread.ResetActions();
        PrepareClient(KYRAuthSysteme.AuthParam());
    }

    /// <summary>Gives the provider all it needs for the next client.</summary>
    public void PrepareClient(Task<AuthParameters?> loginParameters)
    {
        GameAssetsServices = null;
        OnlineConstantValues.SharedKey = null;
        // One that was built before would know no server.
        ClientProvider.CloseClient();
        ClientBehaviour.Initialize(loginParameters);
        BrimvaleClientBehaviour.Initialize();
    }

    protected override void OnCreate()
    {
        MainThread.Initialize();
        // Other threads will queue jobs, but only this one may make the scheduler.
        JobScheduler.Create();
    }

    protected override void OnDestroy() => EngineLog.Info("I'm destroyed");

    public static class KYRAuthSysteme
    {
        /// <summary>No parameters: nobody can log in until the next start gives real ones.</summary>
        public static Task<AuthParameters?> AuthParam() => Task.FromResult<AuthParameters?>(null);
    }
}
