namespace BV.Gameplay;

/// <summary>A raid of a region. Its gates are its difficulties; it has at least one.</summary>
public sealed partial class RaidCounter
{
    public int raidCounterID;
    public string counterName = "";

    /// <summary>{0} is the counter's name, {1} the gate's full name.</summary>
    public string counterTitleFormat = "";

    public string iconPath = "";
    public bool isCycling;
    public RaidGate[] raidGates = [];
    public int[] equipmentRarityDropChanceTableIDsPerLevel = [], equipmentQualityDropChanceTableIDsPerLevel = [];
    public int equipmentLevelDropChanceTableID;

    public RaidGate[] GetRaidGates() => raidGates ?? [];
    public int GetNbRaidGates() => GetRaidGates().Length;
    public bool IsRaidGateIndexValid(int raidGateIndex) => raidGates.InRange(raidGateIndex);

    public RaidGate SafeGetRaidGate(int index)
    {
        if (IsRaidGateIndexValid(index)) return raidGates[index];
        CoreDebug.LogError(
            $"[RaidCounter] RaidGate index {index} is not valid in RaidCounter '{counterName}' ({raidCounterID}), returning RaidGate 0.");
        return GetNbRaidGates() > 0 ? raidGates[0] : throw new GameDataException($"The raid counter {raidCounterID} has no gate.");
    }
}
