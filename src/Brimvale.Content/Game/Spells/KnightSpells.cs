using static Brimvale.Content.Game.Growth;
using static BV.Gameplay.CharacterBaseStats.TargetType;
using static BV.Gameplay.Spell.CastType;

namespace Brimvale.Content.Game;

/// <summary>The knight gathers the monsters, keeps their attention and spoils their spells.</summary>
public static class KnightSpells
{
    public static readonly NewSpellScriptable Smash = new("smash")
    {
        spellID = 101, SpellIdentifier = "SmashSpell", spellName = "Smash", requiredRankToUnlock = 0,
        shortSpellDescription = "{[p]DamageValue} damage to one foe.",
        spellDescription = "Settles an argument with one foe for {[p]DamageValue} damage.",
        manaCost = 8, castDuration = 500, coolDownDuration = 2000, Reach = Reach.Arm, projectileTravelDuration = 0,
        spellCurveValues = [new("DamageValue", Ranked(165))],
    };

    public static readonly NewSpellScriptable Charge = new("charge")
    {
        spellID = 102, SpellIdentifier = "ChargeSpell", spellName = "After You!", requiredRankToUnlock = 0,
        shortSpellDescription = "Dash to a foe: {[p]DamageValue} damage, and a taunt for {[m]TauntDuration} s.",
        spellDescription = "Barges into a foe for {[p]DamageValue} damage, <b>interrupts</b> it and taunts it for {[m]TauntDuration} s. "
            + "Used on a friend, it taunts whoever is bothering them.",
        manaCost = 20, castDuration = 200, coolDownDuration = 11000, Reach = Reach.WholeArena, targetType = Both,
        projectileTravelDuration = 0,
        spellCurveValues = [new("DamageValue", Ranked(90)), new("TauntDuration", ByRank(4000, 200))],
        spellIntValues = [new("RunSpeed", 1200), new("BumpDistance", 160)],
    };

    public static readonly NewSpellScriptable Stomp = new("stomp")
    {
        spellID = 103, SpellIdentifier = "StompSpell", spellName = "Stomp", requiredRankToUnlock = 0,
        shortSpellDescription = "{[p]damageValue} damage to all foes nearby, and a stun of {[m]stunDuration} s.",
        spellDescription = "Puts a foot down. Foes nearby take {[p]damageValue} damage and are <b>stunned</b> for {[m]stunDuration} s.",
        manaCost = 32, castDuration = 500, coolDownDuration = 18000, castType = Self, targetType = Both, projectileTravelDuration = 50,
        spellCurveValues = [new("damageValue", Ranked(55)), new("stunDuration", ByRank(1400, 50)), new("radius", 300)],
    };

    public static readonly NewSpellScriptable Bladestorm = new("bladestorm")
    {
        spellID = 104, SpellIdentifier = "BladestormSpell", spellName = "Merry-Go-Round", requiredRankToUnlock = 1,
        shortSpellDescription = "{NbHits} hits of {[p]DamageValue} damage on all foes nearby.",
        spellDescription = "Spins for {[m]SpellCastDuration} s and hits all foes nearby {NbHits} times for {[p]DamageValue} damage. "
            + "Not advised after lunch.",
        manaCost = 26, castDuration = 3000, coolDownDuration = 11000, castType = Self, targetType = Both,
        spellCurveValues = [new("DamageValue", Ranked(58)), new("NbHits", 6), new("AOERadius", 280)],
    };

    public static readonly NewSpellScriptable SwiftSlow = new("swift-slow")
    {
        spellID = 105, SpellIdentifier = "SwiftSlowSpell", spellName = "Ankle Biter", requiredRankToUnlock = 3,
        shortSpellDescription = "{[p]DamageValue} damage to all foes nearby. Taunts them for {[m]TauntDuration} s and slows them.",
        spellDescription = "A low sweep for {[p]DamageValue} damage that taunts foes nearby for {[m]TauntDuration} s, "
            + "and slows their feet and fists for {[m]MoveSpeedDebuffDuration} s. <b>Click</b> them to nip again.",
        manaCost = 22, castDuration = 400, coolDownDuration = 12000, castType = Self, targetType = Both, projectileTravelDuration = 100,
        spellCurveValues =
        [
            new("DamageValue", Ranked(50)), new("AOERadius", 420), new("TauntDuration", ByRank(4000, 200)), new("QTEDuration", 3000),
            new("AttackSpeedDebuffValue", 140), new("AttackSpeedDebuffDuration", 5000),
            new("MoveSpeedDebuffValue", 80), new("MoveSpeedDebuffDuration", 5000),
        ],
    };

