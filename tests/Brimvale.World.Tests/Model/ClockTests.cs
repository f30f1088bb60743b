/*
 * Checks the time arithmetic behind cooldowns, regenerating keys and the daily raid. Times are
 * given as seconds since the Unix epoch through At, and Keys supplies a generator that holds up to
 * 5 keys and by default makes one each 60 seconds. The tests pass the current time in, so results
 * do not depend on the machine's clock.
 */
namespace Brimvale.World.Tests.Model;

public class ClockTests
{
    static DateTime At(double seconds) => DateTime.UnixEpoch.AddSeconds(seconds);

    static GeneratorSettings Keys(TokenGeneratorType type = TokenGeneratorType.RaidKey, int quantity = 1, int period = 60) =>
        new()
        {
            TokenGeneratorType = type, GenerationSettings = new(0, quantity, period, DateTimeIntervalType.Seconds),
            CapacitySettings = new(5),
        };

    [Theory]
    [InlineData(119.5, DateTimeIntervalType.Minutes, 1, 60)]
    [InlineData(-1.5, DateTimeIntervalType.Seconds, -1, -1)]
    [InlineData(-1.5, DateTimeIntervalType.Milliseconds, -1500, -1.5)]
    [InlineData(5, (DateTimeIntervalType)3, -1, 0)]
    public void A_point_in_time_is_cut_towards_the_origin(double seconds, DateTimeIntervalType unit, long point, double secondsAgain)
    {
        // The fraction is cut towards zero, so -1.5 seconds gives -1, where rounding down would
        // give -2. A unit outside the enum gives -1 one way and the epoch itself the other way.
        Assert.Equal(point, Calculator.ConvertToPointInTime(At(seconds), unit));
        Assert.Equal(At(secondsAgain), Calculator.ConvertToDate(point, unit));
    }

    [Theory]
    [InlineData(1059.9, 59, 1)]
    [InlineData(1200, 200, 0)]
    [InlineData(990, -10, 70)]
    public void A_cooldown_counts_whole_seconds(double now, double elapsed, double left) =>
        Assert.Equal((left, elapsed), (Calculator.CooldownRemaining(1000, 60, At(now), out var passed).TotalSeconds, passed.TotalSeconds));

    [Theory]
    [InlineData(1, 60, 2, 1179, 4, 1120)]               // quantity, period, keys, now; keys and last generation after
    [InlineData(1, 60, 2, 1059, 2, 1000)]
    [InlineData(1, 60, 2, 900, 2, 1000)]
    [InlineData(1, 60, 2, 300, 2, 300)]                  // noted by a clock that was ahead
    [InlineData(1, 60, 5, 1180, 5, 1180)]
    [InlineData(1, 60, 7, 1060, 7, 1060)]
    [InlineData(3, 60, 0, 1180, 5, 1180)]
    [InlineData(0, 60, 2, 9000, 2, 1000)]
    [InlineData(1, 0, 2, 9000, 2, 1000)]
    public void Keys_come_back_by_whole_periods(int quantity, int period, int keys, int now, int keysAfter, long lastAfter)
    {
        // Generation was last noted at 1000. At 1179 two whole periods have passed, so two keys
        // are added and the time moves to 1120, which keeps the other 59 seconds for the next key.
        var state = new GeneratorStateDTO { Accumulator = keys, LastTimeGenerating = 1000 };
        var store = new GeneratorInstanceStore(1);
        store.AddInstance(state, Keys(quantity: quantity, period: period));
        // A full or overfull store keeps its keys and moves the time to now, so no credit builds
        // up. A clock 100 seconds behind leaves the noted time alone, while 700 behind resets it.
        // A quantity or period of zero changes nothing.
        GeneratorUpdater.Update(At(now), store, out var changed);
        // The changed flag follows the number of keys alone; a moved time does not set it.
        Assert.Equal((keysAfter, lastAfter, keys != keysAfter), (state.Accumulator, state.LastTimeGenerating, changed));
    }

    [Theory]
    [InlineData(2, 1150, 30, 150)]
    [InlineData(5, 1200, -20, 0)]
    public void Countdowns_run_to_the_next_key_and_to_the_last(int keys, int now, double untilNext, double untilFull)
    {
        var generator = new GeneratorInstance(new() { Accumulator = keys, LastTimeGenerating = 1120 }, Keys());
        // The next key is due at 1120 + 60 = 1180, hence 30 seconds at 1150. Three missing keys
        // need 30 + 2 * 60 = 150. When full, the first value may go negative, while the second
        // stays at 0.
        Assert.Equal(untilNext, GeneratorUpdater.NextSpawnInDate(generator, At(now)).TotalSeconds);
        Assert.Equal(untilFull, GeneratorUpdater.DelayUntilTokensAreFull(generator, At(now)).TotalSeconds);
    }

    [Fact]
    public void A_store_holds_the_generators_that_have_settings_and_a_state()
    {
        GeneratorStateDTO boss = new() { TokenGeneratorType = TokenGeneratorType.BossRaidKey };
        GeneratorStateDTO newer = new() { TokenGeneratorType = boss.TokenGeneratorType };
        // RaidKey has settings but no state, and the blank state has no settings, so only the boss
        // generator is kept.
        var store = GeneratorInstanceStore.Create(
            new() { GeneratorSettingsList = [Keys(), Keys(boss.TokenGeneratorType)] }, new() { StateList = [new(), boss] });

        Assert.Same(boss, Assert.Single(store.instanceList).state);
        Assert.False(store.UpdateInstance(new() { TokenGeneratorType = TokenGeneratorType.RaidKey }));
        store.AddInstance(boss, Keys(boss.TokenGeneratorType));
        // The update must run before the lookup, and && guarantees that order. The state object
        // itself is replaced, not copied into.
        Assert.True(store.UpdateInstance(newer) && store.TryGetInstance(boss.TokenGeneratorType, out var found) && found.state == newer);
        Assert.Same(newer, store.Get(0).state);
    }

    [Theory]
    [InlineData("2019-10-01T23:59:59.999", 0, "2019-10-02")]
    [InlineData("2019-10-08T00:00:00", 1, "2019-10-09")]
    [InlineData("2019-09-29T00:00:00", -2, "2019-09-30")]
    public void The_daily_gate_turns_at_midnight(string now, int gate, string reset)
    {
        // The index is the day count's remainder by the three gates. The second row lies seven
        // days after the first, and 7 % 3 is 1; the third lies two days before and stays at -2, as
        // C# keeps the sign.
        Assert.Equal(gate, DailyRaid.GetDailyRaidGateIndex(new RaidCounter { raidGates = new RaidGate[3] }, DateTime.Parse(now)));
        // At exactly midnight the reset is the following midnight, not the present one.
        Assert.Equal(DateTime.Parse(reset), DailyRaid.GetDailyResetTime(DateTime.Parse(now)));
    }
}
