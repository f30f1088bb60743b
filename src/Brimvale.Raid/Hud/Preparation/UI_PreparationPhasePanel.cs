/*
 * Runs the tray of potions and the ready button between fights. A starting phase goes through
 * PreInit to Init, which fills the buttons, sets the timers and slides the tray in. The phase's
 * end, the raid's end or the HideAfter routine closes it through HidePanel and Retire. Clicks only
 * raise wishes as events; the potion buttons change their look when playerCastChanged reports
 * back.
 */
namespace HUD;

/// <summary>Before a fight: the hero's potions, the time left to drink them, and the button that says "ready".</summary>
public sealed partial class UI_PreparationPhasePanel : HudWidget
{
    /// <summary>The panel goes this long before the phase's end, so that no potion is wished for too late.</summary>
    const float Margin = 1;
    const float SlideDuration = 0.35f;

    static readonly Vector2 Below = new(0, -120);

    /// <summary>Where the tutorial leaves out the group, its half of the tray sinks out of the window.</summary>
    static readonly Vector2 OnlyTheShelf = new(0, -210);

    Routine? hidePanelCoroutine;
    /// <summary>
    /// Set only by the player's own announcement. PlayerReady greys the button without touching it,
    /// and PreInit clears it for the next phase.
    /// </summary>
    bool isReady;

    public bool isHidden { get; private set; }

    /// <summary>A hero without potions gets the panel too: without its button an untimed phase would never end.</summary>
    public void PreInit(IPreparationPhase preparationPhase, bool forceHide)
    {
        isReady = false;
        if (forceHide) HidePanelInstant();
        else Init(preparationPhase.HasTimeLimit(), preparationPhase.GetMaximumPhaseDuration() / 1000f, Hero?.itemsDeck as ItemsDeck);
    }

    public void HidePanel()
    {
        // HideAfter usually gets here first and the phase's end follows; the second call must not
        // start the slide again.
        if (isHidden) return;
        Retire();
        timer.SetTimerRed();
        rectTransform.FadeTo(0, SlideDuration);
        content.SlideTo(Below, SlideDuration).Eased(Ease.InQuad);
        foreach (var button in potionButtons) button.CloseInfoBalloon();
    }

    /// <summary>
    /// Has no check of isHidden, so that OnCreate can use it to set the first state.
    /// </summary>
    public void HidePanelInstant()
    {
        Retire();
        rectTransform.KillTweens();
        SetCanvasGroupAlpha(0);
    }

    /// <summary>
    /// Only changes the button's look and input. Retire calls it too, where nobody has announced
    /// anything.
    /// </summary>
    public void PlayerReady()
    {
        buttonReady.Interactable = false;
        buttonReady.Grey = true;
        frameButtonReady.FadeTo(0.5f, 0.2f);
    }

    public void SetCanvasGroupAlpha(float alpha) => rectTransform.Opacity = alpha;
    public void SetClickable(bool clickable) => rectTransform.Touchable = clickable;

    /// <summary>The phase counts announcements, not players: a second one would end it for somebody else.</summary>
    public void OnPlayerReadyClicked()
    {
        if (isReady || !IsPreparing || Hero is not { } hero) return;
        EngineLog.Info("Player ready clicked!");
        // Set before the event is raised, so that a handler which leads back here cannot announce
        // twice.
        isReady = true;
        Events.playerWantsToBeReadyInPreparation.Invoke(hero);
        PlayerReady();
    }

    /// <summary>
    /// Raises the wish and nothing more: count and bottle change only when OnPlayerCastChanged sees
    /// the cast begin.
    /// </summary>
    public void PotionClicked(int potionIndex)
    {
        if (usingPotion || Hero is not { itemsDeck: { } deck } hero || !hero.IsAbleToUseItem(potionIndex))
        {
            EngineLog.Error($"Not able to use item {potionIndex}.");
            return;
        }
        if (potionIndex >= potionButtons.Count)
        {
            EngineLog.Error("Requested potion is out of the list bounds.");
            return;
        }
        Events.playerWantsToCastSpell.Invoke(new SpellCast(deck, hero, hero.localGamePosition, potionIndex, Scheduler.CurrentTick));
    }

    public RectNode? PotionButton(int potionIndex) => potionButtons.ElementAtOrDefault(potionIndex)?.rectTransform;

    public void UsePotion(int potionIndex) => potionButtons.ElementAtOrDefault(potionIndex)?.Use();

    public void ResetPotions()
    {
        foreach (var button in potionButtons) button.ResetPotion();
    }

    protected override void OnEnable()
    {
        this.Listen(Events.preparationPhaseStarted, phase => PreInit(phase, forceHide: InOnBoarding));
        this.Listen(Events.preparationPhaseEnded, HidePanel);
        this.Listen(Events.raidFinished, HidePanel);
        this.Listen(Events.playerCastChanged, OnPlayerCastChanged);
    }

    /// <summary>
    /// False as well when there is no hero or no cast, since null is not equal to true.
    /// </summary>
    static bool usingPotion => HeroCast?.IsUnderWayFrom(Hero?.itemsDeck) == true;

    void OnPlayerCastChanged(SpellCast cast)
    {
        // Casts from the hero's other decks must not disturb the potions.
        if (cast.deck != Hero?.itemsDeck) return;
        if (usingPotion) Emphasise(cast.spellIndex);
        else ResetPotions();
        // Use lowers the count, so it waits for the stage Begun and does not run for every change
        // of a cast under way.
        if (HeroCast?.Stage == CastStage.Begun) UsePotion(cast.spellIndex);
    }

    void Init(bool hasTimeLimit, float duration, ItemsDeck? potions)
    {
        isHidden = false;
        // Tray and timer share one margin: a phase of 10 seconds hides the tray after 9, and the
        // timer counts those 9.
        if (hasTimeLimit) this.StopAndStartCoroutine(ref hidePanelCoroutine, HideAfter(duration - Margin));
        foreach (var (index, button) in potionButtons.Index())
        {
            // Without a deck every slot is switched off, which is why the next line can rely on
            // potions not being null.
            button.Node.Active = potions?.GetSpell(index) is not null;
            if (button.Node.Active) button.Init(potions!);
        }
        // Must follow the loop, because the row is measured with the slots now in use.
        ArrangePotions();
        // Without a deck the comparison with null is false, and the caption stays away.
        header.Active = hasTimeLimit && potions?.DeckLength > 0;
        if (header.Active) timer.Init(duration - Margin);

        // The fade from PlayerReady may still be running and would pull the opacity back to a
        // half.
        frameButtonReady.KillTweens();
        frameButtonReady.Active = !InOnBoarding;
        frameButtonReady.Opacity = 1;
        buttonReady.Interactable = true;
        buttonReady.Grey = false;
        SetClickable(true);
        rectTransform.FadeTo(1, SlideDuration);
        content.AnchoredPosition = Below;
        content.SlideTo(InOnBoarding ? OnlyTheShelf : default, SlideDuration).Eased(Ease.OutBack);
    }

    void Retire()
    {
        isHidden = true;
        // Stops a pending HideAfter, which could otherwise close the tray of a later phase.
        this.DestroyCoroutine(ref hidePanelCoroutine);
        PlayerReady();
        SetClickable(false);
    }

    void Emphasise(int chosen)
    {
        foreach (var (index, button) in potionButtons.Index())
        {
            if (index == chosen) button.Emphasis();
            else button.DisablePotionButton();
        }
    }

    IEnumerator HideAfter(float seconds)
    {
        yield return Wait.Seconds(seconds);
        // This leads to Retire, which destroys this very routine, so it has to remain the last
        // step.
        HidePanel();
    }
}
