using System.Globalization;
using System.Text;

namespace BV.Gameplay;

/// <summary>
/// Fills description templates. <c>{Key}</c> is the key's value at the rank; <c>{[m]Key}</c>, <c>{[c]Key}</c> and <c>{[d]Key}</c>
/// divide it by 1000, 100 and 10; <c>{[s]Key}</c> is the key's text.
/// </summary>
public static class SpellDescriptions
{
    public const int NoComparison = -1;

    extension(ISpellData spell)
    {
        public string GetDescription(int spellRank, int compareRank = NoComparison) =>
            spell.GenerateText(spell.RawDescription, spellRank, compareRank);

        public string GetShortDescription(int spellRank) => spell.GenerateText(spell.RawShortSpellDescription, spellRank, NoComparison);

        public string GenerateText(string? text, int spellRank, int compareRank)
        {
            var result = new StringBuilder();
            var rest = text.AsSpan();
            while (TrySplit(rest, '{', '}', out var before, out var token, out var after))
            {
                result.Append(before).Append(Fill(spell, token, spellRank, compareRank));
                rest = after;
            }
            return result.Append(rest).ToString();
        }
    }

    static string? Fill(ISpellData spell, ReadOnlySpan<char> token, int spellRank, int compareRank)
    {
        var key = (TrySplit(token, '[', ']', out _, out var symbol, out var name) ? name : token).ToString();
        if (symbol is "s") return spell.GetStringValue(key);

        decimal scale = symbol switch { "m" => 1000, "c" => 100, "d" => 10, _ => 1 };
        var value = spell.GetEvaluatedValue(key, spellRank) / scale;
        var gain = compareRank < 0 ? 0 : spell.GetEvaluatedValue(key, compareRank) / scale - value;
        return gain == 0
            ? string.Create(CultureInfo.InvariantCulture, $"{value:0.###}")
            : string.Create(CultureInfo.InvariantCulture, $"{value:0.###} </style><color=green>({gain:+0.###;-0.###})</color>");
    }

    static bool TrySplit(ReadOnlySpan<char> text, char open, char close,
        out ReadOnlySpan<char> before, out ReadOnlySpan<char> inside, out ReadOnlySpan<char> after)
    {
        before = inside = after = default;
        var start = text.IndexOf(open);
        var length = start < 0 ? -1 : text[start..].IndexOf(close);
        if (length < 0) return false;
        before = text[..start];
        inside = text.Slice(start + 1, length - 1);
        after = text[(start + length + 1)..];
        return true;
    }
}
