/*
 * Checks that clients fed by server ticks keep the same world as the server, and that the server
 * cleans, limits or refuses what clients send. The helpers at the end build on each other: Open
 * prepares the server for a gate, Join seats guests and starts the game, and Begin makes them
 * ready and steps to the first ticks. NextTick then runs some actions and returns the one tick
 * that results. Steps move the host world, while a guest's world moves by catching up.
 */
using static BV.Gameplay.CharacterSimpleCommandInput;
using static BV.Gameplay.GameplayServer;
using static Brimvale.Harness.Fights.ProvingGround;

namespace Brimvale.World.Tests.Raid;

public sealed partial class LockstepTests
{
    /// <summary>
    /// Looked for in the serialised tick, so it must be a text that nothing else in there could
    /// contain.
    /// </summary>
    const string SkipKey = "open sesame";

    /// <summary>
    /// xUnit makes a new instance of the class for each case, so every case has its own host and
    /// server.
    /// </summary>
    readonly BVAPI host = new(Parameters, Catalogue);
    readonly GameplayServer server;

    public LockstepTests() => server = host.CreateObject<GameplayServer>();

    [Theory]
    [InlineData(Gate.Victory, 1)]
    [InlineData(Gate.Endless, 2)]
    [InlineData(Gate.Defeat, 3)]
    public void Three_clients_stay_with_the_server_through_lost_late_doubled_and_senseless_inputs(Gate gate, int seed)
    {
        var guests = Begin(gate, CareerType.Knight, CareerType.Wizard, CareerType.Cook);
        // The luck comes from the case's seed, so a failing run can be repeated. Adding or moving
        // a draw changes all that follow.
        var luck = new Rand(seed * 987_654_323, 0, 99);
        // Ordered by the step at which an input arrives, which lets a later input overtake an
        // earlier one.
        var underWay = new PriorityQueue<Action, int>();
        var casts = 0;
        host.Events.spellCasted.AddListener(cast => casts += host.gameScheduler.Heroes.Count(hero => hero.combatDeck == cast.deck), this);

        for (var step = 0; server.state != ServerState.Finished && step < 12_000; step++)
        {
            foreach (var guest in guests)
            {
                // Up to three ticks a step against the one that the host makes: a client falls
                // behind and catches up again by chance.
                guest.CatchUp(luck.Next(0, 3));
                if (luck.Next() > 8) continue;
                var input = AnyInput(guest, luck);
                // No copy means that the input is lost, two that it is doubled. Each copy has its
                // own delay of up to 40 steps.
                for (var copies = luck.Next(0, 2); copies > 0; copies--) underWay.Enqueue(input, step + luck.Next(0, 40));
            }
            while (underWay.TryPeek(out _, out var due) && due <= step) underWay.Dequeue()();
            host.StepObjects();
        }

        Assert.Equal(ServerState.Finished, server.state);
        // Guards against a raid that stays in step because hardly anything happened in it.
        Assert.True(casts > 5, $"Only {casts} of the players' casts came through.");
        foreach (var guest in guests)
        {
            // The states can be compared only after the guests have processed what is still
            // queued, since the host has already finished.
            guest.CatchUp();
            Assert.Null(guest.World.FirstDesynchronisedTick);
            Assert.Empty(StateDifference.Between(host.gameScheduler.DescribeState(), guest.World.DescribeState()));
            Assert.Equal(RaidOutcome.Of(host.gameScheduler), RaidOutcome.Of(guest.World));
        }
    }

    [Fact]
    public void A_world_whose_hash_is_another_logs_the_value_that_differs()
    {
        var guests = Begin(Gate.Victory, CareerType.Knight, CareerType.Wizard);
        var wizard = guests[1].World.Heroes[1];
        // Spoils one guest's own world, leaving the host and the other guest as they are.
        wizard.characterStats.Health -= 7;
        List<string> errors = [];
        using (CoreDebug.Divert(errors.Add))
        {
            // Twice the interval between hashes, so that at least one hash is sent and its
            // consequences are over before the check.
            Step(2 * Parameters.serverStateHashFrequency);
            foreach (var guest in guests) guest.CatchUp();
        }
        var tick = Parameters.serverStateHashFrequency + 1;
        Assert.Equal((null, tick), (guests[0].World.FirstDesynchronisedTick, guests[1].World.FirstDesynchronisedTick));
        // The report reaches the log by a round trip: the wizard's world tells the server, gets
        // its state back and logs the comparison. Only the health of character 1 is named, as all
        // else agrees.
        Assert.Equal(
            $"[GameScheduler] Tick[{tick}] What differs:\n[1] server health: {wizard.maxHealth} | client health: {wizard.maxHealth - 7}",
            errors[1]);
    }

