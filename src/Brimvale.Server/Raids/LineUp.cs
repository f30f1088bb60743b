using Brimvale.Server.Players;
using Veltrane;

namespace Brimvale.Server.Raids;

/// <summary>Who is to raid together, and where. Of a group the leader stands first.</summary>
[GenerateSerializer, Immutable]
public sealed record LineUp(GateChoice Gate, bool IsGroup, Raider[] Players);

[GenerateSerializer, Immutable]
public sealed record Raider(string UserId, Seat Seat);

/// <summary>A gate as a client asked for it: nothing says yet that it exists, or that he may enter.</summary>
[GenerateSerializer, Immutable]
public sealed record GateChoice(int RegionID, int CounterID, int GateIndex)
{
    public static GateChoice Of(MatchMakingParamsDTO asked) => new(asked.RaidRegionID, asked.RaidCounterID, asked.RaidGateID);

    /// <summary>The gate that is played: of the daily raid the server's gate of the day, whatever was asked.</summary>
    /// <exception cref="ClientException">There is no such gate, or none for online play.</exception>
    public (GateChoice Choice, RaidGate Gate) Resolve(GameTables data, DateTime utcNow)
    {
        var catalogue = data.Catalogue;
        if (catalogue.SafeGet(RegionID) is not RaidRegion region || region.raidCountersDatas?.Contains(new(CounterID)) != true
            || catalogue.SafeGet(CounterID) is not RaidCounter counter) throw new ClientException("There is no such raid.");
        var index = counter.isCycling ? DailyRaid.GetDailyRaidGateIndex(counter, utcNow) : GateIndex;
        if (!counter.IsRaidGateIndexValid(index)) throw new ClientException("There is no such gate.");

        // One player could keep the others waiting there for ever. The tutorial is such a raid.
        var waitsForEver = (counter.raidGates[index].raidInstanceGateDatas ?? [])
            .SelectMany(instance => instance.Data(catalogue).RaidArenaDataIDs)
            .Any(arena => catalogue.Require<RaidArenaData>(arena).preparationPhaseRaidNodeParams is { hasTimeLimit: false });
        return waitsForEver
            ? throw new ClientException("This raid cannot be played online.")
            : (this with { GateIndex = index }, counter.raidGates[index]);
    }
}
