using BVModels;

namespace Brimvale.Content.Game;

/// <summary>
/// How everything grows, in one place. Tables give their numbers for level 0 or rank 0 and are stretched by these.
/// A hero who keeps up is about four times as strong at level 26; monsters are made to match.
/// </summary>
public static class Growth
{
    public const int LastLevel = 30;
    public const int LastSpellRank = 9;
    /// <summary>The last wave of the endless raid lies below this.</summary>
    public const int LastMonsterLevel = 60;
    public const int EquipmentRanks = 5, LevelsPerEquipmentRank = 6, LastEquipmentLevel = EquipmentRanks * LevelsPerEquipmentRank - 1;

    /// <summary>A monster's health against that of level 0, and from level 10 its damage.</summary>
    public static double Monster(int level) => 1 + 0.08 * level + 0.0018 * level * level;

    /// <summary>
    /// The first monsters last as long as they should, but hit softly: three friends who are still finding the buttons must live as well as
    /// one among the AI's heroes does.
    /// </summary>
    public static double MonsterDamage(int level) => Monster(level) * Math.Min(1, 0.4 + 0.06 * level);

    /// <summary>Armour must rise with the attacker's level to soften blows as much as before.</summary>
    public static double Armor(int level) => 1 + 0.05 * level;

    public static double Rarity(EquipmentRarity rarity) => 1 + 0.15 * (int)rarity;

    /// <summary>Damage and healing, which the caster's power multiplies as well.</summary>
    public static AnimationCurveDataScriptable Ranked(int value) => ByRank(value, value * 0.08);

    /// <summary>What power does not multiply must grow faster by rank to keep up.</summary>
    public static AnimationCurveDataScriptable SteeplyRanked(int value) => ByRank(value, value * 0.25);

    public static AnimationCurveDataScriptable ByRank(int value, double gain) =>
        AnimationCurveDataScriptable.ByLevel(LastSpellRank, rank => value + gain * rank);
}

/// <summary>What a player who keeps up has at a level. Gates are balanced against it, and AI team-mates are built to match it.</summary>
public readonly record struct Typical(int Level)
{
    public int SpellRank => Math.Min(Level / 3, Growth.LastSpellRank);

    public int EquipmentLevel => Math.Min(Level, Growth.LastEquipmentLevel);

    public EquipmentRarity Rarity => Level switch
    {
        < 4 => EquipmentRarity.Common,
        < 12 => EquipmentRarity.Uncommon,
        < 21 => EquipmentRarity.Rare,
        _ => EquipmentRarity.Epic,
    };
}
