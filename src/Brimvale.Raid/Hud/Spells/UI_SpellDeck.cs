namespace HUD;

/// <summary>The row of spell buttons. While one of them is being cast, none can be used.</summary>
/// <param name="castingPosition">Where a button flies to while its spell is cast.</param>
public sealed partial class UI_SpellDeck(UI_PlayerPanel playerPanel, RectNode castingPosition) : HudWidget
{
    const float Stagger = 0.1f, StunShakeDuration = 0.25f, StunShakeStrength = 14, Spacing = 14, FallenFade = 0.3f;

    readonly Row deckLayout = new(Spacing);
    readonly List<UI_Spell> currentSpells = [];
    CoolDownDeck? playerDeck;
    Routine? appearance;

    public RectNode castingPosition { get; } = castingPosition;
    public bool isCasting => HeroCast?.IsUnderWayFrom(playerDeck) == true;

    public RectNode? ButtonOf(int slot) => currentSpells.ElementAtOrDefault(slot)?.rectTransform;

    /// <param name="fastInit">False: the buttons stay invisible until the panel opens.</param>
    public void InitializeDeck(bool fastInit)
    {
        CleanDeck();
        for (int index = 0; index < playerDeck?.DeckLength; index++)
        {
            var button = deckLayout.Add(new RectNode("Spell").Sized(UI_Spell.Side, UI_Spell.Side)).Attach<UI_Spell>();
            if (fastInit) button.FastInitialize(index, playerDeck, this);
            else button.Initialize(index, playerDeck, this);
            currentSpells.Add(button);
        }

        // A long deck shrinks to the room that it has.
        deckLayout.Scale = new(MathF.Min(1, rectTransform.Size.X / Math.Max(1, deckLayout.Measure(Axis.Horizontal).Preferred)));
        rectTransform.PaintAhead();
    }

    public void CleanDeck()
    {
        this.DestroyCoroutine(ref appearance);
        deckLayout.DestroyChildren();
        castingPosition.DestroyChildren();
        currentSpells.Clear();
    }

    protected override void OnCreate()
    {
        rectTransform.Add(deckLayout);
        playerPanel.OnPanelOpening += () =>
        {
            if (IsRunning) this.StopAndStartCoroutine(ref appearance, Appear());
        };
    }

    protected override void OnEnable()
    {
        this.Listen(Events.gameInitialization, Bind);
        this.Listen(Events.playerChangedDeckInRaid, () =>
        {
            Bind();
            InitializeDeck(fastInit: true);
        });
        this.Listen(Events.preparationPhaseEnded, () => InitializeDeck(fastInit: false));

        this.Listen(Events.characterDied, character => { if (character == Hero) ShowButtons(false); });
        this.Listen(Events.characterResurected, character => { if (character == Hero) ShowButtons(true); });
        this.Listen(Events.characterTakesActiveSpell, taken =>
        {
            if (taken.character.combatDeck == playerDeck && taken.activeSpell.Stun is not null)
                rectTransform.Shake(StunShakeDuration, StunShakeStrength);
        });
    }

    /// <summary>
    /// The fallen have none: another panel is in their place, and the cast of a hero who falls is ended only with the fight.
    /// </summary>
    void ShowButtons(bool shown)
    {
        rectTransform.Touchable = shown;
        rectTransform.FadeTo(shown ? 1 : 0, FallenFade);
        castingPosition.FadeTo(shown ? 1 : 0, FallenFade);
    }

    void Bind()
    {
        playerDeck = Hero?.combatDeck as CoolDownDeck;
        if (playerDeck is null) EngineLog.Error("Trying to initialize a UI_SpellDeck without a player deck.");
    }

    IEnumerator Appear()
    {
        foreach (var button in currentSpells)
        {
            yield return Wait.Seconds(Stagger);
            button.PlayInitAnimation();
        }
    }
}
