using static Brimvale.Content.Game.Growth;
using static BV.Gameplay.CharacterBaseStats.TargetType;
using static BV.Gameplay.Spell.CastType;

namespace Brimvale.Content.Game;

/// <summary>The cook keeps everybody on their feet, and serves the monsters what is left.</summary>
public static class CookSpells
{
    public static readonly NewSpellScriptable Soup = new("soup")
    {
        spellID = 141, SpellIdentifier = "HealageSpell", spellName = "Hot Soup", requiredRankToUnlock = 0,
        shortSpellDescription = "Heal a friend for {[p]healValue}, or deal {[p]damageValue} damage to a foe.",
        spellDescription = "Heals a friend for {[p]healValue}, or scalds a foe for {[p]damageValue}. It is all in the serving.",
        manaCost = 14, castDuration = 700, coolDownDuration = 4000, Reach = Reach.WholeArena, targetType = Both,
        projectileTravelDuration = 400,
        spellCurveValues = [new("healValue", Ranked(150)), new("damageValue", Ranked(140))],
    };

    public static readonly NewSpellScriptable FeastPlate = new("feast-plate")
    {
        spellID = 142, SpellIdentifier = "SuperiorHealSpell", spellName = "Second Helping", requiredRankToUnlock = 0,
        shortSpellDescription = "Heal a friend for {[p]healValue}.",
        spellDescription = "Heals a friend for {[p]healValue}. \"No thank you\" is not an answer.",
        manaCost = 36, castDuration = 1600, coolDownDuration = 9000, Reach = Reach.WholeArena, targetType = Allies,
        projectileTravelDuration = 400,
        spellCurveValues = [new("healValue", Ranked(300))],
    };

    public static readonly NewSpellScriptable Lifebloom = new("lifebloom")
    {
        spellID = 143, SpellIdentifier = "LifeBloomSpell", spellName = "Herb Garden", requiredRankToUnlock = 0,
        shortSpellDescription = "{[p]hotHealValue} health a second for {[m]hotDuration} s, up to {maxStacks} times over. "
            + "<b>Click</b> to end it with {[p]QTEHealValue} each at once.",
        spellDescription = "Heals {[p]hotHealValue} a second for {[m]hotDuration} s, and can be sown {maxStacks} times over. "
            + "<b>Click</b> to harvest it early, for {[p]QTEHealValue} health a sowing.",
        manaCost = 14, castDuration = 400, coolDownDuration = 4500, Reach = Reach.WholeArena, targetType = Allies,
        spellCurveValues =
        [
            // It starts at once, which costs it the first beat: eight are left.
            new("hotHealValue", Ranked(16)), new("hotDuration", 8000), new("hotInterval", 900),
            new("maxStacks", 3), new("QTEHealValue", Ranked(50)),
        ],
    };

    public static readonly NewSpellScriptable Pancakes = new("pancakes")
    {
        spellID = 144, SpellIdentifier = "PenanceSpell", spellName = "Pancake Volley", requiredRankToUnlock = 1,
        shortSpellDescription = "{nbProjectiles} pancakes, each {[p]healValue} health for a friend or {[p]damageValue} damage to a foe.",
        spellDescription = "Flips {nbProjectiles} pancakes. Each heals a friend for {[p]healValue} or slaps a foe for {[p]damageValue}.",
        manaCost = 24, castDuration = 2000, coolDownDuration = 8000, Reach = Reach.WholeArena, targetType = Both,
        projectileTravelDuration = 350,
        spellCurveValues = [new("nbProjectiles", 4), new("healValue", Ranked(66)), new("damageValue", Ranked(66))],
    };

    public static readonly NewSpellScriptable PotLid = new("pot-lid")
    {
        spellID = 145, SpellIdentifier = "ShieldSpell", spellName = "Keep the Lid On", requiredRankToUnlock = 3,
        shortSpellDescription = "A shield of {[p]ShieldValue} for a friend, and for each who <b>clicks</b> it.",
        spellDescription = "Gives a friend a shield of {[p]ShieldValue} that keeps until it is used. "
            + "The others can <b>click</b> it for a lid of their own.",
        manaCost = 30, castDuration = 600, coolDownDuration = 14000, Reach = Reach.WholeArena, targetType = Allies,
        projectileTravelDuration = 300,
        spellCurveValues = [new("ShieldValue", Ranked(95)), new("QTEDuration", 3500)],
    };

