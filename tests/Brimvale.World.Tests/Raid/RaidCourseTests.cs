/*
 * Follows raids from preparation to outcome and feeds worlds with ticks written by hand. Whole
 * raids come from ProvingGround.Raid and are driven by Play or Step, with listeners recording what
 * happens. The tests of single ticks use Prepared instead, a client world without a server that
 * moves when ProcessServerTick or the client's clock is called. The rest fix the written form of
 * messages and the state hash, on which peers must agree.
 */
using static Brimvale.Harness.Fights.ProvingGround;

namespace Brimvale.World.Tests.Raid;

public sealed class RaidCourseTests
{
    /// <summary>
    /// One seed for all raids and prepared worlds, so that each run of a test takes the same
    /// course.
    /// </summary>
    const int Seed = 123_456_789;

    [Theory]
    [InlineData(Gate.Victory, RaidResult.Victory, "prepare spawn travel fight teleport spawn fight leave prepare spawn travel fight won")]
    [InlineData(Gate.Defeat, RaidResult.Defeat, "prepare spawn travel fight lost")]
    [InlineData(Gate.EmptyWave, RaidResult.Victory, "prepare spawn travel fight won")]
    public void A_raid_runs_through_its_nodes_to_one_outcome(Gate gate, RaidResult result, string course)
    {
        var raid = ProvingGround.Raid(gate, Seed);
        List<string> seen = [];
        // Within this scope the listeners need no owner of their own, which other tests pass as a
        // second argument.
        using (raid.Context.eventSystem.Context(this))
        {
            var events = raid.Context.Events;
            events.preparationPhaseStarted.AddListener(_ => seen.Add("prepare"));
            events.combatAreaInitialized.AddListener(_ => seen.Add("spawn"));
            events.travelInWorldPhaseStarted.AddListener(_ => seen.Add("travel"));
            events.combatPhaseStarted.AddListener(_ => seen.Add("fight"));
            events.teleportCharactersPhaseStarted.AddListener(_ => seen.Add("teleport"));
            events.moveOutOfCombatPhaseStarted.AddListener(_ => seen.Add("leave"));
            events.raidFinished.AddListener(() => seen.Add("won"));
            events.raidFailed.AddListener(() => seen.Add("lost"));
        }
        // Play has to stand first in the tuple: its items are evaluated from left to right, and
        // the list is empty until the raid has run.
        Assert.Equal((result, course), (raid.Play().Result, string.Join(' ', seen)));
    }

    [Fact]
    public void An_endless_raid_grows_harder_and_ends_at_its_last_wave()
    {
        var raid = ProvingGround.Raid(Gate.Endless, Seed);
        List<int> levels = [];
        raid.Context.Events.combatPhaseStarted.AddListener(fight => levels.Add(fight.GetCombatArea().characters[0].characterLevel), this);

        // The score counts the five waves. This line also plays the raid, so the levels can be
        // checked only after it.
        Assert.Equal(5, raid.Play().Score);
        // Multipliers 1, 1.1, 1.2, and in the second loop 1.3 and 1.4 times 1.5.
        Assert.Equal([0, 0, 0, 1, 1], levels);
    }

    [Fact]
    public void Monsters_have_the_level_of_their_gate_with_its_health_and_its_spells()
    {
        var raid = ProvingGround.Raid(Gate.Veterans, Seed);
        var world = raid.Context.gameScheduler;
        // Stops at the first fight. Step returns false when the raid is over, which keeps the loop
        // from running on if no fight comes.
        while (raid.Step() && world.phase != GameScheduler.Phase.Combat) { }
        Assert.Equal([(100, 15_000, 1), (99, 150, 0)],
            world.CurrentCombatArea!.characters.Select(foe => (foe.characterLevel, foe.maxHealth, foe.combatDeck.DeckLength)));
    }

    /// <summary>
    /// The message must name the kind of data and the identifier that is missing, so that a faulty
    /// catalogue can be mended. The very first step has to throw.
    /// </summary>
    [Theory]
    [InlineData(Gate.UnknownKind, "BonusRound")]
    [InlineData(Gate.MissingArena, "RaidArenaData with the identifier -5")]
    [InlineData(Gate.MissingDeck, "SpellArray with the identifier -6")]
    public void A_raid_that_the_catalogue_cannot_make_says_why_before_it_begins(Gate gate, string reason) =>
        Assert.Contains(reason, Assert.Throws<GameDataException>(() => ProvingGround.Raid(gate, Seed).Step()).Message);

    [Fact]
    public void Of_two_target_changes_due_together_the_older_wins_and_one_already_due_acts_at_once()
    {
        var world = Prepared().gameScheduler;
        var knight = world.Heroes[0];
        var delay = Parameters.standardActionTickDelay;

        // Both changes are stamped 1 and thus due at 1 + delay. Up to the tick before, the knight
        // has no target, and then -2 wins as the first in the list.
        world.ProcessServerTick(new() { currentTick = 1, characterTargetInputs = [new(1, 0, -2), new(1, 0, -3)] });
        for (var tick = 2; tick < 1 + delay; tick++) world.ProcessServerTick(new() { currentTick = tick });
        Assert.Null(knight.currentTarget);
        world.ProcessServerTick(new() { currentTick = 1 + delay });
        Assert.Equal(-2, knight.currentTarget?.characterID);

        // Stamped 0, this one was due at tick delay, which is already past, so it takes effect in
        // the tick that brings it.
        world.ProcessServerTick(new() { currentTick = 2 + delay, characterTargetInputs = [new(0, 0, -3)] });
        Assert.Equal(-3, knight.currentTarget?.characterID);
    }

