/*
 * Casts spells of the three heroes, the monsters and the potions, and compares the chronicle with
 * the story in the row. Play reads the scene, casts, runs up to the tap, taps if a tapper is named
 * and runs on to the last tick. With the default spell the cast ends at tick 11 and the hit lands
 * at 12, two ticks after the tenth. Numbers in a story are the values of the hits, after power and
 * before armour, so 100 reads as 200 even where the victim loses 100.
 */
namespace Brimvale.World.Tests.Gameplay;

/// <summary>Every spell, cast once: "K>X" is the knight at monster X, and a tapper taps the first marker after tick 15.</summary>
public class SpellScriptTests
{
    /// <summary>
    /// Counted from 0 like the chronicle. The tap falls after the usual hit at 12, and ten more
    /// ticks show what it sets off.
    /// </summary>
    const int TapTick = 15, LastTick = 25;

    /// <summary>
    /// A run speed of 1000 is 50 a tick: the 200 units to X take ticks 10 to 13, the 500 to W ticks
    /// 10 to 19. The bump of 100 follows the run, so W is pushed by (-60,-80). The sacrifice stops
    /// at 999 and leaves one health. In the last row the area ends at tick 30; C, who jumps in by
    /// his tap and gets the buff at 16, has 14 ticks or 700 ms of it left. Armour, unlike damage,
    /// is not doubled.
    /// </summary>
    [Theory]
    [InlineData("ChargeSpell", "K>X", "RunSpeed=1000 BumpDistance=100 TauntDuration=1000 DamageValue=100",
        "13: X to (0,300); 14: done; 15: X Taunt/1000+Damage 200")]
    [InlineData("ChargeSpell", "K>W", "RunSpeed=1000 BumpDistance=100 TauntDuration=1000 DamageValue=100",
        "19: W to (-360,-480); 20: done; 21: Y Taunt/1000")]
    // Strides of 400 would jump from 200 before the target to 200 behind it and back for ever.
    [InlineData("ChargeSpell", "K>X", "RunSpeed=8000 DamageValue=100", "10: X to (0,200); 11: done; 12: X Taunt+Damage 200")]
    [InlineData("MassGripSpell", "K>X, K taps", "AOERadius=300 AOEDuration=1000 DamageValue=100",
        "10: area at (0,200), X to (0,200), X DebuffRoot/1000, Y to (0,300), Y DebuffRoot/1000, marker on area/1000 for K; 11: done; " +
        "15: X loses it, X Damage 200, Y loses it, Y Damage 200")]
    [InlineData("LeapSpell", "K>X", "aoeRadius=300 damageValue=100",
        "0: K BuffStun/500+BuffFear/500+BuffRoot/500+BuffSilence/500; 10: K loses it, K to (0,200); 11: done; "
        + "12: Y Damage 200, X Damage 200")]
    // He lands 100 before the target, on whom the circle lies.
    [InlineData("LeapSpell", "K>Y", "aoeRadius=99 damageValue=100 WhenNotDraggedTargetPositionForwardOffset=-1",
        "0: K BuffStun/500+BuffFear/500+BuffRoot/500+BuffSilence/500; 10: K loses it, K to (0,400); 11: done; 12: Y Damage 200")]
    [InlineData("FearScreamSpell", "K>K", "aoeRadius=300 fearDuration=1000", "11: done; 12: X DebuffFear/1000")]
    [InlineData("BladestormSpell", "K>K", "NbHits=2 DamageValue=100 AOERadius=300", "5: X Damage 200; 10: X Damage 200; 12: done")]
    [InlineData("SmashSpell", "K>X", "DamageValue=100", "11: done; 12: X Damage 200")]
    [InlineData("LightSacrificeSpell", "K>K", "DamageImmuneDuration=1000", "10: K pays 999, K BuffDamageImmune/1000; 11: done")]
    [InlineData("SwiftSlowSpell", "K>K, K taps", "AOERadius=300 DamageValue=100 TauntDuration=900 QTEDuration=800 " +
        "AttackSpeedDebuffValue=10 AttackSpeedDebuffDuration=1100 MoveSpeedDebuffValue=20 MoveSpeedDebuffDuration=1200",
        "11: done; 12: marker on X/800 for K, X Taunt/900+Damage 200+DebuffAutoAttackSpeed 20/1100+DebuffMoveSpeed 40/1200; "
        + "15: X Damage 200")]
    [InlineData("StompSpell", "K>K", "radius=300 damageValue=100 stunDuration=1000", "11: done; 12: X Damage 200+DebuffStun/1000")]
    [InlineData("AoEResistanceSpell", "K>K, C taps", "ArmorValue=30 AOERadius=300 AOEDuration=1000",
        "10: area at (0,0), K BuffArmor 30/1000, marker on area/1000 for KWC; 11: done; 15: C to (0,-100); 16: C BuffArmor 30/700")]
    public void Knight(string spell, string scene, string values, string story) => Assert.Equal(story, Play(spell, scene, values));