    public static readonly NewSpellScriptable Jelly = new("jelly")
    {
        spellID = 146, SpellIdentifier = "JellyStunSpell", spellName = "Jelly Jail", requiredRankToUnlock = 5,
        shortSpellDescription = "Stuns a foe for {[m]DebuffDuration} s. Meanwhile it takes {DamageSensitivityDebuff}% more damage.",
        spellDescription = "Sets a foe in jelly for {[m]DebuffDuration} s: "
            + "it is <b>stunned</b> and takes {DamageSensitivityDebuff}% more damage.",
        manaCost = 26, castDuration = 400, coolDownDuration = 18000, Reach = Reach.WholeArena, projectileTravelDuration = 350,
        spellCurveValues = [new("DebuffDuration", ByRank(3000, 50)), new("DamageSensitivityDebuff", ByRank(25, 1))],
    };

    public static readonly NewSpellScriptable Pepper = new("pepper")
    {
        spellID = 147, SpellIdentifier = "PepperAoESpell", spellName = "Extra Pepper", requiredRankToUnlock = 8,
        shortSpellDescription = "{PowerBuffValue} power for all in the circle, for {[m]AOEDuration} s.",
        spellDescription = "Seasons the ground for {[m]AOEDuration} s. "
            + "Heroes in the circle gain {PowerBuffValue} power; they can <b>click</b> it to hop in.",
        manaCost = 20, castDuration = 500, coolDownDuration = 18000, Reach = Reach.WholeArena, castType = Ground, targetType = Both,
        spellCurveValues = [new("PowerBuffValue", SteeplyRanked(28)), new("AOERadius", 420), new("AOEDuration", 8000)],
    };

    public static readonly NewSpellScriptable ComingThrough = new("coming-through")
    {
        spellID = 148, SpellIdentifier = "ComingThroughSpell", spellName = "Coming Through!", requiredRankToUnlock = 11,
        shortSpellDescription = "Run: {[p]HealValue} health for friends on the way, {[p]DamageValue} damage to foes.",
        spellDescription = "Sprints with a hot dish. Friends on the way are healed for {[p]HealValue}; foes take {[p]DamageValue} damage. "
            + "Mind your backs!",
        manaCost = 22, castDuration = 300, coolDownDuration = 11000, Reach = Reach.WholeArena, castType = Ground, targetType = Both,
        projectileTravelDuration = 0,
        spellCurveValues = [new("HealValue", Ranked(200)), new("DamageValue", Ranked(115))],
        spellIntValues = [new("RunSpeed", 900), new("NearCasterRadius", 160)],
    };

    public static readonly NewSpellScriptable Grab = new("grab")
    {
        spellID = 149, SpellIdentifier = "GrabSpell", spellName = "Dinner's Ready", requiredRankToUnlock = 14,
        shortSpellDescription = "Pull a friend to you and heal them for {[p]healValue}.",
        spellDescription = "Reels a friend in by a noodle, out of harm's way, and heals them for {[p]healValue}.",
        manaCost = 24, castDuration = 300, coolDownDuration = 10000, Reach = Reach.WholeArena, targetType = Allies,
        projectileTravelDuration = 0,
        spellCurveValues = [new("healValue", Ranked(160))],
    };

    public static readonly NewSpellScriptable HeartMeal = new("heart-meal")
    {
        spellID = 150, SpellIdentifier = "HealSacrificeSpell", spellName = "Made with Love", requiredRankToUnlock = 17,
        shortSpellDescription = "{SacrificePercentage}% of your health heals both friends for {[p]HealValue}.",
        spellDescription = "Puts {SacrificePercentage}% of your health into the cooking, and heals both friends for {[p]HealValue}.",
        manaCost = 22, castDuration = 900, coolDownDuration = 12000, castType = Self, targetType = Both, projectileTravelDuration = 400,
        spellCurveValues = [new("SacrificePercentage", 6), new("HealValue", Ranked(200))],
    };

    public static readonly NewSpellScriptable[] All =
        [Soup, FeastPlate, Lifebloom, Pancakes, PotLid, Jelly, Pepper, ComingThrough, Grab, HeartMeal];
}
