namespace BV.Gameplay;

/// <summary>One slot of a deck. The spell is null in an empty slot, and when the catalogue lacks it.</summary>
public readonly partial record struct GPSpell(GPSpellData spellData, Spell? spell)
{
    public Spell? GetSpell(BVAPI api) => spell ?? api.GetMappedObject<Spell>(spellData.spellID);
    public int GetSpellID() => spellData.spellID;
    public int GetSpellRank() => spellData.spellRank;
}

/// <summary>What a character casts from. A slot that does not exist reads as an empty one: the numbers come from peers.</summary>
public partial class CharacterDeck : GPObject
{
    public const int defaultCharacterDeckLength = 4;

    /// <summary>The name of the deck in the inputs of a raid.</summary>
    public int DeckID { get; private set; }

    public virtual int DeckLength => defaultCharacterDeckLength;

    /// <summary>The whole content.</summary>
    protected GPSpell[] spellDeck { get; private set; } = [];

    /// <summary>The slots.</summary>
    protected GPSpell[] usableSpells { get; set; } = [];

    public virtual void Initialize(SpellArray spellIDs)
    {
        DeckID = api.GetNextDeckID();
        SetDeckContent(spellIDs);
        using var context = api.eventSystem.Context(this);
        api.Events.castingSpell.AddListener(cast =>
        {
            if (Holds(cast.deck, cast.spellIndex)) OnCastingSpell(cast.spellIndex);
        });
        api.Events.spellCasted.AddListener(OnCastEnded);
    }

    public void CheatSetDeckContent(SpellArray spellIDs) => SetDeckContent(spellIDs);

    public bool HasSlot(int spellIndex) => spellIndex >= 0 && spellIndex < usableSpells.Length;
    public GPSpell GetGPSpell(int spellIndex) => HasSlot(spellIndex) ? usableSpells[spellIndex] : default;
    public Spell? GetSpell(int spellIndex) => GetGPSpell(spellIndex).spell;
    public int GetSpellRank(int spellIndex) => GetGPSpell(spellIndex).GetSpellRank();
    public int GetSpellIndexByID(int spellID) => Array.FindLastIndex(spellDeck, entry => entry.GetSpellID() == spellID);
    public virtual bool CanBeCasted(int spellIndex) => true;

    protected virtual void SetDeckContent(SpellArray spellIDs) =>
        spellDeck = Array.ConvertAll(spellIDs.spells ?? [], data => new GPSpell(data, api.GetMappedObject<Spell>(data.spellID)));

    /// <summary>A cast from one of this deck's slots starts.</summary>
    protected virtual void OnCastingSpell(int slot) { }

    /// <summary>A cast from one of this deck's slots has ended.</summary>
    protected virtual void OnSpellCasted(int slot) { }

    protected void OnCastEnded(SpellInDeck ended)
    {
        if (Holds(ended.deck, ended.spellIndex)) OnSpellCasted(ended.spellIndex);
    }

    protected void Announce(SpellInDeckEvent slotEvent, int slot) => slotEvent.Invoke(new SpellInDeck(this, slot));

    protected override void OnDestroy()
    {
        base.OnDestroy();
        spellDeck = usableSpells = [];
    }

    bool Holds(CharacterDeck deck, int slot) => deck == this && HasSlot(slot);
}
