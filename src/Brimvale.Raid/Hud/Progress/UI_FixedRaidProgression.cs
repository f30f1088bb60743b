namespace HUD;

/// <summary>A bar with a mark for each fight of the raid.</summary>
public sealed class UI_FixedRaidProgression : HudWidget
{
    const float IconSide = 64, FillDuration = 0.8f;

    readonly List<(ArenaType Type, Image Token, Image Icon)> arenas = [];
    readonly RectNode iconsHolder = new("Arenas");
    Image fillBar = null!;
    int currentArena;

    public enum ArenaType { Monster, Elite, Boss }
    public enum ArenaState { ToDo, InProgress, Done }

    public bool displayed { get; private set; }

    public static Picture GetArenaSprite(ArenaType arenaType, ArenaState arenaState) => Icons.Get((arenaState, arenaType) switch
    {
        (ArenaState.Done, _) => "check",
        (_, ArenaType.Boss) => "crown",
        (_, ArenaType.Elite) => "skull",
        _ => "swords",
    });

    public void Initialize()
    {
        iconsHolder.DestroyChildren();
        arenas.Clear();
        fillBar.FillAmount = 0;
        currentArena = 0;
        var areas = Scheduler.RaidInstance!.GetAllCombatAreas_Vazudu();
        foreach (var (index, area) in areas.Index())
        {
            var token = iconsHolder.Add(new Image().Centered(new((index + 1f) / areas.Count, 0.5f), 0, 0, IconSide, IconSide));
            var type = area.IsBossCombatArea() ? ArenaType.Boss : area.IsEliteCombatArea() ? ArenaType.Elite : ArenaType.Monster;
            arenas.Add((type, token, token.Add(new Image().Fill(11))));
            Mark(index, ArenaState.ToDo);
        }
        ShowRaidProgression(true);
    }

    public void ShowRaidProgression(bool show) => rectTransform.FadeTo((displayed = show) ? 1 : 0, 0.3f);

    protected override void OnCreate()
    {
        var track = rectTransform.Add(new Image(Frames.Track).Fill(0, 21, IconSide / 2, 21));
        fillBar = track.AddBar(Theme.Experience);
        track.Add(iconsHolder);
        rectTransform.Opacity = 0;
        Node.Attach(UI_RaidProgression.Placing(rectTransform, 620));
    }

    protected override void OnEnable()
    {
        this.Listen(Events.raidStarted, Initialize);
        this.Listen(Events.preparationPhaseStarted, () =>
        {
            FillTo(currentArena + 0.5f);
            ShowRaidProgression(!InOnBoarding);
        });
        this.Listen(Events.preparationPhaseEnded, () => ShowRaidProgression(true));
        this.Listen(Events.combatPhaseStarted, () =>
        {
            Mark(currentArena, ArenaState.InProgress);
            FillTo(currentArena + 1);
        });
        this.Listen(Events.combatPhaseEnded, () =>
        {
            // A defeat ends the fight too.
            if (!Scheduler.RaidFailed) Mark(currentArena++, ArenaState.Done);
        });
        this.Listen(Events.raidFinished, () => ShowRaidProgression(false));
    }

    void FillTo(float arenasPassed) => fillBar.FillTo(arenasPassed / Math.Max(1, arenas.Count), FillDuration).Eased(Ease.InOutQuad);

    void Mark(int index, ArenaState state)
    {
        if (index >= arenas.Count) return;
        var (type, token, icon) = arenas[index];
        token.Picture = HudPictures.Token((state, type) switch
        {
            (ArenaState.InProgress, _) => Theme.Play,
            (ArenaState.ToDo, ArenaType.Boss) => Theme.Monster,
            _ => Theme.Night,
        });
        icon.Picture = GetArenaSprite(type, state);
        token.ScaleTo(state == ArenaState.InProgress ? 1.15f : 0.9f, 0.4f).Eased(Ease.OutBack);
    }
}
