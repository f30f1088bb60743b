/*
 * Plays spells and on-screen markers in a hand-stepped fight and checks cost, range, cool-down,
 * interruption, strength and clean-up. A test starts a spell through the skirmish, runs a known
 * number of 50 ms ticks, interferes at a chosen tick and compares health, mana, heard events or a
 * chronicle. Listeners have to be set before the tick that raises their event. Tests that need
 * other heroes or charms hide the shared field with a local skirmish.
 */
using static BV.Gameplay.SpellEffectType;

namespace Brimvale.World.Tests.Gameplay;

public class CastingTests
{
    readonly Skirmish s = new Skirmish().Fight();

    /// <summary>
    /// K has 100 mana and stands 200 from X; cost and maximum range are inclusive, so 100 and 200
    /// pass while 101 and 199 fail. Without a target type the ally W is refused, type 1 takes W but
    /// not X, and type 2 takes W. In the last row cast type 2 lets the spell through on W, 500
    /// away.
    /// </summary>
    [Theory]
    [InlineData("SpellManaCost=100", 'X', true)]
    [InlineData("SpellManaCost=101", 'X', false)]
    [InlineData("", 'W', false)]
    [InlineData("SpellTargetType=1", 'W', true)]
    [InlineData("SpellTargetType=1", 'X', false)]
    [InlineData("SpellTargetType=2", 'W', true)]
    [InlineData("SpellOverrideMaximumRange=1 SpellMaximumCastRange=200", 'X', true)]
    [InlineData("SpellOverrideMaximumRange=1 SpellMaximumCastRange=199", 'X', false)]
    [InlineData("SpellOverrideMinimumRange=1 SpellMinimumCastRange=201", 'X', false)]
    [InlineData("SpellOverrideMaximumRange=1 SpellCastType=2", 'W', true)]
    public void A_cast_needs_mana_range_and_the_right_side(string values, char target, bool able)
    {
        s.K.combatDeck.CheatSetDeckContent(new SpellArray([s.Define("SmashSpell", values)]));
        Assert.Equal(able, s.K.IsAbleToCastCombatSpell(0, s[target]));
    }

    /// <summary>
    /// The cast needs ten ticks and is disturbed after five. Lost or not, it costs 30 of the 100
    /// mana, and its cool-down of 100 ticks is still running at the end.
    /// </summary>
    [Theory]
    [InlineData("stun", true)]
    [InlineData("fear", true)]
    [InlineData("the target dies", true)]
    [InlineData("the fight ends", true)]
    [InlineData("root", false)]
    [InlineData("stun while protected", false)]
    public void A_cast_is_paid_for_and_cools_down_even_when_it_is_lost(string mishap, bool lost)
    {
        var canceled = s.Heard(s.Events.spellCastCanceled);
        var completed = s.Heard(s.Events.spellCasted);
        s.Cast(s.K, "SmashSpell", s.X, "DamageValue=100 SpellManaCost=30 SpellCoolDownDuration=5000");
        s.Run(5);
        // Not a branch of the chain below: K is first protected and then still gets the debuff
        // stun of the last else, which must not break the cast.
        if (mishap == "stun while protected") s.Hit(s.K, s.K, BuffStun);
        if (mishap == "the target dies") s.Kill(s.X);
        else if (mishap == "the fight ends") s.Tick(ServerEvent.skipRaidNode);
        else s.Hit(s.X, s.K, mishap switch { "fear" => DebuffFear, "root" => DebuffRoot, _ => DebuffStun });
        s.Run(10);

        Assert.Equal(lost ? (1, 0) : (0, 1), (canceled.Count, completed.Count));
        Assert.Equal((70, false, false), (s.K.mana, s.K.IsCastingSpell(), s.K.combatDeck.CanBeCasted(0)));
    }

    [Fact]
    public void An_interruption_takes_the_ice_and_the_way_back_away()
    {
        var gone = s.Heard(s.Events.QTEDestroyed);
        foreach (var spell in new[] { "IceBlockSpell", "TeleportSpell" })
        {
            s.Cast(s.W, spell, s.W, "QTEDuration=1000");
            s.Run(2);
            s.W.InterruptCastingSpell();
        }
        // The ice is checked through the active spells and the way back through its marker; only
        // the teleport's marker reports its end here.
        Assert.Empty(s.W.GetActiveSpells());
        Assert.Equal("TeleportSpell", Assert.Single(gone).originSpell.GetSpellIdentifier());
    }

