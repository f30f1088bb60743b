namespace BV.Gameplay;

public partial struct RaidGate
{
    public readonly int GetRaidInstanceDataIDFromIndex(int index) => GetRaidInstanceGateDataFromIndex(index).raidInstanceID;
}
