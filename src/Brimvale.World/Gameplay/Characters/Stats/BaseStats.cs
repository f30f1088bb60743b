/*
 * Adds up a character's base statistics once, in the constructor: the kind's curves at the given
 * level come first, charms raise them, and percentages of those sums follow. The results sit in
 * one array, indexed by the number of the StatisticList member and read through the indexer.
 */
using static BV.Gameplay.SpellEffect;

namespace BV.Gameplay;

/// <summary>What a character's kind, level and charms add up to. Fixed for its life.</summary>
public sealed class BaseStats
{
    static readonly int Count = Enum.GetValues<StatisticList>().Length;

    readonly int[] values = new int[Count];

    /// <summary>
    /// With 200 health from the curve, 50 from a charm and a share of 10 percent, health ends at
    /// 250 + 25 = 275.
    /// </summary>
    public BaseStats(CharacterBaseStats kind, int level, List<GPCharm> charms)
    {
        values[(int)StatisticList.Health] = kind.maxHealth.Evaluate(level);
        values[(int)StatisticList.MaxMana] = kind.maxMana.Evaluate(level);
        values[(int)StatisticList.ManaRegen] = kind.manaRegen.Evaluate(level);
        values[(int)StatisticList.Armor] = kind.armor.Evaluate(level);
        values[(int)StatisticList.Power] = kind.power.Evaluate(level);
        values[(int)StatisticList.AutoAttackDamage] = kind.autoAttackDamage.Evaluate(level);
        values[(int)StatisticList.AutoAttackSpeed] = kind.autoAttackSpeed.Evaluate(level);
        values[(int)StatisticList.CriticalChance] = kind.criticalChance.Evaluate(level);
        values[(int)StatisticList.CriticalDamage] = kind.criticalDamage.Evaluate(level);
        values[(int)StatisticList.MoveSpeed] = kind.moveSpeed.Evaluate(level);
        values[(int)StatisticList.DamageSensitivity] = 100;
        BackwardMoveSpeed = kind.backwardMoveSpeed.Evaluate(level);

        // Each charm is truncated by itself before it is added: two charms of 1.5 raise a
        // statistic by 2, not by 3.
        foreach (var charm in charms) Apply(charm.AttributeName, Rational.Floor(charm.charmValue));

        // Percentages come last, so they raise the flat charms too.
        foreach (var share in Statistic.All)
            if (share.ShareOf != StatisticList.None) values[(int)share.ShareOf] += this[share.ShareOf].Percent(this[share.Own]);
    }

    public int BackwardMoveSpeed { get; }

    public int this[StatisticList statistic] => values[(int)statistic];

    /// <summary>
    /// One attribute may raise several statistics, each by the full amount. An unknown one is
    /// logged and changes nothing.
    /// </summary>
    void Apply(string? attribute, int amount)
    {
        if (Statistic.Of(attribute) is { } statistic) foreach (var raised in statistic.Raises) values[(int)raised] += amount;
        else CoreDebug.LogError($"[Character.Stats] Charm attribute {attribute} cannot be applied on Characters.");
    }
}
