namespace BV;

public sealed partial class Player
{
    public CharacterDeck? combatDeck => myCharacter?.combatDeck;
    public CharacterDeck? itemsDeck => myCharacter?.itemsDeck;

    public bool IsAbleToUseItem(int spellIndex) => myCharacter is { Allocated: true } hero && hero.IsAbleToUseItem(spellIndex);
}
