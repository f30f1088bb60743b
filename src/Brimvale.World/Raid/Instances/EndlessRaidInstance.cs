namespace BV.Gameplay;

/// <summary>An arena and the monster pattern of each of its waves.</summary>
public readonly record struct EndlessRaidInstancePart(int raidArenaDataID, int[]? monstersPatternIDs)
{
    public int GetNbWaves() => monstersPatternIDs?.Length ?? 0;
}

/// <summary>One loop of an endless raid, and how much harder each wave, part and loop makes it.</summary>
public struct EndlessRaidInstanceData : IRaidInstanceData
{
    public int endlessRaidInstanceDataID;
    public TeleportCharactersRaidNodeParams? teleportCharactersRaidNodeParams;
    public EndlessRaidInstancePart[]? endlessRaidInstanceParts;
    public Rational loopDifficultyMultiplier, raidPartDifficultyMultiplier, waveDifficultyMultiplier;
    public int maximumWaves;

    public readonly IEnumerable<int> RaidArenaDataIDs => (endlessRaidInstanceParts ?? []).Select(part => part.raidArenaDataID);

    public readonly int GetFirstRaidArenaDataID() => RaidArenaDataIDs.FirstOrDefault();

    public readonly IRaidInstanceParams GenerateRaidInstanceParams(ObjectMapper objectMapper) =>
        GenerateEndlessRaidInstanceParams(objectMapper);

    public readonly EndlessRaidInstanceParams GenerateEndlessRaidInstanceParams(ObjectMapper objectMapper)
    {
        var parts = endlessRaidInstanceParts ?? [];
        var teleport = teleportCharactersRaidNodeParams;
        var loop = parts.SelectMany((part, index) =>
            ARaidInstance.NodesOfPart(objectMapper, part.raidArenaDataID, part.monstersPatternIDs, teleport, index, leaves: true));
        return new([.. loop], parts, loopDifficultyMultiplier, raidPartDifficultyMultiplier, waveDifficultyMultiplier, maximumWaves);
    }
}

public sealed partial record EndlessRaidInstanceParams(
    List<IRaidNodeParams?> raidNodesParams, EndlessRaidInstancePart[] endlessRaidInstanceParts,
    Rational loopDifficultyMultiplier, Rational raidPartDifficultyMultiplier, Rational waveDifficultyMultiplier, int maximumWaves)
    : IRaidInstanceParams
{
    public int GetNbRaidParts() => endlessRaidInstanceParts.Length;
    public int GetTotalNbWaves() => endlessRaidInstanceParts.Sum(part => part.GetNbWaves());

    /// <summary>For the fight that has so many waves, parts and loops before it.</summary>
    public Rational GetDifficultyMultiplier(int totalWaves, int totalRaidParts, int totalLoops)
    {
        static Rational Grown(int steps, Rational multiplier) => 1 + steps * (multiplier - 1);
        return Grown(totalWaves, waveDifficultyMultiplier)
            * Grown(totalRaidParts, raidPartDifficultyMultiplier)
            * Grown(totalLoops, loopDifficultyMultiplier);
    }
}

/// <summary>A raid that appends a harder copy of its loop each time it reaches the end. Its score is the number of waves fought.</summary>
public sealed class EndlessRaidInstance : ARaidInstance
{
    EndlessRaidInstanceParams loop = null!;
    int loopsBuilt, wavesCompleted;
    bool terminated;

    public override bool IsFinished => terminated;

    public override string GetRaidInstanceTypeName() => EndlessRaidInstanceTypeName;
    public override int GetCurrentScore() => GetTotalNbWavesCompleted();

    /// <summary>A wave counts however it ended: won, skipped or lost.</summary>
    public int GetTotalNbWavesCompleted() => wavesCompleted;

    public override void Initialize(IRaidInstanceParams raidInstanceParams)
    {
        loop = (EndlessRaidInstanceParams)raidInstanceParams;
        api.Events.raidNodeEnded.AddListener(OnRaidNodeEnded, this);
        InitNextLoop();
    }

    public override void StartNextNode()
    {
        Advance();
        if (wavesCompleted >= loop.maximumWaves)
        {
            DebugLogWarning("EndlessRaidInstance Maximum raid nodes limit reached. Ending raid.");
            End();
            return;
        }
        // As the last fight begins, so that the views can load the arena after it in time.
        if (currentNodeIndex >= GetNextLoopInitializationNodeIndex()) InitNextLoop();
        StartCurrentNode();
    }

    public override void End()
    {
        base.End();
        terminated = true;
    }

    public override RaidArenaData GetNextRaidArenaData()
    {
        var arena = base.GetNextRaidArenaData();
        if (arena.IsNull()) DebugLogError("[Gameplay] EndlessRaidInstance.GetNextRaidArenaData() returns null.");
        return arena;
    }

    /// <summary>The last fight's.</summary>
    int GetNextLoopInitializationNodeIndex()
    {
        var index = LastFightIndex;
        if (index < 0)
            DebugLogError("[Gameplay] EndlessRaidInstance.GetNextLoopInitializationNodeIndex() did not find any CombatAreaRaidNode.");
        return index;
    }

    void InitNextLoop()
    {
        DebugLog("[Gameplay] EndlessRaidInstance initializing next loop.");
        var wave = loopsBuilt * loop.GetTotalNbWaves();
        var partsBefore = loopsBuilt * loop.GetNbRaidParts();
        foreach (var node in loop.raidNodesParams)
            Append(node is CombatAreaRaidNodeParams fight ? fight with { difficultyMultiplier = Difficulty(fight, wave++) } : node);
        loopsBuilt++;

        Rational Difficulty(CombatAreaRaidNodeParams fight, int wavesBefore) =>
            loop.GetDifficultyMultiplier(wavesBefore, partsBefore + fight.localRaidPartIndex, loopsBuilt);
    }

    void OnRaidNodeEnded(IRaidNodeReader raidNode)
    {
        if (raidNode is ICombatPhase) wavesCompleted++;
    }
}
