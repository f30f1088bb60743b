/*
 * Signs out of the game service, unlinks the social media and clears the flag that SignIn sets.
 */
using KYR.Online;

namespace Brimvale.Client.Accounts;

public sealed partial class GooglePlayClient
{
    public static void GooglePlaySignOut()
    {
        Platform.GameService.SignOut();
        KyrSocialMedia.UnlinkSocialMedias();
        Link.GooglePlayConnected = false;
        EngineLog.Info("Diconnected from Google Play");
    }
}