    [Fact]
    public void Inputs_that_name_what_does_not_exist_are_dropped_and_the_rest_of_their_tick_counts()
    {
        var world = Prepared().gameScheduler;
        var knight = world.Heroes[0];
        var nobody = 77;
        // At tick 100 inputs stamped 0 are long due and act at once. The target -2 is the one
        // valid input, placed between two bad ones to show that neither stops the list. The
        // command comes three times, as often as there are heroes, and still must not end the
        // node.
        world.ProcessServerTick(new()
        {
            currentTick = 100,
            characterTargetInputs = [new(0, nobody, 0), new(0, 0, -2), new(0, 0, nobody)],
            castingSpellsInputs = [new(0, nobody, 0, default, 0), new(0, knight.itemsDeck!.DeckID, 0, default, nobody)],
            interactionWithQTEInputs = [new(0, nobody, 0, 0), new(0, -2, nobody, 0), new(0, -2, 0, nobody)],
            characterSimpleCommandInputs = [.. Enumerable.Repeat(new CharacterSimpleCommandInput(0, nobody, command: 1), 3)],
        });
        Assert.Equal((-2, false, true),
            (knight.currentTarget?.characterID, knight.IsCastingSpell(), world.RaidInstance!.CurrentNodeIsActive));
    }

    [Fact]
    public void The_world_stands_one_tick_ahead_of_the_clock_and_stops_where_the_ticks_end()
    {
        // Tick 0 is left unprocessed here, as the loop below delivers it itself.
        var client = Prepared(begin: false);
        for (var tick = 0; tick < 6; tick++) client.Events.onServerTickReceived.Invoke(new() { currentTick = tick });

        int After(int clientTick)
        {
            client.Events.clientTimeUpdated.Invoke(clientTick);
            return client.gameScheduler.CurrentTick;
        }
        // The calls run in order on the same client. A clock of 2 brings the world to tick 3 and a
        // clock of 3 to tick 4, but at 9 it stops at 5, the last tick received.
        Assert.Equal([1, 3, 4, 5], [After(1), After(2), After(3), After(9)]);
    }

    [Fact]
    public void A_tick_in_which_nobody_acts_allocates_nothing()
    {
        var raid = ProvingGround.Raid(Gate.Marathon, Seed);
        // Attached before the raid is played, so that the replays have it from its start.
        var recording = RaidRecording.Of(raid.Server);
        raid.Play(secondsAtMost: 180);

        // A replay is always the same. What the runtime now and then allocates for itself is not.
        var quiet = Measure();
        var again = Measure();
        // Without enough quiet ticks, zero bytes would prove nothing.
        Assert.True(quiet.Count > 100, $"Only {quiet.Count} ticks were quiet.");
        // The smaller figure counts: code that allocates would do so in both replays, so one clean
        // replay is enough.
        Assert.Equal(0, Math.Min(quiet.AllocatedBytes, again.AllocatedBytes));

        // Each measurement replays into a new world, as the first one has already used up its own.
        QuietTicks Measure() => QuietTicks.Measure(recording, new BVAPI(Parameters, Catalogue));
    }

    /// <summary>
    /// Compares exact text, so the names and order of fields matter, and so does the difference
    /// between an empty list, written as [], and a missing one, written as null. Renaming or moving
    /// a member of a message breaks this.
    /// </summary>
    [Fact]
    public void Messages_are_written_as_peers_expect_them()
    {
        Assert.Equal("""{"value":0,"messageID":0}""", new IntMessage().Serialize());
        Assert.Equal(
            """{"castingSpellInput":{"inputTick":120,"characterDeckID":-3,"targetCharacterID":-7,"targetPosition":{"x":1,"y":0,"z":-2},"""
            + "\"spellIndex\":4},\"messageID\":0}",
            new CastingSpellMessage { castingSpellInput = new(120, -3, -7, new(1, 0, -2), 4) }.Serialize());
        Assert.Equal(
            """{"currentTick":57,"characterTargetInputs":[],"castingSpellsInputs":null,"interactionWithQTEInputs":null,"""
            + "\"characterSimpleCommandInputs\":null,"
            + "\"events\":[{\"eventType\":102,\"eventParams\":null}],\"serverHash\":null,\"messageID\":312}",
            new ServerTick
            {
                currentTick = 57, characterTargetInputs = [], events = [ServerEvent.beginRaidNode],
                messageID = 312
            }.Serialize());
        Assert.Contains("""combatDeck":{"spells":null,"Length":0}""", new PlayerDataMessage { teamMate = new() }.Serialize());
    }

    /// <summary>
    /// The third case has the hash of the second: the text counts up to its first null character
    /// and the rest is ignored.
    /// </summary>
    [Theory]
    [InlineData("", "371857150")]
    [InlineData("abc", "1099313834")]
    [InlineData("abc\0def", "1099313834")]
    public void The_state_hash_is_the_protocols(string text, string hash) => Assert.Equal(hash, StateHash.Of(text));

    /// <summary>
    /// The team must be set before InitializeGame, in the order of the roles 0, 1 and 2. With
    /// begin, tick 0 is processed too, and its two events take the world into the first node.
    /// </summary>
    static BVAPI Prepared(bool begin = true)
    {
        var client = new BVAPI(Parameters, Catalogue);
        client.gameScheduler.teamMates = [Player(CareerType.Knight), Player(CareerType.Wizard), Player(CareerType.Cook)];
        client.gameScheduler.InitializeGame(new() { serverSeed = Seed, raidCounterID = Choice(Gate.Victory, Seed).CounterID });
        if (begin) client.gameScheduler.ProcessServerTick(new() { events = [ServerEvent.raidStarted, ServerEvent.beginRaidInstance] });
        return client;
    }
}
