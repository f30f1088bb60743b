namespace Brimvale.Content.Authoring;

/// <summary>
/// Something a designer writes down. It knows its name and the file that made it, so that a mistake can say where to look.
/// What an asset cannot do without is <c>required</c>: the compiler finds that kind of mistake before the checks do.
/// </summary>
public abstract class DataAsset(string name, string file)
{
    /// <summary>Opens an editor's remark that something is wrong.</summary>
    protected const string WarningMarker = "<b><color=red>/!\\ /!\\ /!\\</color></b>\n";

    public string name { get; } = name;

    internal string SourceFile { get; } = file;

    public override string ToString() => name;

    /// <summary>Notes a mistake in this asset. The conversion goes on as far as it can, so that one run finds them all.</summary>
    public void Report(string problem, string mend) => Mistakes.Report(new(SourceFile, name, problem, mend));

    /// <summary>A map of the entries; a key that comes again is reported and keeps its first value.</summary>
    private protected Dictionary<TKey, TValue> FirstOfEachKey<TKey, TValue>(
        IEnumerable<(TKey, TValue)> entries, Func<TKey, string> repeated)
        where TKey : notnull
    {
        Dictionary<TKey, TValue> map = [];
        foreach (var (key, value) in entries)
            if (!map.TryAdd(key, value)) Report(repeated(key), "keep one of the two.");
        return map;
    }
}

/// <summary>An asset that becomes a record with an identifier.</summary>
public abstract class ScriptableGameData : DataAsset
{
    /// <summary>Identifiers below this are given by hand: profiles store them, so they must outlive a change of name.</summary>
    public const int FirstDerivedIdentifier = 100_000;

    protected ScriptableGameData(string name, string file) : base(name, file) => Identifier = Derive($"{GetType().Name}/{name}");

    public int Identifier { get; protected init; }

    public abstract object? GenerateDataObject();

    /// <summary>Whether the record belongs in the object catalogue.</summary>
    public virtual bool ShouldBeMapped() => true;

    // FNV-1a, because the platform's string hash differs from run to run.
    static int Derive(string key)
    {
        var hash = key.Aggregate(2166136261, (sum, letter) => unchecked((sum ^ letter) * 16777619));
        return FirstDerivedIdentifier + (int)(hash % (int.MaxValue - FirstDerivedIdentifier));
    }
}

public static class GameDataExtensions
{
    public static int[] Identifiers(this IEnumerable<ScriptableGameData> assets) => [.. assets.Select(asset => asset.Identifier)];
}

/// <summary>A picture, by the name under which the game's art knows it.</summary>
public readonly record struct Picture(string Name)
{
    public static implicit operator Picture(string name) => new(name);
}
