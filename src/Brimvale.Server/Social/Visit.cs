using Brimvale.Server.Players;
using Brimvale.Server.Raids;
using Veltrane;

namespace Brimvale.Server.Social;

/// <summary>One login, as its gateway presents it to the lobby. Any thread may call it.</summary>
sealed class Visit(LobbyDesk desk, Session session, Seat seat, IPlayerGrain player)
{
    readonly string userId = session.UserId!;
    readonly Lock turns = new();
    Task latest = Task.CompletedTask;
    Task? waiting;
    Status status = Status.Online;
    volatile bool searching;

    public Seat Seat => seat;
    public ShownLists Lists { get; } = new();
    public bool HasEnded { get; private set; }
    public bool ReportFailed { get; private set; }

    /// <summary>
    /// What was current when this connection first asked for game data; its game keeps that until it starts anew. Null: it has not asked.
    /// </summary>
    public string? Rules { get; set; }

    /// <summary>Sends a game that plays by other rules to fetch the new ones.</summary>
    /// <returns>To be thrown, for the call that will not be answered.</returns>
    public ClientException EndForNewRules()
    {
        session.Close(Protocol.NewGameData);
        return new(Refusals.OtherData);
    }

    /// <summary>Brings the lobby up to date. Reports go one after another, and those that have to wait become one.</summary>
    public Task Report()
    {
        lock (turns) return waiting ??= latest = ReportAfter(latest);
    }

    /// <summary>The lobby judges a wish by the player as he is now, and only a lobby that knows him is asked.</summary>
    public async Task<T> Ask<T>(Func<ILobbyGrain, string, Task<T>> wish)
    {
        await Report();
        return await wish(desk.Lobby, userId);
    }

    public void SetStatus(Status status)
    {
        this.status = status;
        Report().Ignore();
    }

    public void End()
    {
        HasEnded = true;
        Report().Ignore();
    }

    public async Task FindRaid(MatchMakingParamsDTO asked, string rules)
    {
        session.TellSearchStarted();
        string? refusal;
        try
        {
            refusal = await Ask((lobby, me) =>
            {
                searching = true;
                return lobby.FindRaid(me, GateChoice.Of(asked), asked.InRaidGroup, rules);
            });
        }
        catch (Exception failure) when (failure is OrleansException or TimeoutException)
        {
            // A silo is being replaced. To the client a failed call would mean that its connection is lost.
            refusal = Refusals.Interrupted;
        }
        if (refusal is not null) EndSearch(refusal);
    }

    /// <summary>The lobby has never heard of him, nor of his search.</summary>
    public void BeginAgain()
    {
        if (searching) EndSearch(Refusals.Interrupted);
        Report().Ignore();
    }

    public void Hear(News news)
    {
        if (news is SearchEnded ended) EndSearch(ended.Refusal);
        else Lists.Show(news);
    }

    /// <summary>At once, unless he has asked for too much of late.</summary>
    public Task TakeTurn() => desk.Turns.TakeTurn(userId);

    void EndSearch(string? refusal)
    {
        searching = false;
        if (refusal is not null) session.RefuseSearch(refusal);
    }

    async Task ReportAfter(Task earlier)
    {
        await earlier.ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing | ConfigureAwaitOptions.ForceYielding);
        await TakeTurn();
        lock (turns)
        {
            waiting = null;
            ReportFailed = false;
        }
        if (desk.IsClosed) return;
        try
        {
            if (HasEnded)
            {
                await desk.Lobby.Depart(userId, seat);
                desk.Remove(this);
            }
            else if (await player.GetCard(seat) is { } card)
            {
                desk.Meet(await desk.Lobby.Report(seat, card, status));
            }
        }
        catch
        {
            ReportFailed = true;
            throw;
        }
    }
}
