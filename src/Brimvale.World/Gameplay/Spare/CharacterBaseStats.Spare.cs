/*
 * Reads a base stat by its spell-effect enum value, translated to the attribute name that the
 * other overload takes.
 */
namespace BV.Gameplay;

public sealed partial class CharacterBaseStats
{
    public int GetStatValueAtLevel(SpellEffect.StatisticList stat, int level) =>
        GetStatValueAtLevel(BVExtensions.SpellEffectStatisticListToAttributeName(stat), level);
}
