namespace KYR.Online;

public sealed class RemoteAssetsService(NetworkMode mode, OnlineServicesCache cache, OfflineGameAssetsServices? offlineGameAssetsServices)
    : BaseOSI(mode, cache)
{
    /// <summary>Brings the game data up to date. The job always succeeds; its result says whether all of it is the server's now.</summary>
    public JobContextWithResult<bool> UpdateClientAssets() => Job.Jobifier!.CreateSeqJob(async () =>
    {
        EngineLog.Info(nameof(UpdateClientAssets));
        try
        {
            var assets = offlineGameAssetsServices ?? await OnlineServices.Get<GameAssetsServices>();
            await assets.UpdateClientAssets();
            return assets.HasServersData;
        }
        catch (Exception failure)
        {
            EngineLog.Error($"CheckDatabaseUpdate.Time: {Time.RealNow}.Exception: {failure}");
            return false;
        }
    });
}