    [Fact]
    public void Reductions_shorten_casts_and_cool_downs()
    {
        // 40 percent off 500 ms leaves 300, six ticks, so the cast ends at 7 instead of 11. 25
        // percent off 1000 ms leaves 750, fifteen ticks, 7 to 21.
        var s = new Skirmish(charms: [new("CastTimeReduction", 40), new("CoolDownReduction", 25)]).Fight();
        s.Cast(s.K, "SmashSpell", s.X, "SpellCoolDownDuration=1000");
        // Setting the same deck again in mid-cast must neither stop the cast nor apply the
        // reductions twice.
        s.K.SetCombatDeck(s.K.combatDeck);
        var chronicle = new Chronicle(s);
        s.Run(21);
        Assert.Equal("7: done; 8: X Damage", chronicle.ToString());

        // The tick that ends the cast is the first of the fifteen.
        Assert.False(s.K.combatDeck.CanBeCasted(0));
        s.Tick();
        Assert.True(s.K.combatDeck.CanBeCasted(0));
    }

    [Fact]
    public void No_reduction_hurries_the_bladestorm()
    {
        var s = new Skirmish(charms: [new("CastTimeReduction", 40)]).Fight();
        s.Cast(s.K, "BladestormSpell", s.K, "NbHits=2 AOERadius=300");
        var chronicle = new Chronicle(s);
        s.Run(20);
        Assert.Equal("5: X Damage; 10: X Damage; 12: done", chronicle.ToString());
    }

    [Fact]
    public void A_spell_is_as_strong_as_dear_and_as_slow_as_its_rank_says()
    {
        var smash = s.Define("SmashSpell");
        var curves = s.Api.objectMapper.Require<Spell>(smash.spellID).curves;
        // Rank 3 reads 30 damage, 15 mana and 300 ms from these curves. Power doubles 30 to 60,
        // 100 less 15 leaves 85, and six ticks of casting end at 7. The curve wins over the 500 ms
        // that Define stores as an integer.
        foreach (var (key, perRank) in new[] { ("DamageValue", 10), (Spell.ManaCostKey, 5), (Spell.CastDurationKey, 100) })
            curves[key] = new([.. Enumerable.Range(0, 5).Select(rank => new IntegerAnimationCurve.Keyframe(rank, rank * perRank))]);
        s.K.combatDeck.CheatSetDeckContent(new SpellArray([new GPSpellData(smash.spellID, 3)]));
        var chronicle = new Chronicle(s);
        s.Cast(s.K.combatDeck, 0, s.X);
        s.Run(12);
        Assert.Equal(("7: done; 8: X Damage 60", 85), (chronicle.ToString(), s.K.mana));
    }

    [Fact]
    public void A_deal_ends_with_the_life_of_whoever_made_it()
    {
        s.Cast(s.W, "DevilDealSpell", s.W, "DevilDealPoints=3 DamagePercentage=200");
        s.Run(12);
        Assert.Equal(3, s.W.GetDevilDealPoints());
        s.Kill(s.W);
        s.W.ResurectCharacter();
        Assert.Equal(0, s.W.GetDevilDealPoints());
    }

    /// <summary>
    /// Power turns both 7s into 14. The deal's 125 percent makes the hit 17.5, cut to 17, and the
    /// critical factor 3/2 makes 25.5, cut to 25; with the critical first it would be 21 and then
    /// 26. The only point is then spent, so the dot is just 14 times 3/2, 21.
    /// </summary>
    [Fact]
    public void A_deal_multiplies_as_many_hits_as_it_gave_points_and_before_the_critical_roll()
    {
        var s = new Skirmish(heroes: stats => stats.criticalChance = Skirmish.Flat(1001)).Fight();
        s.Cast(s.W, "DevilDealSpell", s.W, "DevilDealPoints=1 DamagePercentage=125");
        s.Run(12);
        var chronicle = new Chronicle(s);
        s.Cast(s.W, "FireBallSpell", s.X, "DamageSpellValue=7 DotSpellValue=7 DotDuration=9000 DotInterval=1000");
        s.Run(13);
        Assert.Equal("11: done; 12: X Damage 25+Dot 21/9000/1000", chronicle.ToString());
    }

