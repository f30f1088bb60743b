/*
 * Turns a spell's text template into display text by replacing each token in braces with a value
 * of the spell at a rank. The public methods pick the template and the two ranks between which a
 * gain is measured, and end in Fill. Fill walks the text with TrySplit and asks ValueOf for each
 * replacement. Nothing is kept between calls.
 */
using System.Text;

namespace BV.Gameplay;

/// <summary>
/// Fills description templates. <c>{Key}</c> is the key's value at the rank; <c>{[m]Key}</c>, <c>{[c]Key}</c> and <c>{[d]Key}</c>
/// divide it by 1000, 100 and 10; <c>{[p]Key}</c> is what the caster's power makes of it; <c>{[s]Key}</c> is the key's text.
/// </summary>
public static class SpellDescriptions
{
    public const int NoComparison = -1;

    extension(ISpellData spell)
    {
        /// <param name="withPower">The caster's <see cref="Character.GenerateAttackValue"/>, or one that agrees with it.</param>
        public string GetDescription(int spellRank, int compareRank = NoComparison, Func<int, int>? withPower = null) =>
            spell.GenerateText(spell.RawDescription, spellRank, compareRank, withPower);

        /// <summary>The figures of a rank that was just reached, each with what it has gained.</summary>
        /// <inheritdoc cref="GetDescription"/>
        public string GetDescriptionOfNewRank(int spellRank, Func<int, int>? withPower = null) =>
            Fill(spell, spell.RawDescription, spellRank, gainFrom: Math.Max(0, spellRank - 1), gainTo: spellRank, withPower);

        /// <inheritdoc cref="GetDescription"/>
        public string GetShortDescription(int spellRank, Func<int, int>? withPower = null) =>
            spell.GenerateText(spell.RawShortSpellDescription, spellRank, NoComparison, withPower);

        // A negative compareRank makes both ends of the gain the same rank, so no gain is shown.
        // With spellRank 2 and compareRank 3, the text has the value at 2 and the gain from 2 to
        // 3.
        public string GenerateText(string? text, int spellRank, int compareRank, Func<int, int>? withPower = null) =>
            Fill(spell, text, spellRank, gainFrom: spellRank, gainTo: compareRank < 0 ? spellRank : compareRank, withPower);
    }

    static string Fill(ISpellData spell, string? text, int spellRank, int gainFrom, int gainTo, Func<int, int>? withPower)
    {
        var result = new StringBuilder();
        var rest = text.AsSpan();
        // An opening brace with no closing one after it ends the loop, and the remaining text is
        // copied unchanged. A null text gives an empty string.
        while (TrySplit(rest, '{', '}', out var before, out var token, out var after))
        {
            result.Append(before).Append(ValueOf(spell, token, spellRank, gainFrom, gainTo, withPower));
            rest = after;
        }
        return result.Append(rest).ToString();
    }

    static string? ValueOf(
        ISpellData spell, ReadOnlySpan<char> token, int spellRank, int gainFrom, int gainTo, Func<int, int>? withPower)
    {
        var key = (TrySplit(token, '[', ']', out _, out var symbol, out var name) ? name : token).ToString();
        if (symbol is "s") return spell.GetStringValue(key);

        decimal scale = symbol switch { "m" => 1000, "c" => 100, "d" => 10, _ => 1 };
        if (symbol is not "p") withPower = null;
        var value = ValueAt(spellRank);
        // Taken after power and scale, so it matches the figure shown: with "m", 1500 rising to
        // 2000 reads 1.5 and +0.5.
        var gain = ValueAt(gainTo) - ValueAt(gainFrom);
        return gain == 0
            ? string.Create(NumberText.Grouping, $"{value:#,0.###}")
            : string.Create(NumberText.Grouping, $"{value:#,0.###} </style><color=green>({gain:+#,0.###;-#,0.###})</color>");

        decimal ValueAt(int rank)
        {
            var plain = spell.GetEvaluatedValue(key, rank);
            return (withPower?.Invoke(plain) ?? plain) / scale;
        }
    }

    static bool TrySplit(ReadOnlySpan<char> text, char open, char close,
        out ReadOnlySpan<char> before, out ReadOnlySpan<char> inside, out ReadOnlySpan<char> after)
    {
        before = inside = after = default;
        var start = text.IndexOf(open);
        // Counted from the opening sign, so an earlier closing sign is ignored. In "a{bc}d" start
        // is 1 and length 3, which leaves "a", "bc" and "d".
        var length = start < 0 ? -1 : text[start..].IndexOf(close);
        if (length < 0) return false;
        before = text[..start];
        inside = text.Slice(start + 1, length - 1);
        after = text[(start + length + 1)..];
        return true;
    }
}
