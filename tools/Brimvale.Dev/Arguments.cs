/*
 * Splits a command line into plain words and options once, then hands out option values by type.
 * The typed readers go through Text, which finds the option and its value. They share one
 * contract: null when the option is absent, a UsageException when its value is missing or
 * malformed, so a caller can supply a default with ?? without hiding a typing error.
 */
namespace Brimvale.Dev;

/// <summary>What follows a command's name: plain words, and options as <c>--name</c> or <c>--name value</c>.</summary>
public sealed class Arguments(string[] words)
{
    /// <summary>
    /// In "raid --seed 5 fast" the words are "raid" and "fast". A word straight after an option
    /// counts as its value, even if that option takes none.
    /// </summary>
    public IReadOnlyList<string> Words { get; } = [.. words.Where((_, i) => IsPlain(words, i))];

    /// <summary>With their values.</summary>
    public IReadOnlyList<string> Options { get; } = [.. words.Where((_, i) => !IsPlain(words, i))];

    public string Word(int index, string meaning) => index < Words.Count
        ? Words[index]
        : throw new UsageException($"{meaning} is missing.");

    /// <summary>
    /// True with or without a value after it.
    /// </summary>
    public bool Has(string option) => words.Contains($"--{option}");

    /// <summary>
    /// The first occurrence wins. A value may start with a single dash, so -5 is accepted.
    /// </summary>
    public string? Text(string option)
    {
        var at = Array.IndexOf(words, $"--{option}");
        if (at < 0) return null;
        return at + 1 < words.Length && !IsOption(words[at + 1]) ? words[at + 1] : throw new UsageException($"--{option} needs a value.");
    }

    public int? Number(string option) => Text(option) switch
    {
        null => null,
        var text when int.TryParse(text, out var number) => number,
        var text => throw new UsageException($"--{option} takes a whole number, not \"{text}\"."),
    };

    public float? Fraction(string option) => Text(option) switch
    {
        null => null,
        var text when float.TryParse(text, out var number) => number,
        var text => throw new UsageException($"--{option} takes a number, not \"{text}\"."),
    };

    /// <summary>
    /// "720x1280" splits into two parts. "720", "1x2x3" and "0x5" are all refused.
    /// </summary>
    public (int Width, int Height)? Size(string option) => Text(option)?.Split('x') switch
    {
        null => null,
        [var first, var second]
            when int.TryParse(first, out var width) && int.TryParse(second, out var height) && width > 0 && height > 0 => (width, height),
        _ => throw new UsageException($"--{option} takes a size such as 720x1280."),
    };

    public T? Choice<T>(string option) where T : struct, Enum => Text(option) switch
    {
        // Enum.TryParse also accepts numbers that name no member, such as 99, so IsDefined has to
        // refuse them.
        null => null,
        var text when Enum.TryParse<T>(text, ignoreCase: true, out var choice) && Enum.IsDefined(choice) => choice,
        var text => throw new UsageException(
            $"--{option} takes one of {string.Join(", ", Enum.GetNames<T>()).ToLowerInvariant()}, not \"{text}\"."),
    };

    /// <summary>The option <c>--gate</c>: a number, counted from 1 over the whole world map, or "daily".</summary>
    public RaidChoice Gate(string usual) => (Text("gate") ?? usual) switch
    {
        "daily" => Packaged.DailyGate,
        var text when int.TryParse(text, out var number) && number >= 1 && number <= Packaged.Gates.Count => Packaged.Gates[number - 1],
        var text => throw new UsageException($"A gate is a number from 1 to {Packaged.Gates.Count} or \"daily\", not \"{text}\"."),
    };

    /// <summary>
    /// Static, because the property initialisers call it before the instance is complete.
    /// </summary>
    static bool IsPlain(string[] words, int i) => !IsOption(words[i]) && (i == 0 || !IsOption(words[i - 1]));

    static bool IsOption(string word) => word.StartsWith("--", StringComparison.Ordinal);
}
