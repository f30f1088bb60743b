using Brimvale.Server;
using KYR.Online;
using Veltrane;

namespace Brimvale.Client.Online;

/// <summary>The server inside the game's own process, for a player who has chosen no other. It outlives restarts of the game.</summary>
public static class LocalServer
{
    static Task<GameServer>? running;

    /// <summary>Null unless it runs.</summary>
    public static Uri? Url => running is { IsCompletedSuccessfully: true } ? running.Result.Url : null;

    /// <summary>Call it on the main thread, as early as you like: it starts on other threads, and only once.</summary>
    /// <param name="gameData">Null: the files that came with the game.</param>
    public static Task<GameServer> Start(string? gameData = null)
    {
        if (running is { IsFaulted: false }) return running;
        // Its log goes into the game's, by way of the main thread.
        MainThread.Initialize();
        var key = OnlineConstantValues.SecretKey;
        var settings = new ServerSettings { WebPort = 0, GamePort = 0, Developer = key is not null, DeveloperKey = key };
        return running = Task.Run(() => GameServer.Start(settings with { GameData = gameData ?? settings.GameData }, GameLog.Write));
    }

    /// <summary>The game need not call this before it ends: whatever the server has confirmed is on the disk.</summary>
    public static async Task Stop()
    {
        if (Interlocked.Exchange(ref running, null) is not { } server) return;
        await ((Task)server).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
        if (server.IsCompletedSuccessfully) await server.Result.DisposeAsync().ConfigureAwait(false);
    }
}
