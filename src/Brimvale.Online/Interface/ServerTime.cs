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
