/*
 * Follows a raid's start variables step by step: counter, gate, the gate's instance entry, then
 * that instance's data.
 */
namespace BV.Gameplay;

/// <summary>From a raid's start variables to its records. What the catalogue lacks ends in a <see cref="GameDataException"/>.</summary>
public static class RaidLookup
{
    /// <summary>
    /// A gate index that the counter lacks logs an error and gives gate 0.
    /// </summary>
    public static RaidGate Gate(this StartGameVariables variables, ObjectMapper catalogue) =>
        catalogue.Require<RaidCounter>(variables.raidCounterID).SafeGetRaidGate(variables.raidGateIndex);

    /// <summary>
    /// A gate without entries yields the fallback fixed instance; with entries, a wrong index
    /// throws.
    /// </summary>
    public static RaidInstanceGateData InstanceEntry(this StartGameVariables variables, ObjectMapper catalogue) =>
        variables.Gate(catalogue).GetRaidInstanceGateDataFromIndex(variables.raidInstanceDataIndex);

    /// <summary>
    /// The type name decides which kind of record the identifier is looked up as; a null name ends
    /// in the last arm too.
    /// </summary>
    public static IRaidInstanceData Data(this RaidInstanceGateData entry, ObjectMapper catalogue) => entry.raidInstanceTypeName switch
    {
        ARaidInstance.FixedRaidInstanceTypeName => catalogue.Require<FixedRaidInstanceData>(entry.raidInstanceID),
        ARaidInstance.EndlessRaidInstanceTypeName => catalogue.Require<EndlessRaidInstanceData>(entry.raidInstanceID),
        var name => throw new GameDataException($"[Gameplay] GameScheduler.InitializeRaidInstance() unknown raid type name: '{name}'"),
    };
}
