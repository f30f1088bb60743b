using Brimvale.Engine.Sound.Playback;

namespace KYR;

/// <summary>A window on the stack of <see cref="PopupManager"/>, which alone opens it.</summary>
public abstract class PopupBaseWindow : BaseWindow
{
    /// <summary>While it is on the stack, all other pop-ups are hidden.</summary>
    public bool isFullScreen { get; init; }
    public bool closeOnBackButton { get; set; } = true;

    /// <summary>The black curtain covers it until it has opened.</summary>
    public bool usesLoadingScreen { get; init; }

    /// <summary>The shared <see cref="UI_Blocker"/> stands behind it.</summary>
    public bool usesBlocker { get; init; }
    public Color blockerColor { get; init; } = new(0.25f, 0.25f, 0.25f, 0);

    public bool closeOnNewScene { get; init; }

    public MixerGroup? audioMixerGroup { get; init; }
    public SFX? onOpenedSFX { get; init; }
    public SFX? onClosedSFX { get; init; }

    /// <summary>Those that are listed when the constructor ends close it.</summary>
    public List<Button> closeButtons { get; } = [];

    public bool isOnStack { get; private set; }

    /// <summary>It stays above the blocker, whoever asks for that.</summary>
    public virtual bool UnBlocable => false;

    public override void Open()
    {
        base.Open();
        JoinStack();
        GameEventSystem.Events.onOpenPopup.Invoke(this);
    }

    protected internal override void OnOpening()
    {
        base.OnOpening();
        PlayOnOpenedSFX();
        UiSystem.Current.Focus?.EndEditing();
        myCanvas.GetBelow<PopupFrame>()?.GetBelow<TextField>()?.BeginEditing();
    }

    protected internal override void OnOpened()
    {
        base.OnOpened();
        if (usesLoadingScreen) PopupManager.HideLoadingScreen();
    }

    protected internal override void OnClosing()
    {
        base.OnClosing();
        // What goes with its scene goes quietly.
        if (Node.ActiveInTree) PlayOnClosedSFX();
    }

    protected internal override void OnClosed()
    {
        // One that was opened again meanwhile has its new place on the stack already.
        if (!cancelClose) LeaveStack();
        GameEventSystem.Events.onClosedPopup.Invoke(this);
        base.OnClosed();
    }

    protected virtual void PlayOnOpenedSFX() => Play(onOpenedSFX);
    protected virtual void PlayOnClosedSFX() => Play(onClosedSFX);

    /// <summary>Overrides call this.</summary>
    protected override void OnCreate()
    {
        foreach (var button in closeButtons) button.Clicked += Close;
        if (closeOnNewScene) Scenes.SceneLoaded += OnSceneLoaded;
    }

    /// <summary>Overrides call this.</summary>
    protected override void OnDestroy()
    {
        LeaveStack();
        Scenes.SceneLoaded -= OnSceneLoaded;
    }

    private protected void JoinStack()
    {
        PopupManager.AddOnStack(this);
        isOnStack = true;
    }

    void LeaveStack()
    {
        if (isOnStack) PopupManager.RemoveFromStack(this);
        isOnStack = false;
    }

    void Play(SFX? sfx)
    {
        if (sfx is not null) SFXSingletonPlayer.StaticPlay(sfx, audioMixerGroup);
    }

    void OnSceneLoaded(Scene scene) => Node.Destroy();
}