    /// <summary>
    /// An offset of -1 stops the teleport 100 before X: along the way from W that is (44,89), so he
    /// lands at (-44,111). An offset of 7 counts no more than 1 and puts him 100 behind C. The
    /// drain that costs 600 takes only 399 the second time, leaves one health and ends at tick 5;
    /// the deal takes all 1000 only with CanSelfKill, and the dead caster never gets to "done". The
    /// shield explodes for twice its 150. The tornado's hits are four ticks apart, and its ten
    /// ticks have room for two. The meteor gives X in the middle the maximum and Y on the edge the
    /// minimum.
    /// </summary>
    [Theory]
    [InlineData("FireBallSpell", "W>X", "DamageSpellValue=100 DotSpellValue=10 DotDuration=2000 DotInterval=900",
        "11: done; 12: X Damage 200+Dot 20/2000/900")]
    [InlineData("TeleportSpell", "W>X, W taps", "DamageValue=100 AOERadius=300 QTEDuration=1000",
        "0: W to (0,200), marker on W/1000 for W; 2: X Damage 200; 11: done; 15: W to (-300,-400)")]
    [InlineData("TeleportSpell", "W>X", "DamageValue=100 AOERadius=100 WhenNotDraggedTargetPositionForwardOffset=-1",
        "0: W to (-44,111), marker on W/0 for W; 2: X Damage 200; 11: done")]
    [InlineData("TeleportSpell", "W>C", "WhenNotDraggedTargetPositionForwardOffset=7",
        "0: W to (100,-400), marker on W/0 for W; 11: done")]
    [InlineData("IceBlockSpell", "W>W, W taps", "SpellCastDuration=1000 HotHealValue=10 HotInterval=200",
        "0: W Hot 20/1000/200+BuffDamageImmune/1000+BuffStun/1000+BuffSilence/1000+BuffFear/1000+DebuffRoot/1000, "
        + "marker on W/1000 for W; " +
        "15: W loses it; 17: done")]
    [InlineData("LifeDrainSpell", "W>X", "HitInterval=250 TargetDamageValue=100 SelfHealValue=10",
        "0: marker on W/500 for W; 5: W Heal 20, X Damage 200; 10: W Heal 20, X Damage 200; 12: done")]
    [InlineData("LifeDrainSpell", "W>K, W taps", "SpellCastDuration=2000 HitInterval=500 TargetHealValue=100 SelfRawDamageValue=30",
        "0: marker on W/2000 for W; 10: K Heal 200, W pays 30; 17: done")]
    [InlineData("LifeDrainSpell", "W>K", "HitInterval=100 SelfRawDamageValue=600",
        "0: marker on W/500 for W; 2: K Heal, W pays 600; 4: K Heal, W pays 399; 5: done")]
    [InlineData("LightningStunSpell", "W>X", "AttackValue=100 StunDuration=1000 AOERadius=300",
        "11: done; 12: Y Damage 200+DebuffStun/1000, X Damage 200+DebuffStun/1000")]
    [InlineData("ExplosiveShieldSpell", "W>K, W taps", "ShieldValue=150 ShieldDuration=1000 ExplosionRadius=300",
        "11: done; 12: marker on K/1000 for W, K BuffShield 150/1000; 15: K loses it, X Damage 300")]
    [InlineData("DevilDealSpell", "W>W", "SacrificePercentage=100", "10: W pays 999; 11: done")]
    [InlineData("DevilDealSpell", "W>W", "SacrificePercentage=100 CanSelfKill=1", "10: W pays 1000")]
    [InlineData("ExplosiveDoTSpell", "W>X, W taps",
        "DOTValue=10 DOTDuration=2000 DOTInterval=900 ExplosionRadius=300 ExplosionDamage=100 DOTImmunityDuration=300",
        "11: done; 12: marker on X/2000 for W, X Dot 20/2000/900; 15: X loses it, X Damage 200, Y Damage 200+Dot 20/2000/900; "
        + "17: marker on Y/2000 for W")]
    [InlineData("TornadoSpell", "W>X", "AOERadius=300 AOEDuration=500 TornadoForce=100 AOEDamage=100 AOEHitInterval=200",
        "10: area at (0,200); 11: done; 13: X Damage 200, Y Damage 200; 17: X Damage 200, Y Damage 200")]
    [InlineData("MeteorSpell", "W>X", "MinAttackValue=40 MaxAttackValue=100 AoeRadius=300", "10: X Damage 200, Y Damage 80; 11: done")]
    public void Wizard(string spell, string scene, string values, string story) => Assert.Equal(story, Play(spell, scene, values));

