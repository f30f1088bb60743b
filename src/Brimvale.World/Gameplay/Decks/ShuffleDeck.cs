using KYR.Core;

namespace BV.Gameplay;

/// <summary>Four slots dealt from the content; a slot that was cast takes the next spell, and a new next one is drawn.</summary>
public sealed class ShuffleDeck : CharacterDeck
{
    private readonly List<GPSpell> _unusedSpells = [];
    private GPSpell _nextSpell;
    private Rand _rand = null!;

    public override void Initialize(SpellArray spellIDs)
    {
        base.Initialize(spellIDs);
        _rand = new Rand(api.gameScheduler.ServerSeed + DeckID, 0, 10);
        _unusedSpells.AddRange(spellDeck);
        _nextSpell = GetRandomUnusedSpell();
        usableSpells = new GPSpell[DeckLength];
        for (var slot = 0; slot < DeckLength; slot++)
        {
            usableSpells[slot] = GetRandomUnusedSpell();
            Announce(api.Events.spellChanged, slot);
        }
    }

    public Spell? GetNextSpell() => _nextSpell.spell;

    protected override void OnSpellCasted(int slot) => ExecuteActionInLateTickUpdate(() => ChangeSpell(slot));

    // The spent spell goes back after the draw, so that it is not the very next one, unless nothing else is left.
    private void ChangeSpell(int slot)
    {
        var spent = usableSpells[slot];
        var nothingElse = _unusedSpells.Count == 0;
        if (nothingElse) _unusedSpells.Add(spent);
        (usableSpells[slot], _nextSpell) = (_nextSpell, GetRandomUnusedSpell());
        if (!nothingElse) _unusedSpells.Add(spent);
        Announce(api.Events.spellChanged, slot);
    }

    private GPSpell GetRandomUnusedSpell()
    {
        if (_unusedSpells.Count == 0)
        {
            DebugLogError("[ShuffleDeck] Tried to get a random unused spell from a ShuffleDeck with no unused spell left " +
                $"(Usable Spells: {usableSpells.Length}, Spell Deck Length: {spellDeck.Length}, " +
                $"Character: {api.gameScheduler.FindCharacterByDeckID(DeckID)?.DisplayName}).");
            return default;
        }
        var index = _rand.Next(0, _unusedSpells.Count - 1);
        var drawn = _unusedSpells[index];
        _unusedSpells.RemoveAt(index);
        return drawn;
    }
}
