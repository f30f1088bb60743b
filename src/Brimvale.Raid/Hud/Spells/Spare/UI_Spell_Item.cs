/*
 * Makes a panel card serve a slot of the hero's items deck: the number is the quantity left
 * instead of a cost, and the cast is aimed at the hero, at his own position.
 */
namespace HUD;

/// <summary>A potion, with the number of those that are left.</summary>
public sealed class UI_Spell_Item(UI_SpellsPanel panel, int slot) : UI_Spell_Deck(panel, slot)
{
    /// <summary>The shelf's caption is right above it.</summary>
    protected override float Raised => 8;

    protected override CharacterDeck? MyDeck() => Hero?.itemsDeck;
    protected override int GetIntDisplayValue() => ((ItemsDeck)MyDeck()!).GetQuantityForSpell(spellID);
    protected override bool PlayerIsAbleToCastSpell() => Player.Instance?.IsAbleToUseItem(spellID) == true;

    protected override SpellCast? WishedCast() => MyDeck() is { } potions
        ? new(potions, Hero!, Hero!.localGamePosition, spellID, Scheduler.CurrentTick)
        : null;

    protected override void OnCreate()
    {
        base.OnCreate();
        // Hides the grey drop together with the coloured one in it, which base.OnCreate has just
        // joined.
        manaIcon.ParentRect!.Active = false;
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        this.Listen(Events.itemQuantityChanged, changed => { if (IsMine(changed)) ShowNumber(); });
    }

    protected override void OnSpellCasted(SpellInDeck ended)
    {
        // Showing the same spell again lowers the card and checks its button.
        if (IsMine(ended)) FadeInNewSpell(spell!);
    }
}
