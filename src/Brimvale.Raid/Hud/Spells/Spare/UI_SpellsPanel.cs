/*
 * Builds five cards and turns them on and off together as the phases of the raid change. makeCard
 * decides their kind, and isCombatDeck which phase opens the row. A card in use calls back
 * SetSpellsState to lock and free its neighbours, and the cards share infoPanel and blockUIspells.
 */
using BV.UI;

namespace HUD;

/// <summary>A row of cards: the spells during a fight, or the potions before it.</summary>
/// <param name="makeCard">For the slot of this number.</param>
public sealed class UI_SpellsPanel(UI_InfoPanel infoPanel, Func<UI_SpellsPanel, int, UI_Spell_Deck> makeCard) : HudWidget
{
    const int Slots = 5;
    const float Spacing = 18, FadeDuration = 0.2f;

    static readonly Vector2 Below = new(0, -80);

    readonly Row selfCanvasGroup = new(Spacing);
    readonly UI_Spell_Deck[] spells = new UI_Spell_Deck[Slots];

    /// <summary>Explains whichever card is held.</summary>
    public UI_InfoPanel infoPanel { get; } = infoPanel;

    /// <summary>False: potions.</summary>
    public bool isCombatDeck { get; init; } = true;

    /// <summary>A card has been used in this frame.</summary>
    public bool blockUIspells { get; set; }

    public void EnableDeck(bool state)
    {
        foreach (var spell in spells)
        {
            // Puts a used card down before locking it, since EnableSpell does not stop a running
            // CoUseSpell.
            if (!state) spell.CancelUseSpell();
            spell.EnableSpell(state);
        }
        // Five cards of 184 with four gaps of 18 need 992, so a panel 800 wide shrinks the row to
        // about 0.81. It is never enlarged beyond 1.
        selfCanvasGroup.Scale = new(MathF.Min(1, rectTransform.Size.X / selfCanvasGroup.Measure(Axis.Horizontal).Preferred));
        selfCanvasGroup.Touchable = selfCanvasGroup.Interactable = state;
        selfCanvasGroup.FadeTo(state ? 1 : 0, FadeDuration);
        selfCanvasGroup.SlideTo(state ? default : Below, FadeDuration);
    }

    /// <summary>
    /// The used card is left out, because its own coroutine and listener look after it.
    /// </summary>
    public void SetSpellsState(bool state, int usedSpellID)
    {
        foreach (var (index, spell) in spells.Index())
            if (index != usedSpellID) spell.EnableSpell(state);
    }

    /// <param name="usedSpellID">-1: none.</param>
    public void CheckSpellsState(int usedSpellID)
    {
        foreach (var (index, spell) in spells.Index())
            if (index != usedSpellID) spell.CheckSpellButtonEnabled(false);
    }

    protected override void OnCreate()
    {
        rectTransform.Add(selfCanvasGroup);
        for (int index = 0; index < Slots; index++)
        {
            var card = selfCanvasGroup.Add(new RectNode($"Card {index + 1}").Sized(UI_RaidSpell.Side, UI_RaidSpell.Side));
            // The number becomes the card's spellID and has to match its index here, by which
            // SetSpellsState leaves out the used card.
            spells[index] = card.Attach(makeCard(this, index));
        }
    }

    protected override void OnEnable()
    {
        this.Listen(Events.gameInitialization, () => EnableDeck(true));
        // The start of combat opens a row of spells and closes one of potions; the start of
        // preparation does the opposite.
        this.Listen(Events.combatPhaseStarted, () => EnableDeck(isCombatDeck));
        this.Listen(Events.combatPhaseEnded, () => EnableDeck(false));
        this.Listen(Events.preparationPhaseStarted, () => EnableDeck(!isCombatDeck));
        this.Listen(Events.preparationPhaseEnded, () => EnableDeck(false));
        this.Listen(Events.characterDied, character => { if (character.isPlayer) EnableDeck(false); });
        this.Listen(Events.characterResurected, character => { if (character.isPlayer) EnableDeck(true); });
    }
}
