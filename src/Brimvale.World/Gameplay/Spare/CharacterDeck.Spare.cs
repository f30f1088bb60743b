/*
 * Reads a spell's quantity and tests a deck for a spell ID, a negative index meaning absent.
 */
namespace BV.Gameplay;

public readonly partial record struct GPSpell
{
    public int GetQuantity() => spellData.quantity;
}

public partial class CharacterDeck
{
    public bool ContainsSpell(int spellID) => GetSpellIndexByID(spellID) >= 0;
}
