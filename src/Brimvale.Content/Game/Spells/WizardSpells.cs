using static Brimvale.Content.Game.Growth;
using static BV.Gameplay.CharacterBaseStats.TargetType;
using static BV.Gameplay.Spell.CastType;

namespace Brimvale.Content.Game;

/// <summary>The wizard ends fights, and would rather not be noticed doing it.</summary>
public static class WizardSpells
{
    /// <summary>From full force at the centre (0) to the least at the rim (1000).</summary>
    static readonly AnimationCurveDataScriptable MeteorFalloff =
        new() { isNormalizedCurve = false, curve = AnimationCurve.EaseInOut(0, 1000, 1000, 0) };

    public static readonly NewSpellScriptable Fireball = new("fireball")
    {
        spellID = 121, SpellIdentifier = "FireBallSpell", spellName = "Fireball", requiredRankToUnlock = 0,
        shortSpellDescription = "{[p]DamageSpellValue} damage to one foe, then {[p]DotSpellValue} a second for {[m]DotDuration} s.",
        spellDescription = "Hits one foe for {[p]DamageSpellValue} damage, "
            + "then toasts it for {[p]DotSpellValue} a second for {[m]DotDuration} s.",
        manaCost = 18, castDuration = 1000, coolDownDuration = 3500, Reach = Reach.WholeArena, projectileTravelDuration = 450,
        spellCurveValues =
            [new("DamageSpellValue", Ranked(190)), new("DotSpellValue", Ranked(20)), new("DotDuration", 4000), new("DotInterval", 1000)],
    };

    public static readonly NewSpellScriptable Lightning = new("lightning")
    {
        spellID = 122, SpellIdentifier = "LightningStunSpell", spellName = "Thunderclap", requiredRankToUnlock = 0,
        shortSpellDescription = "{[p]AttackValue} damage in a small circle, and a stun of {[m]StunDuration} s.",
        spellDescription = "A rude interruption from above: {[p]AttackValue} damage in a small circle, "
            + "and a <b>stun</b> of {[m]StunDuration} s.",
        manaCost = 32, castDuration = 500, coolDownDuration = 17000, Reach = Reach.WholeArena, castType = Ground,
        spellCurveValues = [new("AttackValue", Ranked(100)), new("StunDuration", ByRank(1500, 50)), new("AOERadius", 200)],
    };

    public static readonly NewSpellScriptable Meteor = new("meteor")
    {
        spellID = 123, SpellIdentifier = "MeteorSpell", spellName = "Meteor", requiredRankToUnlock = 0,
        shortSpellDescription = "{[p]MaxAttackValue} damage in the middle of a circle, {[p]MinAttackValue} at its rim.",
        spellDescription = "Borrows a piece of the sky: {[p]MaxAttackValue} damage in the middle, {[p]MinAttackValue} at the rim.",
        manaCost = 36, castDuration = 2200, coolDownDuration = 12000, Reach = Reach.WholeArena, castType = Ground,
        spellCurveValues =
            [new("MaxAttackValue", Ranked(350)), new("MinAttackValue", Ranked(130)), new("AoeRadius", 330),
                new("DamageFallback", MeteorFalloff)],
    };

    public static readonly NewSpellScriptable LifeDrain = new("life-drain")
    {
        spellID = 124, SpellIdentifier = "LifeDrainSpell", spellName = "Long Sip", requiredRankToUnlock = 1,
        shortSpellDescription = "Twice a second, {[p]TargetDamageValue} damage to a foe and {[p]SelfHealValue} health for you.",
        spellDescription = "Sips {[p]TargetDamageValue} health from a foe twice a second, and keeps {[p]SelfHealValue}. "
            + "On a friend, gives {[p]TargetHealValue} for {SelfRawDamageValue} of your own. <b>Click</b> to stop.",
        manaCost = 20, castDuration = 3000, coolDownDuration = 9000, Reach = Reach.WholeArena, targetType = Both,
        spellCurveValues =
        [
            new("TargetDamageValue", Ranked(57)), new("SelfHealValue", Ranked(26)), new("HitInterval", 500),
            new("TargetHealValue", Ranked(60)), new("SelfRawDamageValue", SteeplyRanked(25)),
        ],
    };

    public static readonly NewSpellScriptable ExplosiveShield = new("explosive-shield")
    {
        spellID = 125, SpellIdentifier = "ExplosiveShieldSpell", spellName = "Bubble Trouble", requiredRankToUnlock = 3,
        shortSpellDescription = "A shield of {ShieldValue} on a friend, or you, for {[m]ShieldDuration} s. "
            + "<b>Click</b> to burst what is left over the foes nearby, with your power.",
        spellDescription = "Wraps a friend, or you, in a shield of {ShieldValue} for {[m]ShieldDuration} s. "
            + "<b>Click</b> it to burst what is left over the foes nearby, with all your power behind it.",
        manaCost = 22, castDuration = 500, coolDownDuration = 12000, Reach = Reach.WholeArena, targetType = Allies,
        projectileTravelDuration = 250,
        spellCurveValues = [new("ShieldValue", ByRank(280, 20)), new("ShieldDuration", 8000), new("ExplosionRadius", 280)],
    };

