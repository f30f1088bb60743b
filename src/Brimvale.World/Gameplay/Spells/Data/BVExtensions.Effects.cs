using static BV.Gameplay.SpellEffect;

namespace BV.Gameplay;

public static partial class BVExtensions
{
    public static bool Hurts(this EffectType type) => type is EffectType.Damage or EffectType.Debuff or EffectType.Dot;

    /// <summary>Empty for a statistic that no charm can have.</summary>
    public static string SpellEffectStatisticListToAttributeName(this StatisticList stat) => Statistic.Of(stat)?.Attribute ?? "";
}
