namespace KYR.Online;

public sealed class DevPlugin() : ServicePlugin<DevService>(Routes.Dev.Plugin, scene => new(scene));

/// <summary>Cheats that concern the whole server.</summary>
public sealed class DevService(Scene scene)
{
    /// <summary>Moves the game's calendar for all players, forward only and for good.</summary>
    /// <returns>The new time, in seconds since 1970.</returns>
    public Task<long> MoveClock(TimeSpan by, string? secretKey) =>
        scene.Call(Routes.Dev.MoveClock).With((long)by.TotalSeconds).With(secretKey).Answer<long>();
}
