namespace BVModels;

public static partial class Calculator
{
    public static int CompareTo_UtcNow(long PointInTime, DateTimeIntervalType dateTimeIntervalType, DateTime utcNow) =>
        ConvertToDate(PointInTime, dateTimeIntervalType).CompareTo(utcNow);
}
