/*
 * Converts milliseconds to ticks, multiplying before the division so that only the final partial
 * tick is dropped.
 */
namespace BV.Gameplay;

public partial struct CoolDown
{
    public readonly int TickDuration => TimeDuration * ticksPerSecond / 1000;
    public readonly int TicksRemaining => TimeRemaining * ticksPerSecond / 1000;
}