    /// <summary>
    /// Characters are matched by the number in brackets, then compared line by line. In the second
    /// case character 2 is missing on the client and character 0 differs in its first line, so the
    /// equal mana is left out. Text that is no character at all gets empty brackets and must not
    /// throw.
    /// </summary>
    [Theory]
    [InlineData("'[2] Bat, 1,\n\tmana: 3''[0] Al, 1,\n\tmana: 4'", "'[2] Bat, 1,\n\tmana: 3''[0] Al, 1,\n\tmana: 4'", "")]
    [InlineData("'[2] Bat, 1,\n\tmana: 3''[0] Al, 1,\n\tmana: 4'", "'[0] Al, 2,\n\tmana: 4'",
        "[2] is on the server only: Bat, 1,\n[0] server Al, 1, | client Al, 2,")]
    [InlineData("'[0] Al, 1,\n\tmana: 4'", "'[-3] Bat, 1,\n\tmana: 3''[0] Al, 1,\n\tmana: 4'", "[-3] is on the client only: Bat, 1,")]
    [InlineData("'[1] A''[2] B'", "'[2] B''[1] A'", "No value differs, but the order or number of the characters.")]
    [InlineData("", "rubbish", "[] is on the client only: rubbish")]
    public void Of_two_states_only_what_differs_is_told(string server, string client, string difference) =>
        Assert.Equal(difference, StateDifference.Between(server, client));

    [Fact]
    public void A_player_steers_only_its_own_hero()
    {
        var knight = Begin(Gate.Victory, CareerType.Knight, CareerType.Wizard)[0];
        var wizard = knight.World.Heroes[1];

        var relayed = NextTick(knight, () =>
        {
            // Each input names the wizard in its own way: by his ID, by either of his decks, or as
            // the one who taps or commands. None may be in the tick that goes out.
            knight.Aim(new(0, wizard.characterID, 0));
            knight.Cast(new(0, wizard.combatDeck.DeckID, 0, default, 0));
            knight.Cast(new(0, wizard.itemsDeck!.DeckID, 0, default, 0));
            knight.Tap(new(0, -2, wizard.characterID, 0));
            knight.Command(new(0, wizard.characterID, ReadyUpCommand));
        });
        Assert.True(relayed.IsEmpty, relayed.Serialize());
    }

    /// <summary>
    /// A second is 20 ticks. A stamp 60 ahead is kept for a target but cut to 20 for a cast, and
    /// one of a million ends at 200 and 20. Backwards both stop at -20.
    /// </summary>
    [Theory]
    [InlineData(5, 5, 5)]
    [InlineData(60, 60, 20)]
    [InlineData(-40, -20, -20)]
    [InlineData(1_000_000, 200, 20)]
    public void An_input_counts_as_made_within_a_second_of_now_but_a_target_may_wait_for_the_end_of_a_cast(int stamped, int aim, int cast)
    {
        var knight = Begin(Gate.Victory, CareerType.Knight)[0];
        // Counted from the tick that the next step makes, as that is the one in which the input is
        // handled.
        var now = host.gameScheduler.CurrentTick + 1;
        var relayed = NextTick(knight, () =>
        {
            knight.Aim(new(now + stamped, 0, 0));
            knight.Cast(new(now + stamped, knight.Hero.combatDeck.DeckID, 0, default, spellIndex: 2));
        });
        Assert.Equal((now + aim, now + cast),
            (Assert.Single(relayed.characterTargetInputs!).inputTick, Assert.Single(relayed.castingSpellsInputs!).inputTick));
    }

