namespace KYR.Online;

public static class WatchedCalls
{
    /// <summary>For a call that the player waits for: the watchdog warns while it is slow, and gives up one that takes too long.</summary>
    public static TTask Watched<TTask>(this TTask call) where TTask : Task
    {
        OnlineConnectionState.Instance?.RegisterOnlineTask(call);
        return call;
    }
}
