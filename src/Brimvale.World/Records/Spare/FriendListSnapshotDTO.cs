namespace BV.ClientServerShared.Friends;

public enum FriendStatus : byte { Disconnected, Connected }

public record struct FriendInfo : IRecord<FriendInfo>
{
    public FriendStatus friendStatus;
    public string? Login;
    public string? Name;

    public static RecordLayout<FriendInfo> Layout => new()
    {
        (ref r) => ref r.friendStatus,
        (ref r) => ref r.Login,
        (ref r) => ref r.Name,
    };
}

public sealed class FriendListSnapshotDTO : IRecord<FriendListSnapshotDTO>
{
    public List<FriendInfo> FriendInfoList = [];

    public static RecordLayout<FriendListSnapshotDTO> Layout => new() { r => ref r.FriendInfoList };
}
