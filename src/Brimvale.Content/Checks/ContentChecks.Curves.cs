/*
 * Finds curves that lack a key at a level the game can ask for. Curves derives the last such level
 * from the type of the curve's owner, and FirstLevelWithoutKey returns the first level without a
 * key, or null if the curve will do. Falloff curves are left out, since their keys stand for
 * distances.
 */
namespace Brimvale.Content.Checks;

static partial class ContentChecks
{
    /// <summary>The one spell curve that is a shape over distance rather than a value by rank.</summary>
    const string FalloffCurve = "DamageFallback";

    /// <summary>Every curve is a constant or has a key at each level or rank at which the game can read it.</summary>
    static void Curves(AssetIndex index)
    {
        var game = index.Game;
        // Gathered beforehand, because the walk below meets a curve without the valueName that
        // marks it as a falloff.
        var shapes = index.Values<SpellCurveValue>().Where(entry => entry.Value.valueName == FalloffCurve)
            .Select(entry => entry.Value.curve).ToHashSet();
        // A spell without an entry yields an empty group here, and so a last rank of 0.
        var lastRanks = game.SpellUpgrades.ToLookup(upgrades => upgrades.spell, upgrades => upgrades.spellUpgradesCosts?.Length ?? 0);
        foreach (var (owner, member, curve) in index.Values<AnimationCurveDataScriptable>().Where(entry => !shapes.Contains(entry.Value)))
        {
            // Levels count from 0, so a piece with 10 levels ends at 9. A spell starts at rank 0
            // and gains one with each step, so 4 steps end at rank 4 and nothing is subtracted.
            var lastLevel = owner switch
            {
                NewSpellScriptable spell => lastRanks[spell].FirstOrDefault(),
                CharacterBaseStatsScriptable => game.Levels.globalLevels.Length,
                EquipmentScriptable piece => (piece.Ranks?.TotalLevels ?? 0) - 1,
                EquipmentSetScriptable set => set.equipmentRanksDatasScriptable.equipmentRanksDatas.Length - 1,
                EquipmentRanksDatasScriptable ranks when curve == ranks.equipmentXPRequiredToLevelUpCurve => ranks.TotalLevels - 1,
                EquipmentRanksDatasScriptable ranks => ranks.equipmentRanksDatas.Length - 1,
                _ => 0,
            };
            if (FirstLevelWithoutKey(curve, lastLevel) is { } level)
                owner.Report($"Its {member} has no key at level {level}.", $"write it as a plain number, or ByLevel up to {lastLevel}.");
        }
    }

    static int? FirstLevelWithoutKey(AnimationCurveDataScriptable curve, int lastLevel)
    {
        // Even a constant needs two keys: none returns level 0, and a single one returns level 1.
        if (curve.curve.keys.Length < 2) return curve.curve.keys.Length;
        var keys = curve.ToIntegerAnimationCurve().keys;
        // Keys must stand at 0, 1, 2 and so on without a hole; times of 0, 1, 3 return 2.
        for (var level = 0; level < keys.Length; level++)
            if (keys[level].time != level) return level;
        // A constant passes at any length. Otherwise 3 keys cover levels 0 to 2, so a last level
        // of 3 returns 3.
        var constant = keys.All(key => key.value == keys[0].value);
        return constant || keys.Length > lastLevel ? null : keys.Length;
    }
}
