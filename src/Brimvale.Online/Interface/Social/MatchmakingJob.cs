using System.Text;
using Brimvale.Engine.Ui;
using Veltrane.Plugins.Matchmaking;
using static KYR.Online.ConnexionStateDisplayer;

namespace KYR.Online;

/// <summary>One search, from the request to the client's entry into the raid's scene.</summary>
public sealed class MatchmakingJob : AsyncJob
{
    /// <summary>Milliseconds of game time for the match and the way into its scene.</summary>
    const int Patience = 60_000;

    readonly Matchmaking owner;
    (MatchState State, MatchmakingResponse Response)? answer;
    long deadline;
    bool isUnwanted;

    internal MatchmakingJob(Matchmaking owner, MMRequestInfo requestInfo)
    {
        this.owner = owner;
        Name = "DoMatchmaking";
        operation = DoMM(requestInfo);
    }

    /// <summary>Why it failed, as lines of rich text.</summary>
    public StringBuilder ErrorMessages { get; } = new();

    public MatchInfo MatchInfo { get; private set; }

    /// <summary>Null until a match is found.</summary>
    public MatchmakingResponse? MatchmakingResponse { get; private set; }

    public bool IsCanceled => isUnwanted && MatchmakingResponse is null;

    bool InTime => TimeExtensions.timeMilli <= deadline;

    /// <summary>Asks the server to end the search. If a match was found first, the job goes on.</summary>
    public void Cancel() => isUnwanted = true;

    IEnumerator DoMM(MMRequestInfo requestInfo)
    {
        using var timing = new LoadingTiming("matchmaking research");
        EngineLog.Info("Job DoMatchmaking.Start");
        SingletonBVAPI.Events.matchMakingStarted.Invoke(requestInfo.MatchMakingParamsDTO);
        if (owner.GetOnlineService() is not { } service)
        {
            Fail(["Raids need a connection to the server."]);
            yield break;
        }

        service.OnMatchUpdateV2 += OnMatchUpdate;
        try
        {
            yield return Job.WaitFor(owner.MatchmakingTask(requestInfo));
            deadline = (long)TimeExtensions.timeMilli + Patience;
            // Not before: the server must know of the search that it is to end.
            while (answer is null && InTime && !isUnwanted) yield return null;
            if (answer is null && isUnwanted) yield return Job.WaitFor(service.CancelMatch());
            while (answer is null && InTime) yield return null;
        }
        finally
        {
            service.OnMatchUpdateV2 -= OnMatchUpdate;
        }

        if (answer is not var (state, response)) GiveUp();
        else if (state == MatchState.Success) yield return OnMatchFound(response);
        else
        {
            if (state == MatchState.Canceled) EngineLog.Info("MMResult: Cancelled".InRed());
            Fail(response.OptionalParameters ?? []);
        }
    }

    void OnMatchUpdate(MatchState matchState, MatchmakingResponse response) => MainThread.Post(() => answer ??= (matchState, response));

    IEnumerator OnMatchFound(MatchmakingResponse match)
    {
        var gameId = owner.GameSessionScene = match.GameId!;
        var joining = ClientProvider.GetService<GameSessionService>(gameId);
        EngineLog.Info($"MM. Match Found.Id:{gameId}".InGreen());
        MatchInfo = new((int)MatchState.Success, gameId);
        SingletonBVAPI.Events.MMFound.Invoke(MatchInfo);
        SetNewMMR(match);
        ConnexionStateDisplayer.Instance.GameId = gameId;
        Matchmaking.Show(ConnexionState.Matched);
        EngineLog.Info("GameSessionService. Try to get.");
        Matchmaking.Show(ConnexionState.JoiningGame);

        while (!joining.IsCompleted && InTime) yield return null;
        if (!joining.IsCompleted) GiveUp();
        else if (joining.IsCompletedSuccessfully)
        {
            EngineLog.Info("GameSessionService. Found.".InGreen());
            owner.Company = joining.Result;
            Matchmaking.Show(ConnexionState.Joined);
            JobContext.SetSuccessful();
        }
        else
        {
            EngineLog.Error($"MM error ({joining.Exception?.InnerException?.Message})");
            Matchmaking.Show(ConnexionState.Error);
            Fail([]);
        }
    }

    void SetNewMMR(MatchmakingResponse mmr)
    {
        MatchmakingResponse = mmr;
        ExtractTeamPlayers(mmr);
    }

    static void ExtractTeamPlayers(MatchmakingResponse mmr) =>
        OnlineServicesInterface.SetTeamMateList((mmr.Team1 ?? []).ConvertAll(player => new TeamMate { pseudo = player.Pseudo }));

    void GiveUp()
    {
        EngineLog.Info("MM.No answer from server.".InRed());
        Fail(["No answer from server."]);
    }

    void Fail(List<string> reasons)
    {
        // A reason may name another player.
        foreach (var reason in reasons) ErrorMessages.Append(RichText.Neutralise(reason ?? "")).Append('\n');
        JobContext.SetFailed();
    }
}