    // The arena's radius is 700.
    [Theory]
    [InlineData(-750, 0, 900, -750, 900)]
    [InlineData(100, 500, 100, 100, 100)]
    [InlineData(int.MaxValue, int.MaxValue, int.MinValue, 1400, -1400)]
    public void A_cast_is_aimed_at_the_ground_by_the_arena(int x, int y, int z, int relayedX, int relayedZ)
    {
        var knight = Begin(Gate.Victory, CareerType.Knight)[0];
        // Positions are limited to twice the radius on either axis, here 1400, and the height is
        // set to 0. So -750 and 900 pass unchanged though they lie outside the arena, and the
        // extremes of int must not overflow on the way.
        var relayed = NextTick(knight, () => knight.Cast(new(0, knight.Hero.combatDeck.DeckID, 0, new(x, y, z), spellIndex: 2)));
        Assert.Equal(new(relayedX, 0, relayedZ), Assert.Single(relayed.castingSpellsInputs!).targetPosition);
    }

    [Fact]
    public void One_player_cannot_swell_the_ticks_of_all()
    {
        var knight = Begin(Gate.Victory, CareerType.Knight)[0];
        var relayed = NextTick(knight, () =>
        {
            // A million characters in all, of which the whole serialised tick may hold no more
            // than 2000.
            for (var i = 0; i < 100; i++) knight.Command(new(0, 0, command: 5, new string('x', 10_000)));
        });
        Assert.InRange(relayed.Serialize().Length, 1, 2000);
    }

    [Theory]
    [InlineData(2, 2)]
    [InlineData(10, 4)]
    public void A_hero_may_name_several_targets_in_a_tick_and_of_a_flood_the_last_ones_count(int named, int passedOn)
    {
        var knight = Begin(Gate.Victory, CareerType.Knight)[0];
        var now = host.gameScheduler.CurrentTick;
        var relayed = NextTick(knight, () =>
        {
            for (var i = 1; i <= named; i++) knight.Aim(new(now + i, 0, 0));
        });
        // Of ten targets stamped now + 1 to now + 10, the four from now + 7 on remain, in the
        // order in which they were sent.
        Assert.Equal(Enumerable.Range(now + 1 + named - passedOn, passedOn), relayed.characterTargetInputs!.Select(aim => aim.inputTick));
    }

    [Theory]
    [InlineData(SkipKey, SkipKey, true)]
    [InlineData(SkipKey, "guess", false)]
    [InlineData("", "", false)]
    public void Skipping_needs_the_key_which_is_never_passed_on(string serversKey, string sentKey, bool skips)
    {
        // The key must be set before Begin, whose call of Open leaves a started server alone.
        server.ResetServer(1, 0, Choice(Gate.Victory, 1).CounterID, 0, serversKey);
        var knight = Begin(Gate.Victory, CareerType.Knight)[0];
        var relayed = NextTick(knight, () => knight.Command(new(0, 0, SkipCurrentNodeCommand, sentKey)));

        // Read from the guest's world, which NextTick has brought up to date: the skip has to work
        // for clients even though the key is taken out of the command.
        Assert.Equal(skips, !knight.World.RaidInstance!.CurrentNodeIsActive);
        Assert.DoesNotContain(SkipKey, relayed.Serialize());
    }

    [Fact]
    public void A_role_is_refused_when_it_is_taken_or_its_hero_could_not_be_built()
    {
        Open(Gate.Victory);
        Assert.Equal(1, new Guest(server, "first").AskFor(Player(CareerType.Wizard)));

        // Each flaw is applied to a fresh knight, whose role is still free, so a refusal can come
        // from the flaw alone. The fourth gives the knight the parameters of a wizard.
        Action<TeamMate>[] flaws =
        [
            hero => hero.role = 3,
            hero => hero.role = -1,
            hero => hero.characterParameters = null,
            hero => hero.characterParameters = Player(CareerType.Wizard).characterParameters,
            hero => hero.combatDeck = new([new(spellID: 1, spellRank: 0)]),
            hero => hero.equipmentSet!.bonusEffects = [new("Health", default)],
            hero => hero.equipmentSet!.gpEquipments = [null!],
        ];
        var second = new Guest(server, "second");
        Assert.Equal(-1, second.AskFor(Player(CareerType.Wizard)));
        Assert.Equal(-1, second.AskFor(null));
        Assert.All(flaws, flaw =>
        {
            var hero = Player(CareerType.Knight);
            flaw(hero);
            Assert.Equal(-1, second.AskFor(hero));
        });
        // This must come last. It shows that the refusals did not shut the guest out, and once a
        // role is held AskFor could no longer return -1.
        Assert.Equal(0, second.AskFor(Player(CareerType.Knight)));
    }

