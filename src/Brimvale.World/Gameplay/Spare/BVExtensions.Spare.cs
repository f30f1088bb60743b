using static BV.Gameplay.SpellEffect;

namespace BV.Gameplay;

public static partial class BVExtensions
{
    /// <summary>Empty for a statistic that no charm can have. Most attributes are named as their statistic is.</summary>
    public static string SpellEffectStatisticListToAttributeName(this StatisticList stat) => stat switch
    {
        <= StatisticList.None or StatisticList.Mana or > StatisticList.ManaStealPercent => "",
        StatisticList.MaxMana => GPAttributeFactory.Mana,
        StatisticList.ManaRegen => GPAttributeFactory.ManaRegeneration,
        StatisticList.AutoAttackSpeed => GPAttributeFactory.AutoAttackSpeed,
        StatisticList.AutoAttackSpeedPercent => GPAttributeFactory.AutoAttackSpeedPercent,
        _ => stat.ToString(),
    };
}
