/*
 * Plays seeded raids without a screen and demands that the same seed give the same result down to
 * the state hashes. Record plays a raid and returns its recording as JSON, which the tests compare
 * as text or replay on a client context. The replay leaves the first tick whose hash disagreed in
 * the client's scheduler, null when none did. The other tests disturb one thing at a time: an
 * input, the culture, the threads, or a context that was used before.
 */
using System.Globalization;
using System.Runtime.CompilerServices;
using static Brimvale.Harness.Fights.ProvingGround;

namespace Brimvale.World.Tests.Raid;

/// <summary>
/// The kept recordings pin the rules to the bit. When a change of the rules is meant, record them again:
/// <c>BRIMVALE_RECORD=1 ./check World</c>.
/// </summary>
public sealed class ReplayTests
{
    const int Seed = 20261226;

    public static TheoryData<Gate, RaidResult> Kinds => new()
    {
        { Gate.Victory, RaidResult.Victory }, { Gate.Defeat, RaidResult.Defeat }, { Gate.Endless, RaidResult.Victory },
    };

    [Theory]
    [MemberData(nameof(Kinds))]
    public void A_kept_raid_replays_to_its_hashes_and_its_seed_plays_it_again(Gate gate, RaidResult result)
    {
        var played = Record(gate, Seed);
        // On a recording run the file is written before it is read, so the last comparison then
        // holds by itself and only the replay can fail.
        if (Environment.GetEnvironmentVariable("BRIMVALE_RECORD") is not null) File.WriteAllText(PathOf(gate), played + "\n");
        var kept = File.ReadAllText(PathOf(gate)).TrimEnd();

        var client = new BVAPI(Parameters, Catalogue);
        Assert.Equal(result, GameJson.Read<RaidRecording>(kept).Replay(client).Result);
        Assert.Null(client.gameScheduler.FirstDesynchronisedTick);
        Assert.Equal(kept, played);
    }

    [Fact]
    public void A_lost_input_shows_at_the_next_hash_with_the_values_that_it_has_changed()
    {
        var recording = GameJson.Read<RaidRecording>(Record(Gate.Victory, Seed, withStates: true));
        // An input from the first third leaves many later ticks in which a hash can notice the
        // loss.
        var lost = recording.ticks.Last(tick => tick.castingSpellsInputs!.Length > 0 && tick.currentTick < recording.tickCount / 3);
        lost.castingSpellsInputs = null;

        var client = new BVAPI(Parameters, Catalogue);
        List<string> errors = [];
        using (CoreDebug.Divert(errors.Add)) recording.Replay(client);
        Assert.Contains("What differs:\n[", errors[1]);
        // With a hash every 10 ticks and an input lost at tick 95, ticks 95 to 115 pass. No
        // mismatch counts as tick 0.
        Assert.InRange(client.gameScheduler.FirstDesynchronisedTick ?? 0,
            lost.currentTick, lost.currentTick + 2 * Parameters.serverStateHashFrequency);
    }

    [Fact]
    public void A_language_with_other_signs_plays_the_same_raid()
    {
        var expected = Record(Gate.Defeat, Seed);
        // The invariant culture is read-only, so only a clone can take other signs.
        var strange = (CultureInfo)CultureInfo.InvariantCulture.Clone();
        strange.NumberFormat.NegativeSign = "\u200e\u2212";
        strange.NumberFormat.NumberDecimalSeparator = ",";
        var before = CultureInfo.CurrentCulture;
        try
        {
            CultureInfo.CurrentCulture = strange;
            Assert.Equal(expected, Record(Gate.Defeat, Seed));
        }
        finally
        {
            CultureInfo.CurrentCulture = before;
        }
    }

    [Fact]
    public void Two_hundred_raids_side_by_side_each_play_as_they_would_alone()
    {
        static HeadlessRaid Numbered(int i) => ProvingGround.Raid((Gate)(i % 3), Seed + i);
        static (RaidOutcome, string) End(HeadlessRaid raid) => (raid.Play(), raid.Context.gameScheduler.HashCurrentState());

        var alone = Enumerable.Range(0, 200).Select(i => End(Numbered(i))).ToArray();
        var together = Enumerable.Range(0, alone.Length).Select(Numbered).ToArray();
        // One pass steps the running raids once in parallel and keeps those that go on. The spread
        // completes a pass before the next starts, so no raid is stepped twice at once.
        for (var running = together; running.Length > 0;) running = [.. running.AsParallel().Where(raid => raid.Step())];

        Assert.Equal(alone, together.Select(End));
        // Two raids that stall alike would also be equal.
        Assert.DoesNotContain(alone, end => end.Item1.Result == RaidResult.Unfinished);
    }

    [Fact]
    public void A_context_plays_its_second_raid_like_a_fresh_one()
    {
        var client = new BVAPI(Parameters, Catalogue);
        // Another seed, stopped halfway, leaves the context in a state that the second raid must
        // not inherit.
        var abandoned = GameJson.Read<RaidRecording>(Record(Gate.Endless, Seed + 1));
        abandoned.tickCount /= 2;
        abandoned.Replay(client);
        client.Events.endGame.Invoke();

        var outcome = GameJson.Read<RaidRecording>(Record(Gate.Endless, Seed)).Replay(client);
        Assert.Equal((RaidResult.Victory, 5, null), (outcome.Result, outcome.Score, client.gameScheduler.FirstDesynchronisedTick));
    }

    static string Record(Gate gate, int seed, bool withStates = false)
    {
        var raid = ProvingGround.Raid(gate, seed);
        // The recording is attached before the raid plays and written out only afterwards.
        var recording = RaidRecording.Of(raid.Server, withStates);
        raid.Play();
        // Only what was played is pinned, not the shape of records that a raid never reads.
        recording.gameDataHash = "";
        return GameJson.Write(recording);
    }

    /// <summary>
    /// The compiler fills in this source file's path, so recordings live beside the source and not
    /// in the build output.
    /// </summary>
    static string PathOf(Gate gate, [CallerFilePath] string source = "") =>
        Path.Combine(Path.GetDirectoryName(source)!, "Recordings", $"{gate}.json");
}