    public static readonly NewSpellScriptable Tornado = new("tornado")
    {
        spellID = 126, SpellIdentifier = "TornadoSpell", spellName = "Tornado", requiredRankToUnlock = 5,
        shortSpellDescription = "Gathers and silences foes for {[m]AOEDuration} s, with {[p]AOEDamage} damage twice a second.",
        spellDescription = "Drags foes together for {[m]AOEDuration} s and deals {[p]AOEDamage} damage twice a second. "
            + "Nobody can cast in that wind.",
        manaCost = 38, castDuration = 900, coolDownDuration = 24000, Reach = Reach.WholeArena, castType = Ground,
        spellCurveValues =
            [new("AOEDamage", Ranked(17)), new("AOEHitInterval", 500), new("AOEDuration", 3000), new("AOERadius", 300),
                new("TornadoForce", 200)],
    };

    public static readonly NewSpellScriptable HotPotato = new("hot-potato")
    {
        spellID = 127, SpellIdentifier = "ExplosiveDoTSpell", spellName = "Hot Potato", requiredRankToUnlock = 8,
        shortSpellDescription = "{[p]DOTValue} damage a second for {[m]DOTDuration} s. "
            + "<b>Click</b> to end it with {[p]ExplosionDamage}, and to spread it.",
        spellDescription = "Burns a foe for {[p]DOTValue} a second for {[m]DOTDuration} s. "
            + "<b>Click</b> to blow it up for {[p]ExplosionDamage} damage and hand a smaller one to each of its neighbors.",
        manaCost = 26, castDuration = 700, coolDownDuration = 12000, Reach = Reach.WholeArena, projectileTravelDuration = 400,
        spellCurveValues =
        [
            new("DOTValue", Ranked(41)), new("DOTDuration", 5000), new("DOTInterval", 1000), new("DOTImmunityDuration", 16000),
            new("ExplosionDamage", Ranked(75)), new("ExplosionRadius", 280),
        ],
    };

    public static readonly NewSpellScriptable IceBlock = new("ice-block")
    {
        spellID = 128, SpellIdentifier = "IceBlockSpell", spellName = "Cold Feet", requiredRankToUnlock = 11,
        shortSpellDescription = "No damage for up to {[m]SpellCastDuration} s, and {[p]HotHealValue} health twice a second.",
        spellDescription = "Freezes you for up to {[m]SpellCastDuration} s: "
            + "<b>no damage</b> gets in, and you heal {[p]HotHealValue} twice a second. "
            + "<b>Click</b> to thaw.",
        manaCost = 14, castDuration = 3000, coolDownDuration = 30000, castType = Self, targetType = Both,
        // It starts at once, which costs it the first beat: six are left.
        spellCurveValues = [new("HotHealValue", Ranked(50)), new("HotInterval", 450)],
    };

    public static readonly NewSpellScriptable Teleport = new("teleport")
    {
        spellID = 129, SpellIdentifier = "TeleportSpell", spellName = "Pop Over", requiredRankToUnlock = 14,
        shortSpellDescription = "Appear anywhere, for {[p]DamageValue} damage to the foes there. <b>Click</b> to return.",
        spellDescription = "Appears among the foes at once, for {[p]DamageValue} damage. "
            + "<b>Click</b> within {[m]QTEDuration} s to leave before they complain.",
        manaCost = 22, castDuration = 300, coolDownDuration = 10000, Reach = Reach.WholeArena, castType = Ground,
        projectileTravelDuration = 0,
        spellCurveValues = [new("DamageValue", Ranked(210)), new("AOERadius", 300), new("QTEDuration", 4000)],
        spellIntValues = [Reach.LandsBefore],
    };

    public static readonly NewSpellScriptable DevilDeal = new("devil-deal")
    {
        spellID = 130, SpellIdentifier = "DevilDealSpell", spellName = "Small Print", requiredRankToUnlock = 17,
        shortSpellDescription = "{SacrificePercentage}% of your health for {DevilDealPoints} hits at {DamagePercentage}% strength.",
        spellDescription = "Costs {SacrificePercentage}% of your health. "
            + "Your next {DevilDealPoints} hits land at {DamagePercentage}% strength. Sign here.",
        manaCost = 8, castDuration = 400, coolDownDuration = 16000, castType = Self, targetType = Both,
        spellCurveValues = [new("SacrificePercentage", 12), new("DevilDealPoints", 3), new("DamagePercentage", ByRank(165, 4))],
        spellBoolValues = [new("CanSelfKill", false)],
    };

    public static readonly NewSpellScriptable[] All =
        [Fireball, Lightning, Meteor, LifeDrain, ExplosiveShield, Tornado, HotPotato, IceBlock, Teleport, DevilDeal];
}
