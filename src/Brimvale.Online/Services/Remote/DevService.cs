namespace KYR.Online;

public sealed class DevPlugin() : ServicePlugin<DevService>(Routes.Dev.Plugin, scene => new(scene));

/// <summary>Cheats that concern the whole server.</summary>
public sealed class DevService(Scene scene)
{
    /// <summary>Whether the server knows the developers' key already, and would learn nothing by being sent it.</summary>
    public async Task<bool> Knows(string secretKey)
    {
        try
        {
            var proof = await scene.Call(Routes.Dev.ProveKey).Answer<string?>().ConfigureAwait(false);
            return proof == new KeyProof(secretKey).For(scene.Token);
        }
        catch (ArgumentException)
        {
            // An older server, which has no such route.
            return false;
        }
    }

    /// <summary>Moves the game's calendar for all players, forward only and for good.</summary>
    /// <returns>The new time, in seconds since 1970.</returns>
    public Task<long> MoveClock(TimeSpan by, string? secretKey) =>
        scene.Call(Routes.Dev.MoveClock).With((long)by.TotalSeconds).With(secretKey).Answer<long>();
}
