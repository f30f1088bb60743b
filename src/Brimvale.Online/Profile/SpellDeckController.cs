using static BV.BVCharacterController;

namespace BV;

/// <param name="deck">The career's own list: every edit changes the model at once.</param>
public sealed partial class SpellDeckController(CareerType careerType, List<int> deck)
{
    public List<Spell?> Deck => GetDeckAsList();

    public bool IsFull() => deck.Count >= Progression.DeckSize;
    public bool IsInDeck(int spellID) => deck.Contains(spellID);
    public int GetSpellIndexInDeck(int spellID) => deck.IndexOf(spellID);

    /// <summary>Null for a spell that the catalogue lacks.</summary>
    public List<Spell?> GetDeckAsList() => deck.ConvertAll(SingletonBVAPI.API.GetMappedObject<Spell>);

    /// <summary>In the order of the spell book.</summary>
    public List<Spell> GetSpellsNotInDeck() =>
        [.. (Tables.Parameters.spellBook?.GetSpellsOfHero(careerType) ?? []).Except(deck).Select(Tables.Catalogue.Require<Spell>)];

    /// <summary>The server is not told.</summary>
    public void AppendToDeckLocally(Spell? spell)
    {
        if (Refused(spell is null ? "Cannot append a null Spell." : IsFull() ? "Cannot append a Spell to a full Deck!" : null)) return;
        deck.Add(spell!.spellID);
        SingletonBVAPI.Events.metaGameDeckChanged.Invoke();
    }

    public void PutInDeck(int indexInDeck, Spell? spell)
    {
        if (Refused(WhyNot(indexInDeck, spell))) return;
        deck[indexInDeck] = spell!.spellID;
        SingletonBVAPI.Events.metaGameDeckChanged.Invoke();
        Online.Spells.ReplaceInDeck($"{spell.spellID}", indexInDeck, careerType);
    }

    /// <summary>All that the server would refuse, since an edit is never taken back.</summary>
    string? WhyNot(int index, Spell? spell)
    {
        if (index < 0 || index >= deck.Count) return $"Spell index out of range {index} / {deck.Count}";
        if (spell is null) return "Trying to equip a null Spell!";
        if (Tables.Parameters.spellBook?.GetCareerOfSpell(spell.spellID) != (int)careerType)
            return $"Trying to equip Spell {spell.spellName} in a {careerType} deck!";
        if (deck[index] == spell.spellID) return null;
        if (IsInDeck(spell.spellID)) return $"Trying to equip Spell {spell.spellName} twice!";
        return Hero.CareerThatUnlocked(spell.spellID, Tables) is null ? $"Trying to equip the locked Spell {spell.spellName}!" : null;
    }
}
