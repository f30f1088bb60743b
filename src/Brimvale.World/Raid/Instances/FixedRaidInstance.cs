namespace BV.Gameplay;

/// <summary>An arena and the monster pattern of each of its waves.</summary>
public readonly partial record struct FixedRaidInstancePart(int raidArenaDataID, int[]? monstersPatternIDs);

public struct FixedRaidInstanceData : IRaidInstanceData
{
    public int fixedRaidInstanceDataID;
    public TeleportCharactersRaidNodeParams? teleportCharactersRaidNodeParams;
    public FixedRaidInstancePart[]? fixedRaidInstanceParts;

    public readonly IEnumerable<int> RaidArenaDataIDs => (fixedRaidInstanceParts ?? []).Select(part => part.raidArenaDataID);

    public readonly int GetFirstRaidArenaDataID() => RaidArenaDataIDs.FirstOrDefault();

    public readonly IRaidInstanceParams GenerateRaidInstanceParams(ObjectMapper objectMapper) =>
        GenerateFixedRaidInstanceParams(objectMapper);

    public readonly FixedRaidInstanceParams GenerateFixedRaidInstanceParams(ObjectMapper objectMapper)
    {
        var parts = fixedRaidInstanceParts ?? [];
        var teleport = teleportCharactersRaidNodeParams;
        return new([.. parts.SelectMany((part, index) => ARaidInstance.NodesOfPart(
            objectMapper, part.raidArenaDataID, part.monstersPatternIDs, teleport, partIndex: 0, leaves: index < parts.Length - 1))]);
    }
}

public sealed record FixedRaidInstanceParams(List<IRaidNodeParams?> raidNodesParams) : IRaidInstanceParams;

/// <summary>A raid that runs its nodes once, and is won when the last one has ended.</summary>
public sealed class FixedRaidInstance : ARaidInstance
{
    public override bool IsFinished => IsOnLastNode && !CurrentNodeIsActive;

    public override string GetRaidInstanceTypeName() => FixedRaidInstanceTypeName;
    public override int GetCurrentScore() => currentNodeIndex;

    public override void Initialize(IRaidInstanceParams raidInstanceParams)
    {
        foreach (var node in ((FixedRaidInstanceParams)raidInstanceParams).raidNodesParams) Append(node);
    }

    // A fixed raid ends on a fight, so there is always one.
    public override CombatAreaRaidNode? GetCurrentOrNextCombatAreaRaidNode()
    {
        if (base.GetCurrentOrNextCombatAreaRaidNode() is { } fight) return fight;
        DebugLogError("Well that's weird, this should not happen: FixedRaidInstance.GetCurrentOrNextCombatAreaRaidNode() returned null.");
        return null;
    }
}
