using System.Text;

namespace BV.Gameplay;

/// <summary>Shortens the most frequent member names in the bodies of bundled raid messages. One thread at a time.</summary>
public sealed class SymbolZipper(int capacity)
{
    readonly record struct Alias(string Symbol, string Genuine);

    // The order is part of the format.
    static readonly Alias[] Aliases =
    [
        new("@00", "\"characterTargetInputs\":[],"),
        new("@01", "\"characterTargetInputs\":"),
        new("@02", "\"castingSpellsInputs\":[],"),
        new("@03", "\"events\":[]"),
        new("@04", "\"currentTick\":"),
        new("@05", "targetCharacterID"),
        new("@06", "\"castingSpellsInputs\":"),
        new("@07", "\"characterDeckID\":"),
        new("@08", "\"spellIndex\":"),
        new("@09", "\"inputTick\":"),
        new("@10", "\"characterID\":"),
        new("@11", "\"targetID\":"),
        new("@12", "\"inputTick\":"),
    ];

    readonly StringBuilder buffer = new(capacity);

    /// <summary>An @ can only stand in a text of the JSON, such as a name. Escaped, it reads the same and is taken for no symbol.</summary>
    public string Zip(string msg)
    {
        buffer.Clear().Append(msg).Replace("@", @"\u0040");
        foreach (var (symbol, genuine) in Aliases) buffer.Replace(genuine, symbol);
        return buffer.ToString();
    }

    // In one pass. A buffer in which something is replaced by more grows by a part, and begins anew with the next message.
    public string UnZip(string? msg)
    {
        buffer.Clear();
        var rest = msg.AsSpan();
        for (var at = rest.IndexOf('@'); at >= 0; at = rest.IndexOf('@'))
        {
            var (symbol, genuine) = AliasAt(rest[at..]);
            buffer.Append(rest[..at]).Append(genuine);
            rest = rest[(at + symbol.Length)..];
        }
        return buffer.Append(rest).ToString();
    }

    static Alias AliasAt(ReadOnlySpan<char> text)
    {
        foreach (var alias in Aliases)
            if (text.StartsWith(alias.Symbol)) return alias;
        return new("@", "@");
    }
}
