/*
 * Names the attributes that charms refer to by text, and lists those that have a row in the
 * Statistic table. The list is built from that table and keeps its order, so adding a constant
 * here does not extend it: a new charm attribute needs a row there. Statistic.Of finds a row by
 * the same text, so a constant and the Attribute of its row must match letter for letter.
 */
using System.Collections.Immutable;

namespace BV.Gameplay;

/// <summary>The names of attributes, as charms carry them in the game's data.</summary>
public static partial class GPAttributeFactory
{
    public const string Health = "Health";
    public const string HealthPercent = "HealthPercent";
    /// <summary>
    /// No row of the Statistic table carries this name, so Statistic.Of gives null for it.
    /// </summary>
    public const string HealthRegeneration = "HealthRegeneration";
    public const string Shield = "Shield";
    /// <summary>
    /// The statistic behind this name is MaxMana; its row sets the attribute to "Mana" by hand.
    /// </summary>
    public const string Mana = "Mana";
    public const string ManaPercent = "ManaPercent";
    public const string ManaRegeneration = "ManaRegeneration";
    public const string ManaRegenerationPercent = "ManaRegenerationPercent";
    public const string Armor = "Armor";
    public const string ArmorPercent = "ArmorPercent";
    public const string Power = "Power";
    public const string PowerPercent = "PowerPercent";
    public const string CriticalChance = "CriticalChance";
    public const string CriticalDamage = "CriticalDamage";
    public const string DamageSensitivity = "DamageSensitivity";
    public const string MinAttackRange = "MinAttackRange";
    public const string MaxAttackRange = "MaxAttackRange";
    /// <summary>
    /// The text says delay where the constant says speed. The row of AutoAttackSpeed uses the same
    /// text, and its percentage twin appends "Percent" to it.
    /// </summary>
    public const string AutoAttackSpeed = "AutoAttackDelay";
    public const string AutoAttackSpeedPercent = "AutoAttackDelayPercent";
    public const string AutoAttackDamage = "AutoAttackDamage";
    public const string AutoAttackDamagePercent = "AutoAttackDamagePercent";
    public const string MoveSpeed = "MoveSpeed";
    public const string BackwardMoveSpeed = "BackwardMoveSpeed";
    /// <summary>
    /// One charm of this name raises armor, power, health and maximum mana together, as its row's
    /// Raises tells.
    /// </summary>
    public const string AllBaseStats = "AllBaseStats";
    public const string Stun = "Stun";
    public const string AntiStun = "AntiStun";
    public const string Root = "Root";
    public const string AntiRoot = "AntiRoot";
    public const string Silence = "Silence";
    public const string AntiSilence = "AntiSilence";
    public const string CoolDownReduction = "CoolDownReduction";
    public const string CastTimeReduction = "CastTimeReduction";
    public const string ThreatReduction = "ThreatReduction";
    public const string ThreatAugmentation = "ThreatAugmentation";
    public const string AdditionalHealPercent = "AdditionalHealPercent";
    public const string LifeStealPercent = "LifeStealPercent";
    public const string ManaStealPercent = "ManaStealPercent";

    /// <summary>The attributes that a charm can change on a character.</summary>
    public static readonly ImmutableArray<string> AllAttributes = [.. Statistic.All.Select(statistic => statistic.Attribute)];
}
