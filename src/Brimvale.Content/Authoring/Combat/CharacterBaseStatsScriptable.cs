using BV.Gameplay;

namespace Brimvale.Content.Authoring;

public sealed class CharacterBaseStatsScriptable(string name, [CallerFilePath] string file = "") : ScriptableGameData(name, file)
{
    public int characterBaseStatsID { get => Identifier; init => Identifier = value; }
    public required AnimationCurveDataScriptable healthCurve { get; init; }
    /// <summary>Thousandths of a point per second.</summary>
    public required AnimationCurveDataScriptable manaRegenCurve { get; init; }
    public required AnimationCurveDataScriptable maxManaCurve { get; init; }
    public required AnimationCurveDataScriptable armorCurve { get; init; }
    public required AnimationCurveDataScriptable powerCurve { get; init; }
    public required AnimationCurveDataScriptable criticalChanceCurve { get; init; }
    public required AnimationCurveDataScriptable criticalDamageCurve { get; init; }
    /// <summary>The distances that the character tries to keep to its target.</summary>
    public required MinMaxRangeInt attackRange { get; init; }
    public required MinMaxRangeInt autoAttackRange { get; init; }
    /// <summary>Attacks in 1000 seconds.</summary>
    public required AnimationCurveDataScriptable autoAttackSpeedCurve { get; init; }
    public AnimationCurveDataScriptable autoAttackDamageCurve { get; init; } = 0;
    public required AnimationCurveDataScriptable moveSpeedCurve { get; init; }
    public required AnimationCurveDataScriptable backwardMoveSpeedCurve { get; init; }
    /// <summary>How much of the leader's threat this character must gather before an enemy turns to it.</summary>
    public int aggroThreatPercentage { get; init; } = 110;
    public CharacterBaseStats.TargetType firstTargetType { get; init; }
    public CharacterBaseStats.TargetType targetType { get; init; }

    public override object GenerateDataObject() => GenerateCharacterBaseStats();

    public CharacterBaseStats GenerateCharacterBaseStats() => new()
    {
        maxHealth = healthCurve.ToIntegerAnimationCurve(),
        maxMana = maxManaCurve.ToIntegerAnimationCurve(),
        manaRegen = manaRegenCurve.ToIntegerAnimationCurve(),
        armor = armorCurve.ToIntegerAnimationCurve(),
        power = powerCurve.ToIntegerAnimationCurve(),
        criticalChance = criticalChanceCurve.ToIntegerAnimationCurve(),
        criticalDamage = criticalDamageCurve.ToIntegerAnimationCurve(),
        autoAttackSpeed = autoAttackSpeedCurve.ToIntegerAnimationCurve(),
        autoAttackDamage = autoAttackDamageCurve.ToIntegerAnimationCurve(),
        moveSpeed = moveSpeedCurve.ToIntegerAnimationCurve(),
        backwardMoveSpeed = backwardMoveSpeedCurve.ToIntegerAnimationCurve(),
        attackRange = attackRange,
        autoAttackRange = autoAttackRange,
        aggroThreatPercentage = aggroThreatPercentage,
        firstTargetType = firstTargetType,
        targetType = targetType,
    };
}
