using System.Text.Json;

namespace KYR.Online;

/// <param name="userId">Empty in the entry that stands for none.</param>
public readonly record struct UserCache(string? userId, DateTime lastRefreshTime, UserDataDTO? userData)
{
    static readonly TimeSpan Freshness = TimeSpan.FromMinutes(2);

    public static UserCache Null => default;

    public bool CacheIsUsable => userData is not null && Time.Since(lastRefreshTime) <= Freshness;
}

public sealed class SavedUserCache(string userId) : SavedJson<UserCache>($"{userId}_UserCache");

/// <summary>
/// The small record that the server keeps beside each profile, with a cache of all that this device has seen. A read that brings
/// nothing leaves the last good record in the cache.
/// </summary>
public sealed partial class UserData(NetworkMode mode, OnlineServicesCache cache) : BaseOSI(mode, cache)
{
    static readonly TimeSpan PlayTimeIsSavedEvery = TimeSpan.FromMinutes(1);

    readonly Dictionary<string, SavedUserCache> cachedUserData = [];

    static string OwnId => OnlineServicesInterface.Instance.GetUserId() ?? throw new OnlineException("Nobody is logged in.");

    /// <summary>Never waits: a missing or stale entry is refreshed for a later look.</summary>
    public UserCache GetUserCache(string? userId)
    {
        if (string.IsNullOrEmpty(userId)) return UserCache.Null;
        var entry = Cached(userId);
        if (!entry.CacheIsUsable) OnlineServicesInterface.Instance.StartRoutine(GetUserDataWithUserIdCoroutine(userId));
        return entry;
    }

    public UserDataDTO? GetCachedUserDataWithUserId(string? userId) => GetUserCache(userId).userData;

    public void SaveUserCache(UserCache entry) => Saved(entry.userId!).Value = entry;

    public IEnumerator GetUserDataWithUserIdCoroutine(string userId)
    {
        yield return Job.Jobifier!.CreateSeqJob(() => Refresh(userId)).WaitUntilFinished();
    }

    /// <summary>Past the cache. The player's own entry is kept fresh by his uploads, and would never learn what the server wrote.</summary>
    public async Task<UserDataDTO?> Refresh(string userId) => Remember(userId, await Internal_GetUserDataWithUserId(userId));

    /// <summary>Offline the cache is all there is, however old.</summary>
    public async Task<UserDataDTO?> Internal_GetUserDataWithUserId(string userId)
    {
        EngineLog.Info($"UserData -> Internal_GetUserDataWithUserId '{userId}' from server".InYellow());
        if (OfflineMode) return Cached(userId).userData ?? new();
        var service = await OnlineServices.Get<UserDataService>();
        try
        {
            var record = await service.GetUserDataWithUserId(userId);
            if (record is not null)
                EngineLog.Info($"** GetUserData Success. AccSessionTime:{record.AccumulatedActiveSessionTime}* ".InBold());
            return record;
        }
        catch (Exception)
        {
            EngineLog.Error("GetUserDataWithUserId has failed.");
            return null;
        }
    }

    /// <param name="onlyPlayTime">That comes every few seconds, and a save makes the frame wait for the disk.</param>
    /// <returns>Whether the server took it. The cache holds it in any case.</returns>
    public async Task<bool> SetUserData(UserDataDTO userData, bool onlyPlayTime = false)
    {
        if (!onlyPlayTime || Time.Since(Cached(OwnId).lastRefreshTime) > PlayTimeIsSavedEvery) Remember(OwnId, userData);
        if (OfflineMode) return false;
        var service = await OnlineServices.Get<UserDataService>();
        try
        {
            return await service.SetUserData(userData);
        }
        catch (DisconnectedException failure)
        {
            // It is sent again with the next change, and play time changes all the time.
            EngineLog.Warning($"SetUserData has failed.:{failure.Message}");
            return false;
        }
        catch (Exception failure)
        {
            EngineLog.Error($"SetUserData has failed.:{failure}");
            return false;
        }
    }

    UserDataDTO? Remember(string userId, UserDataDTO? record)
    {
        if (record is not null || Cached(userId).userData is null) SaveUserCache(new(userId, Time.UtcNow, record));
        return record;
    }

    UserCache Cached(string userId)
    {
        try
        {
            return Saved(userId).Value;
        }
        catch (JsonException damage)
        {
            EngineLog.Warning($"A cached user record cannot be read and is dropped: {damage.Message}");
            return Saved(userId).Value = UserCache.Null;
        }
    }

    SavedUserCache Saved(string userId) => cachedUserData.TryGetValue(userId, out var saved) ? saved : cachedUserData[userId] = new(userId);
}
