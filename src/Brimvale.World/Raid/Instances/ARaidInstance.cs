namespace BV.Gameplay;

/// <summary>The script of a raid: a list of nodes that run one after another.</summary>
public abstract class ARaidInstance : APIObject, IRaidInstanceScheduler
{
    public const string FixedRaidInstanceTypeName = nameof(FixedRaidInstance), EndlessRaidInstanceTypeName = nameof(EndlessRaidInstance);

    readonly List<RaidNode> nodes = [];

    public IRaidNodeReader CurrentNode => CurrentRaidNode;
    public bool CurrentNodeIsActive => CurrentRaidNode.IsActive();
    public abstract bool IsFinished { get; }

    protected int currentNodeIndex { get; private set; }
    protected int LastFightIndex => nodes.FindLastIndex(node => node is CombatAreaRaidNode);
    protected bool IsOnLastNode => currentNodeIndex == nodes.Count - 1;
    RaidNode CurrentRaidNode => nodes[currentNodeIndex];

    public static RaidNode CreateRaidNode(BVAPI api, IRaidNodeParams? raidNodeParams)
    {
        RaidNode node = raidNodeParams switch
        {
            CombatAreaRaidNodeParams => api.CreateObject<CombatAreaRaidNode>(),
            PreparationPhaseRaidNodeParams => api.CreateObject<PreparationPhaseRaidNode>(),
            TravelInWorldRaidNodeParams => api.CreateObject<TravelInWorldRaidNode>(),
            MoveOutOfCombatAreaRaidNodeParams => api.CreateObject<MoveOutOfCombatAreaRaidNode>(),
            TeleportCharactersRaidNodeParams => api.CreateObject<TeleportCharactersRaidNode>(),
            _ => throw new GameDataException($"Tried to initialize unsupported RaidNode type '{raidNodeParams?.GetRaidNodeTypeName()}'."),
        };
        node.Initialize(raidNodeParams);
        return node;
    }

    public abstract void Initialize(IRaidInstanceParams raidInstanceParams);
    public abstract string GetRaidInstanceTypeName();
    public abstract int GetCurrentScore();

    public void Start() => StartCurrentNode();

    public void Tick()
    {
        if (!IsFinished && CurrentNodeIsActive) CurrentRaidNode.Tick();
    }

    public void SkipCurrentNode()
    {
        if (!IsFinished && CurrentNodeIsActive) CurrentRaidNode.Skip();
    }

    public virtual void End() => CurrentRaidNode.End();

    public virtual void StartNextNode()
    {
        Advance();
        StartCurrentNode();
    }

    public virtual CombatAreaRaidNode? GetCurrentOrNextCombatAreaRaidNode() => FightFrom(currentNodeIndex);
    public CombatArea? GetUpcomingCombatArea() => GetCurrentOrNextCombatAreaRaidNode()?.GetCombatArea();
    public List<CombatArea> GetAllCombatAreas_Vazudu() => [.. nodes.OfType<ICombatPhase>().Select(fight => fight.GetCombatArea())];
    public virtual RaidArenaData GetNextRaidArenaData() => FightFrom(currentNodeIndex + 1)?.GetRaidArenaData() ?? default;

    public RaidArenaData GetUpcomingRaidArenaData()
    {
        if (GetCurrentOrNextCombatAreaRaidNode() is { } fight) return fight.GetRaidArenaData();
        DebugLogError($"[Gameplay] {GetRaidInstanceTypeName()}.GetUpcomingRaidArenaData() returns null.");
        return default;
    }

    protected void Append(IRaidNodeParams? raidNodeParams) => nodes.Add(CreateRaidNode(api, raidNodeParams));

    protected void Advance()
    {
        if (IsOnLastNode) return;
        CurrentRaidNode.Retire();
        currentNodeIndex++;
    }

    protected void StartCurrentNode()
    {
        CurrentRaidNode.Start();
        for (var later = currentNodeIndex + 1; later < nodes.Count; later++)
            if (nodes[later].ShouldBeNotifiedOnOtherNodeStart()) nodes[later].NotifyOnOtherNodeStart(nodes, currentNodeIndex, later);
    }

    CombatAreaRaidNode? FightFrom(int nodeIndex)
    {
        for (var i = nodeIndex; i < nodes.Count; i++)
            if (nodes[i] is CombatAreaRaidNode fight) return fight;
        return null;
    }

    protected override void OnDestroy()
    {
        api.eventSystem.UnregisterFromAllEvents(this);
        foreach (var node in nodes) node.Destroy();
        nodes.Clear();
    }

    /// <summary>The nodes of one arena: preparation, travel, its waves with a teleport between each two, and the way out.</summary>
    internal static IEnumerable<IRaidNodeParams?> NodesOfPart(
        ObjectMapper catalogue, int raidArenaDataID, int[]? waves, TeleportCharactersRaidNodeParams? teleport, int partIndex, bool leaves)
    {
        var arena = catalogue.Require<RaidArenaData>(raidArenaDataID);
        yield return arena.preparationPhaseRaidNodeParams;
        yield return arena.moveToCombatAreaPhaseParams;
        foreach (var (wave, patternID) in (waves ?? []).Index())
        {
            if (wave > 0) yield return teleport;
            yield return new CombatAreaRaidNodeParams(
                raidArenaDataID, arena.combatAreaDataID, patternID, arena.delayBeforeEndOfCombat, wave, partIndex);
        }
        if (leaves) yield return arena.moveOutOfCombatAreaRaidNodeParams;
    }
}
