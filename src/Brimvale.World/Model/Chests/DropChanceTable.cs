namespace BVModels;

/// <summary>A chance for each outcome. The last one takes whatever the others leave.</summary>
public sealed partial class DropChanceTable
{
    public Rational[] dropChances = [];

    /// <returns>The index of the outcome.</returns>
    public int Roll(Func<double> RandomFunction01Inclusive)
    {
        var roll = RandomFunction01Inclusive();
        var reached = Rational.zero;
        for (var outcome = 0; outcome < dropChances.Length - 1; outcome++)
        {
            reached += dropChances[outcome];
            if (roll <= (double)reached) return outcome;
        }
        return dropChances.Length - 1;
    }
}

/// <summary>How likely a dropped level is the base level, above it or below it.</summary>
public sealed class LevelDropChanceTable
{
    public Rational baseLevelChance = Rational.zero;
    /// <summary>From the highest offset down to +1.</summary>
    public Rational[] aboveLevelChances = [];
    /// <summary>From -1 downwards.</summary>
    public Rational[] belowLevelChances = [];
}
