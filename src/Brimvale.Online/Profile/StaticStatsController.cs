using BV.ProgressiveEquipment;
using static BV.BVCharacterController;
using Attributes = BV.Gameplay.GPAttributeFactory;
using Stat = BV.Gameplay.SpellEffect.StatisticList;

namespace BV;

/// <param name="AutoAttackSpeed">Attacks in 1000 seconds.</param>
public readonly record struct StaticAttributesValues(
    int Health, int MaxMana, int ManaRegen, int MoveSpeed, int Power, int Armor, int CriticalChance, int CriticalDamage,
    int AutoAttackDamage, int AutoAttackSpeed);

/// <summary>
/// The hero's attribute sheet between raids: what a fight would give him at his level and, unless another is named, in his active career.
/// </summary>
public sealed class StaticStatsController(UpgradableEquipmentController equipmentController)
{
    /// <summary>A bonus to all base stats raises these on the sheet, but not in a fight.</summary>
    static readonly string[] RaisedHereToo =
        [Attributes.CriticalChance, Attributes.CriticalDamage, Attributes.AutoAttackDamage, Attributes.AutoAttackSpeed];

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
        var charms = worn.GetAllCharms();
        foreach (var toAll in charms.FindAll(charm => charm.AttributeName == Attributes.AllBaseStats))
            charms.AddRange(RaisedHereToo.Select(raised => new GPCharm(raised, toAll.charmValue)));
        var stats = new BaseStats(GetBaseCharacterStats(career), Level, charms);
        return new(
            Health: stats[Stat.Health], MaxMana: stats[Stat.MaxMana], ManaRegen: stats[Stat.ManaRegen], MoveSpeed: stats[Stat.MoveSpeed],
            Power: stats[Stat.Power], Armor: stats[Stat.Armor],
            CriticalChance: stats[Stat.CriticalChance], CriticalDamage: stats[Stat.CriticalDamage],
            AutoAttackDamage: stats[Stat.AutoAttackDamage], AutoAttackSpeed: stats[Stat.AutoAttackSpeed]);
    }
}