    [Fact]
    public void Blooms_stack_up_to_their_limit_and_each_replaces_the_one_before()
    {
        var attacks = s.Heard(s.Events.projectileAttackHits);
        var gone = s.Heard(s.Events.QTEDestroyed);
        s.C.combatDeck.CheatSetDeckContent(
            new SpellArray([s.Define("LifeBloomSpell", "hotDuration=9000 hotInterval=500 maxStacks=2 hotHealValue=10")]));
        // The same slot is cast again because the Cast that takes a name would define a new spell
        // with another ID. Ten doubled is 20, two stacks make 40, and the third cast stays at the
        // limit.
        for (var cast = 0; cast < 3; cast++)
        {
            s.Cast(s.C.combatDeck, 0, s.K);
            s.Run(12);
        }
        Assert.Equal([20, 40, 40], attacks.Select(attack => attack.attackHits[0].attackValue));
        Assert.Equal((1, 2), (s.K.GetActiveSpells().Count, gone.Count));
    }

    [Fact]
    public void A_slot_or_target_that_does_not_exist_has_no_effect()
    {
        var chronicle = new Chronicle(s);
        s.Cast(s.W.combatDeck, 7, s.X);
        s.Cast(s.W.itemsDeck!, -1, s.X);
        s.Cast(s.K, "SmashSpell", target: null, "SpellCastType=1 DamageValue=100");
        s.Run(20);
        Assert.Equal("1: done", chronicle.ToString());
        Assert.Equal(Character.CombatState.Idle, s.W.combatState);
    }

    [Fact]
    public void A_tap_counts_only_from_those_allowed_on_those_marked_while_the_marker_lasts()
    {
        var markers = s.Heard(s.Events.QTECreated);
        s.Cast(s.K, "SwiftSlowSpell", s.K, "AOERadius=300 DamageValue=50 QTEDuration=500");
        s.Run(13);
        // X lost 100 to the spell itself and loses 100 to this tap, hence 800. W may not tap, Y
        // stands 500 away, outside the radius of 300, and null names nobody. Ten ticks later the
        // 500 ms marker is over.
        Tap(s.K, s.X);
        Tap(s.W, s.X);
        Tap(s.K, s.Y);
        Tap(s.K, null!);
        s.Run(10);
        Tap(s.K, s.X);
        Assert.Equal((800, 1000), (s.X.health, s.Y.health));

        void Tap(Character by, Character on) =>
            s.Events.characterInteractsWithQTE.Invoke(new QTEInteractionParams(markers[0].QTEID, on, by));
    }

    [Fact]
    public void Markers_refill_freed_places_and_end_with_the_fight_last_place_first()
    {
        var markers = s.Raid.QTEManager;
        var gone = s.Heard(s.Events.QTEDestroyed);
        var (first, second) = (Create(), Create());
        markers.DestroyQTE(first);
        // The third marker takes the place freed by the first, so going from the last place to the
        // first ends the second before it. The delayed one had not begun and reports no end.
        var third = Create();
        Create(delay: 500);
        s.Tick(ServerEvent.skipRaidNode);
        s.Run(40);
        Assert.Equal([first, second, third], gone.Select(marker => marker.QTEID));

        int Create(int delay = 0) => markers.CreateQTEWithDelay(s.K, 500, Spell.NullSpell, [], [], null, delay);
    }

    [Fact]
    public void Areas_act_no_more_once_the_hit_of_one_of_them_has_ended_the_fight()
    {
        var s = new Skirmish(delayBeforeEnd: 0).Fight();
        var ended = s.Heard(s.Events.aoeDestroyed);
        var deaths = s.Heard(s.Events.characterDied);
        s.Kill(s.Z);
        // 500 damage doubled kills X and Y in one hit. As Z is already dead, that hit ends the
        // fight while both areas still exist, and the three deaths include Z's.
        s.Cast(s.W, "TornadoSpell", s.Z, "SpellCastType=2 AOERadius=2000 AOEDuration=9000 AOEHitInterval=500 AOEDamage=500");
        s.Cast(s.C, "PepperAoESpell", s.K, "AOERadius=10 AOEDuration=9000");
        s.Run(30);
        Assert.Equal((GameScheduler.Phase.InterCombat, 2, 3), (s.Raid.phase, ended.Count, deaths.Count));
        Assert.Empty(s.K.GetActiveSpells());
        Assert.Empty(s.Raid.EntityManager.GetAllEntitiesWithType(EntityType.AOE));
    }
}
