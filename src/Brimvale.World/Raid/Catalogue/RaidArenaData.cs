namespace BV.Gameplay;

/// <summary>The place of one part of a raid, with the phases that lead into it and out of it.</summary>
public struct RaidArenaData
{
    public int raidArenaDataID;

    /// <summary>The scenes that show the arena; the first also names its light.</summary>
    public string[]? associatedScenes;

    public PreparationPhaseRaidNodeParams? preparationPhaseRaidNodeParams;
    public TravelInWorldRaidNodeParams? moveToCombatAreaPhaseParams;
    public int combatAreaDataID;

    /// <summary>Milliseconds from a fight's last death to its end.</summary>
    public int delayBeforeEndOfCombat;

    public MoveOutOfCombatAreaRaidNodeParams? moveOutOfCombatAreaRaidNodeParams;

    public readonly bool IsNull() => raidArenaDataID == 0;
}

/// <summary>The circle in which an arena's fights take place, in game units. Start points are by role and relative to its centre.</summary>
public struct CombatAreaData
{
    public Vector3i position;
    public int radius;
    public Vector3i[]? heroesStartPoints;
}

/// <summary>The monsters of one wave.</summary>
public struct AreaMonstersPattern
{
    public CombatArea.CharacterInfos[]? combatCharacters;
}
