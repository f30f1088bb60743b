using Brimvale.Content;

namespace Brimvale.Harness;

/// <summary>The authored game, as the build wrote it beside this program.</summary>
public static class Packaged
{
    public static GameTables Tables { get; } = Read();

    /// <summary>In the order of the world map.</summary>
    public static IReadOnlyList<RaidChoice> Gates { get; } = [.. Authored.Game.Regions.SelectMany(region => GatesOf(region.Identifier))];

    public static RaidChoice DailyGate { get; } = GatesOf(Authored.Game.DailyRegion.Identifier).First();

    /// <summary>The easiest gate that costs a key.</summary>
    public static RaidChoice KeyGate => Gates.First(gate => Of(gate).requiredKeys > 0);

    public static RaidGate Of(RaidChoice gate) => Tables.Catalogue.Require<RaidCounter>(gate.CounterID).raidGates[gate.GateIndex];

    /// <summary>A raid that a new hero may enter, as he asks for it.</summary>
    public static MatchMakingParamsDTO FirstRaid => Gates[0].AsRequest;

    /// <summary>A copy that the caller may change.</summary>
    public static GameTables Read() => new(name => File.ReadAllText(Path.Combine(Folders.PackagedGameData, name)));

    extension(RaidChoice gate)
    {
        public MatchMakingParamsDTO AsRequest => new(gate.RegionID, gate.CounterID, gate.GateIndex);
    }

    static IEnumerable<RaidChoice> GatesOf(int regionID) =>
        from counter in Tables.Catalogue.Require<RaidRegion>(regionID).raidCountersDatas ?? []
        from gate in Enumerable.Range(0, Tables.Catalogue.Require<RaidCounter>(counter.raidCounterID).GetNbRaidGates())
        select new RaidChoice(Seed: 0, regionID, counter.raidCounterID, gate);
}
