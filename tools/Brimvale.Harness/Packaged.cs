using Brimvale.Client.Startup;
using Brimvale.Content;

namespace Brimvale.Harness;

/// <summary>The authored game, as the build wrote it beside this program.</summary>
public static class Packaged
{
    public static GameTables Tables { get; } = GameSetup.ReadGameData();

    /// <summary>In the order of the world map.</summary>
    public static IReadOnlyList<RaidChoice> Gates { get; } = [.. Authored.Game.Regions.SelectMany(region => GatesOf(region.Identifier))];

    public static RaidChoice DailyGate { get; } = GatesOf(Authored.Game.DailyRegion.Identifier).First();

    static IEnumerable<RaidChoice> GatesOf(int regionID) =>
        from counter in Tables.Catalogue.Require<RaidRegion>(regionID).raidCountersDatas ?? []
        from gate in Enumerable.Range(0, Tables.Catalogue.Require<RaidCounter>(counter.raidCounterID).GetNbRaidGates())
        select new RaidChoice(Seed: 0, regionID, counter.raidCounterID, gate);
}
