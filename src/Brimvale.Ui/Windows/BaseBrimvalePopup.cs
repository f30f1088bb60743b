using Brimvale.Art.Sounds;

namespace BV.UI;

/// <summary>
/// The base of the game's pop-ups: a frame that springs open over a dimmed window. A subclass calls <see cref="Frame"/> in its constructor
/// and fills the result; <see cref="PopupManager"/> opens it. It takes no taps while it moves, and closes at once when it is hidden.
/// </summary>
public abstract class BaseBrimvalePopup : PopupBaseWindow
{
    Routine? animRoutine;

    public Image? background { get; protected set; }
    public RectNode? mainFrame { get; protected set; }
    public float backgroundAlpha { get; init; } = 0.5f;
    public AnimationCurve openAnimCurve { get; init; } = PopupMotion.Opening;
    public AnimationCurve closeAnimCurve { get; init; } = PopupMotion.Closing;

    public Action? OnOpeningAction { get; set; }
    public Action? OnClosingAction { get; set; }

    /// <summary>Whether <see cref="BaseWindow.Close()"/> may cut the opening short.</summary>
    protected virtual bool ClosesWhileOpening => false;

    public void SetOnClosingAction(Action? action) => OnClosingAction = action;

    public override void Open()
    {
        BeginOpening();
        // The opening takes the place of a closing that is under way, which therefore never ends.
        IsClosing = false;
        cancelClose = false;
        JoinStack();
        OnOpening();
    }

    /// <summary>Makes the backdrop and the parchment.</summary>
    /// <param name="wide">For one that shows a thing rather than asks a question.</param>
    /// <param name="cross">With it, a tap beside the frame closes it too. The back key has <c>closeOnBackButton</c>.</param>
    protected PopupFrame Frame(string title, bool wide = false, bool cross = true) =>
        Mount(new PopupFrame(title, cross ? Close : null) { Wide = wide }, closesBeside: cross);

    /// <summary>Makes the backdrop for a frame of any other kind.</summary>
    protected T Mount<T>(T frame, bool closesBeside = false) where T : RectNode
    {
        var dimmer = Widgets.Dimmer(Close);
        dimmer.Interactable = closesBeside;
        background = dimmer;
        mainFrame = frame;
        return myCanvas.With(dimmer).Add(frame);
    }

    protected internal override void OnOpening()
    {
        base.OnOpening();
        this.StopAndStartCoroutine(ref animRoutine, PlayPopupAnim(openAnimCurve, OnOpened));
        if (SingletonBVAPI.IsReady) SingletonBVAPI.Events.UIPopupOpening.Invoke();
        OnOpeningAction?.Invoke();
    }

    protected internal override void OnClosing()
    {
        base.OnClosing();
        if (SingletonBVAPI.IsReady) SingletonBVAPI.Events.UIPopupClosing.Invoke();
        OnClosingAction?.Invoke();
    }

    protected internal override void OnClosed()
    {
        this.DestroyCoroutine(ref animRoutine);
        base.OnClosed();
        if (SingletonBVAPI.IsReady) SingletonBVAPI.Events.UIPopupClosed.Invoke();
    }

    /// <param name="value">0 while it is closed, 1 while it is open, and a little more on its way there.</param>
    protected virtual void UpdatePopupCanvas(float value)
    {
        background?.Tint = background.Tint.WithAlpha(backgroundAlpha);
        PopupMotion.Show(value, myCanvas, mainFrame);
    }

    protected override void PlayOnOpenedSFX() => GameAudio.Play(MenuSounds.Open);
    protected override void PlayOnClosedSFX() => GameAudio.Play(MenuSounds.Close);

    /// <summary>Overrides call this.</summary>
    protected override void OnDisable()
    {
        if (!PopupManager.IsPlaying) return;
        if (IsOpening || IsOpened) CloseNow();
        else if (animRoutine is not null) OnClosed();
    }

    private protected override void BeginClosing()
    {
        if (PopupManager.IsPlaying && (IsOpened || (IsOpening && ClosesWhileOpening))) CloseNow();
    }

    void CloseNow()
    {
        this.DestroyCoroutine(ref animRoutine);
        // Whatever the closing actions throw or do, the pop-up must not stay half closed.
        EngineLog.Guard(OnClosing);
        if (!IsClosing) return;
        if (IsRunning) this.StopAndStartCoroutine(ref animRoutine, PlayPopupAnim(closeAnimCurve, OnClosed));
        else OnClosed();
    }

    IEnumerator PlayPopupAnim(AnimationCurve curve, Action ended)
    {
        for (float t = 0; t < curve.GetDuration();)
        {
            UpdatePopupCanvas(curve.Evaluate(t += Time.Delta));
            yield return null;
        }
        ended();
    }
}