    /// <summary>
    /// The penance splits its cast among three projectiles, so two land before the cast is done and
    /// the last after it. At 2000, 100 a tick, C passes K, 400 away, at tick 13 and reaches X, 600
    /// away, at 15; both effects then fly two ticks. A tap on the shield also takes two, 15 to 17.
    /// The pepper area ends at 20, so C, who comes in at 16, gets 200 ms. The sacrifice heals the
    /// other heroes but not C, and a heal without a value is told without a number.
    /// </summary>
    [Theory]
    [InlineData("HealageSpell", "C>K", "healValue=100 damageValue=10", "11: done; 12: K Heal 200")]
    [InlineData("HealageSpell", "C>X", "healValue=100 damageValue=10", "11: done; 12: X Damage 20")]
    [InlineData("SuperiorHealSpell", "C>K", "healValue=100", "11: done; 12: K Heal 200")]
    [InlineData("PenanceSpell", "C>X", "nbProjectiles=3 damageValue=10", "5: X Damage 20; 8: X Damage 20; 10: done; 11: X Damage 20")]
    [InlineData("LifeBloomSpell", "C>K, C taps", "hotDuration=2000 hotInterval=500 maxStacks=2 hotHealValue=10 QTEHealValue=100",
        "10: marker on K/2000 for C, K Hot 20/2000/500; 11: done; 15: K loses it, K Heal 200")]
    [InlineData("GrabSpell", "C>K", "healValue=100", "10: K to (51,-315); 11: done; 12: K Heal 200")]
    [InlineData("ShieldSpell", "C>K, W taps", "ShieldValue=100 QTEDuration=1000",
        "10: marker on K/1000 for WC; 11: done; 12: K HealShield 200; 17: W HealShield 200")]
    [InlineData("ComingThroughSpell", "C>X", "RunSpeed=2000 NearCasterRadius=50 HealValue=100 DamageValue=10",
        "15: K Heal 200; 17: X Damage 20, done")]
    [InlineData("HealSacrificeSpell", "C>C", "SacrificePercentage=30 HealValue=100",
        "10: C pays 300; 11: done; 12: W Heal 200, K Heal 200")]
    [InlineData("HealSacrificeSpell", "C>C", "SacrificePercentage=100", "10: C pays 999; 11: done; 12: W Heal, K Heal")]
    [InlineData("PepperAoESpell", "C>K, C taps", "AOERadius=300 AOEDuration=500 PowerBuffValue=30",
        "10: area at (0,0), K BuffPower 30/500, marker on area/500 for KWC; 11: done; 15: C to (0,-100); 16: C BuffPower 30/200; "
        + "20: K loses it, C loses it")]
    [InlineData("JellyStunSpell", "C>X", "DebuffDuration=1000 DamageSensitivityDebuff=20",
        "11: done; 12: X DebuffStun/1000+DebuffDamageSensitivity -20/1000")]
    public void Cook(string spell, string scene, string values, string story) => Assert.Equal(story, Play(spell, scene, values));

