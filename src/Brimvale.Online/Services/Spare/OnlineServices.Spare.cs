using Veltrane.Plugins.Authentication;

namespace KYR.Online;

public sealed partial class OnlineServices
{
    public static bool IsLoggedIn => Authentication.State == GameConnectionState.Authenticated;

    /// <summary>No loss of a connection leads here: the game hears of it from the client's provider.</summary>
    public static void OnDisconnected(string obj) => throw new NotImplementedException($"Nobody deals here with the end \"{obj}\".");

    public static Task<Scene> Connexion() => Authentication.Login();

    /// <summary>The outcome travels through the callback alone, on the main thread; the task never fails.</summary>
    public async Task StartServiceAsync(Action<bool> serviceStartedCallback, string streamingAssetsPath)
    {
        var start = TaskInit(streamingAssetsPath);
        await start.ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
        MainThread.Post(() => serviceStartedCallback(start.IsCompletedSuccessfully));
    }
}
