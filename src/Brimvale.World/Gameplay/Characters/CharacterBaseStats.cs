namespace BV.Gameplay;

/// <summary>The statistics of a kind of character by level, and whom it fights from how far.</summary>
public sealed partial class CharacterBaseStats
{
    public enum TargetType { Enemies, Allies, Both }

    public required IntegerAnimationCurve maxHealth;
    public required IntegerAnimationCurve maxMana;
    /// <summary>Thousandths of a point per second.</summary>
    public required IntegerAnimationCurve manaRegen;
    public required IntegerAnimationCurve armor;
    public required IntegerAnimationCurve power;
    /// <summary>Thousandths.</summary>
    public required IntegerAnimationCurve criticalChance;
    /// <summary>Thousandths, on top of the game's least critical multiplier.</summary>
    public required IntegerAnimationCurve criticalDamage;
    public required IntegerAnimationCurve autoAttackDamage;
    /// <summary>Attacks in 1000 seconds, although its attribute is called a delay.</summary>
    public required IntegerAnimationCurve autoAttackSpeed;
    public required IntegerAnimationCurve moveSpeed;
    public required IntegerAnimationCurve backwardMoveSpeed;
    public required MinMaxRangeInt attackRange;
    public required MinMaxRangeInt autoAttackRange;
    /// <summary>How much of the top threat this character must exceed to take its place in another's table.</summary>
    public int aggroThreatPercentage;
    public TargetType firstTargetType;
    public TargetType targetType;

    public int GetStatValueAtLevel(string? statName, int level)
    {
        var curve = statName switch
        {
            GPAttributeFactory.Health => maxHealth,
            GPAttributeFactory.Mana => maxMana,
            GPAttributeFactory.ManaRegeneration => manaRegen,
            GPAttributeFactory.Armor => armor,
            GPAttributeFactory.Power => power,
            GPAttributeFactory.CriticalChance => criticalChance,
            GPAttributeFactory.CriticalDamage => criticalDamage,
            GPAttributeFactory.AutoAttackSpeed => autoAttackSpeed,
            GPAttributeFactory.AutoAttackDamage => autoAttackDamage,
            GPAttributeFactory.MoveSpeed => moveSpeed,
            GPAttributeFactory.BackwardMoveSpeed => backwardMoveSpeed,
            _ => null,
        };
        if (curve is null) CoreDebug.LogError($"[Gameplay][CharacterBaseStats] stat {statName} unknown.");
        return curve?.Evaluate(level) ?? 0;
    }
}
