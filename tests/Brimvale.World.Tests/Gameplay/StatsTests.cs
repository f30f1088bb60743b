/*
 * Plays small fights and checks how stats, shields, damage over time, criticals and the end of a
 * fight change a character's numbers. The tests apply effects directly with Hit or through Cast,
 * move time with Run or Tick, and then compare exact values. The expected numbers imply ticks of
 * 50 ms, since an interval of 500 triggers on ticks 10, 20 and 30. Tests that need other stats,
 * charms or rules build a local s, which hides the field of the same name.
 */
using static Brimvale.World.Tests.Gameplay.Skirmish;
using static BV.Gameplay.SpellEffect;
using static BV.Gameplay.SpellEffectType;

namespace Brimvale.World.Tests.Gameplay;

public class StatsTests
{
    /// <summary>
    /// xUnit builds a new instance of the class for each test case, so no damage or effect carries
    /// over from one case to the next.
    /// </summary>
    readonly Skirmish s = new Skirmish().Fight();

    // Against the knight's 100 armour, where 100 halves.
    [Theory]
    [InlineData(StatisticList.Armor, 0, 3)]
    [InlineData(StatisticList.Armor, 100, 7)]
    [InlineData(StatisticList.Armor, 150, 14)]
    [InlineData(StatisticList.Armor, 200, 700)]
    [InlineData(StatisticList.Armor, 900, 700)]
    [InlineData(StatisticList.DamageSensitivity, -100, 7)]
    [InlineData(StatisticList.DamageSensitivity, 150, 0)]
    public void Armour_and_sensitivity_scale_a_blow_of_seven(StatisticList debuffed, int by, int damage)
    {
        // The expected damage fits 100 / (100 + armour), capped at a factor of 100. Armour 100
        // gives 3.5, cut to 3; a debuff of 150 leaves -50 and doubles the blow to 14; 200 would
        // divide by zero and gives 700, as does 900. A sensitivity debuff of -100 doubles the blow
        // to 7, so rounding must wait for both factors, and 150 stops at 0 instead of healing.
        s.Hit(s.X, s.K, new SpellEffectType(EffectType.Debuff, debuffed), by);
        s.Hit(s.X, s.K, DamageHealth, 7);
        Assert.Equal(1000 - damage, s.K.health);
    }

    [Fact]
    public void Shields_wear_off_in_the_order_they_came_then_the_base_shield_then_health()
    {
        var hits = s.Heard(s.Events.characterTakesDamage);
        s.Hit(s.Y, s.X, HealShield, 50);
        s.Hit(s.Y, s.X, BuffShield, 30, duration: 100);
        s.Hit(s.Y, s.X, BuffShield, 20);
        // The 40 uses up the first buff of 30 and takes 10 from the second, which leaves 10 + 50 =
        // 60.
        s.Hit(s.K, s.X, DamageHealth, 40);
        // Two ticks end the first buff, which is already empty. Had the base shield paid first,
        // the expiry would now cost points and the next hit would not find 60.
        s.Run(2);
        s.Hit(s.K, s.X, DamageHealth, 100);
        s.Hit(s.Y, s.X, BuffDamageImmune);
        // Immunity turns the hit value itself into 0, so the event is still raised, but with
        // nothing to subtract.
        s.Hit(s.K, s.X, DamageHealth, 100);
        Assert.Equal([(40, 100, 60, 1000), (100, 60, 0, 960), (0, 0, 0, 960)],
            hits.Select(hit => (hit.hitValue, hit.shieldBeforeHit, hit.shieldAfterHit, hit.healthAfterHit)));
    }

