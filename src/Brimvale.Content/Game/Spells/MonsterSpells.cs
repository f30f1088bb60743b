using static BV.Gameplay.CharacterBaseStats.TargetType;
using static BV.Gameplay.Spell.CastType;

namespace Brimvale.Content.Game;

/// <summary>
/// Monsters' spells have no ranks: they grow with their caster's power. The worse a spell is, the longer it is cast, so that it can be
/// interrupted. Only healing costs mana, and monsters never regain any: no fight can go on for ever.
/// </summary>
public static class MonsterSpells
{
    public static IEnumerable<NewSpellScriptable> All =>
        typeof(MonsterSpells).GetFields().Select(row => row.GetValue(null)).OfType<NewSpellScriptable>();

    public static readonly NewSpellScriptable StrongHit = new("foe-strong-hit")
    {
        spellID = 171, SpellIdentifier = "GoblinStrongHitSpell", spellName = "Cheap Shot",
        shortSpellDescription = "A hard hit.", spellDescription = "Winds up where everybody can see it, and hits for {DamageValue} damage.",
        manaCost = 0, castDuration = 900, coolDownDuration = 7000, Reach = Reach.Arm, projectileTravelDuration = 0,
        spellCurveValues = [new("DamageValue", 165)],
    };

    public static readonly NewSpellScriptable Whirl = new("foe-whirl")
    {
        spellID = 172, SpellIdentifier = "GoblinBladestormSpell", spellName = "Tantrum",
        shortSpellDescription = "Hits all nearby.",
        spellDescription = "Spins, and hits heroes nearby {NbHits} times for {DamageValue} damage. Spread out!",
        manaCost = 0, castDuration = 2400, coolDownDuration = 14000, Reach = Reach.Arm,
        spellCurveValues = [new("DamageValue", 75), new("NbHits", 4), new("AOERadius", 280)],
    };

    public static readonly NewSpellScriptable HeavyHit = new("foe-heavy-hit")
    {
        spellID = 173, SpellIdentifier = "FatGoblinStrongHitSpell", spellName = "Wallop",
        shortSpellDescription = "A very hard hit.", spellDescription = "Takes its time, then deals {DamageValue} damage.",
        manaCost = 0, castDuration = 1800, coolDownDuration = 9000, Reach = Reach.Arm, projectileTravelDuration = 0,
        spellCurveValues = [new("DamageValue", 390)],
    };

    public static readonly NewSpellScriptable Bonk = new("foe-bonk")
    {
        spellID = 174, SpellIdentifier = "FatGoblinStunSpell", spellName = "Bonk",
        shortSpellDescription = "Stuns a hero.", spellDescription = "Shows a hero the stars for {[m]StunDuration} s.",
        manaCost = 0, castDuration = 1200, coolDownDuration = 15000, Reach = Reach.Arm, projectileTravelDuration = 0,
        spellCurveValues = [new("StunDuration", 2000)],
    };

    public static readonly NewSpellScriptable Bolt = new("foe-bolt")
    {
        spellID = 175, SpellIdentifier = "ShamanFireballSpell", spellName = "Nasty Surprise",
        shortSpellDescription = "A bolt at one hero.", spellDescription = "Throws something unpleasant for {DamageValue} damage.",
        manaCost = 0, castDuration = 1600, coolDownDuration = 6000, Reach = Reach.WholeArena, projectileTravelDuration = 500,
        spellCurveValues = [new("DamageValue", 230)],
    };

    public static readonly NewSpellScriptable BoltAll = new("foe-bolt-all")
    {
        spellID = 176, SpellIdentifier = "ShamanFireballAllSpell", spellName = "Some for Everyone",
        shortSpellDescription = "A bolt at every hero.",
        spellDescription = "Deals {DamageValue} damage to every hero, unless somebody interrupts.",
        manaCost = 0, castDuration = 3000, coolDownDuration = 15000, castType = Self, targetType = Both, projectileTravelDuration = 600,
        spellCurveValues = [new("DamageValue", 175)],
    };

