using Veltrane.Plugins.RaidGroupNs.Dto;

namespace Veltrane.Plugins.Friends.Dto;

/// <summary>A friend's presence; Pending marks an invitation that was not answered yet.</summary>
public enum FriendStatus { Online, Away, Pending, Disconnected }

/// <summary>The presence that a player wants to be shown with.</summary>
public enum FriendListStatusConfig { Online, Invisible, Away }

/// <summary>The answer to an invitation. It travels as a plain number; the last two are the client's own.</summary>
public enum FriendsErrorCode
{
    Success = 0,
    FriendArgMustNotBeNull = -1,
    YouCannotInviteYourselfAsFriend = -2,
    FriendDoesNotExist = -3,
    UserNotConnected = -4,
    FriendAcceptFlagError = -5,
    Exception = -10,
    Undef = -100,
}

public sealed partial class Friend : IRecord<Friend>
{
    /// <summary>So many can one player have.</summary>
    public const int MostOfOne = 100;

    public string? UserId;
    /// <summary>What the friend is doing, in the friend's own words.</summary>
    public string? Details;
    public long Toto;
    public FriendStatus Status;
    public List<string> Tags = [];
    /// <summary>Contains "RBF" when the friend has removed the player.</summary>
    public string? KYRDetails;
    public string? Name;
    public RaidGroupState RaidGroupState;

    public static RecordLayout<Friend> Layout => new()
    {
        r => ref r.UserId,
        r => ref r.Details,
        r => ref r.Toto,
        r => ref r.Status,
        r => ref r.Tags,
        r => ref r.KYRDetails,
        r => ref r.Name,
        r => ref r.RaidGroupState,
    };

    public string? GetDrovikID() => UserId;
}

/// <summary>One change of the friends list, pushed by the server.</summary>
public sealed class FriendListUpdateDto : IRecord<FriendListUpdateDto>
{
    public string? ItemId;
    /// <summary>"add", "update", "update.status" or "remove".</summary>
    public string? Operation;
    public Friend? Data;

    public static RecordLayout<FriendListUpdateDto> Layout => new() { r => ref r.ItemId, r => ref r.Operation, r => ref r.Data };
}
