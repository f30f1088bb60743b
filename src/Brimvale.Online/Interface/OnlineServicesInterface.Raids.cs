/*
 * Gets a raid's gameplay channel by waiting for the RaidSessionService of its scene, and gives it
 * up by disconnecting that scene. AcquireChannelToServer queues Acquire as a sequential job; a
 * request that faults or times out there is logged and answered with null. SetTeamMateList stores
 * the team mates and then announces them.
 */
namespace KYR.Online;

// From a match that was found to the channel of its raid.
public sealed partial class OnlineServicesInterface
{
    const int RaidSessionMilliseconds = 60_000;

    /// <summary>The job succeeds also without a channel: test its result.</summary>
    public static JobContextWithResult<AbstractGameplayChannel?> AcquireChannelToServer(string sceneId) => OfflineMode
        ? throw new OnlineException("Implement me")
        : Job.Jobifier?.CreateSeqJob(() => Acquire(sceneId), nameof(AcquireChannelToServer))
            ?? JobContextWithResult<AbstractGameplayChannel?>.Failure();

    /// <summary>Leaves the scene that the channel leads to.</summary>
    public static void ReleaseChannelToServer(AbstractGameplayChannel? channel)
    {
        if (channel is OnlineRaidServerConnection online) ClientProvider.DisconnectScene(online.SceneId);
        else if (OfflineMode) EngineLog.Info("Arrive en offline. Fix me");
    }

    public static void SetTeamMateList(List<TeamMate> list)
    {
        // Refilled in place, so holders of this list see the new mates. The argument must be a
        // different list, because Clear runs before the copy.
        var held = GameSessionProxy.Instance.teamMateList;
        held.Clear();
        held.AddRange(list);
        SingletonBVAPI.Events.TeamMateListReceived.Invoke(list);
    }

    internal static async Task<AbstractGameplayChannel?> Acquire(string sceneId)
    {
        var request = ClientProvider.GetService<RaidSessionService>(sceneId);
        // The limit ends the waiting, not the request. The cast is needed because SuppressThrowing
        // is not supported on a Task with a result.
        await ((Task)request.WaitAsync(TimeSpan.FromMilliseconds(RaidSessionMilliseconds)))
            .ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
        if (request.IsCompletedSuccessfully) return (await request).AcquireChannelToServer();
        // Completed here means faulted or cancelled; a request still running means the time ran
        // out.
        GameLog.Write(LogLevel.Error, request.IsCompleted
            ? "An error occured while trying to get Raid Session Service"
            : $"Timed out (>{RaidSessionMilliseconds} ms) while trying to get Raid Session Service");
        return null;
    }
}
