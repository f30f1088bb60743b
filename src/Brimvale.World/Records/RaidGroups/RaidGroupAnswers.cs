namespace Veltrane.Plugins.RaidGroupNs.Dto;

/// <summary>The answer to every call about a raid group. It travels as a plain number.</summary>
public enum ErrorCode
{
    Success = 0,
    UserAlreadyInAGroupAsAMember = -1,
    UserAlreadyInAGroupAsLeader = -2,
    RaidGroupNotFound = -3,
    RaidGroupNotFound_Locked = -4,
    MemberNotFound = -5,
    TryRemoveRaidGroupFailed = -6,
    TryRemoveUserInRepoFailed = -7,
    UserIdNotFound = -8,
    RaidGroupFull = -9,
    TryRemoveMemberInRaidGroupFailed = -10,
    TryRemoveUserToRaidGroupFailed = -11,
    LeaderOnlyOperation = -12,
    TryUpdateMemberFlagsFailed = -13,
    Undef = -100,
}

public record struct RaidGroupCreationResult(int ErrorCode, long RaidGroupId) : IRecord<RaidGroupCreationResult>
{
    public int ErrorCode = ErrorCode;
    public long RaidGroupId = RaidGroupId;

    public static RecordLayout<RaidGroupCreationResult> Layout => new() { (ref r) => ref r.ErrorCode, (ref r) => ref r.RaidGroupId };
}

/// <summary>One change of a group, pushed by the server.</summary>
public sealed class RaidGroupUpdate : IRecord<RaidGroupUpdate>
{
    public long RaidGroupId;
    /// <summary>"add", "update", "start", "update.status" or "remove".</summary>
    public string? Operation;
    public RaidGroup? Data;

    public static RecordLayout<RaidGroupUpdate> Layout => new() { r => ref r.RaidGroupId, r => ref r.Operation, r => ref r.Data };
}