    /// <summary>
    /// Spells for a whole side reach its members from the last to the first: Z, Y, X or C, W, K. K
    /// stands exactly 200 from X, so the bladestorm's radius includes its edge. The king's heal is
    /// aimed at W but heals X, who casts it. In the last row only DamageSpellValue counts, 10
    /// doubled to 20, and the dot, having no duration, is lost in the same tick.
    /// </summary>
    [Theory]
    [InlineData("GoblinStrongHitSpell", "X>W", "DamageValue=100", "11: done; 12: W Damage 200")]
    [InlineData("GoblinBladestormSpell", "X>K", "NbHits=2 DamageValue=100 AOERadius=200", "5: K Damage 200; 10: K Damage 200; 12: done")]
    [InlineData("FatGoblinStrongHitSpell", "X>W", "DamageValue=100", "11: done; 12: W Damage 200")]
    [InlineData("FatGoblinStunSpell", "X>W", "StunDuration=1000", "11: done; 12: W DebuffStun/1000")]
    [InlineData("DruidGreatHealSpell", "X>Y", "HealValue=100", "11: done; 12: Y Heal 200")]
    [InlineData("DruidHealAllSpell", "X>Y", "HealValue=100", "11: done; 12: Z Heal 200, Y Heal 200, X Heal 200")]
    [InlineData("ShamanFireballSpell", "X>W", "DamageValue=100", "11: done; 12: W Damage 200")]
    [InlineData("ShamanFireballAllSpell", "X>W", "DamageValue=100", "11: done; 12: C Damage 200, W Damage 200, K Damage 200")]
    [InlineData("ShamanShadowCageSpell", "X>W", "RootDuration=1000", "11: done; 12: W DebuffRoot/1000")]
    [InlineData("JungleKingPunchSpell", "X>W", "DamageValue=100", "11: done; 12: W Damage 200")]
    [InlineData("JungleKingProjectilesSpell", "X>W", "DamageValue=100", "11: done; 12: C Damage 200, W Damage 200, K Damage 200")]
    [InlineData("JungleKingStunAllSpell", "X>W", "StunDuration=1000",
        "11: done; 12: C DebuffStun/1000, W DebuffStun/1000, K DebuffStun/1000")]
    [InlineData("JungleKingHealSpell", "X>W", "HealValue=100", "11: done; 12: X Heal 200")]
    // A spell of another table plays the fallback of the caster's own, a fireball.
    [InlineData("SmashSpell", "X>W", "DamageValue=100 DamageSpellValue=10", "11: done; 12: W Damage 20+Dot, W loses it")]
    public void Monsters(string spell, string scene, string values, string story) => Assert.Equal(story, Play(spell, scene, values));

    /// <summary>
    /// Played without Fight, so the spell goes through the items deck. Percentages are taken of the
    /// maximum and not doubled by power: 25 of 1000 health is 250, 25 of 100 mana is 25, a shield
    /// of 20 is 200. Heal and mana reach only W; the other three potions reach the whole team.
    /// </summary>
    [Theory]
    [InlineData("HealPotionSpell", "HealPercentage=25", "11: done; 12: W Heal 250")]
    [InlineData("ManaPotionSpell", "ManaPercentage=25", "11: done; 12: W HealMana 25")]
    [InlineData("PowerPotionSpell", "PowerPercentage=20 PowerBuffDuration=900",
        "11: done; 12: C BuffPower 20/900, W BuffPower 20/900, K BuffPower 20/900")]
    [InlineData("ResistancePotionSpell", "ResistancePercentage=20 ResistanceBuffDuration=900",
        "11: done; 12: C BuffArmor 20/900, W BuffArmor 20/900, K BuffArmor 20/900")]
    [InlineData("ShieldPotionSpell", "ShieldPercentage=20 ShieldDuration=900",
        "11: done; 12: C BuffShield 200/900, W BuffShield 200/900, K BuffShield 200/900")]
    public void Potions(string spell, string values, string story) => Assert.Equal(story, Play(new Skirmish(), spell, "W>W", values));

    /// <summary>
    /// A new skirmish for each row, so no cool-down, wound or marker carries over.
    /// </summary>
    static string Play(string spell, string scene, string values) => Play(new Skirmish().Fight(), spell, scene, values);

    static string Play(Skirmish s, string spell, string scene, string values)
    {
        // Chronicle and marker list come before the cast, so that its first step is tick 0 and no
        // marker is missed.
        var chronicle = new Chronicle(s);
        var markers = s.Heard(s.Events.QTECreated);
        // The first and third characters of the scene are the caster and the target, which works
        // because names have one letter.
        s.Cast(s[scene[0]], spell, s[scene[2]], values);
        // One more than the number of the tick, because ticks 0 to 15 are sixteen.
        s.Run(TapTick + 1);
        // A scene without ", " gives one part and skips the tap. With a tapper there must be a
        // marker by now, or the index throws; the tap goes to the first entity that carries it.
        if (scene.Split(", ") is [_, var tapper])
            s.Events.characterInteractsWithQTE.Invoke(
                new QTEInteractionParams(markers[0].QTEID, markers[0].entitiesOnWhichToSpawnQTE[0], s[tapper[0]]));
        // Ten more ticks, 16 to 25. Whatever comes later, such as the end of a 1000 ms area at 30,
        // is not part of the story.
        s.Run(LastTick - TapTick);
        return chronicle.ToString();
    }
}
