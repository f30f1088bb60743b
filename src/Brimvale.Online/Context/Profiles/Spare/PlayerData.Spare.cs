namespace KYR;

public abstract partial class PlayerData
{
    const string CountKey = "PROFILE_COUNT";

    public static int ProfilesCount
    {
        get => Data.LoadIntInternal(CountKey, 0);
        set => Data.SaveIntInternal(CountKey, value);
    }

    public static bool HasProfile(int profileIndex) => Data.InternalHasKey(GetKeyForProfile(NameKey, profileIndex));

    public static bool NameIsValid(string? name, int forProfile, int maxProfileCount) =>
        !string.IsNullOrEmpty(name)
            && Enumerable.Range(0, maxProfileCount).All(other => other == forProfile || GetProfileName(other) != name);

    public static void CreateProfile(int profileIndex, string name)
    {
        if (HasProfile(profileIndex)) DeleteProfile(profileIndex);
        SetProfileName(profileIndex, name);
        ProfilesCount++;
        GameEventSystem.Events.onProfileCreated.Invoke(profileIndex);
    }

    public static void DeleteProfile(int profileIndex)
    {
        if (!HasProfile(profileIndex))
        {
            EngineLog.Warning($"Trying to delete inexisting profile {profileIndex}");
            return;
        }
        foreach (var key in GetProfileKeys(profileIndex).Append(KeyListKey).Append(NameKey))
            Data.InternalDelete(GetKeyForProfile(key, profileIndex));
        deletions++;
        ProfilesCount--;
        GameEventSystem.Events.onProfileDeleted.Invoke(profileIndex);
    }
}
