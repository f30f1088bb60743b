using Brimvale.Content;
using BV.Gameplay;

namespace Brimvale.Dev.Raids;

/// <summary>The authored game, as the build wrote it beside this program.</summary>
public static class Packaged
{
    public static GameTables Tables { get; } = new(file => File.ReadAllText(Path.Combine(KYR.Core.Folders.PackagedGameData, file)));

    /// <summary>A gate by its number, counted from 1 over the whole world map, or "daily".</summary>
    public static RaidChoice Gate(string name)
    {
        if (name == "daily") return GatesOf(Authored.Game.DailyRegion.Identifier).First();
        var gates = Authored.Game.Regions.SelectMany(region => GatesOf(region.Identifier)).ToArray();
        return int.TryParse(name, out var number) && number >= 1 && number <= gates.Length
            ? gates[number - 1]
            : throw new UsageException($"A gate is a number from 1 to {gates.Length} or \"daily\", not \"{name}\".");
    }

    static IEnumerable<RaidChoice> GatesOf(int regionID) =>
        from counter in Tables.Catalogue.Require<RaidRegion>(regionID).raidCountersDatas ?? []
        from gate in Enumerable.Range(0, Tables.Catalogue.Require<RaidCounter>(counter.raidCounterID).GetNbRaidGates())
        select new RaidChoice(Seed: 0, regionID, counter.raidCounterID, gate);
}
