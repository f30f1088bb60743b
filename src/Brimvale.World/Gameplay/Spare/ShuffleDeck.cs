namespace BV.Gameplay;

/// <summary>Four slots dealt from the content; a slot that was cast takes the next spell, and a new next one is drawn.</summary>
public sealed class ShuffleDeck : CharacterDeck
{
    readonly List<GPSpell> unusedSpells = [];
    GPSpell nextSpell;
    Rand rand = null!;

    public override void Initialize(SpellArray spellIDs)
    {
        base.Initialize(spellIDs);
        rand = new Rand(api.gameScheduler.ServerSeed + DeckID, 0, 10);
        unusedSpells.AddRange(spellDeck);
        nextSpell = GetRandomUnusedSpell();
        usableSpells = new GPSpell[DeckLength];
        for (var slot = 0; slot < DeckLength; slot++)
        {
            usableSpells[slot] = GetRandomUnusedSpell();
            Announce(api.Events.spellChanged, slot);
        }
    }

    public Spell? GetNextSpell() => nextSpell.spell;

    protected override void OnSpellCasted(int slot) => ExecuteActionInLateTickUpdate(() => ChangeSpell(slot));

    // The spent spell goes back after the draw, so that it is not the very next one, unless nothing else is left.
    void ChangeSpell(int slot)
    {
        var spent = usableSpells[slot];
        var nothingElse = unusedSpells.Count == 0;
        if (nothingElse) unusedSpells.Add(spent);
        usableSpells[slot] = nextSpell;
        nextSpell = GetRandomUnusedSpell();
        if (!nothingElse) unusedSpells.Add(spent);
        Announce(api.Events.spellChanged, slot);
    }

    GPSpell GetRandomUnusedSpell()
    {
        if (unusedSpells.Count == 0)
        {
            DebugLogError("[ShuffleDeck] Tried to get a random unused spell from a ShuffleDeck with no unused spell left " +
                $"(Usable Spells: {usableSpells.Length}, Spell Deck Length: {spellDeck.Length}, " +
                $"Character: {api.gameScheduler.FindCharacterByDeckID(DeckID)?.DisplayName}).");
            return default;
        }
        var index = rand.Next(0, unusedSpells.Count - 1);
        var drawn = unusedSpells[index];
        unusedSpells.RemoveAt(index);
        return drawn;
    }
}
