using BV.Gameplay;
using static BV.Gameplay.SpellEffect.StatisticList;
using Stat = BV.Gameplay.SpellEffect.StatisticList;

namespace Brimvale.Content.Game;

/// <summary>By these, pieces and sets raise a statistic. What is told of them stands in its row of <see cref="Statistic.All"/>.</summary>
public static class Charms
{
    /// <summary>The first charms' identifiers. The hero's page lists his own critical values under the last two.</summary>
    static readonly Dictionary<Stat, int> Identifiers = new()
    {
        [Health] = 201, [Armor] = 202, [Power] = 203, [MaxMana] = 204, [ManaRegen] = 205, [AutoAttackDamage] = 206,
        [HealthPercent] = 211, [ArmorPercent] = 212, [PowerPercent] = 213, [ManaPercent] = 214, [ManaRegenerationPercent] = 215,
        [AdditionalHealPercent] = 216, [LifeStealPercent] = 217, [CoolDownReduction] = 218, [CastTimeReduction] = 219,
        [CriticalChance] = 3979, [CriticalDamage] = 3980,
    };

    static readonly Dictionary<Stat, CharmScriptable> ByStatistic = Enum.GetValues<Stat>().ToDictionary(raised => raised, Make);

    public static CharmScriptable Of(Stat raised) => ByStatistic[raised];

    static CharmScriptable Make(Stat raised)
    {
        // A statistic without a row gets an attribute that none has, which the checks report as soon as something raises it.
        var row = Statistic.Of(raised)
            ?? new(raised, StatisticUnit.Points, $"{raised}", "", "unknown") { Attribute = $"StatisticList.{raised}" };
        return new(row.Attribute)
        {
            charmID = Identifiers.GetValueOrDefault(raised, 400 + (int)raised),
            charmName = row.Name, attributeName = row.Attribute, charmIcon = row.Icon,
        };
    }
}
