/*
 * Keeps one CoolDownSpellUI for each slot of the hero's cool-down deck, and rebuilds them when the
 * game starts or the deck changes. The row begins hidden and is opened and closed by the combat
 * phase. Taps reach an entry through its own button, keys through Step, and both end in its
 * UseSpell.
 */
namespace HUD;

/// <summary>The hero's spells during a fight, also under the keys 1 to 5.</summary>
public sealed class CoolDownDeckUI : HudWidget
{
    const float Spacing = 14, FadeDuration = 0.2f;

    readonly Row spellsLayout = new(Spacing);
    readonly List<CoolDownSpellUI> entries = [];

    public void EnableDeckUI(bool enable)
    {
        SetDeckClickable(enable);
        spellsLayout.Interactable = enable;
        rectTransform.FadeTo(enable ? 1 : 0, FadeDuration);
    }

    /// <summary>
    /// Stops touches only: the keys look at Interactable, which EnableDeckUI sets.
    /// </summary>
    public void SetDeckClickable(bool clickable) => spellsLayout.Touchable = clickable;

    protected override void OnCreate() => rectTransform.Add(spellsLayout);

    protected override void OnEnable()
    {
        this.Listen(Events.gameInitialization, OnGameInitialization);
        this.Listen(Events.playerChangedDeckInRaid, OnGameInitialization);
        this.Listen(Events.combatPhaseStarted, () => EnableDeckUI(true));
        this.Listen(Events.combatPhaseEnded, () => EnableDeckUI(false));
        EnableDeckUI(false);
    }

    protected override void Step()
    {
        if (!spellsLayout.Interactable || UiSystem.Current.KeysAreTaken) return;
        for (int slot = 0; slot < Math.Min(entries.Count, 5); slot++)
        {
            // Relies on consecutive values of the digit keys, so slot 2 answers to Digit3. The
            // first pressed key ends the search.
            if (!Input.WasPressed(Key.Digit1 + slot)) continue;
            entries[slot].UseSpell();
            return;
        }
    }

    void OnGameInitialization()
    {
        if (Hero?.combatDeck is not CoolDownDeck deck)
        {
            EngineLog.Error("Trying to initialize a CoolDownDeckUI without a CoolDownDeck.");
            return;
        }
        // Nodes and entries go together, since an entry's place in the list has to be its slot
        // number.
        spellsLayout.DestroyChildren();
        entries.Clear();
        for (int slot = 0; slot < deck.DeckLength; slot++)
        {
            entries.Add(spellsLayout.Add(new RectNode($"Slot {slot + 1}").Sized(CoolDownSpellUI.Side, CoolDownSpellUI.Side))
                .Attach<CoolDownSpellUI>());
            entries[slot].Initialize(slot, deck);
        }
    }
}
