namespace Brimvale.Engine;

/// <summary>The clocks, in seconds. Game time follows <see cref="Scale"/>; real time does not. Both stand still during a frame.</summary>
public static class Time
{
    /// <summary>Sums of single-precision frame times miss a round figure by about this much.</summary>
    internal const double Tolerance = 1e-6;

    /// <summary>After a hitch the game goes on where it was, rather than racing through what was missed.</summary>
    const int MostFixedSteps = 8;
    const float LongestFrame = 0.4f;
    const float DefaultFixedDelta = 1 / 20f;

    static double unstepped;

    /// <summary>0 stops game time, and with it fixed steps and scaled waits.</summary>
    public static float Scale { get; set => field = Math.Max(0, value); } = 1;

    public static float Now => (float)ExactNow;
    public static float Delta { get; private set; }
    public static float RealNow => (float)ExactRealNow;
    public static float RealDelta { get; private set; }
    public static int FrameCount { get; private set; }

    public static float FixedDelta { get; set; } = DefaultFixedDelta;

    /// <summary>The window shows so many frames a second, or some more to suit the monitor; 0: no limit.</summary>
    public static int TargetFrameRate { get; set; }

    /// <summary>The wall clock and the monotonic clock; tests put in their own.</summary>
    public static TimeProvider Clock { get; set; } = TimeProvider.System;
    public static DateTime UtcNow => Clock.GetUtcNow().UtcDateTime;

    /// <summary>How long ago a stored date was. One that lies ahead is old too: the device's clock has been set back since.</summary>
    public static TimeSpan Since(DateTime utcDate) => (UtcNow - utcDate).Duration();

    internal static double ExactNow { get; private set; }
    internal static double ExactRealNow { get; private set; }

    internal static void BeginFrame(float seconds)
    {
        FrameCount++;
        RealDelta = seconds;
        Delta = Math.Min(seconds, LongestFrame) * Scale;
        ExactRealNow += RealDelta;
        ExactNow += Delta;
        unstepped = Math.Min(unstepped + Delta, MostFixedSteps * (double)FixedDelta);
    }

    internal static bool TakeFixedStep()
    {
        if (unstepped + Tolerance < FixedDelta) return false;
        unstepped -= FixedDelta;
        return true;
    }

    internal static void Reset()
    {
        ExactNow = 0;
        ExactRealNow = 0;
        unstepped = 0;
        Delta = 0;
        RealDelta = 0;
        FrameCount = 0;
        Scale = 1;
        FixedDelta = DefaultFixedDelta;
        TargetFrameRate = 0;
        Clock = TimeProvider.System;
    }
}
