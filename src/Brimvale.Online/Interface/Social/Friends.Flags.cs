namespace KYR.Online;

/// <summary>What is remembered of whether one player accepts invitations. Stored under these names.</summary>
public sealed class FriendCache
{
    static readonly TimeSpan Lifetime = TimeSpan.FromMinutes(2);

    /// <summary>Null until the server has first answered.</summary>
    public string? userId;

    public DateTime lastRefreshTime;
    public bool isAlwaysUpToDate, acceptFriendInviteFlag;

    /// <summary>A new one each time, since it is stored.</summary>
    public static FriendCache Null => new();

    public bool IsNull() => string.IsNullOrEmpty(userId);
    public bool CacheIsUsable() => !IsNull() && (isAlwaysUpToDate || Time.Since(lastRefreshTime) <= Lifetime);
}

public sealed partial class Friends
{
    readonly SavedDictionary<string, FriendCache> friendsCache = new("Friends_FriendsCache");
    readonly HashSet<string> refreshing = [];

    static string Me => OnlineServicesInterface.Instance.GetUserId()!;

    /// <summary>As last heard, however long ago; false until then.</summary>
    public bool GetCachedAcceptInviteFlag(string userId) => GetFriendCache(userId).acceptFriendInviteFlag;

    public bool GetCurrentUserAcceptInviteFlag() => GetCachedAcceptInviteFlag(Me);

    /// <summary>An entry that is missing or old is asked for in the background.</summary>
    public FriendCache GetFriendCache(string userId)
    {
        var entry = friendsCache.SafeGetValue(userId, FriendCache.Null);
        if (!entry.CacheIsUsable() && refreshing.Add(userId))
            OnlineServicesInterface.Instance.StartRoutine(GetAcceptInviteFlagCoroutine(userId));
        return entry;
    }

    /// <returns>The player's own flag as it is now.</returns>
    /// <exception cref="OnlineException">The server did not confirm the switch.</exception>
    public async Task<bool> SwitchAcceptInviteFlag()
    {
        const string Complaint = "SwitchAcceptInviteFlag failed.";
        if (OfflineMode) return !GetCurrentUserAcceptInviteFlag();
        var me = Me;
        var flag = await Ask<bool?>(async service => await service.SwitchAcceptInviteFlag(), failed: null, Complaint)
            ?? throw new OnlineException(Complaint);
        SetCachedAcceptFriendInviteFlag(me, flag);
        return flag;
    }

    public IEnumerator GetAcceptInviteFlagCoroutine(string userId)
    {
        var asked = Internal_GetAcceptInviteFlag(userId);
        yield return Job.WaitFor(asked);
        refreshing.Remove(userId);
        SetCachedAcceptFriendInviteFlag(userId, asked is { IsCompletedSuccessfully: true, Result: true });
    }

    /// <summary>When in doubt he does: the server has the last word on an invitation anyway.</summary>
    async Task<bool> Internal_GetAcceptInviteFlag(string userId) =>
        OfflineMode || await Ask(service => service.GetAcceptInviteFlag(userId), failed: true, "GetAcceptInviteFlag failed.");

    void SetCachedAcceptFriendInviteFlag(string userId, bool flag) => friendsCache.SetValue(
        userId, new() { userId = userId, lastRefreshTime = Time.UtcNow, isAlwaysUpToDate = userId == Me, acceptFriendInviteFlag = flag });
}
