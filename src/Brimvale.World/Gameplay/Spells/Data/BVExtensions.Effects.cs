/*
 * Sorts effect types into harmful and other: Damage, Debuff and Dot hurt.
 */
using static BV.Gameplay.SpellEffect;

namespace BV.Gameplay;

public static partial class BVExtensions
{
    public static bool Hurts(this EffectType type) => type is EffectType.Damage or EffectType.Debuff or EffectType.Dot;
}
