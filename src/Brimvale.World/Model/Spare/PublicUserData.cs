namespace BVModels;

/// <summary>The part of a player's user data that others may see.</summary>
public sealed class PublicUserData(UserDataDTO userData)
{
    public List<int> KnownGameVersionList = [.. userData.KnownGameVersionList];
    public long CreationTime = userData.CreationTime;
}
