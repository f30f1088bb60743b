/*
 * Runs the checks of a game's content and turns each failed condition into a reported mistake. Run
 * calls one method for each subject, and these pass their conditions to Require, which calls
 * Report on the asset. Nothing is returned: GameDataExport gathers the reports through
 * Mistakes.During and converts nothing if there are any.
 */
namespace Brimvale.Content.Checks;

/// <summary>
/// What the game takes for granted of its data and would otherwise show as a hole, a zero or a crash in the middle of a raid.
/// References need no check here: they are the compiler's.
/// </summary>
static partial class ContentChecks
{
    static readonly string[] PlaceholderWords = ["placeholder", "place holder", "lorem ipsum", "todo"];

    public static void Run(AssetIndex index)
    {
        Tuning(index.Game.Tuning);
        Settings(index.Game.MiscSettings);
        Identifiers(index);
        Texts(index);
        Pictures(index);
        Curves(index);
        Spells(index);
        SpellRanks(index.Game);
        Characters(index);
        Raids(index);
        Chances(index);
        Equipment(index);
        Levels(index.Game.Levels);
        Shop(index);
    }

    /// <summary>
    /// Both messages are built before the call even if the condition holds, so the expressions in
    /// them must not throw for sound data.
    /// </summary>
    static void Require(this DataAsset asset, bool holds, string problem, string mend)
    {
        if (!holds) asset.Report(problem, mend);
    }

    static void Identifiers(AssetIndex index)
    {
        // Holds the first owner of each identifier. TryAdd leaves that owner in place, so if three
        // assets share 7, the second and the third are both reported against the first.
        Dictionary<int, ScriptableGameData> taken = [];
        foreach (var asset in index.Assets<ScriptableGameData>())
        {
            asset.Require(asset.Identifier > 0, $"Its identifier is {asset.Identifier}, which the game reads as none.",
                "choose one above 0.");
            if (!taken.TryAdd(asset.Identifier, asset))
                asset.Report($"Its identifier {asset.Identifier} is also that of '{taken[asset.Identifier]}'.",
                    "give it another identifier or name.");
        }
    }

    static void Texts(AssetIndex index)
    {
        foreach (var (owner, member, text) in index.Values<string>())
        {
            var written = !string.IsNullOrWhiteSpace(text)
                && !PlaceholderWords.Any(word => text.Contains(word, StringComparison.OrdinalIgnoreCase));
            owner.Require(written, $"Its {member} is missing or a placeholder: \"{text}\".", "write what players should read.");
            // A null text gets here too, as Require does not stop the loop; AsSpan makes it an
            // empty span, and both counts are 0.
            owner.Require(text.AsSpan().Count("<color=") == text.AsSpan().Count("</color>"), $"Its {member} has a loose colour tag.",
                "pair the tags.");
        }
    }

    static void Pictures(AssetIndex index)
    {
        foreach (var (owner, member, picture) in index.Values<Picture>())
        {
            // A null or empty name fails at the pattern, before its letters are read. The name
            // iron-sword-2 passes, Iron_Sword does not.
            var named = picture.Name is { Length: > 0 } name
                && name.All(letter => char.IsAsciiLetterLower(letter) || char.IsAsciiDigit(letter) || letter == '-');
            owner.Require(named, $"Its {member} \"{picture.Name}\" is not the name of a picture.",
                "name it in kebab-case, as docs/roster.md says.");
        }
    }
}
