using Brimvale.Net.Web;

namespace KYR.Online;

public sealed partial class OnlineServicesInterface
{
    Action<string>? disconnected;
    int stops;

    public bool Initialised { get; private set; }

    /// <summary>What to tell the player of the latest disconnection; null where its reason says it all.</summary>
    public string? DisconnectionMessage { get; private set; }

    /// <summary>Starts the game's own server if no other is chosen, logs in and finds the services. Its caller limits the wait.</summary>
    public IEnumerator AsyncInitialize(JobResult result)
    {
        if (Initialised)
        {
            EngineLog.Info("OSI.Already initialised. Do nothing");
            result.Success = true;
            yield break;
        }

        EngineLog.Info("*** initializing Online Services Interface***".InGreen());
        offlineGameAssetsServices = OfflineMode ? new() : null;
        offlineGameAssetsServices?.Initialize(Folders.PackagedGameData);
        CreateSubServices(new(networkMode), onlineServicesCache);
        if (!OfflineMode)
        {
            var connecting = Connect();
            yield return Job.WaitFor(connecting);
            result.Message = connecting.Result;
        }
        Initialised = result.Success = result.Message is null;
        if (Initialised) EngineLog.Info($"OSI.InitializeIfNeeded.Completed.Time: {Time.RealNow}");
    }

    /// <summary>Drops the jobs and the connection, and tells nobody.</summary>
    public void Stop()
    {
        stops++;
        JobScheduler.Instance.StopAndCleanJobs();
        StopSubServices();
        Initialised = false;
        try
        {
            onlineServices.CleanServices();
        }
        catch (Exception failure) when (failure is InvalidDataException or IOException or UnauthorizedAccessException)
        {
            // It ends by preparing the next client, which takes the identity's file. The next start tells the player of that.
        }
    }

    public void AddListenerToOnDisconnected(Action<string> listener) => disconnected += listener;
    public void RemoveListenerToOnDisconnected(Action<string> listener) => disconnected -= listener;

    /// <param name="reason">The client's own, or one of <see cref="Disconnection"/>.</param>
    public void InvokeOnDisconnected(string reason, string? message = null)
    {
        DisconnectionMessage = message;
        onlineServicesCache.Clear();
        foreach (var listener in Delegate.EnumerateInvocationList(disconnected)) EngineLog.Guard(reason, listener);
    }

    protected override void OnDestroy() => ClientProvider.OnDisconnected -= OnClientDisconnected;

    /// <returns>What to tell the player; null if all went well.</returns>
    async Task<string?> Connect()
    {
        if (!OnlineConstantValues.ServerEndpoints.TrueForAll(IsUsable)) return Disconnection.BadAddress;
        var trouble = Disconnection.NoOwnServer;
        var stopsBefore = stops;
        try
        {
            if (OnlineConstantValues.ServerEndpoints.Count == 0) await OnlineHooks.StartOwnServer();
            if (stops != stopsBefore) return Disconnection.Unreachable;
            trouble = Disconnection.NoIdentity;
            OnlineInitialization.InitOnlineServices(onlineServices, adminAuthentication);
            trouble = Disconnection.Unreachable;
            await onlineServices.TaskInit(Folders.PackagedGameData);
            ClientProvider.OnDisconnected -= OnClientDisconnected;
            ClientProvider.OnDisconnected += OnClientDisconnected;
            await onlineServicesCache.LoadServices();
            return null;
        }
        catch (Exception failure)
        {
            if (OnlineConstantValues.ServerEndpoints.Exists(address => WebAccess.Shared.MetStranger(new(address))))
                trouble = Disconnection.Stranger;
            EngineLog.Error($"{trouble} ({failure.Message})");
            return trouble;
        }
    }

    void OnClientDisconnected(string reason) => InvokeOnDisconnected(reason);

    static bool IsUsable(string address) => Uri.TryCreate(address, UriKind.Absolute, out var parsed) && WebAccess.IsSafe(parsed);
}

/// <summary>The reasons that the game itself gives for going offline, and what it then tells the player.</summary>
public static class Disconnection
{
    public const string FailedInit = "failedInit", OutdatedClient = "outdatedClient", Maintenance = "Server maintenance in progress";

    public const string Unreachable = "The server does not answer. Check your connection and try again.";
    public const string OldServer = "The server is too old for this game. Ask its host to update it.";
    public const string BadAddress = "That is no address of a Brimvale server. Copy it just as the server prints it.";
    public const string Stranger = "The server there is not the one that this address names. Ask its host for the address again.";
    public const string NoOwnServer = "The game could not open its saves. Is the disk full or write-protected?";
    public const string NoIdentity =
        "The file identity.pem beside your saves cannot be read. Put a copy of it back, or delete it to start as a new player.";
    public const string NoGameData = "Couldn't update client files !";
    public const string NoHero = "Your hero could not be loaded. Nothing is lost: try again.";
}
