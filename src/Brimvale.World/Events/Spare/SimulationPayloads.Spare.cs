namespace BV.Gameplay;

public partial record struct SpellCast
{
    public readonly GPSpell GetGPSpell() => deck.GetGPSpell(spellIndex);
}

public record struct SpellEffectCast(CharacterDeck deck, Spell spell, SpellEffect spellEffect);