    [Fact]
    public void Percentages_raise_flat_charms_and_stolen_life_counts_as_a_heal()
    {
        var s = new Skirmish(charms:
        [
            new("HealthPercent", 10), new("Health", 90), new("AllBaseStats", new Rational(21, 2)), new("ArmorPercent", -15),
            new("ThreatReduction", 150),
            new("LifeStealPercent", 10), new("ManaStealPercent", 5), new("AdditionalHealPercent", 25),
        ]).Fight();
        // Flat bonuses are added before percentages. Health is (1000 + 90 + 10) * 1.1 = 1210; the
        // other order would give less. The half point of AllBaseStats does not show in power or
        // mana, which read 110. Armour is 110 less 15 percent, expected as 94.
        Assert.Equal((1210, 94, 110, 110), (s.K.maxHealth, s.K.armor, s.K.power, s.K.maxMana));
        // A reduction of 150 percent stops at zero, so threat cannot turn negative.
        Assert.True(s.K.GetAutoAttackThreatMultiplier().IsZero());

        s.K.characterStats.Health = 100;
        s.K.characterStats.Mana = 0;
        // Ten percent of 205 is 20 life and five percent is 10 mana. The additional 25 percent
        // applies to both, which gives 25 and 12.
        s.Hit(s.K, s.X, DamageHealth, 205);
        Assert.Equal((125, 12), (s.K.health, s.K.mana));
    }

    [Fact]
    public void Damage_over_time_triggers_at_its_interval_and_may_kill()
    {
        List<int> ticks = [];
        var start = s.Raid.CurrentTick;
        s.Events.characterTakesDamage.AddListener(_ => ticks.Add(s.Raid.CurrentTick - start), this);
        // A heal of zero with a shorter interval runs alongside, and must add nothing to the
        // recorded damage ticks.
        s.Hit(s.Y, s.X, HotHealth, 0, duration: 9000, interval: 100);
        s.Hit(s.K, s.X, DotHealth, 400, duration: 9000, interval: 500);
        // Three triggers of 400 exceed 1000 health, so the third kills. The run goes on to tick 60
        // to show that a dead character takes no more triggers, although the duration of 9000 has
        // not passed.
        s.Run(60);
        Assert.Equal([10, 20, 30], ticks);
        Assert.True(s.X.isDead);
        Assert.Empty(s.X.GetActiveSpells());
    }

    [Theory]
    [InlineData(null, 15)]
    [InlineData("""{"isAI":"1"}""", 10)]
    public void Swings_fall_one_tick_later_than_their_delay_and_only_a_player_s_are_critical(string? extraData, int damage)
    {
        var s = new Skirmish(heroes: stats =>
        {
            stats.autoAttackRange = new(0, 150);
            stats.criticalChance = Flat(1001);
        },
            extraData: extraData).Fight();
        // The numbers fit swings on ticks 21 and 42: one blow has landed after 41 ticks, and the
        // next tick brings the second. A player's blow is 10 * 3/2 = 15, while the isAI flag keeps
        // it at 10 despite the same critical chance.
        s.Run(41);
        Assert.Equal(1000 - damage, s.X.health);
        s.Tick();
        Assert.Equal((1000 - 2 * damage, 1000), (s.X.health, s.Y.health));
    }

    [Fact]
    public void The_end_of_a_fight_raises_the_fallen_and_lifts_what_hurts()
    {
        s.Kill(s.W);
        // Healing does not raise the dead; W comes back only when the fight ends.
        s.Hit(s.C, s.W, HealHealth, 100);
        Assert.True(s.W.isDead);
        foreach (var kind in new[] { BuffPower, DebuffStun, DotHealth, HotHealth }) s.Hit(s.X, s.K, kind, interval: 1000);
        s.Tick(ServerEvent.skipRaidNode);
        // W returns with 500 health. Of the four effects on K, two stay, and the stun flag is
        // cleared together with its effect.
        Assert.Equal((500, 2, false), (s.W.health, s.K.GetActiveSpells().Count, s.K.characterStats.isStun));
    }

