namespace BVModels;

/// <summary>The unit of a point in time.</summary>
public enum DateTimeIntervalType : byte { Milliseconds, Seconds, Minutes }

/// <summary>
/// Between dates and points in time: the whole units since 1970 in which client and server speak of moments. All dates are UTC.
/// </summary>
public static partial class Calculator
{
    public static readonly DateTime origin = DateTime.UnixEpoch;

    /// <summary>Clocks that are right differ by less.</summary>
    static readonly TimeSpan ClearlyAhead = TimeSpan.FromMinutes(10);

    /// <summary>Cut towards the origin; -1 for an unknown unit.</summary>
    public static long ConvertToPointInTime(DateTime date, DateTimeIntervalType dateTimeIntervalType) =>
        TicksOf(dateTimeIntervalType) is > 0 and var ticks ? (date - origin).Ticks / ticks : -1;

    public static DateTime ConvertToDate(long PointInTime, DateTimeIntervalType dateTimeIntervalType) =>
        AddTime(origin, dateTimeIntervalType, PointInTime);

    /// <summary>An unknown unit leaves the date as it is.</summary>
    public static DateTime AddTime(DateTime date, DateTimeIntervalType dateTimeIntervalType, long offset) =>
        date.AddTicks(long.CreateSaturating((Int128)offset * TicksOf(dateTimeIntervalType)));

    /// <summary>
    /// When something happened. What lies clearly ahead was noted by a clock that has been set right since, and counts as now: else it
    /// would hold its player up until then.
    /// </summary>
    public static long NotAhead(long pointInTime, DateTimeIntervalType dateTimeIntervalType, DateTime utcNow) =>
        ConvertToDate(pointInTime, dateTimeIntervalType) - utcNow > ClearlyAhead
            ? ConvertToPointInTime(utcNow, dateTimeIntervalType)
            : pointInTime;

    /// <summary>What is left of a cool-down, in whole seconds and never negative. The last action is a point in time in seconds.</summary>
    public static TimeSpan CooldownRemaining(
        long lastTimeActionWasMade, long cooldownDurationSeconds, DateTime utcNow, out TimeSpan elapsedTime)
    {
        var elapsedSeconds = (utcNow - ConvertToDate(lastTimeActionWasMade, DateTimeIntervalType.Seconds)).Ticks / TimeSpan.TicksPerSecond;
        elapsedTime = TimeSpan.FromSeconds(elapsedSeconds);
        return TimeSpan.FromSeconds(Math.Max(0, cooldownDurationSeconds - elapsedSeconds));
    }

    static long TicksOf(DateTimeIntervalType unit) => unit switch
    {
        DateTimeIntervalType.Milliseconds => TimeSpan.TicksPerMillisecond,
        DateTimeIntervalType.Seconds => TimeSpan.TicksPerSecond,
        DateTimeIntervalType.Minutes => TimeSpan.TicksPerMinute,
        _ => 0,
    };
}
