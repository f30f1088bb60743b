using Veltrane.Plugins.Authentication;

namespace Veltrane;

/// <summary>Tells the client provider where the server is and who is calling.</summary>
public sealed class ClientBehaviour : Component
{
    static ClientBehaviour() => FrameLoop.Resetting += ClientProvider.Clean;

    public static void Initialize(Task<AuthParameters?> taskGetAuthParameters)
    {
        ClientProvider.SetAccountId(OnlineConstantValues.VeltraneAccountID);
        ClientProvider.SetApplicationName(OnlineConstantValues.VeltraneApplicationName);
        ClientProvider.OnRequestAuthParameters = taskGetAuthParameters;
        ClientProvider.Identity = DeviceIdentifierLogin.Identity;
        if (OnlineConstantValues.ServerEndpoints is [_, ..] chosen) ClientProvider.SetServerEndpoint(chosen);
        else if (OnlineHooks.OwnServer is { } own) ClientProvider.SetServerEndpoint([own.AbsoluteUri]);
    }

    protected override void OnQuit() => ClientProvider.CloseClient();
}
