using ClientServerShared.RaidServiceNs;

namespace KYR.Online;

public sealed class RaidPlugin() : ServicePlugin<RaidService>(Routes.Raid.Plugin, scene => new(scene));

public sealed class RaidService
{
    readonly Scene scene;

    public RaidService(Scene scene)
    {
        this.scene = scene;
        scene.AddRoute<RaiderStatusNotification>(RaidNotificationRoutes.RAIDER_STATUS, news =>
        {
            scene.Log(LogLevel.Info, $"RaiderStatus received:'{news.RaiderStatus}'");
            if (OnRaiderStatusNotification is not null) scene.Post(() => OnRaiderStatusNotification?.Invoke(news));
        });
    }

    /// <summary>On the main thread.</summary>
    public event Action<RaiderStatusNotification>? OnRaiderStatusNotification;

    public Task<RaidHandle> JoinRaidTask(int raidGroupId) => scene.Call(Routes.Raid.JoinRaid).With(raidGroupId).Answer<RaidHandle>();
}
