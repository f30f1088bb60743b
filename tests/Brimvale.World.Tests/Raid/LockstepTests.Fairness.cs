/*
 * Checks what the server lets through from players who cheat, lag, leave or break down. The tests
 * share the host world and server of the other half of this class: Begin seats the guests, they
 * act through their own channels, and Step or StepUntil drives the host. Results are read in two
 * places, the ticks that the server queued for a guest and the events and heroes of the host
 * world. A guest's own world stands still until it catches up.
 */
using static BV.Gameplay.CharacterSimpleCommandInput;
using static BV.Gameplay.GameplayServer;
using static Brimvale.Harness.Fights.ProvingGround;

namespace Brimvale.World.Tests.Raid;

// What one player cannot do to the raid of the others, and what they do not suffer for his leaving.
public sealed partial class LockstepTests
{
    public enum Cheat { CastsWithoutPause, CastsWithoutMana, BurnsTheCook, DrinksAtCamp, DrinksInAFight }

    /// <summary>
    /// The server's world, not to be confused with the World that each guest has.
    /// </summary>
    GameScheduler World => host.gameScheduler;

    // He tries for five seconds, less than one cast and its cool-down. He has two of each potion.
    [Theory]
    [InlineData(Cheat.CastsWithoutPause, 1)]
    [InlineData(Cheat.CastsWithoutMana, 0)]
    [InlineData(Cheat.BurnsTheCook, 0)]
    [InlineData(Cheat.DrinksAtCamp, 2)]
    [InlineData(Cheat.DrinksInAFight, 0)]
    public void A_cast_that_no_honest_game_sends_is_dropped(Cheat cheat, int passing)
    {
        // Heroes are indexed by role and not by who joined: with the wizard as the one player, he
        // is still hero 1 and the cook hero 2.
        var wizard = Begin(Gate.Marathon, CareerType.Wizard)[0];
        if (cheat != Cheat.DrinksAtCamp) StepUntil(() => World.phase == GameScheduler.Phase.Combat);
        var hero = World.Heroes[1];
        var (deck, target) = cheat switch
        {
            Cheat.DrinksAtCamp or Cheat.DrinksInAFight => (hero.itemsDeck!, hero),
            _ => (hero.combatDeck, cheat == Cheat.BurnsTheCook ? World.Heroes[2] : World.CharacterList[^1]),
        };
        for (var step = 0; step < 5 * Parameters.ticksPerSecond; step++)
        {
            // Emptied before every attempt, or mana that comes back by itself might pay for a
            // later cast.
            if (cheat == Cheat.CastsWithoutMana) hero.characterStats.Mana = 0;
            wizard.Cast(new(World.CurrentTick, deck.DeckID, target.characterID, default, spellIndex: 0));
            Step(1);
        }
        // The guest does not catch up during the trial, so its queue still holds each tick since
        // Begin and the count covers all attempts.
        Assert.Equal(
            passing, wizard.Ticks.SelectMany(tick => tick.castingSpellsInputs!).Count(cast => cast.characterDeckID == deck.DeckID));
    }

    /// <summary>
    /// Lag applies in both directions: guests see the world lagTicks late, and what they send takes
    /// as long to arrive. The AI acts for each player on that late view, which makes its wishes
    /// honest ones.
    /// </summary>
    [Theory]
    [InlineData(Gate.Victory, 30)]
    [InlineData(Gate.Defeat, 30)]
    [InlineData(Gate.Endless, 3)]
    public void No_honest_cast_is_dropped_however_late_it_comes(Gate gate, int lagTicks)
    {
        var guests = Begin(gate, CareerType.Knight, CareerType.Wizard, CareerType.Cook);
        var underWay = new Queue<(int Due, Action Arrive)>();
        // Holds, for each deck, the host tick at which its pending cast was sent. An entry goes
        // when the guest's own world starts that cast, so a dropped cast stays and grows old.
        var unanswered = new Dictionary<CharacterDeck, int>();
        var casts = 0;
        foreach (var guest in guests)
        {
            var events = guest.Context.Events;
            guest.Context.CreateObject<CharacterAI>().Initialize(guest.Hero);
            events.characterAIWantsToChangeTarget.AddListener(wish => Send(() => guest.Aim(CharacterTargetInput.Of(wish))), this);
            events.castingSpell.AddListener(cast => unanswered.Remove(cast.deck), this);
            events.characterAIWantsToCastSpell.AddListener(wish =>
            {
                // Wishes from the item deck are passed over, and so is a repeated wish while the
                // previous cast is unanswered. TryAdd does the test and the booking at once.
                if (wish.deck != guest.Hero.combatDeck || !unanswered.TryAdd(wish.deck, World.CurrentTick)) return;
                casts++;
                Send(() => guest.Cast(CastingSpellInput.Of(wish)));
            }, this);
        }

        StepUntil(() =>
        {
            // Leaves the newest lagTicks ticks waiting. While fewer are queued the count is
            // negative or zero and nothing is processed.
            foreach (var guest in guests) guest.CatchUp(guest.Ticks.Count - lagTicks);
            while (underWay.TryPeek(out var next) && next.Due <= World.CurrentTick) underWay.Dequeue().Arrive();
            // One lag to get there, one to come back and ten ticks to spare: with a lag of 30 an
            // answer may take 70 ticks.
            Assert.All(unanswered.Values, sent => Assert.InRange(World.CurrentTick - sent, 0, 2 * lagTicks + 10));
            return World.RaidFinished;
        });
        Assert.True(casts > 5, $"Only {casts} casts were made.");

        // The lag is the same for all, so the queue is in order of arrival and looking at its
        // front is enough.
        void Send(Action arrive) => underWay.Enqueue((World.CurrentTick + lagTicks, arrive));
    }