    public static readonly NewSpellScriptable Cage = new("foe-cage")
    {
        spellID = 177, SpellIdentifier = "ShamanShadowCageSpell", spellName = "Stay for Tea",
        shortSpellDescription = "Roots a hero.", spellDescription = "Keeps a hero on the spot for {[m]RootDuration} s. It insists.",
        manaCost = 0, castDuration = 1000, coolDownDuration = 16000, Reach = Reach.WholeArena, projectileTravelDuration = 300,
        spellCurveValues = [new("RootDuration", 3500)],
    };

    public static readonly NewSpellScriptable GreatHeal = new("foe-great-heal")
    {
        spellID = 178, SpellIdentifier = "DruidGreatHealSpell", spellName = "There, There",
        shortSpellDescription = "Heals a monster.", spellDescription = "Undoes {HealValue} points of your hard work.",
        manaCost = 20, castDuration = 2500, coolDownDuration = 7000, Reach = Reach.WholeArena, targetType = Allies,
        projectileTravelDuration = 300,
        spellCurveValues = [new("HealValue", 340)],
    };

    public static readonly NewSpellScriptable HealAll = new("foe-heal-all")
    {
        spellID = 179, SpellIdentifier = "DruidHealAllSpell", spellName = "Group Therapy",
        shortSpellDescription = "Heals all monsters.", spellDescription = "Every monster feels heard, and {HealValue} health better.",
        manaCost = 20, castDuration = 3000, coolDownDuration = 14000, castType = Self, targetType = Both, projectileTravelDuration = 300,
        spellCurveValues = [new("HealValue", 200)],
    };

    public static readonly NewSpellScriptable Punch = new("foe-punch")
    {
        spellID = 180, SpellIdentifier = "JungleKingPunchSpell", spellName = "Royal Handshake",
        shortSpellDescription = "A crushing blow.", spellDescription = "Greets one hero firmly, for {DamageValue} damage.",
        manaCost = 0, castDuration = 1600, coolDownDuration = 8000, Reach = Reach.Arm, projectileTravelDuration = 0,
        spellCurveValues = [new("DamageValue", 665)],
    };

    public static readonly NewSpellScriptable Barrage = new("foe-barrage")
    {
        spellID = 181, SpellIdentifier = "JungleKingProjectilesSpell", spellName = "Food Fight",
        shortSpellDescription = "Hits every hero.", spellDescription = "Empties the larder over all heroes, for {DamageValue} damage each.",
        manaCost = 0, castDuration = 2400, coolDownDuration = 14000, castType = Self, targetType = Both, projectileTravelDuration = 700,
        spellCurveValues = [new("DamageValue", 345)],
    };

    public static readonly NewSpellScriptable Roar = new("foe-roar")
    {
        spellID = 182, SpellIdentifier = "JungleKingStunAllSpell", spellName = "Indoor Voice",
        shortSpellDescription = "Stuns every hero.",
        spellDescription = "Stuns all heroes for {[m]StunDuration} s. The outdoor voice is worse.",
        manaCost = 0, castDuration = 2000, coolDownDuration = 22000, castType = Self, targetType = Both, projectileTravelDuration = 200,
        spellCurveValues = [new("StunDuration", 2200)],
    };

    public static readonly NewSpellScriptable Feast = new("foe-feast")
    {
        spellID = 183, SpellIdentifier = "JungleKingHealSpell", spellName = "Snack Break",
        shortSpellDescription = "The boss heals.", spellDescription = "Eats {HealValue} health back, unless somebody spoils the meal.",
        manaCost = 40, castDuration = 3500, coolDownDuration = 22000, castType = Self, targetType = Both, projectileTravelDuration = 0,
        spellCurveValues = [new("HealValue", 600)],
    };
}
