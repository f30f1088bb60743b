/*
 * Converts statistics to the attribute names of charms, and engine units to game units.
 */
using static BV.Gameplay.SpellEffect;

namespace BV.Gameplay;

public static partial class BVExtensions
{
    /// <summary>Empty for a statistic that no charm can have.</summary>
    public static string SpellEffectStatisticListToAttributeName(this StatisticList stat) => Statistic.Of(stat)?.Attribute ?? "";

    /// <summary>
    /// The cast cuts towards zero: 2.7 game units become 2, and -2.7 become -2.
    /// </summary>
    public static int ToGameWorld(this float f) => (int)(f * GameParameters.worldUnitConversion);
    public static Vector3i ToGameWorld(this MyVector3 v) => new(v.x.ToGameWorld(), v.y.ToGameWorld(), v.z.ToGameWorld());
}
