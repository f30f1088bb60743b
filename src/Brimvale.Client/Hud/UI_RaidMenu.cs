/*
 * Offers a gear button that opens a menu for leaving the raid. Opening and closing both go through
 * ShowMenu, whoever asks. Leaving runs Quit as a routine, which disconnects, closes the menu,
 * waits briefly and then raises the two events that end the raid. When the raid finishes or fails
 * by itself, Retire closes the menu and takes the gear button away.
 */
namespace HUD;

/// <summary>The way out of a running raid. The fight goes on while it is open.</summary>
public sealed class UI_RaidMenu : HudWidget
{
    const float QuitDelay = .1f, FadeDuration = .15f;

    readonly Canvas menu = new("Menu") { Order = RaidHud.MenuOrder, Opacity = 0 };
    Button raidMenuOpenButton = null!;
    Image panel = null!;
    bool quitting;

    public bool displayed { get; private set; }

    public void ShowMenu(bool show)
    {
        // Touch is switched at once, while the fade takes .15 seconds, so a closing menu no longer
        // reacts to taps.
        displayed = menu.Touchable = menu.Interactable = show;
        menu.FadeTo(show ? 1 : 0, FadeDuration).InRealTime();
        panel.ScaleTo(show ? 1 : .85f, 2 * FadeDuration).Eased(Ease.OutBack).InRealTime();
    }

    public void ToggleShowMenu() => ShowMenu(!displayed);
    public void OnClosePopup() => ShowMenu(false);

    public void OnQuitRaidClicked()
    {
        // A second tap during the wait would otherwise disconnect and raise the events twice. The
        // flag is never reset here.
        if (quitting) return;
        quitting = true;
        StartRoutine(Quit());
    }

    protected override void OnCreate()
    {
        raidMenuOpenButton = rectTransform.Add(Widgets.IconButton("gear", Theme.Night, ToggleShowMenu, side: Widgets.TouchSize)
            .At(Point.TopRight, -18, -14, 96, 96));
        raidMenuOpenButton.Name = "Open menu";
        panel = rectTransform.Add(menu).With(Widgets.Dimmer(OnClosePopup)).Add(Widgets.Panel("Leave the raid?", 860, 660, OnClosePopup));
        panel.Add(new Column(30).Fill(70, 100, 70, 60)).With(
            new Label("The fight goes on while you think it over.", Texts.Paper.Sized(40)) { Wrap = true },
            Widgets.TextButton("Keep going", Theme.Go, OnClosePopup).Sized(560, 140),
            Widgets.TextButton("Leave", Theme.Danger, OnQuitRaidClicked).Sized(400, 116));
    }

    protected override void OnEnable()
    {
        // Uses menu and panel, so OnCreate must have run.
        ShowMenu(false);
        this.Listen(Events.raidFinished, Retire);
        this.Listen(Events.raidFailed, Retire);
        // During onboarding the whole widget is switched off, gear button included.
        if (InOnBoarding) Node.Active = false;
    }

    /// <summary>From here on the result screen leads the way, and leaving would only forfeit it.</summary>
    void Retire()
    {
        ShowMenu(false);
        // Blocks the button at once, before the fade has ended.
        raidMenuOpenButton.Touchable = false;
        raidMenuOpenButton.FadeTo(0, FadeDuration);
    }

    IEnumerator Quit()
    {
        // Without a client there is nothing to disconnect, and the rest still runs.
        GameplayClient.Instance?.DisconnectFromServer();
        ShowMenu(false);
        yield return Wait.Seconds(QuitDelay);

        // The first of the two may well be the end of this menu.
        var events = Events;
        events.endGame.Invoke();
        events.quitRaidCoroutine.Invoke();
    }
}
