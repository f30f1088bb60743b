namespace ClientServerShared.RaidServiceNs;

public sealed class RaidJoinRequestData : IRecord<RaidJoinRequestData>
{
    public int RaidRegionID;
    public int RaidCounterID;
    public int RaidGateID;
    public long RaidGroupId;
    public bool InRaidGroup;
    public List<string>? Members;
    public CareerType CurrentCareer;
    public int GlobalLevel;

    public static RecordLayout<RaidJoinRequestData> Layout => new()
    {
        r => ref r.RaidRegionID,
        r => ref r.RaidCounterID,
        r => ref r.RaidGateID,
        r => ref r.RaidGroupId,
        r => ref r.InRaidGroup,
        r => ref r.Members,
        r => ref r.CurrentCareer,
        r => ref r.GlobalLevel,
    };
}

/// <summary>The raid that a group has joined.</summary>
public sealed class RaidHandle : IRecord<RaidHandle>
{
    public int RaidId;

    public static RecordLayout<RaidHandle> Layout => new() { r => ref r.RaidId };
}
