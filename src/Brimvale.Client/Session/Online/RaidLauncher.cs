using Brimvale.Client.QuickPlay;
using Brimvale.Client.Startup;
using BV.UI;
using KYR.Online;

namespace Brimvale.Client.Session;

/// <summary>
/// The round from <c>matchMakingRequested</c> through the search into an online raid, and from <c>endGame</c> back to a menu with the
/// profile as the server has it then. Every failure ends there too, with a message.
/// </summary>
public sealed class RaidLauncher(OnlineGameplayClient connection, GameplayClient client) : Singleton<RaidLauncher>
{
    /// <summary>Longer than the search's own limit.</summary>
    const float LongestWaitSeconds = 120;

    Routine? launching;

    /// <summary>From the request until the way back begins.</summary>
    public bool IsUnderWay { get; private set; }

    /// <summary>The watchdog's panel then has the last word, and leads to a restart.</summary>
    static bool IsConnectionLost => OnlineConnectionState.Instance is { Panel: not ConnectionPanel.None };

    public void BuildRaidScene()
    {
        var tally = new Node(nameof(RaidTally)).Attach<RaidTally>();
        RaidScene.Build(ShowResult, Return);

        void ShowResult(RaidEnd end, Action finished)
        {
            HUD.UI_MainCanvas.Instance?.MakeRoomForResult();
            _ = new ResultScreen(end, tally, Outing.Of(SingletonBVAPI.API), onward: null, _ => finished());
        }
    }

    protected override void OnEnable()
    {
        this.Listen(SingletonBVAPI.Events.matchMakingRequested, OnRequested);
        this.Listen(SingletonBVAPI.Events.MMFound, OnFound);
        this.Listen(SingletonBVAPI.Events.endGame, OnEndGame);
        this.Listen(SingletonBVAPI.Events.metagameStarted, OnMenuOpened);
    }

    void OnRequested(MatchMakingParamsDTO raid)
    {
        if (!OnlineServicesInterface.Exists || OnlineServicesInterface.OfflineMode) EngineLog.Error("Solo Offline Raid is not available.");
        else if (!IsUnderWay && !client.started) launching = StartRoutine(Launch(raid));
    }

    IEnumerator Launch(MatchMakingParamsDTO raid)
    {
        (IsUnderWay, SingletonBVAPI.API.gameScheduler.playerCharacterID) = (true, GameScheduler.NoPlayer);
        var waiting = Popup_WaitingMessage.Show("Raid", "Searching for mighty group...", LongestWaitSeconds);
        var search = OnlineServicesInterface.Instance.Matchmaking.DoMatchmaking(new() { MatchMakingParamsDTO = raid });
        yield return search.JobContext.WaitUntilFinished();
        if (waiting.Exists()) waiting.Close();
        if (!search.JobContext.IsSuccessful)
        {
            yield return Wait.While(() => waiting.Exists());
            Fail($"Matchmaking failed.\n{search.ErrorMessages}".TrimEnd());
        }
        else yield return connection.StartClientJob(search.MatchInfo.MatchId!, reason =>
        {
            EngineLog.Warning($"[Matchmaking] {reason}");
            Fail("Connection with game server lost while connecting to raid.");
        });
    }

    void OnFound()
    {
        if (!IsUnderWay) return;
        LoadingScreen.SafeSetProgress(0.2f, "OnMatchmakingFound");
        LoadingScreen.SafeFadeIn();
    }

    // The reload also fetches keys that were paid for a raid which never began.
    void Fail(string text)
    {
        IsUnderWay = false;
        if (IsConnectionLost) return;
        LoadingScreen.SafeFadeOut();
        Popup_PromptMessage.Tell("warning", "Error", text, OnlineHooks.SoftReloadMetaGame);
    }

    // At once: the host falls silent after the outcome, and with the world cleared that would pass for a lost connection.
    void OnEndGame()
    {
        if (IsUnderWay) client.StopClient();
    }

    // Somebody else has reloaded the menu, and the raid's scene went without its end.
    void OnMenuOpened()
    {
        if (!IsUnderWay || launching is { IsDone: false }) return;
        SingletonBVAPI.Events.endGame.Invoke();
        IsUnderWay = false;
    }

    void Return()
    {
        IsUnderWay = false;
        if (IsConnectionLost) return;
        if (client.Trouble is { } trouble) StartupNotices.Add(trouble.Title, trouble.Text);
        OnlineHooks.SoftReloadMetaGame();
    }
}
