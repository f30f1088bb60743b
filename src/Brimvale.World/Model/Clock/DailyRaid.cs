namespace BVModels;

/// <summary>The daily raid's gates take turns, one for each UTC day. Everybody derives today's from a clock; nobody is asked.</summary>
public static partial class DailyRaid
{
    static readonly DateTime Origin = new(2019, 10, 1, 0, 0, 0, DateTimeKind.Utc);

    public static DateTime GetDailyResetTime(DateTime utcNow) => utcNow.Date.AddDays(1);

    public static int GetDailyRaidUnclampedIndex(DateTime utcNow) => (utcNow - Origin).Days;

    /// <summary>A counter whose gates take turns has but today's, whichever was chosen yesterday.</summary>
    public static int GetOpenGateIndex(RaidCounter raidCounter, int chosen, DateTime utcNow) =>
        raidCounter.isCycling ? GetDailyRaidGateIndex(raidCounter, utcNow) : chosen;

    /// <summary>Negative when the clock stands before the first day.</summary>
    public static int GetDailyRaidGateIndex(RaidCounter raidCounter, DateTime utcNow)
    {
        var day = GetDailyRaidUnclampedIndex(utcNow);
        return raidCounter.GetNbRaidGates() is > 0 and var gates ? day % gates : day;
    }
}
