/*
 * Gives the daily raid's gate for a date; an index outside the counter's gates falls back to gate
 * 0.
 */
namespace BVModels;

public static partial class DailyRaid
{
    public static RaidGate GetDailyRaidGate(RaidCounter raidCounter, DateTime utcNow) =>
        raidCounter.SafeGetRaidGate(GetDailyRaidGateIndex(raidCounter, utcNow));
}
