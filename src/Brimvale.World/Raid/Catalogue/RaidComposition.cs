namespace BV.Gameplay;

// A raid laid out as paths between combat areas. The catalogue carries these records; raids are built from instance data and arenas.

public sealed class RaidComposition
{
    public RaidPartData[] raidParts = [];
}

public readonly record struct RaidPartData(int interCombatPathDataID, int combatAreaDataID);

public readonly record struct IntSplinePathData(IntSplinePoint[] pathData);

/// <summary>Durations are milliseconds.</summary>
public sealed class InterCombatPathData
{
    public Vector3i previousCombatAreaPosition, nextCombatAreaPosition;
    public IntSplinePathData[] heroesPathsDatas = [];
    public int heroesPathsDuration;
    public SplinePoint[] cameraPath = [];
    public int cameraPathDuration;
    public SplinePoint[] cameraLookAtPath = [];
    public int cameraLookAtPathDuration;
}
