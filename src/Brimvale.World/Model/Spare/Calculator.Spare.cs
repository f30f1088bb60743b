/*
 * Compares stored points in time with the present and makes new ones, in the unit that the caller
 * names.
 */
namespace BVModels;

public static partial class Calculator
{
    /// <summary>
    /// Negative when the point lies before utcNow, zero when they are equal, positive when it is
    /// still to come.
    /// </summary>
    public static int CompareTo_UtcNow(long PointInTime, DateTimeIntervalType dateTimeIntervalType, DateTime utcNow) =>
        ConvertToDate(PointInTime, dateTimeIntervalType).CompareTo(utcNow);

    public static long ConvertToPointInTime(DateTimeIntervalType dateTimeIntervalType, TimeProvider clock) =>
        ConvertToPointInTime(clock.GetUtcNow().UtcDateTime, dateTimeIntervalType);
}
