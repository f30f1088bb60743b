namespace KYR.Online;

public sealed partial class UserData
{
    public bool UserCacheContains(string userId) => !string.IsNullOrEmpty(Cached(userId).userId);

    public async Task<UserDataDTO?> GetUserDataWithUserId(string userId)
    {
        EngineLog.Info($"UserData -> GetUserDataWithUserId '{userId}' from server".InYellow());
        return Cached(userId) is { CacheIsUsable: true } fresh ? fresh.userData : await Refresh(userId);
    }

    public JobContextWithResult<UserDataDTO?> GetOrCreateUserData()
    {
        EngineLog.Info(OfflineMode ? "Don't call this in offline." : "GetOrCreateUserData");
        return OfflineMode ? JobContextWithResult<UserDataDTO?>.Success(null) : Job.Jobifier!.CreateSeqJob(async () =>
        {
            var userId = OwnId;
            var record = await OnlineServices.Call((ProfileService profiles) => profiles.GetOrCreateUserData(userId));
            EngineLog.Info("GetOrCreateUserData completed.".InColor(record is null ? Color.Red : Color.Green));
            return Remember(userId, record);
        });
    }
}
