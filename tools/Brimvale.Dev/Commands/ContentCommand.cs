/*
 * Exports the authored game to a folder, loads the written files again as game tables and prints
 * what they hold. Any mistake in the export or gap in the roster ends Run with exit code 1 before
 * a file is written. After the totals, PrintMap lists the gates by region and counter.
 */
using Brimvale.Content;
using Brimvale.Content.Authoring;
using Brimvale.Content.Export;

namespace Brimvale.Dev.Commands;

public static class ContentCommand
{
    public static DevCommand Command { get; } = new(
        "content", "[FOLDER]",
        "Names what the authored game lacks; writes its seven files (to artifacts/gamedata), reads them back and sums them up.", Run);

    static int Run(Arguments arguments)
    {
        var export = GameDataExport.Of(Authored.Index);
        // Both sources are joined before the check, so one run names the mistakes of both.
        Mistake[] mistakes = [.. export.Mistakes, .. Roster.Gaps()];
        foreach (var mistake in mistakes) Console.Error.WriteLine(mistake);
        if (mistakes.Length > 0) return 1;

        // Without a word the folder is found from where the program lies, not from the current
        // directory.
        var folder = Path.GetFullPath(arguments.Words is [var given, ..]
            ? given
            : Path.Combine(AppContext.BaseDirectory, "../../../gamedata"));
        export.WriteTo(folder);
        // Read from the disk, so the counts below describe the written files; only the pictures
        // and the map come from the authored game.
        var tables = new GameTables(name => File.ReadAllText(Path.Combine(folder, name)));

        Console.WriteLine($"No mistakes. Written to {folder}, and read back:");
        foreach (var name in export.Files.Keys)
            Console.WriteLine($"  {name,-30}{new FileInfo(Path.Combine(folder, name)).Length,12:N0} bytes");
        Console.WriteLine($"\nThe catalogue has {tables.Catalogue.Count} records:");
        foreach (var (kind, count) in tables.Catalogue.Values.CountBy(entry => entry.GetObject()!.GetType().Name)
            .OrderByDescending(entry => entry.Value))
            Console.WriteLine($"  {count,4} {kind}");
        Console.WriteLine(
            $"\nBesides: {tables.Resources.Count} resources, {tables.Metagame.ShopSettings?.GetOfferBaseList().Count} offers and rewards, "
                + $"{tables.Levels.globalLevelMax} levels, "
                + $"{Authored.Index.Values<Picture>().DistinctBy(picture => picture.Value).Count()} pictures.");
        PrintMap(Authored.Game);
        return 0;
    }

    /// <summary>Each gate of the map with the number that <c>--gate</c> takes.</summary>
    static void PrintMap(GameDefinition game)
    {
        var number = 0;
        foreach (var region in game.Regions.Append(game.DailyRegion))
        {
            Console.WriteLine($"\n{region.regionName} (region {region.raidRegionID})");
            foreach (var counter in region.Counters())
            {
                // The number runs on across counters and regions: after a counter with gates 1 to
                // 3 the next begins at 4. Daily gates get none. The query is lazy and counts as it
                // is read, so it must be read just once, as the join below does.
                var gates = counter.raidGates.Select(gate =>
                    $"{(region == game.DailyRegion ? "" : $"{++number}. ")}{gate.gateName} (level {gate.requiredGlobalLevel})");
                Console.WriteLine($"  {counter.raidMapID} {counter.counterName,-22}{string.Join(", ", gates)}");
            }
        }
    }
}