    public static readonly NewSpellScriptable Leap = new("leap")
    {
        spellID = 106, SpellIdentifier = "LeapSpell", spellName = "Grand Entrance", requiredRankToUnlock = 5,
        shortSpellDescription = "Jump anywhere, for {[p]damageValue} damage to the foes there.",
        spellDescription = "Jumps anywhere, unstoppably, and lands on the foes there for {[p]damageValue} damage.",
        manaCost = 20, castDuration = 900, coolDownDuration = 10000, Reach = Reach.WholeArena, castType = Ground,
        projectileTravelDuration = 0,
        spellCurveValues = [new("damageValue", Ranked(215)), new("aoeRadius", 300)], spellIntValues = [Reach.LandsBefore],
    };

    public static readonly NewSpellScriptable Rally = new("rally")
    {
        spellID = 107, SpellIdentifier = "AoEResistanceSpell", spellName = "Rally Round", requiredRankToUnlock = 8,
        shortSpellDescription = "{ArmorValue} armor for all who touch the circle within {[m]AOEDuration} s.",
        spellDescription = "Plants a banner for {[m]AOEDuration} s. "
            + "Heroes who touch its circle gain {ArmorValue} armor; friends <b>click</b> it to hop in.",
        manaCost = 18, castDuration = 500, coolDownDuration = 18000, castType = Self, targetType = Both,
        spellCurveValues = [new("ArmorValue", SteeplyRanked(90)), new("AOERadius", 280), new("AOEDuration", 8000)],
    };

    public static readonly NewSpellScriptable MassGrip = new("mass-grip")
    {
        spellID = 108, SpellIdentifier = "MassGripSpell", spellName = "Group Hug", requiredRankToUnlock = 11,
        shortSpellDescription = "Pull foes together and hold them for {[m]AOEDuration} s. "
            + "<b>Click</b> to let go with {[p]DamageValue} damage.",
        spellDescription = "Pulls foes into a heap, <b>interrupts</b> them and holds them for {[m]AOEDuration} s. "
            + "<b>Click</b> the heap to squeeze for {[p]DamageValue} damage and let go.",
        manaCost = 34, castDuration = 500, coolDownDuration = 20000, Reach = Reach.WholeArena, castType = Ground,
        spellCurveValues = [new("DamageValue", Ranked(80)), new("AOERadius", 400), new("AOEDuration", 3000)],
    };

    public static readonly NewSpellScriptable FearScream = new("fear-scream")
    {
        spellID = 109, SpellIdentifier = "FearScreamSpell", spellName = "Boo!", requiredRankToUnlock = 14,
        shortSpellDescription = "All foes nearby flee for {[m]fearDuration} s.",
        spellDescription = "Foes nearby drop what they are casting and <b>flee</b> for {[m]fearDuration} s. They will deny it later.",
        manaCost = 28, castDuration = 300, coolDownDuration = 25000, castType = Self, targetType = Both,
        spellCurveValues = [new("fearDuration", ByRank(2800, 100)), new("aoeRadius", 520)],
    };

    public static readonly NewSpellScriptable LastStand = new("last-stand")
    {
        spellID = 110, SpellIdentifier = "LightSacrificeSpell", spellName = "Only a Scratch", requiredRankToUnlock = 17,
        shortSpellDescription = "Drop to 1 health, and take no damage for {[m]DamageImmuneDuration} s.",
        spellDescription = "Drops to 1 health and takes <b>no damage</b> for {[m]DamageImmuneDuration} s. Warn the cook first.",
        manaCost = 10, castDuration = 200, coolDownDuration = 30000, castType = Self, targetType = Both,
        spellCurveValues = [new("DamageImmuneDuration", ByRank(11000, 300))],
    };

    public static readonly NewSpellScriptable[] All =
        [Smash, Charge, Stomp, Bladestorm, SwiftSlow, Leap, Rally, MassGrip, FearScream, LastStand];
}
