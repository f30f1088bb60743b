/*
 * Tracks the game version pushed by the server. The constructor registers two routes; game
 * versions update the stored text, the task and then the event, while server versions are only
 * passed on.
 */
namespace KYR.Online;

public sealed class GameVersionPlugin() : ServicePlugin<GameVersionService>(METADATA_KEY, scene => new(scene))
{
    public const string METADATA_KEY = "veltrane.gameVersion";
}

/// <summary>The version of the game as the server announces it. Events come on the network's thread.</summary>
public sealed class GameVersionService : IDisposable
{
    /// <summary>
    /// Awaiting code resumes asynchronously instead of running inside the route's handler.
    /// </summary>
    readonly TaskCompletionSource<string> firstVersion = new(TaskCreationOptions.RunContinuationsAsynchronously);
    readonly IDisposable gameVersionRegistration, serverVersionRegistration;

    public GameVersionService(Scene scene)
    {
        // Set before the route exists, since the handler may replace it.
        GameVersionTask = firstVersion.Task;
        gameVersionRegistration = scene.AddRoute<string>("gameVersion.update", version =>
        {
            GameVersion = version;
            // The first version completes the original task. When a second arrives, TrySetResult
            // returns false and a new completed task takes its place.
            if (!firstVersion.TrySetResult(version)) GameVersionTask = Task.FromResult(version);
            OnGameVersionUpdate?.Invoke(version);
        });
        serverVersionRegistration = scene.AddRoute<string>("serverVersion.update", version => OnServerVersionUpdate?.Invoke(version));
    }

    public event Action<string>? OnGameVersionUpdate, OnServerVersionUpdate;

    public string GameVersion { get; private set; } = "unknown";

    /// <summary>The latest version, as soon as there is one.</summary>
    public Task<string> GameVersionTask { get; private set; }

    public void Dispose()
    {
        gameVersionRegistration.Dispose();
        serverVersionRegistration.Dispose();
    }
}
