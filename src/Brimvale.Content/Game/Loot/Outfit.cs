using BVModels;

namespace Brimvale.Content.Game;

/// <summary>What six pieces of one rarity and level add to a hero, all together and before set bonuses.</summary>
public readonly record struct Outfit(
    double Health, double Armor, double Power, double Attack, double Mana, double ManaRegen, double CriticalChance)
{
    public static Outfit Of(HeroRow hero, EquipmentRarity rarity, int level)
    {
        var quality = Growth.Rarity(rarity);
        return new(
            Health: quality * hero.Health * (.12 + .05 * level),
            Armor: quality * hero.Armor * (.15 + .025 * level),
            Power: quality * (8 + 2 * level),
            Attack: quality * hero.Attack * (.12 + .04 * level),
            Mana: quality * (8 + level),
            ManaRegen: quality * (100 + 15 * level),
            CriticalChance: quality * (10 + 2 * level));
    }

    /// <summary>Each place's two charms, and its share of the whole.</summary>
    public (CharmScriptable Charm, double Value)[] CharmsOf(EquipmentType place) => place switch
    {
        EquipmentType.HeadGear => [(Charms.Health, Health * .25), (Charms.Mana, Mana)],
        EquipmentType.Chest => [(Charms.Health, Health * .5), (Charms.Armor, Armor * .6)],
        EquipmentType.Greaves => [(Charms.Health, Health * .25), (Charms.Armor, Armor * .4)],
        EquipmentType.Gloves => [(Charms.Power, Power * .25), (Charms.CriticalChance, CriticalChance)],
        EquipmentType.Weapon => [(Charms.Power, Power * .5), (Charms.Attack, Attack)],
        _ => [(Charms.Power, Power * .25), (Charms.ManaRegen, ManaRegen)],
    };
}
