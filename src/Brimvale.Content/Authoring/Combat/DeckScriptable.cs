/*
 * Converts lists of spells into the identifiers that the game data uses. A deck turns each entry
 * into a GPSpellData with the spell's identifier, level and quantity, in the order listed; the
 * spell book keeps a bare list of identifiers for each of three careers. Neither holds the spells'
 * own data, which each spell generates for itself.
 */
using BV.Gameplay;

namespace Brimvale.Content.Authoring;

/// <summary>
/// Level and quantity are handed on as they are; DeckScriptable.Of takes the level from its rank
/// and leaves the quantity at 0.
/// </summary>
public sealed record DeckSpellData(NewSpellScriptable spell, int spellLevel = 0, int quantity = 0);

public sealed class DeckScriptable(string name, [CallerFilePath] string file = "") : ScriptableGameData(name, file)
{
    public const int Slots = 5;

    public int deckID { get => Identifier; init => Identifier = value; }
    public DeckSpellData[] spellsDatas { get; init; } = [];

    /// <summary>Fills the deck with spells of one rank.</summary>
    public static DeckScriptable Of(string name, IEnumerable<NewSpellScriptable> spells, int rank = 0, [CallerFilePath] string file = "") =>
        new(name, file) { spellsDatas = [.. spells.Select(spell => new DeckSpellData(spell, rank))] };

    public override object GenerateDataObject() => new SpellArray(GenerateSpellArray());

    /// <summary>
    /// An empty deck gives an empty array, not null.
    /// </summary>
    public GPSpellData[] GenerateSpellArray() =>
        [.. spellsDatas.Select(entry => new GPSpellData(entry.spell.spellID, entry.spellLevel, entry.quantity))];
}

public sealed class SpellBookScriptable(string name, [CallerFilePath] string file = "") : DataAsset(name, file)
{
    public required NewSpellScriptable[] knightSpells { get; init; }
    public required NewSpellScriptable[] wizardSpells { get; init; }
    public required NewSpellScriptable[] cookSpells { get; init; }

    public SpellBook GenerateSpellBook() =>
        new()
        {
            knightSpells = knightSpells.Identifiers(), wizardSpells = wizardSpells.Identifiers(), cookSpells = cookSpells.Identifiers(),
        };
}
