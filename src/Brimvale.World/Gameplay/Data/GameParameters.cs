namespace BV.Gameplay;

/// <summary>The game's tuning, read from GameParameters.json and never changed. Durations are milliseconds, distances game units.</summary>
public sealed partial class GameParameters
{
    /// <summary>Game units in one engine unit.</summary>
    public const int worldUnitConversion = 100;

    /// <summary>Which catalogue of ObjectMappers.json holds.</summary>
    public int objectMapperVersion;

    // Time
    public int inRaidTargetFrameRate = 30;
    public int metaGameTargetFrameRate = 40;
    public int ticksPerSecond;
    public int driftingClockMinimumTicks;
    public int driftingClockMaximumTicks;

    /// <summary>From a player's input to the tick in which it acts.</summary>
    public int standardActionDelay;

    /// <summary>The number of ticks between two that carry a state hash.</summary>
    public int serverStateHashFrequency = 200;

    // The fight
    public int nearOutOfRangeOffset;
    public Rational allyHealthPercentageToTriggerTargetChange;
    public int delayBetweenDirectionChangeWhenFear;
    public int serverPortNumber;
    public int nbHeroes;

    // How long AI heroes take to make up their minds
    public int useItemAIMinDelay, useItemAIMaxDelay;
    public int useAnotherItemAIChance; // percent
    public int maxItemsUsedAI;
    public int useItemAIMinSecondDelay, useItemAIMaxSecondDelay;
    public int getReadyAIminDelay, getReadyAImaxDelay;
    public int getReadyAIAfterPlayerminDelay, getReadyAIAfterPlayermaxDelay;
    public int clickOnQTEAIMinDelay, clickOnQTEAIMaxDelay;

    // Damage
    public Rational damageReductionConstant, damageReductionLevelRatio;
    public Rational powerConstant;
    public Rational minCriticalDamage;

    // Progress and equipment
    public CareerResourcesData? careerResourcesData;
    public int defaultEquipmentRarityDropChanceTableID, defaultEquipmentQualityDropChanceTableID, defaultEquipmentLevelDropChanceTableID;
    public Rational defaultCareerDropChance = new(4, 10);

    // Heroes: parameters by career, decks by level
    public int[] defaultHeroCharacterParametersIDs = [], heroAICharacterParametersIDs = [];
    public int[] knightAICombatDeckIDs = [], wizardAICombatDeckIDs = [], cookAICombatDeckIDs = [];
    public ProfileInitializationData? profileInitializationData;
    public AllAIVisualEquipments vorudAllAIVisualEquipments;

    // The chest that the offline cheat grants, and where it says it came from
    public int cheatChestID = 3688, cheatChestRegionID = 3437, cheatChestCounterID = 3435, cheatChestGateID;

    // The tutorial's raid and the daily one
    public int FTUERaidRegionID, FTUERaidCounterID, FTUERaidGateID;
    public int dailyRaidRegionID;
    public int minScoreToBecomeLegend;

    public SpellBook? spellBook;
    public AllEquipmentSetsData? allEquipmentSetsData;
    public AllTips? allTips;

    // Carried in the file, and read by nothing: to change them changes no game
    public int defaultBeforeInterCombatPathDelay = 5000;
    public int minimumThreatWhenProvoke, maximumThreatWhenProvoke;
    public int globalXPEndOfRaid = 15;
    public int maxEquipmentLevel;
    public Rational equipmentStrengthRatio;
    public Rational equipmentQualityRatio = new(15, 100);
    public Rational tmpWeaponAutoAttackRatio = new(1, 4);
    public Rational equipmentPowerBaseValue, equipmentPowerLevelRatio, equipmentPowerRarityRatio,
        equipmentPowerQualityRatio, equipmentSellRatio;

    /// <summary>In seconds.</summary>
    public float durationBetweenTicks => 1f / ticksPerSecond;

    public int standardActionTickDelay => standardActionDelay.MilliToTick(this);

    /// <summary>What a caster with this power makes of a spell's value.</summary>
    public int RaisedByPower(int spellValue, int power) =>
        spellValue.Times(1 + new Rational(power, Math.Max(1, Rational.Floor(powerConstant))));

    public Rational GetAllyHealthPercentageToTriggerTargetChange() =>
        allyHealthPercentageToTriggerTargetChange.GetDenominator() != 0 ? allyHealthPercentageToTriggerTargetChange : Rational.zero;
}
