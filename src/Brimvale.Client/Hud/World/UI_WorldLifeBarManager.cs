namespace HUD;

/// <summary>Gives every character of the fight its bar, and keeps the hero's on top, then the target's.</summary>
public sealed class UI_WorldLifeBarManager : HudWidget
{
    const int PlayerOrder = -1, FocusOrder = -101, FirstOtherOrder = -200;
    const float RemovalDelay = 1;

    readonly List<UI_WorldLifeBar> worldLifeBarList = [];

    public static UI_WorldLifeBarManager? Instance => Find.First<UI_WorldLifeBarManager>();

    /// <summary>The hero's own bar always stays.</summary>
    public void ToggleEnableLifeBars(bool active, Character.Team team)
    {
        foreach (var bar in worldLifeBarList)
            if (!bar.IsPlayerLifeBar() && bar.myCharacter!.team == team) bar.Node.Active = active;
    }

    public UI_WorldLifeBar AddWorldLifeBar(Character character)
    {
        var bar = UI_WorldLifeBar.AddTo(rectTransform, character);
        bar.Initialize(character);
        worldLifeBarList.Add(bar);
        return bar;
    }

    public void CleanAndAddHeroesLifeBars()
    {
        Remove(bar => bar.myCharacter!.IsTeamHero);
        foreach (var hero in Scheduler.Heroes) AddWorldLifeBar(hero);
    }

    public void CleanAllLifeBars() => Remove(_ => true);

    public void SetLifeBarsSortingOrder()
    {
        for (int i = 0; i < worldLifeBarList.Count; i++)
        {
            var bar = worldLifeBarList[i];
            bar.SetCanvasSortingOrder(bar.IsPlayerLifeBar() ? PlayerOrder : bar.isFocus ? FocusOrder : FirstOtherOrder - i);
        }
    }

    protected override void OnEnable()
    {
        this.Listen(Events.gameInitialization, CleanAndAddHeroesLifeBars);
        this.Listen(Events.playerChangedRoleInRaid, CleanAndAddHeroesLifeBars);
        this.Listen(Events.combatPhaseStarted, OnCombatPhaseStarted);
        this.Listen(Events.characterDied,
            character => StartRoutine(RemoveLater(worldLifeBarList.FindAll(bar => bar.myCharacter == character))));
        this.Listen(Events.characterResurected, OnCharacterResurected);
        this.Listen(Events.playerWantsToChangeTarget, Focus);
        this.Listen(Events.playerTargetAutoChanged, Focus);
        this.Listen(Events.characterChangedTarget, change => { if (change.character == Hero) Focus(change); });
        this.Listen(Events.podiumDisplayed, OnPodiumDisplayed);
        if (InOnBoarding) this.Listen(Events.preparationPhaseStarted, () => ToggleEnableLifeBars(false, Character.Team.Hero));
    }

    protected override void Step() => SetLifeBarsSortingOrder();

    void OnCombatPhaseStarted(ICombatPhase phase)
    {
        foreach (var character in phase.GetCombatArea().characters) AddWorldLifeBar(character);
    }

    void OnCharacterResurected(Character character) => AddWorldLifeBar(character);

    void OnPodiumDisplayed()
    {
        CleanAllLifeBars();
        foreach (var hero in Scheduler.Heroes) AddWorldLifeBar(hero).ShowNameForPodium();
    }

    void Focus(CharacterTarget change)
    {
        foreach (var bar in worldLifeBarList) bar.SetFocus(bar.myCharacter == change.targetCharacter);
    }

    IEnumerator RemoveLater(List<UI_WorldLifeBar> bars)
    {
        yield return Wait.Seconds(RemovalDelay);
        Remove(bars.Contains);
    }

    void Remove(Predicate<UI_WorldLifeBar> which)
    {
        foreach (var bar in worldLifeBarList.FindAll(which)) bar.Node.Destroy();
        worldLifeBarList.RemoveAll(bar => !bar.Exists());
    }
}
