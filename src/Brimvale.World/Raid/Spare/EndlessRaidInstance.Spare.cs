/*
 * Takes a part's wave count from the part itself; raidPartIndex must exist in
 * endlessRaidInstanceParts.
 */
namespace BV.Gameplay;

public sealed partial record EndlessRaidInstanceParams
{
    public int GetNbWavesForRaidPart(int raidPartIndex) => endlessRaidInstanceParts[raidPartIndex].GetNbWaves();
}
