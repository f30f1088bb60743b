using System.Security.Cryptography;
using Brimvale.Net.Peers;
using Brimvale.Net.Web;

namespace KYR.Online;

public sealed partial class OnlineServicesInterface
{
    Action<Disconnection>? disconnected;
    int stops;

    public bool Initialised { get; private set; }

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
        subServices = new(new(networkMode), onlineServicesCache, offlineGameAssetsServices, onlineServices);
        if (!OfflineMode)
        {
            var connecting = StartOnlineServicesIfNeeded();
            yield return Job.WaitFor(connecting);
            result.Message = connecting.Result is { } trouble ? DisconnectionMessage.Of(trouble) : null;
        }
        Initialised = result.Success = result.Message is null;
        if (Initialised) EngineLog.Info($"OSI.InitializeIfNeeded.Completed.Time: {Time.RealNow}");
    }

    /// <summary>Drops the jobs and the connection, and tells nobody.</summary>
    public void Stop()
    {
        stops++;
        JobScheduler.Instance.StopAndCleanJobs();
        subServices?.Stop();
        Initialised = false;
        try
        {
            onlineServices.CleanServices();
        }
        catch (Exception failure) when (failure is InvalidDataException or IOException or UnauthorizedAccessException
            or CryptographicException or PlatformNotSupportedException)
        {
            // It ends by preparing the next client, which takes the identity's file. The next start tells the player of that.
        }
    }

    public void AddListenerToOnDisconnected(Action<Disconnection> listener) => disconnected += listener;
    public void RemoveListenerToOnDisconnected(Action<Disconnection> listener) => disconnected -= listener;

    /// <param name="message">What to tell the player; null where the reason says it all.</param>
    public void InvokeOnDisconnected(DisconnectionReason reason, string? message = null)
    {
        var end = new Disconnection(reason, message);
        onlineServicesCache.Clear();
        foreach (var listener in Delegate.EnumerateInvocationList(disconnected)) EngineLog.Guard(end, listener);
    }

    protected override void OnDestroy() => ClientProvider.OnDisconnected -= InvokeOnDisconnectedInMainThread;

    /// <returns>Null: all went well.</returns>
    async Task<ConnectionTrouble?> StartOnlineServicesIfNeeded()
    {
        if (!OnlineConstantValues.ServerEndpoints.TrueForAll(IsUsable)) return ConnectionTrouble.BadAddress;
        // What a failure of the step under way would mean.
        var trouble = ConnectionTrouble.NoOwnServer;
        var stopsBefore = stops;
        try
        {
            if (OnlineConstantValues.ServerEndpoints.Count == 0) await OnlineHooks.StartOwnServer();
            if (stops != stopsBefore) return ConnectionTrouble.Unreachable;
            trouble = ConnectionTrouble.NoIdentity;
            OnlineInitialization.InitOnlineServices(onlineServices);
            trouble = ConnectionTrouble.Unreachable;
            await onlineServices.TaskInit(Folders.PackagedGameData);
            ClientProvider.OnDisconnected -= InvokeOnDisconnectedInMainThread;
            ClientProvider.OnDisconnected += InvokeOnDisconnectedInMainThread;
            await onlineServicesCache.LoadServices();
            return null;
        }
        catch (Exception failure)
        {
            // The player's sentence is logged when he is told, and says all of this one.
            if (failure is OwnServerException { Trouble: var known }) return known;
            EngineLog.Error(failure.Message);
            if (trouble == ConnectionTrouble.NoIdentity && failure is CryptographicException or PlatformNotSupportedException)
                trouble = ConnectionTrouble.NoKeys;
            if (ClientProvider.LastEnd == CloseReasons.Unheard) trouble = ConnectionTrouble.Unheard;
            if (ClientProvider.LastEnd == CloseReasons.Full) trouble = ConnectionTrouble.Full;
            if (ClientProvider.LastEnd?.StartsWith(CloseReasons.Crowded, StringComparison.Ordinal) == true)
                trouble = ConnectionTrouble.Crowded;
            if (OnlineConstantValues.ServerEndpoints.Exists(address => WebAccess.Shared.MetStranger(new(address))))
                trouble = ConnectionTrouble.Stranger;
            if (OnlineConstantValues.ServerEndpoints.Exists(address => WebAccess.Shared.MetNameless(new(address))))
                trouble = ConnectionTrouble.Nameless;
            if (OnlineConstantValues.ServerEndpoints.Exists(address => WebAccess.MissesFingerprint(new(address))))
                trouble = ConnectionTrouble.NoFingerprint;
            if (OnlineConstantValues.ServerEndpoints.Exists(address => WebAccess.MetExpired(new(address))))
                trouble = ConnectionTrouble.Expired;
            return trouble;
        }
    }

    void InvokeOnDisconnectedInMainThread(string reason) => InvokeOnDisconnected(new(reason));

    static bool IsUsable(string address) => Uri.TryCreate(address, UriKind.Absolute, out var parsed) && WebAccess.IsSafe(parsed);
}
