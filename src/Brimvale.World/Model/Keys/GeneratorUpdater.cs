namespace BVModels;

/// <summary>
/// The rule by which keys come back. The server owns the states; clients run the rule on the server's clock between two snapshots.
/// </summary>
public sealed partial class GeneratorUpdater
{
    /// <summary>
    /// Credits the whole periods up to the date, in place. Time runs on while the generator is full, so it banks nothing.
    /// Keys above the capacity were bought or won, and stay.
    /// </summary>
    public static GeneratorInstance StateUpdate(GeneratorInstance instance, DateTime serverUtcDate)
    {
        var state = instance.state;
        var generation = instance.settings.GenerationSettings;
        if (generation.QuantityToProduce < 1 || generation.TimeToProduce < 1) return instance;
        state.LastTimeGenerating = Calculator.NotAhead(state.LastTimeGenerating, generation.DateTimeIntervalType, serverUtcDate);
        var periods = (PointOf(instance, serverUtcDate) - state.LastTimeGenerating) / generation.TimeToProduce;
        if (periods < 1) return instance;

        var produced = periods * generation.QuantityToProduce;
        var room = Math.Max(0, instance.settings.CapacitySettings.Capacity - state.Accumulator);
        state.Accumulator += (int)Math.Min(produced, room);
        state.LastTimeGenerating += periods * generation.TimeToProduce;
        return instance;
    }

    public static void Update(DateTime time, GeneratorInstanceStore instanceStore, out bool accumulatorsChanged)
    {
        accumulatorsChanged = false;
        foreach (var instance in instanceStore.instanceList)
        {
            var before = instance.state.Accumulator;
            accumulatorsChanged |= StateUpdate(instance, time).state.Accumulator != before;
        }
    }

    /// <summary>Negative when the state has not been brought up to date.</summary>
    public static TimeSpan NextSpawnInDate(GeneratorInstance instance, DateTime now) => DateOf(instance, EndOf(instance, periods: 1)) - now;

    /// <summary>Counts one key a period, whatever the settings produce.</summary>
    public static TimeSpan DelayUntilTokensAreFull(GeneratorInstance instance, DateTime now)
    {
        var missing = instance.settings.CapacitySettings.Capacity - instance.state.Accumulator;
        return missing > 0 ? DateOf(instance, EndOf(instance, missing)) - now : TimeSpan.Zero;
    }

    static long EndOf(GeneratorInstance instance, long periods) =>
        instance.state.LastTimeGenerating + periods * instance.settings.GenerationSettings.TimeToProduce;

    static long PointOf(GeneratorInstance instance, DateTime date) =>
        Calculator.ConvertToPointInTime(date, instance.settings.GenerationSettings.DateTimeIntervalType);

    static DateTime DateOf(GeneratorInstance instance, long pointInTime) =>
        Calculator.ConvertToDate(pointInTime, instance.settings.GenerationSettings.DateTimeIntervalType);
}
