/*
 * Adds an administrator's login, password and chosen player to the authentication parameters, once
 * SetAdminMode has stored them; without that, AddAdmin leaves the parameters alone.
 */
using Veltrane.Plugins.Authentication;

namespace KYR.Online;

/// <summary>An administrator's login as another player. The game's server admits none.</summary>
public sealed class AdminAuthentication(string login, string pwd, string playerToIncarnate)
{
    public bool Incarnates => playerToIncarnate != "";

    public void AddTo(AuthParameters parameters)
    {
        // Parameters.Parameters must exist by now, as a null one throws here.
        parameters.Parameters!["Admin"] = login;
        parameters.Parameters["pwd"] = pwd;
        parameters.Parameters["Incarnate"] = playerToIncarnate;
    }
}

public sealed partial class OnlineInitializationOSI
{
    static partial void AddAdmin(AuthParameters parameters) => OnlineServicesInterface.Instance.AdminAuthentication?.AddTo(parameters);
}
