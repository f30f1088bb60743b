/*
 * Lets the computer-controlled characters play in a skirmish and checks when they cast, answer
 * markers, drink and get ready, and that their ticks allocate no memory. An AI raises wishes as
 * events; PlayByAI turns wishes to cast, to change target and to tap into the matching input one
 * step later, as a server would. Minimum and maximum delays are set equal, so the expected ticks
 * are exact.
 */
using System.Collections;
using static Brimvale.World.Tests.Gameplay.Skirmish;

namespace Brimvale.World.Tests.Gameplay;

public class CharacterAITests
{
    [Fact]
    public void A_monster_casts_after_each_pause_and_pauses_anew_when_its_target_dies()
    {
        var s = new Skirmish();
        s.X.combatDeck.CheatSetDeckContent(new SpellArray([s.Define("GoblinStrongHitSpell", "DamageValue=500")]));
        PlayByAI(s, s.X);
        var chronicle = new Chronicle(s);
        // The chronicle exists before the fight, so the fight's first tick is 0. A round takes 23
        // ticks: 23, then 46. The second hit kills K at 47, as armour halves each 1000 to 500, and
        // the pause starts anew there: 47 plus 23 is 70, not 69.
        s.Fight().Run(75);
        Assert.Equal("23: done; 24: K Damage 1000; 46: done; 47: K Damage 1000; 70: done; 71: W Damage 1000", chronicle.ToString());
    }

    [Fact]
    public void An_ally_answers_a_marker_once_it_is_no_longer_stunned()
    {
        var s = new Skirmish(rules: rules => rules.clickOnQTEAIMinDelay = rules.clickOnQTEAIMaxDelay = 100);
        // A spell that costs 999 of 100 mana keeps W from casting, so only his answer to the
        // marker is left to see.
        s.W.combatDeck.CheatSetDeckContent(new SpellArray([s.Define("FireBallSpell", "SpellManaCost=999")]));
        PlayByAI(s, s.W);
        s.Fight().Hit(s.X, s.W, SpellEffectType.DebuffStun, duration: 1000);
        var chronicle = new Chronicle(s);
        // The marker comes at tick 10 and W's delay is two ticks, so it is the stun, until 19,
        // that holds him back. With 2000 ms the marker outlasts it.
        s.Cast(s.C, "ShieldSpell", s.K, "ShieldValue=50 QTEDuration=2000");
        s.Run(30);
        Assert.EndsWith("19: W loses it; 22: W HealShield 100", chronicle.ToString());
    }

    /// <summary>
    /// Below 700 of 1000 health the hero takes the heal potion in slot 0. At 700 he passes over it
    /// and over the mana potion, of which there are none, and takes slot 2. His own delay of 60
    /// seconds cannot run out here, so readiness comes from the player's, 500 ms or ten ticks
    /// earlier.
    /// </summary>
    [Theory]
    [InlineData(699, 0)]
    [InlineData(700, 2)]
    public void Before_a_fight_a_hero_drinks_what_it_needs_and_follows_a_ready_player(int health, int slot)
    {
        var s = new Skirmish(rules: rules =>
        {
            rules.getReadyAIminDelay = rules.getReadyAImaxDelay = 60_000;
            rules.getReadyAIAfterPlayerminDelay = rules.getReadyAIAfterPlayermaxDelay = 500;
        });
        s.W.characterStats.Health = health;
        s.W.itemsDeck!.CheatSetDeckContent(
            new SpellArray([s.Define("HealPotionSpell"), s.Define("ManaPotionSpell", quantity: 0), s.Define("PowerPotionSpell")]));
        var drinks = s.Heard(s.Events.characterAIWantsToCastSpell);
        var ready = s.Heard(s.Events.characterAIWantsToBeReadyInPreparation);
        PlayByAI(s, s.W);
        s.Events.preparationPhaseStarted.Invoke((IPreparationPhase)s.Raid.RaidInstance!.CurrentNode);
        s.Run(30);
        s.Events.characterReadyInPreparation.Invoke(s.K);
        s.Run(10);
        Assert.Empty(ready);
        s.Tick();
        Assert.Equal((slot, s.W), (Assert.Single(drinks).spellIndex, Assert.Single(ready)));
    }

    [Fact]
    public void A_tick_of_walking_fleeing_waiting_and_thinking_allocates_nothing()
    {
        var s = new Skirmish(heroes: stats =>
        {
            stats.targetType = CharacterBaseStats.TargetType.Both;
            stats.manaRegen = Flat(100);
        },
            monsters: stats =>
            {
                stats.moveSpeed = Flat(40);
                stats.attackRange = new(0, 100);
            });
        foreach (var character in s.Raid.CharacterList)
        {
            character.combatDeck.CheatSetDeckContent(
                new SpellArray([s.Define("SmashSpell", "SpellManaCost=99"), s.Define("SmashSpell", "SpellManaCost=99")]));
            character.characterStats.Mana = 0;
        }
        PlayByAI(s, s.Raid.CharacterList);
        s.Fight().Hit(s.K, s.Y, SpellEffectType.DebuffFear);
        s.Cast(s.K, "AoEResistanceSpell", s.K, "AOERadius=10 AOEDuration=60000 SpellCoolDownDuration=60000");
        s.Cast(s.W, "FireBallSpell", s.X, "SpellCastDuration=60000");
        // Lets lists grow and code compile before measuring. Fear, area and the wizard's cast last
        // 60 seconds, far beyond these 150 ticks.
        s.Run(50);

        // One tick object is reused because Skirmish.Tick creates a new one per call, which would
        // count. The skirmish's own tick counter does not move along, so its Tick must not be
        // called afterwards.
        var tick = new ServerTick { currentTick = s.Raid.CurrentTick };
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 100; i++)
        {
            tick.currentTick++;
            s.Raid.ProcessServerTick(tick);
        }
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    // Stands in for the server: every wish is granted at the start of the next late pass.
    static void PlayByAI(Skirmish s, params IEnumerable<Character> characters)
    {
        foreach (var character in characters) s.Api.CreateObject<CharacterAI>().Initialize(character);
        Grant(s.Events.characterAIWantsToChangeTarget, s.Events.characterChangedTarget);
        Grant(s.Events.characterAIWantsToCastSpell, s.Events.castingSpell);
        Grant(s.Events.characterAIWantsToInteractWithQTE, s.Events.characterInteractsWithQTE);

        void Grant<T>(CoreEvent<T> wish, CoreEvent<T> input) =>
            wish.AddListener(payload => s.Raid.StartCustomRoutine(Later(input, payload)), s);

        static IEnumerator Later<T>(CoreEvent<T> input, T payload)
        {
            // Puts the input off to a later step, so it is not raised inside the event that
            // carried the wish.
            yield return null;
            input.Invoke(payload);
        }
    }
}
