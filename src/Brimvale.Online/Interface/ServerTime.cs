namespace KYR.Online.SyncTime;

/// <summary>The client's estimate of the server's calendar. Whatever a rule of the game dates, it dates by this.</summary>
public static class ServerTime
{
    static TimeSpan ahead;

    static ServerTime() => FrameLoop.Resetting += () => ahead = TimeSpan.Zero;

    public static void SetServerTime(DateTime dateTime) => ahead = dateTime - Time.UtcNow;

    /// <summary>UTC, in whole milliseconds. The device's own time until the server has told its.</summary>
    public static DateTime Now()
    {
        var exact = Time.UtcNow + ahead;
        return exact.AddTicks(-(exact.Ticks % TimeSpan.TicksPerMillisecond));
    }
}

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
