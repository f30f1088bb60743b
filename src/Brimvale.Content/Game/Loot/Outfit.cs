using BVModels;
using Stat = BV.Gameplay.SpellEffect.StatisticList;

namespace Brimvale.Content.Game;

/// <summary>What six pieces of one rarity and level add to a hero, all together and before set bonuses.</summary>
public readonly record struct Outfit(
    double Health, double Armor, double Power, double Attack, double Mana, double ManaRegen, double CriticalChance)
{
    public static Outfit Of(HeroRow hero, EquipmentRarity rarity, int level)
    {
        var quality = Growth.Rarity(rarity);
        return new(
            Health: quality * hero.Health * (0.12 + 0.05 * level),
            Armor: quality * hero.Armor * (0.15 + 0.025 * level),
            Power: quality * (8 + 2 * level),
            Attack: quality * hero.Attack * (0.12 + 0.04 * level),
            Mana: quality * (8 + level),
            ManaRegen: quality * (100 + 15 * level),
            CriticalChance: quality * (10 + 2 * level));
    }

    /// <summary>Each place's two charms, and its share of the whole.</summary>
    public (Stat Raised, double Value)[] CharmsOf(EquipmentType place) => place switch
    {
        EquipmentType.HeadGear => [(Stat.Health, Health * 0.25), (Stat.MaxMana, Mana)],
        EquipmentType.Chest => [(Stat.Health, Health * 0.5), (Stat.Armor, Armor * 0.6)],
        EquipmentType.Greaves => [(Stat.Health, Health * 0.25), (Stat.Armor, Armor * 0.4)],
        EquipmentType.Gloves => [(Stat.Power, Power * 0.25), (Stat.CriticalChance, CriticalChance)],
        EquipmentType.Weapon => [(Stat.Power, Power * 0.5), (Stat.AutoAttackDamage, Attack)],
        _ => [(Stat.Power, Power * 0.25), (Stat.ManaRegen, ManaRegen)],
    };
}
