using BV.ProgressiveEquipment;
using static BV.BVCharacterController;

namespace BV;

/// <param name="AutoAttackSpeed">The delay between two attacks.</param>
public readonly record struct StaticAttributesValues(
    int Health, int MaxMana, int ManaRegen, int MoveSpeed, int Power, int Armor, int CriticalChance, int CriticalDamage,
    int AutoAttackDamage, int AutoAttackSpeed);

/// <summary>The hero's attribute sheet between raids, in his active career and at his level.</summary>
public sealed class StaticStatsController(UpgradableEquipmentController equipmentController)
{
    public static CharacterBaseStats GetBaseCharacterStats() => Tables.Catalogue.Require<CharacterBaseStats>(
        Tables.Parameters.GetDefaultHeroCharacterParameters((int)CurrentCareerType, Tables.Catalogue).GetCharacterBaseStatsID());

    public static StaticAttributesValues GetBaseAttributes() => GetAttributesWith(new());

    public StaticAttributesValues GetAttributes() => GetAttributesWith(equipmentController.GetWornGPEquipments(CurrentCareerType));

    public static StaticAttributesValues GetAttributesWith(GPEquipmentSet worn)
    {
        var (baseStats, toAll) = (GetBaseCharacterStats(), worn.GetTotalValueOfAttribute("AllBaseStats"));
        return new(
            Health: Scaled("Health", toAll),
            MaxMana: Scaled("Mana", toAll),
            ManaRegen: Scaled("ManaRegeneration", 0),
            MoveSpeed: Flat("MoveSpeed", 0),
            Power: Scaled("Power", toAll),
            Armor: Scaled("Armor", toAll),
            CriticalChance: Flat("CriticalChance", toAll),
            CriticalDamage: Flat("CriticalDamage", toAll),
            AutoAttackDamage: Scaled("AutoAttackDamage", toAll),
            AutoAttackSpeed: Scaled("AutoAttackDelay", toAll));

        int Flat(string stat, int bonus) => baseStats.GetStatValueAtLevel(stat, Level) + worn.GetTotalValueOfAttribute(stat) + bonus;

        int Scaled(string stat, int bonus)
        {
            var total = Flat(stat, bonus);
            return total + total * worn.GetTotalValueOfAttribute($"{stat}Percent") / 100;
        }
    }
}
