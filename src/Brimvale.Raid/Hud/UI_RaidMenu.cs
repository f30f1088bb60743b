namespace HUD;

/// <summary>The way out of a running raid. The fight goes on while it is open.</summary>
public sealed class UI_RaidMenu : HudWidget
{
    const float QuitDelay = 0.1f, FadeDuration = 0.15f;

    readonly Canvas menu = new("Menu") { Order = RaidHud.MenuOrder, Opacity = 0 };
    Button raidMenuOpenButton = null!;
    PopupFrame panel = null!;
    bool quitting;

    public bool displayed { get; private set; }

    public void ShowMenu(bool show)
    {
        displayed = menu.Touchable = menu.Interactable = show;
        menu.FadeTo(show ? 1 : 0, FadeDuration).InRealTime();
        panel.ScaleTo(show ? 1 : 0.85f, 2 * FadeDuration).Eased(Ease.OutBack).InRealTime();
    }

    public void ToggleShowMenu() => ShowMenu(!displayed);
    public void OnClosePopup() => ShowMenu(false);

    public void OnQuitRaidClicked()
    {
        if (quitting) return;
        quitting = true;
        StartRoutine(Quit());
    }

    protected override void OnCreate()
    {
        raidMenuOpenButton = rectTransform.Add(Kit.IconButton("home", Theme.Night, ToggleShowMenu, size: ButtonSize.Small)
            .At(Point.TopRight, -18, -14, 96, 96));
        raidMenuOpenButton.Name = "Open menu";
        panel = rectTransform.Add(menu).With(Widgets.Dimmer(OnClosePopup)).Add(new PopupFrame("Leave the raid?", OnClosePopup));
        panel.Body.With(
            Widgets.Icon("home", Side.Usual),
            Kit.Paragraph("The fight goes on while you think it over.", Texts.PaperBody),
            Kit.Paragraph((UnfinishedRaid.HasCompany ? "The AI takes your place if you leave. " : "") + "You cannot come back, "
                + (UnfinishedRaid.IsDaily
                    ? $"{(UnfinishedRaid.HasCostKeys ? "and get no key back, " : "")}but your waves count."
                    : $"and get no chest{(UnfinishedRaid.HasCostKeys ? " and no key back" : "")}."), Texts.PaperBody));
        panel.AddButtons(Kit.Button("Leave", Theme.Danger, OnQuitRaidClicked), Kit.Button("Keep going", Theme.Go, OnClosePopup));
    }

    protected override void OnEnable()
    {
        ShowMenu(false);
        this.Listen(Events.raidFinished, Retire);
        this.Listen(Events.raidFailed, Retire);
        this.Listen(GameEventSystem.Events.OnBackButtonPressed, () => { if (raidMenuOpenButton.Touchable && !quitting) ToggleShowMenu(); });
        if (InOnBoarding) Node.Active = false;
    }

    /// <summary>From here on the result screen leads the way, and leaving would only forfeit it.</summary>
    void Retire()
    {
        ShowMenu(false);
        raidMenuOpenButton.Touchable = false;
        raidMenuOpenButton.FadeTo(0, FadeDuration);
    }

    IEnumerator Quit()
    {
        GameplayClient.Instance?.DisconnectFromServer();
        ShowMenu(false);
        yield return Wait.Seconds(QuitDelay);

        // The first of the two may well be the end of this menu.
        var events = Events;
        events.endGame.Invoke();
        events.quitRaidCoroutine.Invoke();
    }
}
