using Brimvale.Client.Startup;
using BV.UI;
using KYR.Online;
using static Brimvale.Online.OnBoardingPhases;

namespace Brimvale.Client.Onboarding;

/// <summary>
/// Leads a new player through the tutorial: the story, three fights, and the making of his hero. The phase that he is in is saved, and a
/// game that was ended in the middle resumes there.
/// </summary>
public sealed partial class OnBoardingManager : Singleton<OnBoardingManager>
{
    static readonly string[] Names = ["Alder", "Bramble", "Clover", "Fennel", "Hazel", "Juniper", "Maple", "Rowan", "Sorrel", "Thistle"];

    readonly BlackScreen blackCanvas = new();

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
        CountAttacks();
        StartRoutine(OnBoardingSequence());
    }

    protected override void OnDisable()
    {
        // Whatever has ended the tutorial, other raids must find all as it was.
        if (BVObjectScheduler.Exists) EnableSimulation(true);
        ServerStop();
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

    static IEnumerator IntroSlidesSequence()
    {
        BeginPhase(OnBoardingPhase_IntroSlides);
        yield return null;
    }

    static IEnumerator ProfileCreationSequence()
    {
        BeginPhase(OnBoardingPhase_ProfileCreation);
        var made = BVCharacterController.Instance.CreateNewCharacter(Random.Shared.GetItems(Names, 1)[0], CareerType.Knight);
        yield return made.WaitUntilFinishedOrTimeout((int)GameLoadingJob.Patience.TotalMilliseconds);
        if (made.IsSuccessful) yield break;
        OnlineServicesInterface.Instance.InvokeOnDisconnected(Disconnection.FailedInit, "Your hero could not be made. Try again.");
        yield return Wait.While(() => true);
    }
}
