namespace Veltrane.Plugins.RaidGroupNs.Dto;

public enum RaidGroupStatus { Online, Locked, Pending, Disconnected, Full, InRaid }

/// <summary>A party of up to three players who enter a raid together.</summary>
public sealed partial class RaidGroup : IRecord<RaidGroup>
{
    /// <summary>The leader.</summary>
    public string? UserId;
    public long RaidGroupId;
    /// <summary>Words separated by blanks; "k:" before a user's identifier says that this member was kicked out.</summary>
    public string? Details;
    public RaidGroupStatus Status;
    public List<string> Members = [];
    public RaidGroupCustom RaidGroupCustom = new();

    public static RecordLayout<RaidGroup> Layout => new()
    {
        r => ref r.UserId,
        r => ref r.RaidGroupId,
        r => ref r.Details,
        r => ref r.Status,
        r => ref r.Members,
        r => ref r.RaidGroupCustom,
    };

    public void AddMember(string userId, RaidMemberCustom custom)
    {
        Members.Add(userId);
        RaidGroupCustom.Add(custom);
    }
}

public sealed partial class RaidGroupCustom : IRecord<RaidGroupCustom>
{
    /// <summary>In the order of <see cref="RaidGroup.Members"/>.</summary>
    public List<RaidMemberCustom> MemberCustomList = [];
    public MatchMakingParamsDTO MMParams;
    /// <summary>Bits of <see cref="KYR.Online.RaidGroupFlags"/>.</summary>
    public int RaidGroupFlags;

    public static RecordLayout<RaidGroupCustom> Layout => new()
    {
        r => ref r.MemberCustomList,
        r => ref r.MMParams,
        r => ref r.RaidGroupFlags,
    };

    public void Add(RaidMemberCustom custom) => MemberCustomList.Add(custom);
}

public sealed class RaidMemberCustom : IRecord<RaidMemberCustom>
{
    public string? MemberName;
    public CareerType Career;
    public int Rank;
    /// <summary>Bits of <see cref="KYR.Online.RaidGroupFlags"/>.</summary>
    public int Flags;

    public static RecordLayout<RaidMemberCustom> Layout => new()
    {
        r => ref r.MemberName,
        r => ref r.Career,
        r => ref r.Rank,
        r => ref r.Flags,
    };
}

public enum RaidGroupMembership { None, Leader, Member }

/// <summary>Where a player stands towards raid groups.</summary>
public record struct RaidGroupState(RaidGroupMembership membership, long raidGroupId) : IRecord<RaidGroupState>
{
    public RaidGroupMembership membership = membership;
    public long raidGroupId = raidGroupId;

    public static RecordLayout<RaidGroupState> Layout => new() { (ref r) => ref r.membership, (ref r) => ref r.raidGroupId };
}
