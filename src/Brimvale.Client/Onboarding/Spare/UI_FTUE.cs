using BV.UI;
using KYR.Online;

namespace Brimvale.Client.Onboarding;

/// <summary>
/// Another way to begin: somebody tells the story, the player says who he is, and his first raid follows at once, with others.
/// Only a player without a hero can go it.
/// </summary>
public sealed class UI_FTUE(Canvas mainCanvas) : Singleton<UI_FTUE>
{
    static UI_FTUE() => FrameLoop.Resetting += () => CharacterCreated = false;

    public static bool IsInFTUE => Exists;

    /// <summary>The hero is in the game.</summary>
    public static bool CharacterCreated { get; private set; }

    /// <summary>Below it lies the world in which the speaker of a dialogue stands.</summary>
    public Node ftueRootObject => Node;

    static CoreEventHolder Events => SingletonBVAPI.Events;

    public static void BuildScene()
    {
        new Canvas("Backdrop") { Order = OnBoardingManager.BelowPopups - 1 }.Add(new Image(Backdrops.Valley).FillWindow());
        new Node(nameof(UI_FTUE)).Attach(new UI_FTUE(PopupManager.BuildMainCanvas()));
    }

    /// <summary>From the menu or the tutorial. A hero has to be deleted first, and his player is asked.</summary>
    public static void Launch()
    {
        if (OnlineServicesInterface.OfflineMode || SingletonBVAPI.API.gameScheduler.GameInitialized)
            Platform.Toaster.Toast("The first-time flow needs a server, and no raid under way.");
        else if (BVCharacterController.Instance.character is null) Begin();
        else Popup_PromptMessage.Ask(
            "warning", "Begin anew?", "The first-time flow is for players without a hero. Yours will be deleted.", Begin, dangerous: true);

        static void Begin() => BVSceneManager.Instance.StartRoutine(BeginWithoutHero());
    }

    public IEnumerator ShowAndWaitPopup<T>(Func<T> template) where T : BaseWindow
    {
        var popup = PopupManager.PopWindow(template, wantedCanvas: mainCanvas);
        do yield return null;
        while (popup.Exists() && popup.IsShown);
    }

    public IEnumerator ShowAndWaitScreen(Func<Screen_RPDialog> template)
    {
        var dialogue = template().On(mainCanvas);
        var finished = false;
        dialogue.OnFinished += () => finished = true;
        dialogue.SelfInitScreen();
        while (!finished) yield return null;
    }

    /// <summary>Runs here, since the pop-up that has asked for it closes at once.</summary>
    public static IEnumerator CreateCharacter(string userName, CareerType career)
    {
        var made = new JobResult();
        yield return ProfileCreation.MakeHero(userName, career, made);
        CharacterCreated = made.Success;
        if (made.Success) Events.playerCreated.Invoke();
        // Nothing else would lead on from here.
        else if (!OnlineConnectionState.HasLastWord) Popup_PromptMessage.Tell(
            "warning", "Not yet a hero", "The server has not made your hero. Let us try again.", GameLoader.SoftReloadMetaGame);
    }

    public void StartMatchmaking()
    {
        var rules = SingletonBVAPI.API.gameParameters;
        PopupManager.PopWindow(() => new Popup_Matchmaking { ableToCancel = false }, wantedCanvas: mainCanvas)
            ?.Initialize(new(rules.FTUERaidRegionID, rules.FTUERaidCounterID, rules.FTUERaidGateID));
        Events.ftueMatchmakingStarted.Invoke();
        EngineLog.Info("StartMatchMaking".InGreen());
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        CharacterCreated = false;
    }

    public override IEnumerator Init()
    {
        LoadingScreen.SafeFadeOut();
        Events.cleanPreload.Invoke();
        EngineLog.Guard(FakeSpecialOffers.Instance.ResetSpecialOffers);
        yield return ShowAndWaitScreen(FirstDialogs.BeforeProfileCreation);
        BrimvaleCheatManager.Instance.ListenInputs(false);
        yield return ShowAndWaitPopup(() => new Popup_CharacterCreation());
        BrimvaleCheatManager.Instance.ListenInputs(true);
        yield return ShowAndWaitScreen(FirstDialogs.AfterProfileCreation);
        while (!CharacterCreated) yield return null;

        // Without a hero the loading has stopped short of all that a raid needs.
        var loading = new JobContextWithResult<GameLoadingJobResult>();
        GameLoadingJob.ForceNextInit = true;
        yield return GameLoadingJob.InitializeOnlineServicesInterfaceJob(this, loading);
        if (!loading.IsSuccessful) yield break;
        MainWindow.ForgetLevels();
        StartMatchmaking();
    }

    static IEnumerator BeginWithoutHero()
    {
        if (BVCharacterController.Instance.character is not null)
        {
            var deletion = new JobContext();
            yield return OnlineJobFactory.DeleteProfile(deletion);
            if (deletion.IsFailed)
            {
                Platform.Toaster.Toast(KYR.Online.Profiles.NotDeleted);
                yield break;
            }
        }
        yield return BVSceneManager.Instance.ReloadFromFTUECoroutine(new());
    }
}
