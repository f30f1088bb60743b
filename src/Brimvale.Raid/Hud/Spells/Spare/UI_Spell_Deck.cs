/*
 * Runs one slot of the panel: the state of its button, the tap that uses the spell and the hold
 * that explains it. Step checks the button in each frame. UseSpell sends the wish and starts
 * CoUseSpell, which raises the card, locks the others and drains the icon; the playerCastChanged
 * listener lowers the card and unlocks the others once its cast is no longer under way. Subclasses
 * supply the test, the cast and the display of the cost.
 */
namespace HUD;

/// <summary>The card of one slot: tapped it is used, held it explains itself. Meanwhile the panel's other cards are locked.</summary>
public abstract partial class UI_Spell_Deck(UI_SpellsPanel spellsPanel, int spellID) : UI_RaidSpell
{
    const float HoldingTime = 0.5f;

    /// <summary>
    /// spellEnabled is the panel's lock, spellButtonEnabled the state last shown, and explained
    /// tells the coming click that the touch was a hold.
    /// </summary>
    bool spellButtonEnabled, spellEnabled = true, touch, explained;
    float inputTime;
    /// <summary>
    /// Also marks a used card: the listener and CancelUseSpell do nothing while it is null.
    /// </summary>
    Routine? useSpellCoroutine;

    protected int spellID { get; } = spellID;

    bool usingSpell => HeroCast is { IsUnderWay: true, Latest: var cast } && IsMine(new(cast.deck, cast.spellIndex));

    /// <summary>It was found unusable, and has not been usable since.</summary>
    protected bool cooldown { get; private set; }

    protected override int Rank => MyDeck()!.GetSpellRank(spellID);

    public override void OnGameInitialization()
    {
        spellEnabled = true;
        SetSpell(MyDeck()?.GetSpell(spellID));
        Node.Active = spell is not null;
        CheckSpellButtonEnabled(false);
    }

    /// <param name="newSpell">The card has just been dealt, and need not jump.</param>
    public void CheckSpellButtonEnabled(bool newSpell)
    {
        if (!spellEnabled || usingSpell || spell is null) return;
        bool enable = PlayerIsAbleToCastSpell();
        EnableSpellButton(enable, newSpell);
        // Only the field changes here; EnableCooldown would also fill the drop, which a subclass
        // can use to show the mana gained so far.
        if (!enable) cooldown = true;
        else if (cooldown) EnableCooldown(false);
    }

    public void EnableSpell(bool enable)
    {
        spellEnabled = enable;
        if (enable) CheckSpellButtonEnabled(false);
        else EnableSpellButton(false, false);
    }

    public void EnableCooldown(bool enable)
    {
        cooldown = enable;
        manaIcon.FillAmount = 1;
    }

    public void SetTouch()
    {
        touch = true;
        explained = false;
    }

    public void ResetTime()
    {
        touch = false;
        inputTime = 0;
        if (!spellsPanel.infoPanel.visible) return;
        explained = true;
        spellsPanel.infoPanel.HideInfopanel();
    }

    public void UseSpell()
    {
        // Asked again, because the simulation takes the word of whoever sends a cast.
        if (spellsPanel.blockUIspells || usingSpell || !PlayerIsAbleToCastSpell() || WishedCast() is not { } cast) return;
        Events.playerWantsToCastSpell.Invoke(cast);
        // Holds off the other cards until the next Step of a card clears it.
        spellsPanel.blockUIspells = true;
        ResetTime();
        this.StopAndStartCoroutine(ref useSpellCoroutine, CoUseSpell());
    }

    /// <summary>The panel's other cards stay locked.</summary>
    public void CancelUseSpell()
    {
        if (useSpellCoroutine is null) return;
        PutDown();
        ShowCost(false);
    }

    protected abstract bool PlayerIsAbleToCastSpell();

    /// <summary>Null without the target that it needs.</summary>
    protected abstract SpellCast? WishedCast();

    /// <summary>From the tap until the cast begins.</summary>
    protected virtual void ShowCost(bool shown) { }

    protected override void OnEnable()
    {
        base.OnEnable();
        this.Listen(Events.playerCastChanged, () =>
        {
            if (usingSpell || useSpellCoroutine is null) return;
            // CoUseSpell has hidden the cost by the time a cast runs its course, so only another
            // end has to take it back.
            if (HeroCast?.Stage == CastStage.Finished) PutDown();
            else CancelUseSpell();
            spellsPanel.SetSpellsState(true, spellID);
        });
    }

    protected override void Step()
    {
        spellsPanel.blockUIspells = false;
        if (!Scheduler.GameInitialized) return;
        CheckSpellButtonEnabled(false);
        if (touch) AddTime();
    }

    protected bool IsMine(SpellInDeck slot) => slot.deck == MyDeck() && slot.spellIndex == spellID;

    protected override void OnSpellChanged(SpellInDeck changed)
    {
        if (IsMine(changed)) SetSpell(changed.deck.GetSpell(spellID));
    }

    protected override void OnCombatPhaseEnded()
    {
        if (spell is not null) FadeInNewSpell(spell);
    }

    void AddTime()
    {
        if (spellsPanel.infoPanel.visible) return;
        // Time is collected only while the card is touched, and the panel opens in the first frame
        // that finds more than 0.5 seconds.
        if (inputTime > HoldingTime) spellsPanel.infoPanel.ShowInfoPanel(spell!, Rank, Hero!.GenerateAttackValue);
        else inputTime += Time.Delta;
    }

    void EnableSpellButton(bool enable, bool newSpell)
    {
        // Bumps on a change in either direction, but not for a card just dealt.
        if (!newSpell && enable != spellButtonEnabled) PlayBump();
        spellButtonEnabled = spellButton.Interactable = enable;
        spellIcon.Tint = enable ? Color.White : DisabledColor;
    }

    IEnumerator CoUseSpell()
    {
        PlayUp();
        // spellButtonEnabled is left as it is, so EnableSpellButton below can still see a change
        // and bump the card.
        spellButton.Interactable = false;
        spellsPanel.SetSpellsState(false, spellID);
        ShowCost(true);
        yield return new WaitForTick(Scheduler.CurrentTick + Rules.standardActionTickDelay);

        EnableSpellButton(false, false);
        ShowCost(false);
        float duration = spell!.GetCastDurationAtRank(Rank) / 1000f;
        // After a quarter of the cast time the fill is 0.75. A duration of zero skips the loop and
        // its division.
        for (float t = 0; t < duration; t += Time.Delta)
        {
            spellIconUse.FillAmount = 1 - t / duration;
            yield return null;
        }
        spellIconUse.FillAmount = 0;
    }

    void PutDown()
    {
        this.DestroyCoroutine(ref useSpellCoroutine);
        spellIconUse.FillAmount = 0;
        PlayDown();
    }
}
