using Brimvale.Server;
using Brimvale.Server.Storage;
using KYR.Online;
using Veltrane;

namespace Brimvale.Client.Startup;

/// <summary>The server inside the game's own process, for a player who has chosen no other. It outlives restarts of the game.</summary>
public static class LocalServer
{
    static Task<GameServer>? running;

    static LocalServer() => FrameLoop.Resetting += () =>
    {
        Stop();
        Adjust = null;
        RaidClock = TimeProvider.System;
    };

    /// <summary>For tests: other settings than a lone player's.</summary>
    public static Func<ServerSettings, ServerSettings>? Adjust { get; set; }

    /// <summary>For tests, whose frames do not take real time.</summary>
    public static TimeProvider RaidClock { get; set; } = TimeProvider.System;

    public static bool IsWanted => !OnlineServicesInterface.OfflineMode && OnlineConstantValues.ServerEndpoints.Count == 0;

    /// <summary>Call it on the main thread once the run has begun: it starts on other threads, and only once.</summary>
    /// <param name="gameData">Null: the files that came with the game.</param>
    public static Task<GameServer> Start(string? gameData = null)
    {
        if (running is { IsFaulted: false }) return running;
        // Its log goes into the game's, by way of the main thread.
        MainThread.Initialize();
        var key = OnlineConstantValues.SecretKey;
        var settings = new ServerSettings
        {
            WebPort = 0, GamePort = 0, MatchWait = 0, Store = Path.Combine(Platform.DataFolder, ServerSettings.StoreFile),
            Developer = key is not null, DeveloperKey = key,
        };
        settings = (Adjust?.Invoke(settings) ?? settings) with { GameData = gameData ?? settings.GameData };
        var raidClock = RaidClock;
        return running = Task.Run(async () =>
        {
            try
            {
                if (DamagedStore.SetAside(settings.Store) is { } aside)
                {
                    StartupNotices.Add("Saves damaged",
                        $"Your saves could not be read, so you begin anew. The old file is kept as {Path.GetFileName(aside)}.");
                }
                return await GameServer.Start(settings, GameLog.Write, raidClock: raidClock, isPrivate: true);
            }
            catch (StoreInUseException)
            {
                throw new OwnServerException(ConnectionTrouble.SavesInUse);
            }
        });
    }

    /// <summary>
    /// Blocks, because a run that ends has no frames left in which to await. The game need not call this before it quits:
    /// whatever the server has confirmed is on the disk.
    /// </summary>
    public static void Stop()
    {
        if (Interlocked.Exchange(ref running, null) is { } server) Task.Run(() => End(server)).GetAwaiter().GetResult();
    }

    static async Task End(Task<GameServer> server)
    {
        await ((Task)server).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
        if (server.IsCompletedSuccessfully) await server.Result.DisposeAsync();
    }
}
