using Brimvale.Art.Sounds;
using KYR.Online;

namespace BV.UI;

/// <summary>
/// Finds a group for a raid and brings the player there. Every failure ends in a prompt that reloads the menu, which also fetches
/// the keys of a raid that never began.
/// </summary>
public sealed class Popup_Matchmaking : BaseBrimvalePopup
{
    readonly string progressTextWhenSearching = "Searching for mighty group...", progressTextWhenFound = "Getting ready for epic fight...";

    readonly Image medal = new Image(Mounts.Medallion(Theme.Plain)).Sized(Side.Large, Side.Large), raidIcon = new();
    readonly Image flash = new(Mounts.Glow) { Additive = true, Tint = Theme.Sun, Opacity = 0 };
    readonly Label raidName = new("", Texts.LargeTitle), gateName = new("", Texts.Heading.Colored(Theme.Sun));
    readonly Label progressText = Kit.Paragraph("", Texts.SmallTitle.Colored(Theme.Cream));
    readonly Button cancelButton;
    Routine? fsm;
    MatchmakingJob? search;

    public Popup_Matchmaking()
    {
        // The server goes on with a search that nobody waits for any more.
        closeOnBackButton = false;
        cancelButton = Kit.Button("Cancel", Theme.Plain, OnCancel);
        var plate = new Column(Gap.Usual) { Padding = new(Gap.Group, Side.Large / 2 + Gap.Group, Gap.Group, Gap.Group), Fit = Fit.Height }
            .Sized(900, 0).On(Frames.Plate).With(raidName, gateName, Kit.Marchers(Side.Usual), progressText, cancelButton);
        Mount(plate.Fitted(Point.Center)).With(new RectNode { IgnoresLayout = true }.Centered(Point.Top, 0, 0, Side.Large, Side.Large).With(
            Kit.Halo(Theme.Sun, 900).Centered(Point.Center, 0, 0, 900, 900),
            medal.Fill().With(raidIcon.Fill(Gap.Group + Gap.Tight)),
            flash.Fill(-Side.Large)));
    }

    /// <summary>Not in a new player's first raid, nor once a match is found.</summary>
    public bool ableToCancel { get; set; } = true;

    static CoreEventHolder Events => SingletonBVAPI.Events;

    protected override bool ClosesWhileOpening => true;

    public void Initialize(MatchMakingParamsDTO p)
    {
        SingletonBVAPI.UnregisterFromAllEvents(this);
        var catalogue = SingletonBVAPI.API.objectMapper;
        if (catalogue.SafeGet(p.RaidCounterID) is RaidCounter counter
            && DailyRaid.GetOpenGateIndex(counter, p.RaidGateID, ServerTime.Now()) is var index && counter.IsRaidGateIndexValid(index))
        {
            raidIcon.Picture = Icons.Get(counter.iconPath);
            raidName.Text = counter.counterName;
            var gate = counter.raidGates[index];
            gateName.Text = gate.raidGateFullName ?? "";
            EngineLog.Guard(() => ArenaScenes.PrepareFor(gate, catalogue));
        }
        cancelButton.Active = ableToCancel;
        progressText.Text = progressTextWhenSearching;
        EngineLog.Info("Initialized Popup_Matchmaking. Starting MM FSM.");
        this.StopAndStartCoroutine(ref fsm, Fsm(p));
    }

    /// <summary>It closes when the server has ended the search: until then a match can still be found, and its key be spent.</summary>
    public void OnCancel()
    {
        cancelButton.Dimmed().GetBelow<Label>()!.Text = "Canceling";
        if (ableToCancel) search?.Cancel();
    }

    protected override void OnClosing()
    {
        base.OnClosing();
        this.DestroyCoroutine(ref fsm);
        SingletonBVAPI.UnregisterFromAllEvents(this);
    }

