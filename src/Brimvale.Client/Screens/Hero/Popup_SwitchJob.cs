using KYR.Online;

namespace BV.UI;

/// <summary>The hero in all three careers on a carousel. The one in front is chosen.</summary>
public sealed partial class Popup_SwitchJob : BaseBrimvalePopup
{
    const int JobCount = 3;
    const float LongestAnswer = 15;
    const string GroupWarning = "Careful! If you switch job you will leave your group.";

    static readonly AnimationCurve JobSwitchAnimCurve = new(new(0, 0), new(0.45f, 1));

    Routine? carouselRoutine;
    bool switchJobIsRunning;
    int currentJob;

    public Popup_SwitchJob()
    {
        reuseWindow = true;
        Build();
    }

    public static void Show() =>
        PopupManager.PopWindow<Popup_SwitchJob>(strictTypeReuse: true)?.Fill(BVCharacterController.CurrentCareerType);

    public void Fill(CareerType careerType)
    {
        currentJob = (int)careerType < JobCount ? (int)careerType : 0;
        SetJobText();
        SetCarouselRotation();
    }

    public void SetJob(int newJob) => currentJob = (newJob % JobCount + JobCount) % JobCount;

    public void SelectNextJob() => TurnTo(currentJob + 1);
    public void SelectPreviousJob() => TurnTo(currentJob - 1);

    public void SetCarouselRotation() => carousel.LocalRotation = RotationOf(currentJob);

    public IEnumerator AnimateCarousel()
    {
        var start = carousel.LocalRotation;
        var target = RotationOf(currentJob);
        for (float t = 0; t < JobSwitchAnimCurve.GetDuration();)
        {
            t += Time.Delta;
            carousel.LocalRotation = Quaternion.Slerp(start, target, JobSwitchAnimCurve.Evaluate(t));
            yield return null;
        }
    }

    public void OnSelectJobClicked()
    {
        if (switchJobIsRunning) return;
        switchJobIsRunning = true;
        // A tap on the banner closes this window, and would leave the shield of a pending answer for ever.
        Find.First<MainWindow>()!.StartRoutine(Confirm());
    }

    public void SelectJob()
    {
        var wanted = (CareerType)currentJob;
        SingletonBVAPI.Events.changeCareerRequest.Invoke(wanted);
        if (wanted != BVCharacterController.CurrentCareerType) Find.First<MainWindow>()?.StartRoutine(TellIfUnanswered());
        Close();
    }

    protected override void OnOpening()
    {
        base.OnOpening();
        switchJobIsRunning = false;
        foreach (var (career, hero) in instantiatedCharacters.Index()) hero.DressAsPlayer((CareerType)career);
    }

    static IEnumerator TellIfUnanswered()
    {
        var before = BVCharacterController.CurrentCareerType;
        var end = Time.RealNow + LongestAnswer;
        yield return Wait.While(() => BVCharacterController.CurrentCareerType == before && Time.RealNow < end);
        if (BVCharacterController.CurrentCareerType == before)
            Platform.Toaster.Toast($"The server did not answer. You are still a {before}.");
    }

    static Quaternion RotationOf(int job) => Rotations.Euler(0, 360f / JobCount * job, 0);

    void TurnTo(int job)
    {
        SetJob(job);
        SetJobText();
        this.StopAndStartCoroutine(ref carouselRoutine, AnimateCarousel());
    }

    IEnumerator Confirm()
    {
        if ((CareerType)currentJob != BVCharacterController.CurrentCareerType && OnlineServicesInterface.Instance.RaidGroups.IsInGroup())
        {
            var leaving = new JobContextWithResult<bool>();
            yield return LeaveGroupPrompt.ShowAndWaitForLeavingGroupWarningPopup(leaving, LeaveGroupPrompt.Title, GroupWarning);
            yield return null;
            switchJobIsRunning = false;
            if (!leaving.Result) yield break;
        }
        SelectJob();
    }
}
