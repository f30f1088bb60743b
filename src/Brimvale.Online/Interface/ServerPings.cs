namespace KYR.Online.SyncTime;

/// <summary>The latest round trips to the server, in milliseconds.</summary>
public static class ServerPings
{
    public const int MaxRoundtrips = 15;

    static readonly Queue<int> Roundtrips = new();

    static ServerPings() => FrameLoop.Resetting += Roundtrips.Clear;

    public static void AddRoundTrip(int roundTripMs)
    {
        if (Roundtrips.Count > MaxRoundtrips) Roundtrips.Dequeue();
        Roundtrips.Enqueue(roundTripMs);
    }

    /// <summary>-1 before the first.</summary>
    public static int GetAvgPing()
    {
        if (Roundtrips.Count > 0) return (int)Roundtrips.Average();
        EngineLog.Error(nameof(GetAvgPing));
        return -1;
    }
}
