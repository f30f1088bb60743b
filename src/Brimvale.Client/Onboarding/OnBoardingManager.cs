using BV.UI;
using static Brimvale.Online.OnBoardingPhases;

namespace Brimvale.Client.Onboarding;

/// <summary>
/// Leads a new player through the tutorial: the story, three fights, and the making of his hero. The phase that he is in is saved, and a
/// game that was ended in the middle resumes there.
/// </summary>
public sealed partial class OnBoardingManager : Singleton<OnBoardingManager>
{
    internal const int BelowPopups = -1;
    const float FadeFromBlackDuration = 0.5f;

    readonly BlackScreen blackCanvas = new();

    /// <summary>Its last picture stays until the curtain has fallen.</summary>
    IntroSlides? introSlides;

    public static void BuildScene()
    {
        PopupManager.BuildMainCanvas();
        new Node(nameof(OnBoardingManager)).Attach<OnBoardingManager>();
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        EngineLog.Info("Entering OnBoarding...".InMagenta().InBold());
        RunState.CurrentlyInOnBoarding = true;
        BuildGuidance();
        Node.Add(blackCanvas);
    }

    protected override void OnEnable()
    {
        Events.cleanPreload.Invoke();
        EngineLog.Guard(FakeSpecialOffers.Instance.ResetSpecialOffers);
        CountAttacks();
        StartRoutine(OnBoardingSequence());
    }

    protected override void OnDisable()
    {
        // Whatever has ended the tutorial, all else must find things as they were.
        if (BVObjectScheduler.Exists) EnableSimulation(true);
        ServerStop();
        if (!FrameLoop.IsQuitting) BrimvaleCheatManager.Instance.ListenInputs(true);
    }

    protected override void OnDestroy()
    {
        RunState.CurrentlyInOnBoarding = false;
        EngineLog.Info("Leaving OnBoarding...".InMagenta().InBold());
        base.OnDestroy();
    }

    IEnumerator OnBoardingSequence()
    {
        StartupNotices.Tell();
        while (ShouldStartOnBoarding())
        {
            yield return StartPhase(GetPlayerOnBoardingPhase());
            SetPlayerOnBoardingPhase(GetNextOnBoardingPhase(GetPlayerOnBoardingPhase()));
        }
        OnBoardingComplete();
    }

    IEnumerator StartPhase(string phaseName) => phaseName switch
    {
        OnBoardingPhase_CombatWizard or OnBoardingPhase_CombatCook or OnBoardingPhase_CombatKnight => CombatSequence(),
        OnBoardingPhase_CombatEnding or OnBoardingPhase_ProfileCreation => ProfileCreationSequence(),
        _ => IntroSlidesSequence(),
    };

    static void OnBoardingComplete()
    {
        MainWindow.ForgetLevels();
        Events.onOnBoardingCompleted.Invoke();
        GameLoader.SoftReloadMetaGame();
    }

    static void BeginPhase(string phase)
    {
        SetPlayerOnBoardingPhase(phase);
        Events.onFTUEStep.Invoke($"start_phase_{phase}");
    }

    IEnumerator IntroSlidesSequence()
    {
        BeginPhase(OnBoardingPhase_IntroSlides);
        introSlides = Node.Add(new Node(nameof(IntroSlides))).Attach<IntroSlides>();
        introSlides.Initialize();
        yield return introSlides.Ready;
        LoadingScreen.SafeFadeOut(introSlides.StartIntroSlides);
        while (!introSlides.IsCompleted) yield return null;
    }

    IEnumerator ProfileCreationSequence()
    {
        BeginPhase(OnBoardingPhase_ProfileCreation);
        var creation = Node.Add(new ProfileCreation());
        creation.Initialize();
        yield return blackCanvas.Lift(FadeFromBlackDuration);
        BrimvaleCheatManager.Instance.ListenInputs(false);
        while (!creation.ProfileCreated) yield return null;
        Events.characterCustoChangesSaved.Invoke(creation.Look!);
    }
}
