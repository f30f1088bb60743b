namespace BV.UI;

/// <summary>A reward screen over the menu. Pop-ups that open later lie on top of it.</summary>
public abstract class MenuScreen : BaseScreen
{
    const float FadeSeconds = 0.25f;

    protected MenuScreen() => myCanvas = new Canvas(GetType().Name);

    public Canvas myCanvas { get; }

    /// <summary>It is only fading away.</summary>
    protected bool IsClosed { get; private set; }

    /// <summary>The button that closes it, which the back key presses as soon as a finger could.</summary>
    protected abstract Button WayOut { get; }

    /// <summary>Ends when the player has closed it.</summary>
    public IEnumerator Show()
    {
        if (PopupManager.FindMainCanvas() is not { } main) yield break;
        try
        {
            main.Add(myCanvas).Attach(this);
            Showroom.Instance?.IsCovered = true;
            NotificationManager.Instance?.IsHeldBack = true;
            myCanvas.Opacity = 0;
            // What is covered whole need not be drawn.
            myCanvas.FadeTo(1, FadeSeconds).Then(() => ShowMenu(false));
            InitScreen();
            yield return Wait.Until(() => IsClosed || !myCanvas.Exists());
        }
        finally
        {
            ShowMenu(true);
            Showroom.Instance?.IsCovered = false;
            NotificationManager.Instance?.IsHeldBack = false;
        }
    }

    /// <summary>A second call does nothing.</summary>
    public override void CloseScreen()
    {
        if (IsClosed) return;
        IsClosed = true;
        myCanvas.Interactable = false;
        base.CloseScreen();
        myCanvas.FadeTo(0, FadeSeconds).Then(myCanvas.Destroy);
    }

    public override bool TakeBackKey(PopupBaseWindow? top)
    {
        if (top is not null && top.Node.SiblingIndex > myCanvas.SiblingIndex) return false;
        WayOut.Click();
        return true;
    }

    static void ShowMenu(bool visible) => Find.First<MainWindow>()?.SetVisible(visible);
}
