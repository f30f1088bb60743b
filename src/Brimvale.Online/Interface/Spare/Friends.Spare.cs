namespace KYR.Online;

public sealed partial class Friends
{
    /// <summary>Whom the player has invited, and when.</summary>
    public IReadOnlyDictionary<string, DateTime> GetInvitedFriends() => invitedFriends.Value;
}