    IEnumerator Fsm(MatchMakingParamsDTO mmParams)
    {
        SingletonBVAPI.API.gameScheduler.playerCharacterID = GameScheduler.NoPlayer;
        EngineLog.Info($"MM.FSM. Region:{mmParams.RaidRegionID} Counter:{mmParams.RaidCounterID}");
        if (OnlineServicesInterface.OfflineMode) yield break;

        this.Listen(Events.MMFound, OnMatchmakingFound);
        search = OnlineServicesInterface.Instance.Matchmaking.DoMatchmaking(new() { MatchMakingParamsDTO = mmParams });
        yield return search.JobContext.WaitUntilFinished();
        if (!search.JobContext.IsSuccessful)
        {
            EngineLog.Info("Popup_Matchmaking.Fsm.MM -> FAILURE ".InRed());
            if (search.IsCanceled)
            {
                FriendsController.SayIdle();
                Close();
                yield break;
            }
            Fail($"Matchmaking failed.\n{search.ErrorMessages}".TrimEnd(), andClose: true);
            yield break;
        }
        EngineLog.Info("Popup_Matchmaking.Fsm.MM -> Success ".InGreen());
        UnfinishedRaid.Begin(KeysPaidFor(mmParams), mmParams.RaidRegionID == SingletonBVAPI.API.gameParameters.dailyRaidRegionID);
        var matchId = search.MatchInfo.MatchId!;
        EngineLog.Info("Popup_Matchmaking.Fsm. Now start onlineGPClient".InGreen());
        EngineLog.Info(
            $"Raid protocol:#1.Calling 'OnlineGameplayClient.Instance.StartClient.MatchId:'{matchId}'.Time:{Time.RealNow}".InCyan());
        // On the client itself: it must not be left half-way if this window goes.
        var client = OnlineGameplayClient.Instance!;
        yield return client.StartRoutine(client.StartClientJob(matchId, OnStartGameplayClientFailed));
    }

    /// <summary>In a group its leader pays for all.</summary>
    static int KeysPaidFor(MatchMakingParamsDTO raid)
    {
        var online = OnlineServicesInterface.Instance;
        var isGuest = raid.InRaidGroup && online.RaidGroups.GetRaidGroupById(raid.RaidGroupId)?.UserId != online.GetUserId();
        return isGuest || SingletonBVAPI.API.objectMapper.SafeGet(raid.RaidCounterID) is not RaidCounter counter
            ? 0
            : counter.SafeGetRaidGate(raid.RaidGateID).requiredKeys;
    }

    void OnMatchmakingFound()
    {
        EngineLog.Info("Matchmaking found!");
        ableToCancel = false;
        cancelButton.Active = false;
        progressText.Text = progressTextWhenFound;
        GameAudio.Play(MenuSounds.Ready);
        medal.PunchScale(0.3f, 0.5f, vibrato: 3);
        flash.Opacity = 1;
        flash.FadeTo(0, 0.6f);
        LoadingScreen.SafeSetProgress(0.2f, nameof(OnMatchmakingFound));
        LoadingScreen.SafeFadeIn();
    }

    void OnStartGameplayClientFailed(string errorMsg) => Fail(
        $"Connection with game server lost while connecting to raid.\n<color=red><b>Error Message:</b></color>\n{errorMsg}",
        andClose: false);

    void Fail(string text, bool andClose)
    {
        // Not only to the log: the reports of errors tell the host that players cannot get into their raids.
        CoreDebug.LogError($"[Matchmaking] {text}");
        if (OnlineConnectionState.HasLastWord) return;
        LoadingScreen.SafeFadeOut();
        if (andClose) Close(Tell);
        else Tell();

        void Tell() => Popup_PromptMessage.Tell("warning", "Error", text, static () =>
        {
            // His group may set out before he has read it. That raid closes the prompt, and he is to stay there.
            if (GameplayClient.Instance is not { started: true }) GameLoader.SoftReloadMetaGame();
        });
    }
}
