namespace BVModels;

/// <summary>The raid that a player or a group asks for.</summary>
public record struct MatchMakingParamsDTO(
    int RaidRegionID, int RaidCounterID, int RaidGateID, long RaidGroupId = 0, bool InRaidGroup = false)
    : IRecord<MatchMakingParamsDTO>
{
    public int RaidRegionID = RaidRegionID;
    public int RaidCounterID = RaidCounterID;
    /// <summary>The gate's index in its counter; not an identifier of the catalogue.</summary>
    public int RaidGateID = RaidGateID;
    public long RaidGroupId = RaidGroupId;
    public bool InRaidGroup = InRaidGroup;

    public static RecordLayout<MatchMakingParamsDTO> Layout => new()
    {
        (ref r) => ref r.RaidRegionID,
        (ref r) => ref r.RaidCounterID,
        (ref r) => ref r.RaidGateID,
        (ref r) => ref r.RaidGroupId,
        (ref r) => ref r.InRaidGroup,
    };
}

public sealed class MMRequestInfo : IRecord<MMRequestInfo>
{
    public bool QuickMatch;
    public bool Online;
    public MatchMakingParamsDTO MatchMakingParamsDTO;

    public static RecordLayout<MMRequestInfo> Layout => new()
    {
        r => ref r.QuickMatch,
        r => ref r.Online,
        r => ref r.MatchMakingParamsDTO,
    };
}
