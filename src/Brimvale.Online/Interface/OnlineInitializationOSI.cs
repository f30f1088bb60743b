using Veltrane.Plugins.Authentication;

namespace KYR.Online;

/// <summary>An administrator's login as another player. The game's server admits none.</summary>
public sealed class AdminAuthentication(string login, string pwd, string playerToIncarnate)
{
    public bool Incarnates => playerToIncarnate != "";

    public void AddTo(AuthParameters parameters)
    {
        parameters.Parameters!["Admin"] = login;
        parameters.Parameters["pwd"] = pwd;
        parameters.Parameters["Incarnate"] = playerToIncarnate;
    }
}

public sealed class OnlineInitializationOSI(NetworkMode mode, OnlineServicesCache cache) : BaseOSI(mode, cache)
{
    /// <summary>Tells the next client where the server is, who logs in, and which services the game has.</summary>
    public void InitOnlineServices(OnlineServices services, AdminAuthentication? admin)
    {
        if (OfflineMode) return;
        var parameters = DeviceIdentifierLogin.Identity.LoginParameters();
        admin?.AddTo(parameters);
        services.PrepareClient(Task.FromResult<AuthParameters?>(parameters));
    }
}
