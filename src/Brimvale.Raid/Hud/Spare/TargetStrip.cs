namespace HUD.Spare;

/// <summary>The bars of all whom the hero can aim at, side by side while a fight goes on. A tapped one is aimed at.</summary>
public abstract class TargetStrip : HudWidget
{
    protected const float Height = 262;

    readonly List<UI_CarouselLifebar> lifebars = [];

    /// <summary>It stays hidden in fights too.</summary>
    public bool forceHideCarousel { get; set; }

    public Character? focusedCharacter { get; private set; }
    public int entityCount => lifebars.Count;

    /// <summary>What fades in and out.</summary>
    protected RectNode Panel { get; } = new RectNode("Strip") { Opacity = 0, Touchable = false };

    protected abstract RectNode CarouselLifebarsParent { get; }

    protected IReadOnlyList<UI_CarouselLifebar> Lifebars => lifebars;

    public void ReCreateCarousel()
    {
        ClearCarousel();
        foreach (var character in Scheduler.CharacterList)
            if (!character.isDead) AddCarouselLifebar(character);
        Arrange(instantPos: true);
    }

    public void ShowCarousel(bool show)
    {
        var isShown = show && !forceHideCarousel;
        Panel.Touchable = isShown;
        Panel.FadeTo(isShown ? 1 : 0, 0.3f);
    }

    public void ClearCarousel()
    {
        CarouselLifebarsParent.DestroyChildren();
        lifebars.Clear();
    }

    public int GetLifebarIndexOfCharacter(Character? character) => lifebars.FindLastIndex(bar => bar.myCharacter == character);
    public int GetLifebarIndexOfFocusedCharacter() => GetLifebarIndexOfCharacter(focusedCharacter);

    public void SetFocusedCharacter(Character? character, bool instantPos)
    {
        focusedCharacter = character;
        Arrange(instantPos);
    }

    /// <summary>Puts every bar where it belongs now that there are others, or another is in the focus.</summary>
    protected abstract void Arrange(bool instantPos);

    protected virtual void SetShape(bool wide) => Panel.Strip(Point.Top, Height, y: wide ? -20 : -112);

    protected override void OnCreate()
    {
        rectTransform.Add(Panel);
        Node.Attach(new WindowShape(SetShape));
    }

    protected override void OnEnable()
    {
        this.Listen(Events.playerWantsToChangeTarget, change => SetFocusedCharacter(change.targetCharacter, instantPos: false));
        this.Listen(Events.playerTargetAutoChanged, change => SetFocusedCharacter(change.targetCharacter, instantPos: false));
        this.Listen(Events.combatPhaseStarted, _ =>
        {
            ReCreateCarousel();
            ShowCarousel(true);
        });
        this.Listen(Events.playerChangedRoleInRaid, ReCreateCarousel);
        this.Listen(Events.combatPhaseEnded, () => ShowCarousel(false));
        this.Listen(Events.characterDied, RemoveCarouselLifebar);
        this.Listen(Events.characterResurected, character =>
        {
            AddCarouselLifebar(character);
            Arrange(instantPos: true);
        });
    }

    void AddCarouselLifebar(Character character)
    {
        if (character.isPlayer || Hero?.CanTarget(character) != true) return;
        var bar = UI_CarouselLifebar.AddTo(CarouselLifebarsParent);
        bar.Initialize(character);
        lifebars.Add(bar);
    }

    protected void RemoveCarouselLifebar(Character character)
    {
        if (GetLifebarIndexOfCharacter(character) is not (>= 0 and var index)) return;
        lifebars[index].Node.Destroy();
        lifebars.RemoveAt(index);
        Arrange(instantPos: true);
    }
}
