using BV.ProgressiveEquipment;
using static BV.BVCharacterController;

namespace BV;

/// <param name="AutoAttackSpeed">The delay between two attacks.</param>
public readonly record struct StaticAttributesValues(
    int Health, int MaxMana, int ManaRegen, int MoveSpeed, int Power, int Armor, int CriticalChance, int CriticalDamage,
    int AutoAttackDamage, int AutoAttackSpeed);

/// <summary>The hero's attribute sheet between raids, at his level and, unless another is named, in his active career.</summary>
public sealed class StaticStatsController(UpgradableEquipmentController equipmentController)
{
    public static CharacterBaseStats GetBaseCharacterStats() => GetBaseCharacterStats(CurrentCareerType);

    public static CharacterBaseStats GetBaseCharacterStats(CareerType career) => Tables.Catalogue.Require<CharacterBaseStats>(
        Tables.Parameters.GetDefaultHeroCharacterParameters((int)career, Tables.Catalogue).GetCharacterBaseStatsID());

    public static StaticAttributesValues GetBaseAttributes() => GetAttributesWith(new());

    public StaticAttributesValues GetAttributes()
    {
        EngineLog.Info("GetAttributes. About to get WornGPEquipments.");
        return GetAttributes(CurrentCareerType);
    }

    public StaticAttributesValues GetAttributes(CareerType career) =>
        GetAttributesWith(equipmentController.GetWornGPEquipments(career), career);

    public static StaticAttributesValues GetAttributesWith(GPEquipmentSet worn) => GetAttributesWith(worn, CurrentCareerType);

    public static StaticAttributesValues GetAttributesWith(GPEquipmentSet worn, CareerType career)
    {
        var baseStats = GetBaseCharacterStats(career);
        var toAll = worn.GetTotalValueOfAttribute("AllBaseStats");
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
