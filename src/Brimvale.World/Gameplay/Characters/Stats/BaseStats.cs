using Name = BV.Gameplay.GPAttributeFactory;

namespace BV.Gameplay;

/// <summary>What a character's kind, level and charms add up to. Fixed for its life.</summary>
sealed class BaseStats
{
    public int maxHealth, maxMana, manaRegen, armor, power, shield;
    public int autoAttackDamage, autoAttackSpeed, criticalChance, criticalDamage, moveSpeed, backwardMoveSpeed;
    public int damageSensitivity = 100;
    public int coolDownReductionPercent, castTimeReductionPercent, attackThreatMultiplierPercent;
    public int additionalHealPercent, lifeStealPercent, manaStealPercent;

    int healthPercent, manaPercent, manaRegenPercent, armorPercent, powerPercent;
    int autoAttackSpeedPercent, autoAttackDamagePercent;

    public BaseStats(CharacterBaseStats kind, int level, List<GPCharm> charms)
    {
        maxHealth = kind.maxHealth.Evaluate(level);
        maxMana = kind.maxMana.Evaluate(level);
        manaRegen = kind.manaRegen.Evaluate(level);
        armor = kind.armor.Evaluate(level);
        power = kind.power.Evaluate(level);
        autoAttackDamage = kind.autoAttackDamage.Evaluate(level);
        criticalChance = kind.criticalChance.Evaluate(level);
        criticalDamage = kind.criticalDamage.Evaluate(level);
        autoAttackSpeed = kind.autoAttackSpeed.Evaluate(level);
        moveSpeed = kind.moveSpeed.Evaluate(level);
        backwardMoveSpeed = kind.backwardMoveSpeed.Evaluate(level);

        foreach (var charm in charms) ApplyCharm(charm.AttributeName, Rational.Floor(charm.charmValue));

        // Percentages come last, so they raise the flat charms too.
        maxHealth += maxHealth.Percent(healthPercent);
        maxMana += maxMana.Percent(manaPercent);
        manaRegen += manaRegen.Percent(manaRegenPercent);
        armor += armor.Percent(armorPercent);
        power += power.Percent(powerPercent);
        autoAttackSpeed += autoAttackSpeed.Percent(autoAttackSpeedPercent);
        autoAttackDamage += autoAttackDamage.Percent(autoAttackDamagePercent);
    }

    void ApplyCharm(string? attribute, int amount)
    {
        switch (attribute)
        {
            case Name.Armor: armor += amount; break;
            case Name.Power: power += amount; break;
            case Name.DamageSensitivity: damageSensitivity += amount; break;
            case Name.CriticalChance: criticalChance += amount; break;
            case Name.CriticalDamage: criticalDamage += amount; break;
            case Name.MoveSpeed: moveSpeed += amount; break;
            case Name.AutoAttackDamage: autoAttackDamage += amount; break;
            case Name.AutoAttackSpeed: autoAttackSpeed += amount; break;
            case Name.Mana: maxMana += amount; break;
            case Name.ManaRegeneration: manaRegen += amount; break;
            case Name.Health: maxHealth += amount; break;
            case Name.Shield: shield += amount; break;
            case Name.AllBaseStats:
                armor += amount;
                power += amount;
                maxHealth += amount;
                maxMana += amount;
                break;
            case Name.HealthPercent: healthPercent += amount; break;
            case Name.ManaPercent: manaPercent += amount; break;
            case Name.ManaRegenerationPercent: manaRegenPercent += amount; break;
            case Name.ArmorPercent: armorPercent += amount; break;
            case Name.PowerPercent: powerPercent += amount; break;
            case Name.AutoAttackSpeedPercent: autoAttackSpeedPercent += amount; break;
            case Name.AutoAttackDamagePercent: autoAttackDamagePercent += amount; break;
            case Name.CoolDownReduction: coolDownReductionPercent += amount; break;
            case Name.CastTimeReduction: castTimeReductionPercent += amount; break;
            case Name.ThreatReduction: attackThreatMultiplierPercent -= amount; break;
            case Name.ThreatAugmentation: attackThreatMultiplierPercent += amount; break;
            case Name.AdditionalHealPercent: additionalHealPercent += amount; break;
            case Name.LifeStealPercent: lifeStealPercent += amount; break;
            case Name.ManaStealPercent: manaStealPercent += amount; break;
            default: CoreDebug.LogError($"[Character.Stats] Charm attribute {attribute} cannot be applied on Characters."); break;
        }
    }
}
