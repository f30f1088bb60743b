namespace KYR;

/// <summary>
/// A canvas that opens and closes. A subclass fills <see cref="myCanvas"/> in its constructor. With a <see cref="WindowAnimator"/> on that
/// canvas the two hooks of an opening or closing lie apart; without one both run inside the call.
/// </summary>
public abstract partial class BaseWindow : Component
{
    Action? onOpened, onClosed;

    protected BaseWindow() => myCanvas = new Canvas(GetType().Name);

    /// <summary>The node that the window is attached to.</summary>
    public Canvas myCanvas { get; }

    /// <summary>Once closed it is kept for the next time; any other window is destroyed.</summary>
    public bool reuseWindow { get; init; }

    /// <summary>The name or path of the canvas that it lives on; empty: the one that it is opened on.</summary>
    public string overrideParentCanvas { get; init; } = "";

    public bool IsOpening { get; protected set; }
    public bool IsOpened { get; protected set; }
    public bool IsClosing { get; protected set; }
    public bool IsShown => IsOpening || IsOpened || IsClosing;

    /// <summary>It was opened while it closed: the end of that closing leaves it active.</summary>
    protected bool cancelClose { get; set; }

    WindowAnimator? animator => myCanvas.Get<WindowAnimator>();

    public virtual void Open() => Open(null);

    public void Open(Action? onOpened)
    {
        this.onOpened = onOpened;
        BeginOpening();
        if (SetTrigger(WindowTrigger.open)) return;
        OnOpening();
        OnOpened();
    }

    /// <summary>The canvas stays off for a frame, in which the caller fills it.</summary>
    public void OpenThenEnableCanvasAtNextFrame()
    {
        SetVisible(false);
        Open();
        if (Node.ActiveInTree) StartRoutine(ShowNextFrame());

        IEnumerator ShowNextFrame()
        {
            yield return null;
            SetVisible(true);
        }
    }

    /// <summary>A callback that was given earlier still runs.</summary>
    public virtual void Close() => Close(onClosed);

    public void Close(Action? onClosed)
    {
        this.onClosed = onClosed;
        BeginClosing();
    }

    public virtual void SetVisible(bool visible) => myCanvas.Enabled = visible;
    public bool IsVisible() => myCanvas.Enabled;

    protected internal virtual void OnOpening()
    {
        SetRaycasterEnabled(false);
        TrackOpening();
    }

    protected internal virtual void OnOpened()
    {
        IsOpening = false;
        IsOpened = true;
        SetRaycasterEnabled(true);
        onOpened?.Invoke();
    }

    protected internal virtual void OnClosing()
    {
        IsOpening = false;
        IsOpened = false;
        IsClosing = true;
        SetRaycasterEnabled(false);
        TrackClosing();
    }

    protected internal virtual void OnClosed()
    {
        IsOpened = false;
        if (!cancelClose) Node.Active = false;
        onClosed?.Invoke();
        if (!reuseWindow) Node.Destroy();
        cancelClose = false;
        IsClosing = false;
    }

    protected virtual void TrackOpening() { }
    protected virtual void TrackClosing() { }

    /// <summary>Off, it still keeps touches from what lies behind: the second half of a double click must reach neither.</summary>
    protected virtual void SetRaycasterEnabled(bool enabled) => myCanvas.Interactable = enabled;

    private protected void BeginOpening()
    {
        IsOpened = false;
        IsOpening = true;
        cancelClose = IsClosing;
        Node.Active = true;
        if (cancelClose) EngineLog.Warning($"Closing {Node.Name} has been cancelled!");
    }

    private protected virtual void BeginClosing()
    {
        if (SetTrigger(WindowTrigger.close)) return;
        OnClosing();
        OnClosed();
    }

    bool SetTrigger(WindowTrigger trigger) => animator?.SetTrigger(trigger) == true;
}