    /// <summary>
    /// Extra data is passed on as a selection of known keys, and text that cannot be parsed becomes
    /// null instead of stopping the start.
    /// </summary>
    [Theory]
    [InlineData("""{"DrovikID":"p7","DevilDealPoints":"99","KYRDev":"1"}""", """{"DrovikID":"p7"}""")]
    [InlineData("[1,2", null)]
    public void Only_a_players_own_keys_of_its_extra_data_reach_the_raid(string sent, string? passedOn)
    {
        Open(Gate.Victory);
        var guest = new Guest(server, "knight");
        var hero = Player(CareerType.Knight);
        hero.extraData = sent;
        guest.AskFor(hero);
        guest.Say(MyMsgType.StartGame);
        Assert.Equal(passedOn, guest.World.teamMates[0].extraData);
    }

    /// <summary>
    /// The three bodies fail in different ways: no JSON at all, JSON without an object, and a field
    /// of the wrong type.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("null")]
    [InlineData("""{"castingSpellInput":{"inputTick":"soon"}}""")]
    public void A_malformed_message_drops_its_sender_and_the_raid_goes_on(string body)
    {
        var guests = Begin(Gate.Victory, CareerType.Knight, CareerType.Cook);
        NextTick(guests[1], () => guests[0].Say(MyMsgType.CastingSpell, body));
        // The sender is closed before the tick goes out, so his queue stays empty while the other
        // guest gets his.
        Assert.Equal((true, 0, ServerState.InRaid), (guests[0].Closed, guests[0].Ticks.Count, server.state));

        guests[1].Say(MyMsgType.Disconnect);
        Assert.Equal(ServerState.Finished, server.state);
    }

    [Theory]
    [InlineData(true, ServerState.InRaid)]
    [InlineData(false, ServerState.Finished)]
    public void After_a_minute_the_raid_goes_without_those_who_are_not_ready(bool oneIsReady, ServerState then)
    {
        var guests = Join(Gate.Victory, CareerType.Knight, CareerType.Wizard);
        if (oneIsReady) guests[0].Say(MyMsgType.PlayerReady);

        // After exactly a minute the server still waits, and the next few steps decide. Whoever
        // was not ready gets no ticks, and with nobody ready the raid is finished at once.
        Step(60 * Parameters.ticksPerSecond);
        Assert.Equal(ServerState.WaitingPlayersReady, server.state);
        Step(3);
        Assert.Equal((then, oneIsReady, false), (server.state, guests[0].Ticks.Count > 0, guests[1].Ticks.Count > 0));
    }

    [Fact]
    public void A_relay_leads_its_one_client_through_the_raid_even_when_that_is_ready_early()
    {
        var relay = new BVAPI(Parameters, Catalogue);
        var server = relay.CreateObject<GameplayServer>();
        server.isDebug = true;
        server.ResetServer(7, 0, Choice(Gate.Victory, 7).CounterID, (int)Gate.Victory);
        // Attached before the game starts, because the recording has to hold the start message
        // that Begin needs below.
        var recording = RaidRecording.Of(server);
        var guest = new Guest(server, "local");
        var hero = Player(CareerType.Knight);
        hero.extraData = Recruiter.PlayedByAI;
        guest.AskFor(hero);
        guest.Say(MyMsgType.StartGame);
        // The raid begins in the relay's own BVAPI, so server and client share one world here. The
        // guest just supplies the queue of ticks.
        recording.Begin(relay);
        guest.Say(MyMsgType.PlayerReady);

        // The server makes a tick and the shared world processes at most one per step. Three are
        // held back during the raid, and once it is over the rest are worked off so that the world
        // reaches the end.
        for (var step = 0; !relay.gameScheduler.RaidFinished && step < 12_000; step++)
        {
            relay.StepObjects();
            // The client's clock runs three ticks behind.
            if (guest.Ticks.Count > (server.state == ServerState.InRaid ? 3 : 0))
                relay.gameScheduler.ProcessServerTick(guest.Ticks.Dequeue());
        }
        Assert.Equal(RaidResult.Victory, RaidOutcome.Of(relay.gameScheduler).Result);
        Assert.All(recording.ticks, tick => Assert.Null(tick.serverHash));
    }

