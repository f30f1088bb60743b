using System.Text.Json.Serialization;

namespace BV.Gameplay;

/// <summary>One entry of a deck. Only items have a quantity.</summary>
public record struct GPSpellData(int spellID, int spellRank, int quantity = 0);

/// <summary>The content of a deck.</summary>
public record struct SpellArray(GPSpellData[]? spells)
{
    [JsonInclude]
    public readonly int Length => spells?.Length ?? 0;
}
