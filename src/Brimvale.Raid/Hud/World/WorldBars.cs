namespace HUD;

/// <summary>Gives every character of the raid a bar over its head, and takes it from the fallen. The risen get a new one.</summary>
public abstract class WorldBars<TBar> : HudWidget where TBar : UI_FrameLifeBar
{
    const float RemovalDelay = 1;

    readonly List<TBar> bars = [];

    protected IReadOnlyList<TBar> Bars => bars;

    public TBar AddWorldLifeBar(Character character)
    {
        var bar = CreateBar(character);
        bar.Initialize(character);
        bars.Add(bar);
        return bar;
    }

    public void CleanAndAddHeroesLifeBars()
    {
        Remove(static bar => bar.myCharacter!.IsTeamHero);
        foreach (var hero in Scheduler.Heroes) AddWorldLifeBar(hero);
    }

    protected abstract TBar CreateBar(Character character);

    protected override void OnEnable()
    {
        this.Listen(Events.gameInitialization, CleanAndAddHeroesLifeBars);
        this.Listen(Events.playerChangedRoleInRaid, CleanAndAddHeroesLifeBars);
        this.Listen(Events.combatPhaseStarted, phase =>
        {
            foreach (var character in phase.GetCombatArea().characters) AddWorldLifeBar(character);
        });
        this.Listen(Events.characterDied, character => StartRoutine(RemoveLater(bars.FindAll(bar => bar.myCharacter == character))));
        this.Listen(Events.characterResurected, character => AddWorldLifeBar(character));
    }

    protected void Remove(Predicate<TBar> which)
    {
        foreach (var bar in bars.FindAll(which)) bar.Node.Destroy();
        bars.RemoveAll(static bar => !bar.Exists());
    }

    IEnumerator RemoveLater(List<TBar> fallen)
    {
        yield return Wait.Seconds(RemovalDelay);
        Remove(fallen.Contains);
    }
}
