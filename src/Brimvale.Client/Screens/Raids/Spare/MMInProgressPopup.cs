using Brimvale.Content;
using KYR.Online;

namespace BV.UI;

/// <summary>Searches for a raid and joins it, like <see cref="Popup_Matchmaking"/>, and shows how far the connection has come.</summary>
public sealed class MMInProgressPopup : RaidInformation
{
    readonly Row participants = Kit.Marchers(Side.Usual);
    readonly Button dbgStartRaidSession, dbgForceStopRaidSession;
    readonly Label dbgMMState = new("", Texts.PaperHeading), dbgMMInfo = Kit.Paragraph("", Texts.PaperSmall);
    readonly MMRequestInfo request;

    /// <param name="request">Null: one that names no raid, which the server refuses.</param>
    public MMInProgressPopup(MMRequestInfo? request = null) : base("Matchmaking", "swords")
    {
        this.request = request ?? new();
        dbgStartRaidSession = DebugButton("Start Raid Session");
        dbgForceStopRaidSession = DebugButton("Stop Raid Session");
        frame.Body.With(
            participants, dbgMMState, Kit.Paragraph(this.request.MatchMakingParamsDTO.ToPrettyString(), Texts.PaperSmall), dbgMMInfo);
        frame.AddButtons(dbgStartRaidSession.Hidden(), dbgForceStopRaidSession.Hidden(), Kit.Button("Cancel", Theme.Plain, () =>
        {
            EngineLog.Info("MMInProgressPopup.Cancel");
            Close();
        }));
    }

    /// <summary>For the raid that a new player begins with.</summary>
    public static void OpenForFirstRaid()
    {
        var region = Authored.Game.Regions[0];
        var raid = new MatchMakingParamsDTO(region.raidRegionID, region.Counters().First().raidMapID, RaidGateID: 0);
        PopupManager.PopWindow(() => new MMInProgressPopup(new() { MatchMakingParamsDTO = raid }));
    }

    protected override void OnStart() => StartRoutine(Fsm());

    protected override void Step()
    {
        var connexion = ConnexionStateDisplayer.Instance;
        dbgMMState.Text = $"{connexion.PublicConnexionState}";
        dbgMMInfo.Text = $"CnxState:{connexion.PublicConnexionState}\nGameId:{connexion.GameId}";
    }

    static Button DebugButton(string caption) =>
        Kit.Button(caption, Theme.Plain, () => EngineLog.Info($"MMInProgressPopup.{caption}"), size: ButtonSize.Small);

    IEnumerator Fsm()
    {
        var scheduler = SingletonBVAPI.API.gameScheduler;
        scheduler.playerCharacterID = GameScheduler.NoPlayer;
        if (OnlineServicesInterface.OfflineMode)
        {
            participants.Active = false;
            yield break;
        }

        var search = OnlineServicesInterface.Instance.Matchmaking.DoMatchmaking(request);
        yield return search.JobContext.WaitUntilFinished();
        if (!search.JobContext.IsSuccessful)
        {
            EngineLog.Info("MMInProgressPopup.Fsm.MM -> FAILURE ".InRed());
            Close();
            yield break;
        }
        EngineLog.Info("MMInProgressPopup.Fsm.MM -> Success ".InGreen());
        scheduler.playerCharacterID = (int)BVCharacterController.CurrentCareerType;
        // On the client itself: it must not be left half-way if this window goes.
        var client = OnlineGameplayClient.Instance!;
        var failed = false;
        yield return client.StartRoutine(client.StartClientJob(search.MatchInfo.MatchId!, reason =>
        {
            EngineLog.Warning(reason);
            failed = true;
        }));
        if (failed) Close();
        else
        {
            dbgStartRaidSession.Active = false;
            dbgForceStopRaidSession.Active = true;
        }
    }
}
