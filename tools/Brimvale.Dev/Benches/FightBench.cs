/*
 * Runs the raid simulation with set seeds and judges its speed, its allocations and how its cost
 * grows with the waves. Run warms up with ThreeMinutes before it takes the median of further
 * raids, then records one raid for QuietTicks, then plays endless raids through
 * MicrosecondsEachTickByWave. Both helpers throw when a raid does not go as the figures assume, so
 * a change in the balance of the game can stop the bench.
 */
using System.Diagnostics;
using Brimvale.Harness.Fights;
using KYR;
using static Brimvale.Harness.Fights.ProvingGround;

namespace Brimvale.Dev.Benches;

/// <summary>The simulation with its AI, on one core.</summary>
public static class FightBench
{
    const int Seed = 20261226, RaidSeconds = 180, Runs = 15, WarmUps = 30;
    const int EarlyWave = 3, LateWave = 300;
    const double MostMilliseconds = 150, MostGrowth = 2;

    public static Probe Bench { get; } = new("fight", "", 1, "a three-minute raid, a quiet tick, and wave 300 beside wave 3", Run);

    static Task Run(Aims aims, Arguments arguments)
    {
        CoreDebug.SetLogFunction(null);
        CoreDebug.SetLogWarningFunction(null);
        // Kept apart from the median because it includes the compiling. The 30 raids after it are
        // thrown away.
        var first = ThreeMinutes();
        for (var i = 0; i < WarmUps; i++) ThreeMinutes();
        var raid = Enumerable.Range(0, Runs).Median(_ => ThreeMinutes());

        var marathon = ProvingGround.Raid(Gate.Marathon, Seed);
        // Attached before the raid is played, since the quiet ticks are later measured from this
        // recording.
        var recording = RaidRecording.Of(marathon.Server);
        marathon.Play(RaidSeconds);
        var quiet = QuietTicks.Measure(recording, new BVAPI(Parameters, Catalogue));

        // Each run has its own seed, from Seed to Seed + 14, so the medians below are over 15
        // different raids. A wave without a single counted tick has no entry, and looking it up
        // would throw.
        var waves = Enumerable.Range(0, Runs).Select(run => MicrosecondsEachTickByWave(Seed + run)).ToArray();
        var (early, late) = (waves.Median(costs => costs[EarlyWave]), waves.Median(costs => costs[LateWave]));

        aims.Report($"three minutes, 3 heroes, 6 monsters: {raid:F1} ms (the first, with compiling: {first:F0} ms)",
            $"under {MostMilliseconds} ms", raid < MostMilliseconds);
        aims.Report($"{quiet.Count} ticks without inputs, casts or hits: {quiet.AllocatedBytes} B", "nothing", quiet.AllocatedBytes == 0);
        aims.Report($"a tick of wave {EarlyWave}: {early:F2} µs, of wave {LateWave}: {late:F2} µs",
            $"at most {MostGrowth} times", late <= early * MostGrowth);
        return Task.CompletedTask;
    }

    /// <summary>
    /// Milliseconds to set up and play one raid. The survivors are counted after the clock is read;
    /// all 3 heroes and 6 monsters must still stand, because a raid with fewer fighters would be
    /// cheaper and look like a gain.
    /// </summary>
    static double ThreeMinutes()
    {
        var start = Stopwatch.GetTimestamp();
        var raid = ProvingGround.Raid(Gate.Marathon, Seed);
        raid.Play(RaidSeconds);
        var spent = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        return raid.Context.gameScheduler.CharacterList.Count(character => !character.isDead) == 9
            ? spent
            : throw new InvalidOperationException("Somebody fell in the bench's raid, so it no longer measures nine fighters.");
    }

    /// <summary>Of the ticks in which all the wave's monsters stand, spawning and hashing apart.</summary>
    static Dictionary<int, double> MicrosecondsEachTickByWave(int seed)
    {
        var raid = ProvingGround.Raid(Gate.LongEndless, seed);
        var world = raid.Context.gameScheduler;
        var hashed = false;
        // Every announced message overwrites the flag, so after a step it tells whether the last
        // message was a tick with a hash.
        raid.Server.Announced += message => hashed = message is ServerTick { serverHash: not null };

        List<(int Wave, double Microseconds)> ticks = [];
        while (raid.Outcome.Score < LateWave)
        {
            // Looked up before the step and outside the timed span, so it describes the state the
            // tick starts from.
            var whole = world.phase == GameScheduler.Phase.Combat && world.CurrentCombatArea is { } area
                && area.characters.Count == area.combatCharacters.Count;
            var start = Stopwatch.GetTimestamp();
            if (!raid.Step()) throw new InvalidOperationException($"The bench's endless raid ended in wave {raid.Outcome.Score}.");
            var spent = Stopwatch.GetElapsedTime(start).TotalMicroseconds;
            // Score counts the waves passed, so the running wave is one more: at a score of 299
            // the ticks go to wave 300, and the loop ends once the score is 300.
            if (whole && !hashed) ticks.Add((raid.Outcome.Score + 1, spent));
        }
        return ticks.GroupBy(tick => tick.Wave).ToDictionary(wave => wave.Key, wave => wave.Average(tick => tick.Microseconds));
    }
}
