/*
 * Checks the tuning constants and the miscellaneous settings for values that would break a raid or
 * be passed over in silence. Tuning looks at the parameters that the sheet creates, and Settings
 * at the values already written in the dictionary.
 */
namespace Brimvale.Content.Checks;

static partial class ContentChecks
{
    /// <summary>
    /// In milliseconds, so Second divided by ticksPerSecond is the length of a tick.
    /// </summary>
    const int Second = 1000;

    /// <summary>A constant that is forgotten is 0, and these stop or hang a raid at 0.</summary>
    static void Tuning(TuningSheet sheet)
    {
        var rules = sheet.CreateParameters();
        // The test against 0 has to come first, since a remainder by 0 would throw. 20 ticks give
        // 50 ms each and pass; 30 leave a remainder of 10.
        sheet.Require(rules.ticksPerSecond > 0 && Second % rules.ticksPerSecond == 0,
            "A tick is not a whole number of milliseconds, so every duration would be off.",
            $"set ticksPerSecond to a divisor of {Second}.");
        // This compares the delay with a tick without dividing: at 20 ticks per second, 50 ms
        // gives 1000 and passes, 49 ms gives 980 and fails.
        sheet.Require(rules.delayBetweenDirectionChangeWhenFear * rules.ticksPerSecond >= Second,
            "A frightened character would turn for ever within one tick.",
            "make delayBetweenDirectionChangeWhenFear at least a tick long.");
        sheet.Require(rules.driftingClockMinimumTicks is >= 1 and <= 9 && rules.driftingClockMaximumTicks > rules.driftingClockMinimumTicks,
            "A client's clock could not follow the server.", "keep driftingClockMinimumTicks from 1 to 9, and the maximum above it.");

        (string Name, Rational Value)[] fractions =
        [
            (nameof(rules.damageReductionConstant), rules.damageReductionConstant),
            (nameof(rules.damageReductionLevelRatio), rules.damageReductionLevelRatio),
            (nameof(rules.powerConstant), rules.powerConstant),
            (nameof(rules.minCriticalDamage), rules.minCriticalDamage),
            (nameof(rules.allyHealthPercentageToTriggerTargetChange), rules.allyHealthPercentageToTriggerTargetChange),
        ];
        // A fraction that was never set has the denominator 0 by default, while a deliberate 0
        // over another denominator passes.
        foreach (var (name, value) in fractions) sheet.Require(value._denominator != 0, $"Its {name} is 0/0.", "give it a value.");
    }

    /// <summary>The game passes over a setting that it cannot read, so nobody would ever see the announcement in it.</summary>
    static void Settings(MiscGameDatasDictionaryScriptable settings)
    {
        foreach (var (key, value) in settings.keyValuePairs)
            settings.Require(value != MiscValueScriptable.Unwritten, $"The form behind '{key}' could not be written.",
                "write its dates as dd/MM/yyyy HH:mm:ss, and its counts above 0.");
    }
}
