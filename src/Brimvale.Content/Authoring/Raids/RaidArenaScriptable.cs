/*
 * Gathers the settings of an arena's phases into one RaidArenaData, from preparation through the
 * move to the combat area and the fight to the way out. The preparation and exit phases are
 * separate assets whose values are written into the arena's data. The combat area is only named by
 * its ID, so its own data has to be generated separately.
 */
using BV.Gameplay;

namespace Brimvale.Content.Authoring;

/// <summary>The place of one part of a raid: where heroes prepare, fight and leave.</summary>
public sealed class RaidArenaScriptable(string name, [CallerFilePath] string file = "") : ScriptableGameData(name, file)
{
    public int raidArenaID { get => Identifier; init => Identifier = value; }
    /// <summary>The first is the name of the arena's scenery.</summary>
    public required string[] associatedScenes { get; init; }
    public required PreparationPhaseScriptable preparationDataScriptable { get; init; }
    public int preparationToCombatPhaseDuration { get; init; } = 3500;
    public required CombatAreaScriptable combatAreaScriptable { get; init; }
    public int delayBeforeEndOfCombat { get; init; } = 500;
    public required MoveOutOfCombatAreaScriptable moveOutOfCombatreaScriptable { get; init; }

    public override object GenerateDataObject() => GenerateRaidArenaData();

    /// <summary>
    /// A new setting in a phase asset reaches the raid data only if it is also copied here, since
    /// each value is taken over by name. The camera position, orientation and field of view of the
    /// preparation phase are not among those copied.
    /// </summary>
    public RaidArenaData GenerateRaidArenaData() => new()
    {
        raidArenaDataID = raidArenaID,
        associatedScenes = [.. associatedScenes],
        preparationPhaseRaidNodeParams = new()
        {
            hasTimeLimit = preparationDataScriptable.hasTimeLimit,
            phaseMaximumDurationInMS = preparationDataScriptable.preparationMaxDuration,
            heroesWorldPositions = preparationDataScriptable.heroesWorldPositions,
            heroesWorldOrientations = preparationDataScriptable.heroesWorldOrientations,
        },
        moveToCombatAreaPhaseParams = new() { phaseDuration = preparationToCombatPhaseDuration },
        combatAreaDataID = combatAreaScriptable.combatAreaID,
        delayBeforeEndOfCombat = delayBeforeEndOfCombat,
        moveOutOfCombatAreaRaidNodeParams = new()
        {
            phaseMaximumDurationInMS = moveOutOfCombatreaScriptable.phaseMaximumDurationInMS,
            charactersSpeed = moveOutOfCombatreaScriptable.charactersSpeed,
            heroesWorldPositions = moveOutOfCombatreaScriptable.heroesWorldPositions,
        },
    };
}
