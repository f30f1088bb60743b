using Veltrane.Plugins.Authentication;

namespace KYR.Online;

public sealed partial class OnlineInitializationOSI(NetworkMode mode, OnlineServicesCache cache) : BaseOSI(mode, cache)
{
    /// <summary>Tells the next client where the server is, who logs in, and which services the game has.</summary>
    public void InitOnlineServices(OnlineServices services)
    {
        if (OfflineMode) return;
        var parameters = DeviceIdentifierLogin.Identity.LoginParameters();
        AddAdmin(parameters);
        services.PrepareClient(Task.FromResult<AuthParameters?>(parameters));
    }

    static partial void AddAdmin(AuthParameters parameters);
}
