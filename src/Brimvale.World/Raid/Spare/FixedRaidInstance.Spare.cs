/*
 * Counts one wave for each monster pattern ID.
 */
namespace BV.Gameplay;

public readonly partial record struct FixedRaidInstancePart
{
    public int GetRaidArenaDataID() => raidArenaDataID;
    /// <summary>
    /// Null, as in a default struct, reads as no waves.
    /// </summary>
    public int[] GetMonstersPatternsIDs() => monstersPatternIDs ?? [];
    public int GetNbWaves() => GetMonstersPatternsIDs().Length;
}