    [Fact]
    public void A_hero_is_ready_once_and_taps_a_marker_once()
    {
        var knight = Begin(Gate.Victory, CareerType.Knight, CareerType.Wizard)[0];
        var hero = World.Heroes[0];
        var taps = 0;
        // The marker is made in the host world by hand, and its callback counts the taps that were
        // accepted.
        var marker = World.QTEManager.CreateQTE(hero, qteDuration: 5000, Spell.NullSpell, [hero], [hero], _ => taps++);
        for (var step = 0; step < 20; step++)
        {
            knight.Command(new(0, 0, ReadyUpCommand));
            knight.Tap(new(0, marker, 0, hero.GetEntityID()));
            Step(1);
        }
        // Twenty taps count once. The raid is still in preparation because the wizard has not
        // readied himself, and the knight's repeated commands must not count in his place.
        Assert.Equal((1, true), (taps, World.RaidInstance!.CurrentNode is IPreparationPhase));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_AI_plays_a_leavers_hero_from_the_phase_that_he_left_in(bool inAFight)
    {
        var guests = Begin(Gate.Marathon, CareerType.Knight, CareerType.Cook);
        var cook = World.Heroes[2];
        // Set by either sign of life from the cook's hero: getting ready in preparation, or
        // casting from his combat deck in the fight.
        var did = false;
        if (inAFight) StepUntil(() => World.phase == GameScheduler.Phase.Combat && cook.currentTarget is not null);
        host.Events.characterReadyInPreparation.AddListener(hero => did |= hero == cook, this);
        host.Events.spellCasted.AddListener(cast => did |= cast.deck == cook.combatDeck, this);

        guests[1].Say(MyMsgType.Disconnect);
        Step(6 * Parameters.ticksPerSecond);
        guests[0].CatchUp();
        Assert.True(did);
        // The player who stayed must reach the same state, which shows that the AI's deeds were
        // sent to him in the ticks.
        Assert.Empty(StateDifference.Between(World.DescribeState(), guests[0].World.DescribeState()));
    }

    // Stamped a second ahead, his cast is still waiting when the AI reaches for the same bottle.
    [Fact]
    public void The_AI_does_not_drink_the_last_potion_that_a_leaver_has_asked_for()
    {
        var leaver = Begin(Gate.Marathon, CareerType.Knight, CareerType.Cook)[1];
        var cook = World.Heroes[2];
        var drunk = 0;
        var deck = cook.itemsDeck!;
        var potion = deck.GetGPSpell(1).spellData;
        // Two slots hold the same potion, the first of them used up, so the single bottle left is
        // the one in slot 1 that the leaver asks for.
        deck.CheatSetDeckContent(new([potion with { quantity = 0 }, potion with { quantity = 1 }]));
        host.Events.castingSpell.AddListener(cast => drunk += cast.deck == deck ? 1 : 0, this);

        leaver.Cast(new(World.CurrentTick + Parameters.ticksPerSecond, deck.DeckID, cook.characterID, default, spellIndex: 1));
        leaver.Say(MyMsgType.Disconnect);
        Step(5 * Parameters.ticksPerSecond);
        Assert.Equal(1, drunk);
    }

    [Fact]
    public void A_channel_that_throws_costs_only_its_own_player_the_raid()
    {
        var guests = Begin(Gate.Victory, CareerType.Knight, CareerType.Cook);
        // NextTick expects exactly one new tick for the first guest, so it also proves that the
        // failing channel did not keep the tick from him.
        NextTick(guests[0], () => guests[1].Unreachable = true);
        Assert.True(guests[1].Closed);
    }

    [Fact]
    public void Who_holds_no_role_neither_starts_a_raid_nor_keeps_it_going_nor_floods_the_log()
    {
        Open(Gate.Victory);
        var onlooker = new Guest(server, "onlooker");
        var errors = 0;
        // Each refused start may be logged, but a thousand of them must end in at least one and at
        // most fifty errors.
        using (CoreDebug.Divert(_ => errors++))
            for (var i = 0; i < 1000; i++) onlooker.Say(MyMsgType.StartGame);
        Assert.Equal(ServerState.Started, server.state);
        Assert.InRange(errors, 1, 50);

        // The onlooker is still connected at this point. Without a role he does not count, and the
        // raid ends with its one player.
        Begin(Gate.Victory, CareerType.Knight)[0].Say(MyMsgType.Disconnect);
        Assert.Equal(ServerState.Finished, server.state);
    }

    /// <summary>
    /// The condition is asked before each step, once per step, and the lag test relies on that by
    /// doing its work inside it. The limit turns an endless wait into a failure.
    /// </summary>
    void StepUntil(Func<bool> done)
    {
        for (var steps = 0; !done(); steps++, Step(1)) Assert.True(steps < 20_000, "It never came to pass.");
    }
}
