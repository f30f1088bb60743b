namespace HUD;

/// <summary>Keeps the hero's bar on top, then the target's, and leaves the heroes' names on the podium.</summary>
public sealed partial class UI_WorldLifeBarManager : WorldBars<UI_WorldLifeBar>
{
    const int PlayerOrder = -1, FocusOrder = -101, FirstOtherOrder = -200;

    /// <summary>The hero's own bar always stays.</summary>
    public void ToggleEnableLifeBars(bool active, Character.Team team)
    {
        foreach (var bar in Bars)
            if (!bar.IsPlayerLifeBar() && bar.myCharacter!.team == team) bar.Node.Active = active;
    }

    public void CleanAllLifeBars() => Remove(static _ => true);

    public void SetLifeBarsSortingOrder()
    {
        for (int i = 0; i < Bars.Count; i++)
        {
            var bar = Bars[i];
            bar.SetCanvasSortingOrder(bar.IsPlayerLifeBar() ? PlayerOrder : bar.isFocus ? FocusOrder : FirstOtherOrder - i);
        }
    }

    protected override UI_WorldLifeBar CreateBar(Character character) => UI_WorldLifeBar.AddTo(rectTransform, character);

    protected override void OnEnable()
    {
        base.OnEnable();
        this.Listen(Events.playerWantsToChangeTarget, Focus);
        this.Listen(Events.playerTargetAutoChanged, Focus);
        this.Listen(Events.characterChangedTarget, change =>
        {
            if (change.character == Hero && Player.Instance?.IsOutdated(change) != true) Focus(change);
        });
        this.Listen(Events.podiumDisplayed, OnPodiumDisplayed);
        if (InOnBoarding) this.Listen(Events.preparationPhaseStarted, () => ToggleEnableLifeBars(false, Character.Team.Hero));
    }

    protected override void Step() => SetLifeBarsSortingOrder();

    void OnPodiumDisplayed()
    {
        CleanAllLifeBars();
        foreach (var hero in Scheduler.Heroes) AddWorldLifeBar(hero).ShowNameForPodium();
    }

    void Focus(CharacterTarget change)
    {
        foreach (var bar in Bars) bar.SetFocus(bar.myCharacter == change.targetCharacter);
    }
}