    [Fact]
    public void A_health_debuff_beyond_the_maximum_leaves_a_character_mortal()
    {
        s.Hit(s.K, s.X, new SpellEffectType(EffectType.Debuff, StatisticList.Health), 5000);
        s.Hit(s.K, s.X, DamageHealth, 1);
        // The debuff takes far more than the maximum of 1000, yet X neither dies from it nor
        // becomes unkillable: the first blow leaves 1 and the second kills.
        Assert.Equal(1, s.X.health);
        s.Hit(s.K, s.X, DamageHealth, 1);
        Assert.True(s.X.isDead);
    }

    [Fact]
    public void Fractions_that_the_parameters_leave_out_break_nothing()
    {
        var s = new Skirmish(
            heroes: stats =>
            {
                // Zero power, a critical hit and zeroed rule constants meet in one damage
                // calculation. The spell must still do its plain 100, without an exception or a
                // wild result.
                stats.power = Flat(0);
                stats.criticalChance = Flat(1001);
            },
            rules: rules => rules.powerConstant = rules.minCriticalDamage = rules.damageReductionConstant =
                rules.damageReductionLevelRatio = default).Fight();
        s.Cast(s.K, "SmashSpell", s.X, "DamageValue=100");
        s.Run(13);
        Assert.Equal(900, s.X.health);
    }

    [Theory]
    [InlineData("""{"DrovikID":"a","DevilDealPoints":"99"}""", "a")]
    [InlineData("""{"DrovikID":7}""", null)]
    [InlineData("[1", null)]
    [InlineData("null", null)]
    public void A_peer_s_extra_data_neither_stops_the_raid_nor_grants_a_deal(string extraData, string? account)
    {
        // The raid is only constructed here, because the extra data is read without a fight.
        // Malformed JSON, a JSON null and an id of the wrong type give a null id, and the points
        // claimed in the data are ignored.
        var knight = new Skirmish(extraData: extraData).K;
        Assert.Equal((account, 0), (knight.GetDrovikID(), knight.GetDevilDealPoints()));
    }

    [Fact]
    public void The_hashed_text_is_exact()
    {
        var s = new Skirmish(monsters: stats =>
        {
            stats.manaRegen = Flat(2500);
            stats.autoAttackSpeed = Flat(750);
        }).Fight();
        s.X.characterStats.Mana = 10;
        s.Hit(s.K, s.X, DebuffRoot);
        // Regeneration of 5/2 per second is 1/8 per tick, so 11 ticks give 11/8. One whole point
        // raises mana from 10 to 11, and 3/8 stays in the bucket.
        s.Run(11);
        // The comparison covers each space, tab and fraction format, because a changed character
        // would change a hash of this text.
        Assert.Equal(
            "'[-2] X, Enemy, Enemy, Idle, 0, PhysicalPresence(position: (0, 0, 200), direction: (0, 0, -200), radius: 50, height: 180),\n" +
            "Character.Stats {\n\thealth: 1000\n\tmaxHealth: 1000\n\tisDead: False\n\tshield: 0\n\thasShield: False\n" +
            "\tmanaPerSecond: 5/2 (2.5)\n\tmanaPerTick: 1/8 (0.125)\n\tmana: 11\n\tmaxMana: 100\n" +
            "\tcurrentManaRefillPercentage: 0.375\n\tmanaRefillBucket: 3/8 (0.375)\n\tarmor: 0\n\tpower: 100\n" +
            "\tcriticalChance: 0\n\tcriticalDamage: 3/2 (1.5)\n\tattackRange: MinMaxRange(0, 5000)\n\tnbAutoAttacksPerSecond: "
            + "3/4 (0.75)\n" +
            "\tmoveSpeed: 0\n\tbackwardMoveSpeed: 0\n\ttargetType: Enemies\n\tdelayBetweenAutoAttacks: "
            + "4/3 (1.333333)\n\tautoAttackDamage: 10\n" +
            "\tisRoot: True\n\tisSilenced: False\n\tisStun: False\n\tisFear: False\n}'",
            s.X.GetDebugString());
    }
}
