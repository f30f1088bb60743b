using Brimvale.Server.Players;

namespace Brimvale.Server.Raids;

/// <summary>Who is to raid together, and where. Of a group the leader stands first.</summary>
[GenerateSerializer, Immutable]
public sealed record LineUp(GateChoice Gate, bool IsGroup, Raider[] Players);

/// <summary>A gate as a client asked for it: nothing says yet that it exists, or that he may enter.</summary>
[GenerateSerializer, Immutable]
public sealed record GateChoice(int RegionID, int CounterID, int GateIndex)
{
    public static GateChoice Of(MatchMakingParamsDTO asked) => new(asked.RaidRegionID, asked.RaidCounterID, asked.RaidGateID);
}

[GenerateSerializer, Immutable]
public sealed record Raider(string UserId, Seat Seat);
