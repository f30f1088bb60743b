/*
 * Turns the whole content into slots and announces each one whenever the content is set. ItemsDeck
 * adds a count per slot, held in quantities at the slot's index, which decides whether a cast is
 * allowed and drops as the cast starts.
 */
namespace BV.Gameplay;

/// <summary>A slot for each entry, and no limits.</summary>
public class StaticDeck : CharacterDeck
{
    public override int DeckLength => usableSpells.Length;

    protected override void SetDeckContent(SpellArray spellIDs)
    {
        base.SetDeckContent(spellIDs);
        usableSpells = spellDeck;
        for (var slot = 0; slot < DeckLength; slot++) Announce(api.Events.spellChanged, slot);
    }
}

/// <summary>Potions. One is spent when its cast starts, whether or not the cast is completed.</summary>
public sealed class ItemsDeck : StaticDeck
{
    int[] quantities = [];

    public int GetQuantityForSpell(int spellIndex) => HasSlot(spellIndex) ? quantities[spellIndex] : 0;
    public override bool CanBeCasted(int spellIndex) => GetQuantityForSpell(spellIndex) > 0;

    protected override void SetDeckContent(SpellArray spellIDs)
    {
        // Must come before the base call, which announces the slots: a listener that asks for a
        // quantity would otherwise index the old array.
        quantities = Array.ConvertAll(spellIDs.spells ?? [], data => data.quantity);
        base.SetDeckContent(spellIDs);
    }

    protected override void OnCastingSpell(int slot)
    {
        if (quantities[slot] <= 0) DebugLogError("[Gameplay] [ItemsDeck] Used an item that was already empty (quantity <= 0).");
        // Stops at zero: 3 becomes 2, while 0 stays 0.
        quantities[slot] = Math.Max(1, quantities[slot]) - 1;
        Announce(api.Events.itemQuantityChanged, slot);
    }
}
