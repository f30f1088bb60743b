namespace BV;

/// <summary>Refills a resource by whole periods of the server's clock, up to a limit.</summary>
public sealed class FarmingOverTime(int spawnQuantity, int spawnPeriodInS, int clamp)
{
    public int SpawnQuantity { get; set; } = spawnQuantity;
    public int SpawnPeriodInS { get; set; } = spawnPeriodInS;
    public int Clamp { get; set; } = clamp;

    /// <summary>The same object when nothing was added. The rest of an unfinished period carries over.</summary>
    public UserResourceInfo Update(UserResourceInfo info)
    {
        var periods = SpawnPeriodInS == 0 ? 0 : (long)(ServerTime.Now() - info.PointInTimeDate).TotalSeconds / SpawnPeriodInS;
        var added = periods * SpawnQuantity;
        return added == 0
            ? info
            : new(int.CreateSaturating(Math.Min(info.Quantity + added, Clamp)), info.PointInTimeDate.AddSeconds(periods * SpawnPeriodInS));
    }

    /// <summary>In seconds; -1 when more than a period has passed.</summary>
    public int NextSpawnIn(DateTimeOffset date, UserResourceInfo info) =>
        (date.UtcDateTime - info.PointInTimeDate).TotalSeconds is var elapsed && elapsed > SpawnPeriodInS
            ? -1
            : SpawnPeriodInS - (int)elapsed;
}
