using BV.Scripts.Misc;

namespace KYR;

public static class TimeExtensions
{
    /// <summary>Game time in whole milliseconds.</summary>
    public static int timeMilli => (int)(Time.Now * 1000);
}

public static class TimeStampFactory
{
    public static long ComputeTimeStamp() => Time.UtcNow.ToCompactFormat();
}

/// <summary>Waits in game time, counted from its creation.</summary>
public sealed class WaitForMilliseconds : IWait
{
    int endTime;

    public WaitForMilliseconds(int milliseconds) => Set(milliseconds);

    public bool KeepWaiting => TimeExtensions.timeMilli < endTime;

    public void Set(int milliseconds) => endTime = TimeExtensions.timeMilli + milliseconds;
}
