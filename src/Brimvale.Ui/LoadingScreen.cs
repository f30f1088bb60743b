using KYR.Online;

namespace BV.UI;

/// <summary>The curtain before everything that loads. It lives outside the scenes, as long as the game.</summary>
public sealed partial class LoadingScreen : Singleton<LoadingScreen>
{
    public enum State { Hidden, FadingIn, Shown, FadingOut }

    const float LeastProgress = 0.01f;

    /// <summary>A lifting curtain lets taps through once it is half gone.</summary>
    const float FadeOutThreshold = 0.5f;

    Routine? fadeRoutine;
    Action? waiting;
    float desiredProgress, timeSinceLoadStart, timeAtLastCall;
    bool overrideProgressText;

    public static bool HasInstance => Exists;

    public State state { get; private set; }
    public bool IsHidden => state == State.Hidden;
    public bool IsShown => state == State.Shown;
    public bool TakesTaps => canvas.Touchable;
    public string Text => progressText.Text;

    /// <summary>Seconds of game time for the whole way.</summary>
    public float fadeInDuration { get; init; } = 1;
    public float fadeOutDuration { get; init; } = 1;

    /// <summary>The share of the rest of its way that the bar goes in a second, were it to keep its pace.</summary>
    public float progressLerpSpeed { get; init; } = 10;

    public string loadingScreenSceneName { get; init; } = "LoadingScreen";

    public static void SafeSetProgress(float progress, string debugTxt) => Present?.SetProgress(progress, debugTxt);

    /// <summary>The text stands in place of the percentage until the next progress.</summary>
    public static void SafeOverrideProgressText(string text)
    {
        Present?.overrideProgressText = true;
        Present?.SetProgressText(text);
    }

    public static void SafeFadeIn(Action? OnFadeCompleted = null)
    {
        if (Present is { } screen) screen.FadeIn(OnFadeCompleted);
        else OnFadeCompleted?.Invoke();
    }

    public static void SafeFadeOut(Action? OnFadeCompleted = null)
    {
        if (Present is { } screen) screen.FadeOut(OnFadeCompleted);
        else OnFadeCompleted?.Invoke();
    }

    static LoadingScreen? Present => Exists ? Instance : null;

    /// <summary>The callback runs once: when the fade ends, or when the opposite one interrupts it.</summary>
    public void FadeIn(Action? OnFadeCompleted = null) => Fade(show: true, OnFadeCompleted);
    public void FadeOut(Action? OnFadeCompleted = null) => Fade(show: false, OnFadeCompleted);

    public void ShowInstantly(bool show)
    {
        // Before the callbacks, which may well begin the next fade.
        this.DestroyCoroutine(ref fadeRoutine);
        SetLoadingScreenAlpha(show ? 1 : 0, 0);
        state = show ? State.Shown : State.Hidden;
        canvas.Enabled = show;
        TriggerOnCompletedAction();
    }

    public void SetProgress(float progress, string debugTxt)
    {
        var now = Time.RealNow;
        if (progress == 0) timeSinceLoadStart = timeAtLastCall = now;
        overrideProgressText = false;
        desiredProgress = Math.Clamp(progress, LeastProgress, 1);
        EngineLog.Info(($"★ Loading: {(int)(desiredProgress * 100)}% ☆. TotalElapsed(s):{now - timeSinceLoadStart:0.00} "
            + $"SinceLastCall:{now - timeAtLastCall:0.00} [{debugTxt}]").InBlue());
        timeAtLastCall = now;
    }

    public void SetProgressText(string text) => progressText.Text = text;

    public void TriggerOnCompletedAction()
    {
        var due = waiting;
        waiting = null;
        foreach (var callback in Delegate.EnumerateInvocationList(due)) EngineLog.Guard(callback);
    }

    public void SetLoadingScreenAlpha(float alpha, float threshold)
    {
        canvas.Opacity = alpha;
        canvas.Touchable = alpha > threshold;
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        Node.MakePersistent();
        ShowInstantly(false);
        SetProgress(0, "LoadingScreen start");
        Scenes.Unload(loadingScreenSceneName);
    }

    protected override void Step()
    {
        var share = Math.Min(1, progressLerpSpeed * Time.RealDelta);
        var shown = bar.FillAmount > desiredProgress ? 0 : float.Lerp(bar.FillAmount, desiredProgress, share);
        bar.FillAmount = shown > 0 && desiredProgress - shown < LeastProgress ? desiredProgress : shown;
        if (!overrideProgressText && !IsHidden) SetProgressText($"{MathF.Round(bar.FillAmount * 100)}%");

        if (IsHidden) versionText.Active = false;
        else if (Input.PointerHeld && !Input.PointerPressed)
        {
            versionText.Text = OnlineServicesInterface.GetVersionInfoLine();
            versionText.Active = true;
        }
    }

    void Fade(bool show, Action? completed)
    {
        var (way, goal) = show ? (State.FadingIn, State.Shown) : (State.FadingOut, State.Hidden);
        if (state == goal)
        {
            completed?.Invoke();
            return;
        }
        if (state != way) TriggerOnCompletedAction();
        waiting += completed;
        if (state == way) return;

        state = way;
        canvas.Enabled = true;
        if (SingletonBVAPI.IsReady)
            (show ? SingletonBVAPI.Events.showingLoadingScreen : SingletonBVAPI.Events.hidingLoadingScreen).Invoke();
        this.StopAndStartCoroutine(ref fadeRoutine, Fading(show));
    }

    IEnumerator Fading(bool show)
    {
        var (from, to) = (canvas.Opacity, show ? 1 : 0);
        var start = Time.Now;
        var duration = MathF.Abs(to - from) * (show ? fadeInDuration : fadeOutDuration);
        while (Time.Now < start + duration)
        {
            SetLoadingScreenAlpha(float.Lerp(from, to, (Time.Now - start) / duration), show ? 0 : FadeOutThreshold);
            yield return null;
        }
        ShowInstantly(show);
    }
}
