using static KYR.Online.ConnexionStateDisplayer;

namespace KYR.Online;

/// <summary>Finds a raid for a request, and brings the client into its scene.</summary>
public sealed class Matchmaking(NetworkMode mode, OnlineServicesCache cache) : BaseOSI(mode, cache)
{
    const string Provider = "matchmaking-sample";

    MatchmakingService? matchmakingService;

    public bool IsInitialized { get; private set; }

    /// <summary>Tells who is in the raid's scene, and who has left it. Null outside an online raid.</summary>
    public GameSessionService? Company { get; internal set; }

    /// <summary>The scene of the latest match, until it is left.</summary>
    internal string? GameSessionScene { get; set; }

    /// <summary>Null offline, and while the matchmaker could not be reached.</summary>
    public MatchmakingService? GetOnlineService() => matchmakingService;

    public IEnumerator AsyncInitialize()
    {
        IsInitialized = true;
        if (!OfflineMode && matchmakingService is null) yield return Job.WaitFor(InitMMService());
    }

    public MatchmakingJob DoMatchmaking(MMRequestInfo requestInfo)
    {
        DisconnectFromRaidSession();
        var job = new MatchmakingJob(this, requestInfo);
        JobScheduler.Instance.PushParallelizedJob(job);
        return job;
    }

    public void DisconnectFromRaidSession()
    {
        if (!string.IsNullOrEmpty(GameSessionScene)) ClientProvider.DisconnectScene(GameSessionScene);
        GameSessionScene = null;
        Company = null;
    }

    /// <summary>Sends the request. It never fails: a server that does not take a search counts as lost.</summary>
    internal async Task MatchmakingTask(MMRequestInfo requestInfo)
    {
        var online = OnlineServicesInterface.Instance;
        EngineLog.Info("[OnlineMatchmaking. start finding a match".InCyan());
        Show(ConnexionState.Matchmaking);
        var career = (int)BVCharacterController.CurrentCareerType;
        var search = matchmakingService!.FindMatch(Provider, online.GetUserId(), [career, career, career], requestInfo);
        await search.ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing | ConfigureAwaitOptions.ContinueOnCapturedContext);
        // A restart has closed the connection itself.
        if (matchmakingService is null) return;

        EngineLog.Info("OnlineMatchmaking. Task terminated");
        EngineLog.Info(search.IsFaulted ? "Matchmaking. search ended.Failure".InRed() : "Matchmaking.Search ended.Ok.");
        Show(search.IsFaulted ? ConnexionState.Error : ConnexionState.Matched);
        if (search.Exception is { InnerException: var failure })
            online.InvokeOnDisconnected(DisconnectionReason.CallFailed, (failure as ClientException)?.Message);
    }

    public override void Stop() => matchmakingService = null;

    internal static void Show(ConnexionState state) => ConnexionStateDisplayer.Instance.UpdateConnexionState(state);

    async Task InitMMService()
    {
        EngineLog.Info("MMService. Begin search ".InGreen());
        matchmakingService = await ClientProvider.GetService<MatchmakingService>(Protocol.MatchmakerScene);
    }
}
