using Stat = BV.Gameplay.GPAttributeFactory;

namespace Brimvale.Content.Game;

public static class Charms
{
    public static readonly CharmScriptable Health = Charm(201, "Health", Stat.Health, "charm-health");
    public static readonly CharmScriptable Armor = Charm(202, "Armor", Stat.Armor, "charm-armor");
    public static readonly CharmScriptable Power = Charm(203, "Power", Stat.Power, "charm-power");
    public static readonly CharmScriptable Mana = Charm(204, "Mana", Stat.Mana, "charm-mana");
    public static readonly CharmScriptable ManaRegen = Charm(205, "Mana per second", Stat.ManaRegeneration, "charm-mana-regen");
    public static readonly CharmScriptable Attack = Charm(206, "Attack", Stat.AutoAttackDamage, "charm-attack");

    public static readonly CharmScriptable MoreHealth = Charm(211, "Extra health", Stat.HealthPercent, "charm-health");
    public static readonly CharmScriptable MoreArmor = Charm(212, "Extra armor", Stat.ArmorPercent, "charm-armor");
    public static readonly CharmScriptable MorePower = Charm(213, "Extra power", Stat.PowerPercent, "charm-power");
    public static readonly CharmScriptable MoreMana = Charm(214, "Extra mana", Stat.ManaPercent, "charm-mana");
    public static readonly CharmScriptable MoreManaRegen = Charm(215, "Faster mana", Stat.ManaRegenerationPercent, "charm-mana-regen");
    public static readonly CharmScriptable Appetite = Charm(216, "Healing received", Stat.AdditionalHealPercent, "charm-health");
    public static readonly CharmScriptable LifeSteal = Charm(217, "Life steal", Stat.LifeStealPercent, "charm-attack");
    public static readonly CharmScriptable CoolDown = Charm(218, "Shorter cool-downs", Stat.CoolDownReduction, "charm-attack-speed");
    public static readonly CharmScriptable CastTime = Charm(219, "Faster casting", Stat.CastTimeReduction, "charm-attack-speed");

    // The character page shows a hero's own critical values under these two identifiers.
    public static readonly CharmScriptable CriticalChance = Charm(3979, "Critical chance", Stat.CriticalChance, "charm-critical-chance");
    public static readonly CharmScriptable CriticalDamage = Charm(3980, "Critical damage", Stat.CriticalDamage, "charm-critical-damage");

    static CharmScriptable Charm(int id, string shownAs, string attribute, Picture icon) =>
        new(attribute) { charmID = id, charmName = shownAs, attributeName = attribute, charmIcon = icon };
}
