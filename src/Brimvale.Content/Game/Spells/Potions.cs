using BV.Gameplay;

namespace Brimvale.Content.Game;

/// <summary>Drunk at the camp before a fight, and refilled for every raid. A potion's rank is its owner's career level.</summary>
public static class Potions
{
    /// <summary>Long enough to outlast the walk into the arena and most of a wave.</summary>
    const int Lasting = 40_000;

    public static readonly NewSpellScriptable Heal = Potion(
        161, "potion-heal", "HealPotionSpell", "Cherry Cordial", "{HealPercentage}% of your health.",
        "Restores {HealPercentage}% of your health, and stains everything.", Share("HealPercentage", 35));

    public static readonly NewSpellScriptable Mana = Potion(
        162, "potion-mana", "ManaPotionSpell", "Blueberry Fizz", "{ManaPercentage}% of your mana.",
        "Restores {ManaPercentage}% of your mana. The hiccups pass.", Share("ManaPercentage", 45));

    public static readonly NewSpellScriptable Power = Potion(
        163, "potion-power", "PowerPotionSpell", "Ginger Kick",
        "{PowerPercentage}% more power for the group, for {[m]PowerBuffDuration} s.",
        "The whole group gains {PowerPercentage}% more power for {[m]PowerBuffDuration} s.",
        Share("PowerPercentage", 20), new("PowerBuffDuration", Lasting));

    public static readonly NewSpellScriptable Resistance = Potion(
        164, "potion-resistance", "ResistancePotionSpell", "Iron Tea",
        "{ResistancePercentage}% more armor for the group, for {[m]ResistanceBuffDuration} s.",
        "The whole group gains {ResistancePercentage}% more armor for {[m]ResistanceBuffDuration} s. Tastes of spoons.",
        Share("ResistancePercentage", 30), new("ResistanceBuffDuration", Lasting));

    public static readonly NewSpellScriptable Shield = Potion(165, "potion-shield", "ShieldPotionSpell", "Bubble Milk",
        "Shields of {ShieldPercentage}% of everybody's health, for {[m]ShieldDuration} s.",
        "Everybody gets a shield worth {ShieldPercentage}% of their health for {[m]ShieldDuration} s.",
        Share("ShieldPercentage", 10), new("ShieldDuration", Lasting));

    public static IEnumerable<NewSpellScriptable> All =>
        typeof(Potions).GetFields().Select(row => row.GetValue(null)).OfType<NewSpellScriptable>();

    /// <summary>Half as much again at the last level.</summary>
    static SpellCurveValue Share(string key, int percent) =>
        new(key, AnimationCurveDataScriptable.ByLevel(Growth.LastLevel, level => percent * (1 + 0.5 * level / Growth.LastLevel)));

    static NewSpellScriptable Potion(
        int id, string name, string script, string shownAs, string summary, string description,
        params SpellCurveValue[] values) => new(name)
        {
            spellID = id, SpellIdentifier = script, spellName = shownAs, shortSpellDescription = summary, spellDescription = description,
            castType = Spell.CastType.Self, targetType = CharacterBaseStats.TargetType.Allies,
            manaCost = 0, castDuration = 900, coolDownDuration = 0, projectileTravelDuration = 100, spellCurveValues = values,
        };
}
