/*
 * Offers social sign-in: Google Play runs OnlineHooks.SignIn as a job, not silently, while
 * Facebook yields no job, so its caller must accept null.
 */
namespace KYR.Online;

public sealed partial class KyrSocialMedia
{
    public static AsyncJob? FacebookLogin(bool publishPermission) => null;

    public static AsyncJob GooglePlayAuthentification() =>
        Start("GooglePlay_Authentification", context => OnlineHooks.SignIn(context, silently: false));

    /// <inheritdoc cref="IGameService.IdToken"/>
    public static string GetGooglePlayToken() => Platform.GameService.IdToken;
}
