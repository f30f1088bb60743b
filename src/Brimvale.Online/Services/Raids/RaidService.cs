using ClientServerShared.RaidServiceNs;

namespace KYR.Online;

public sealed class RaidPlugin() : ServicePlugin<RaidService>(Routes.Raid.Plugin, scene => new(scene));

public sealed partial class RaidService
{
    readonly Scene scene;

    public RaidService(Scene scene) =>
        (this.scene = scene).AddRoute<RaiderStatusNotification>(RaidNotificationRoutes.RAIDER_STATUS, OnRaiderStatus);

    /// <summary>On the main thread.</summary>
    public event Action<RaiderStatusNotification>? OnRaiderStatusNotification;

    void OnRaiderStatus(RaiderStatusNotification news)
    {
        scene.Log(LogLevel.Info, $"RaiderStatus received:'{news.RaiderStatus}'");
        if (OnRaiderStatusNotification is not null) scene.Post(() => OnRaiderStatusNotification?.Invoke(news));
    }
}
