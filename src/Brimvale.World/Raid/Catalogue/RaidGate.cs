namespace BV.Gameplay;

/// <summary>
/// A raid instance that a gate can start: the identifier of its data, and one of the type names of <see cref="ARaidInstance"/>.
/// </summary>
public readonly record struct RaidInstanceGateData(int raidInstanceID, string? raidInstanceTypeName);

/// <summary>One difficulty of a raid counter: what it asks, what waits behind it and what it gives.</summary>
public partial struct RaidGate
{
    public const int FallbackRaidInstanceID = 3978;

    public string? raidGateFullName, raidGateShortName, raidGateDescription, raidGateInfos, raidGateIconPath;
    public int requiredGlobalLevel, requiredJobRank, requiredKeys;

    /// <summary>What the monsters' levels are counted from.</summary>
    public int baseRaidLevel;

    public int alliesAILevel;

    /// <summary>AI team-mates get the players' average career rank on top of their level.</summary>
    public bool alliesAILevelAdaptsToPlayers;

    /// <summary>One of them is drawn for each raid.</summary>
    public RaidInstanceGateData[]? raidInstanceGateDatas;

    public int rewardedGlobalXP, rewardedJobXP;
    public int knightRewardedChestID, wizardRewardedChestID, cookRewardedChestID;
    public int soloRewardLadderID, groupRewardLadderID;

    public readonly int GetSoloRewardLadderID() => soloRewardLadderID;
    public readonly int GetGroupRewardLadderID() => groupRewardLadderID;

    public readonly int GetCareerRewardedChestID(CareerType career) => career switch
    {
        CareerType.Knight => knightRewardedChestID,
        CareerType.Wizard => wizardRewardedChestID,
        _ => cookRewardedChestID,
    };

    public readonly bool ContainsEndlessRaidInstance() =>
        Array.Exists(raidInstanceGateDatas ?? [], entry => entry.raidInstanceTypeName == ARaidInstance.EndlessRaidInstanceTypeName);

    /// <summary>Draws only where there is a choice.</summary>
    public readonly int GetRandomRaidInstanceIndex(Func<int, int, int> RandomRangeExclusive) =>
        raidInstanceGateDatas is { Length: > 1 } entries ? RandomRangeExclusive(0, entries.Length) : 0;

    public readonly RaidInstanceGateData GetRaidInstanceGateDataFromIndex(int index)
    {
        if (raidInstanceGateDatas.InRange(index)) return raidInstanceGateDatas[index];
        if (raidInstanceGateDatas is { Length: > 0 })
            throw new GameDataException($"The raid gate '{raidGateFullName}' has no raid instance {index}.");
        CoreDebug.LogError($"No RaidInstanceGateData available in RaidGate '{raidGateFullName}', defaulting to {FallbackRaidInstanceID}.");
        return new(FallbackRaidInstanceID, ARaidInstance.FixedRaidInstanceTypeName);
    }
}
