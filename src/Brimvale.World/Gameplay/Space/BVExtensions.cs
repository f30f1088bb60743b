/*
 * Converts lengths and times between the simulation's whole numbers and the views' floats, with a
 * tolerance test for whole numbers.
 */
namespace BV.Gameplay;

// Between the simulation's units (game units, ticks) and the views' (engine units, seconds).
public static partial class BVExtensions
{
    const int MillisecondsPerSecond = 1000;

    public static float ToEngineWorld(this int i) => i / (float)GameParameters.worldUnitConversion;
    public static MyVector3 ToEngineWorld(this Vector3i v) => new(v.x.ToEngineWorld(), v.y.ToEngineWorld(), v.z.ToEngineWorld());

    /// <summary>
    /// Whole division drops the rest: at 30 ticks a second, 50 ms is 1500 / 1000 = 1 tick, and that
    /// tick converts back to 33 ms.
    /// </summary>
    public static int MilliToTick(this int ms, GameParameters gp) => ms * gp.ticksPerSecond / MillisecondsPerSecond;
    public static int TickToMilli(this int tick, GameParameters gp) =>
        gp.ticksPerSecond == 0 ? 0 : tick * MillisecondsPerSecond / gp.ticksPerSecond;

    /// <summary>In seconds.</summary>
    public static float TickToTime(this int tick, GameParameters gp) => tick / (float)gp.ticksPerSecond;

    /// <summary>
    /// The tolerance itself still counts as close.
    /// </summary>
    public static bool IsCloseTo(this int num, int value, int tolerance) => Wrapping.Abs(num - value) <= tolerance;
}
