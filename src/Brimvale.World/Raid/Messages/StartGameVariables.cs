namespace BV.Gameplay;

/// <summary>
/// Which raid is played, and from which seed. With the team, this is all that a participant needs to build the same world.
/// </summary>
public record struct StartGameVariables(
    int serverSeed, int raidRegionID, int raidCounterID, int raidGateIndex, int raidInstanceDataIndex, int raidLevel, int raidDifficulty)
{
    public void ResetVariables() => this = new(-1, -1, -1, -1, raidInstanceDataIndex, -1, -1);

    public override readonly string ToString() =>
        $"{{serverSeed: {serverSeed}\nraidRegionID: {raidRegionID}\nraidCounterID: {raidCounterID}\nraidGateIndex: {raidGateIndex}\n"
        + $"fixedRaidInstanceDataIndex: {raidInstanceDataIndex}\nraidLevel: {raidLevel}\nraidDifficulty: {raidDifficulty}\n}}";
}
