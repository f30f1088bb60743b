using Veltrane.Plugins.Matchmaking;

namespace KYR.Online;

// What services once offered, or were to offer. No route leads to any of it.

public sealed partial class RewardServices
{
    public Task<bool> WearEquipmentFromStashIndex(CareerType careerType, int stashIndex) =>
        throw new NotImplementedException($"No route lets a {careerType} wear piece {stashIndex} of the stash.");

    public Task<bool> SellEquipmentFromStash(int stashIndex) =>
        throw new NotImplementedException($"No route sells piece {stashIndex} of the stash.");
}

public sealed partial class MatchmakingService
{
    /// <summary>Never called: <see cref="OnMatchUpdateV2"/> has taken its place.</summary>
    public Action<MatchState>? OnMatchUpdate { get; set; }
}

public sealed record DebugLogFromServer(int LogId, string LogBody);

public sealed partial class RaidSessionService
{
    public void OnDebugLogFromServer(DebugLogFromServer line) => scene.Log(LogLevel.Info, $"**ServerLog**{line.LogBody}");
}