    /// <summary>
    /// All values are drawn now and not on arrival, so doubled copies are identical and a delayed
    /// input bears an old tick.
    /// </summary>
    static Action AnyInput(Guest guest, Rand luck)
    {
        var world = guest.World;
        var hero = guest.Hero;
        var now = guest.World.CurrentTick;
        // One time in ten the ID is drawn blindly from -500 to 500 and may belong to nobody. The
        // bounds of Next are both included, hence the Count - 1.
        int Anybody() => luck.Next() < 10
            ? luck.Next(-500, 500)
            : world.CharacterList[luck.Next(0, world.CharacterList.Count - 1)].characterID;

        var aim = new CharacterTargetInput(now, hero.characterID, Anybody());
        var deck = luck.Next() < 90 ? hero.combatDeck : hero.itemsDeck!;
        var cast = new CastingSpellInput(now, deck.DeckID, Anybody(), new(luck.Next(-900, 900), 0, luck.Next(-900, 900)), luck.Next(-1, 5));
        var tap = new InteractionWithQTEInput(now, luck.Next(-400, 0), hero.characterID, Anybody());
        var command = new CharacterSimpleCommandInput(now, hero.characterID, luck.Next(0, 3));
        // Out of a hundred draws from 0 to 99, 15 aim, 10 tap, 10 give a command and 65 cast.
        return luck.Next() switch
        {
            < 15 => () => guest.Aim(aim),
            < 25 => () => guest.Tap(tap),
            < 35 => () => guest.Command(command),
            _ => () => guest.Cast(cast),
        };
    }

    /// <summary>
    /// A server that is already started is left as it is, so a test may reset it with settings of
    /// its own before calling Begin.
    /// </summary>
    void Open(Gate gate)
    {
        var choice = Choice(gate, seed: 424_242_424);
        if (!server.serverStarted) server.ResetServer(choice.Seed, choice.RegionID, choice.CounterID, choice.GateIndex);
    }

    /// <summary>
    /// All roles are asked for before the first guest starts the game. The careers must differ,
    /// since a role that is taken is refused.
    /// </summary>
    Guest[] Join(Gate gate, params CareerType[] careers)
    {
        Open(gate);
        var guests = Array.ConvertAll(careers, career => new Guest(server, $"{career}"));
        foreach (var (guest, career) in guests.Zip(careers)) guest.AskFor(Player(career));
        guests[0].Say(MyMsgType.StartGame);
        return guests;
    }

    /// <summary>A raid just begun, before the AI has said anything.</summary>
    Guest[] Begin(Gate gate, params CareerType[] careers)
    {
        // Catching up at the end empties the queues, which NextTick relies on.
        var guests = Join(gate, careers);
        foreach (var guest in guests) guest.Say(MyMsgType.PlayerReady);
        Step(4);
        foreach (var guest in guests) guest.CatchUp();
        return guests;
    }

    /// <summary>
    /// Needs an empty queue and an open channel: Single throws if the step brought no tick or if
    /// older ones were still waiting.
    /// </summary>
    ServerTick NextTick(Guest guest, Action before)
    {
        before();
        Step(1);
        var tick = guest.Ticks.Single();
        guest.CatchUp();
        return tick;
    }

    void Step(int steps)
    {
        while (steps-- > 0) host.StepObjects();
    }
}
