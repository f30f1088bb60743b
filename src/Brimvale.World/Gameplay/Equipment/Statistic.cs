using System.Collections.Frozen;
using System.Collections.Immutable;
using static BV.Gameplay.SpellEffect;
using static BV.Gameplay.SpellEffect.StatisticList;
using static BV.Gameplay.StatisticUnit;

namespace BV.Gameplay;

public sealed partial class SpellEffect
{
    /// <summary>
    /// What equipment and effects can change. The numbers are stored in the game's data, so a new one goes to the end. What equipment can
    /// raise has a row in <see cref="Statistic.All"/>.
    /// </summary>
    public enum StatisticList
    {
        None, Health, ManaRegen, Armor, Mana, Power, CriticalDamage, DamageSensitivity, CriticalChance, MoveSpeed, MaxMana,
        AutoAttackDamage, AutoAttackSpeed, Shield, HealthPercent, ManaPercent, ManaRegenerationPercent, ArmorPercent, PowerPercent,
        AutoAttackSpeedPercent, AutoAttackDamagePercent, CoolDownReduction, CastTimeReduction, ThreatReduction, ThreatAugmentation,
        AdditionalHealPercent, LifeStealPercent, ManaStealPercent,
    }
}

/// <summary>What a charm's whole number counts, and so how players read it.</summary>
public enum StatisticUnit
{
    Points, Percent, PerMille,
    /// <summary>Thousandths of a blow, added to what every critical one deals.</summary>
    CriticalPerMille,
    /// <summary>Hundredths of a metre.</summary>
    Length,
    /// <summary>Thousandths of a point in a second.</summary>
    Flow,
    /// <summary>Attacks in 1000 seconds, written as if they were milliseconds less between two. No piece has it yet.</summary>
    Delay,
}

/// <summary>What the fight, the screens and the game's data know of one statistic of equipment.</summary>
/// <param name="Name">As it stands on pieces, and on the hero's page below his main figures.</param>
/// <param name="Meaning">A sentence without the amount.</param>
/// <param name="Icon">One that Art draws.</param>
public sealed record Statistic(StatisticList Own, StatisticUnit Unit, string Name, string Meaning, string Icon)
{
    /// <summary>The whole table, in the order of <see cref="GPAttributeFactory.AllAttributes"/>.</summary>
    public static readonly ImmutableArray<Statistic> All =
    [
        .. And(HealthPercent, "Extra health",
            new(Health, Points, "Health", "More health, to stay on your feet for longer.", "charm-health")),
        .. And(ManaPercent, "Extra mana",
            new(MaxMana, Points, "Mana", "More mana, to cast more spells in a row.", "charm-mana") { Attribute = "Mana" }),
        .. And(ManaRegenerationPercent, "Faster mana",
            new(ManaRegen, Flow, "Mana per second", "Your mana returns faster.", "charm-mana-regen") { Attribute = "ManaRegeneration" }),
        .. And(ArmorPercent, "Extra armor",
            new(Armor, Points, "Armor", "Softens every blow that you take.", "charm-armor")),
        .. And(PowerPercent, "Extra power",
            new(Power, Points, "Power", "Makes your spells hurt and heal more.", "charm-power")),
        new(Shield, Points, "Shield", "Takes the first blows of a raid for you.", "charm-armor"),
        new(CriticalChance, PerMille, "Critical chance", "How often your blows and spells are critical.", "charm-critical-chance"),
        new(CriticalDamage, CriticalPerMille, "Critical damage", "Makes your critical blows and spells stronger.", "charm-critical-damage"),
        new(DamageSensitivity, Points, "Thin skin", "Whatever hurts you hurts you more.", "charm-attack"),
        .. And(AutoAttackSpeedPercent, "Even faster blows",
            new(AutoAttackSpeed, Delay, "Faster blows", "The blows between your spells come sooner.", "charm-attack-speed")
            {
                Attribute = "AutoAttackDelay",
            }),
        new(MoveSpeed, Length, "Move speed", "You run faster.", "charm-move-speed"),
        .. And(AutoAttackDamagePercent, "Extra attack",
            new(AutoAttackDamage, Points, "Attack", "Damage of each blow that you strike between your spells.", "charm-attack")),
        new(None, Points, "All-rounder", "More health, mana, armor and power.", "charm-power")
        {
            Attribute = "AllBaseStats", Raises = [Armor, Power, Health, MaxMana],
        },
        new(CoolDownReduction, Percent, "Shorter cool-downs", "Your spells are ready again sooner.", "charm-attack-speed"),
        new(CastTimeReduction, Percent, "Faster casting", "You cast your spells faster.", "charm-attack-speed"),
        new(ThreatReduction, Percent, "Modesty", "Monsters would rather strike somebody else.", "charm-move-speed"),
        new(ThreatAugmentation, Percent, "Provocation", "Monsters would rather strike you than your friends.", "charm-attack"),
        new(AdditionalHealPercent, Percent, "Healing received", "Everything that heals you heals you more.", "charm-health"),
        new(LifeStealPercent, Percent, "Life steal", "This share of the damage that you deal heals you.", "charm-attack"),
        new(ManaStealPercent, Percent, "Mana steal", "This share of the damage that you deal comes back as mana.", "charm-mana"),
    ];

    static readonly FrozenDictionary<string, Statistic> ByAttribute = All.ToFrozenDictionary(statistic => statistic.Attribute);

    /// <summary>The name under which charms carry it.</summary>
    public string Attribute { get; init; } = $"{Own}";

    public ImmutableArray<StatisticList> Raises { get; init; } = [Own];

    /// <summary>What a percentage is taken of, and added to, once all that is no percentage is in it.</summary>
    public StatisticList ShareOf { get; init; }

    /// <summary>Null: characters have no such attribute.</summary>
    public static Statistic? Of(string? attribute) => attribute is null ? null : ByAttribute.GetValueOrDefault(attribute);

    /// <summary>Null: equipment cannot raise it.</summary>
    public static Statistic? Of(StatisticList own) => own == None ? null : All.FirstOrDefault(statistic => statistic.Own == own);

    /// <summary>A statistic, and the one that raises it by a percentage.</summary>
    static Statistic[] And(StatisticList percentage, string name, Statistic whole) =>
    [
        whole,
        whole with
        {
            Own = percentage, ShareOf = whole.Own, Raises = [percentage],
            Attribute = $"{whole.Attribute}Percent", Unit = Percent, Name = name,
        },
    ];
}
