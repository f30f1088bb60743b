namespace BV.Gameplay;

public interface IRaidInstanceParams;

/// <summary>A catalogue record from which a raid is built.</summary>
public interface IRaidInstanceData
{
    IRaidInstanceParams GenerateRaidInstanceParams(ObjectMapper objectMapper);
    int GetFirstRaidArenaDataID();

    /// <summary>The arena of each part, in order.</summary>
    IEnumerable<int> RaidArenaDataIDs { get; }
}

/// <summary>Where a raid stands. Asking changes nothing.</summary>
public interface IRaidInstanceReader
{
    IRaidNodeReader CurrentNode { get; }
    bool CurrentNodeIsActive { get; }
    bool IsFinished { get; }

    string GetRaidInstanceTypeName();
    int GetCurrentScore();

    /// <summary>The area of the running fight, or else of the next one.</summary>
    CombatArea? GetUpcomingCombatArea();

    List<CombatArea> GetAllCombatAreas_Vazudu();

    /// <summary>The arena of the running fight, or else of the next one.</summary>
    RaidArenaData GetUpcomingRaidArenaData();

    /// <summary>The arena of the first fight after the current node; the all-zero record when none follows.</summary>
    RaidArenaData GetNextRaidArenaData();
}

/// <summary>What only the scheduler does with a raid, on the server's word.</summary>
public interface IRaidInstanceScheduler : IRaidInstanceReader
{
    void Initialize(IRaidInstanceParams raidInstanceParams);
    void Start();
    void Tick();
    void End();
    void StartNextNode();
    void SkipCurrentNode();
}
