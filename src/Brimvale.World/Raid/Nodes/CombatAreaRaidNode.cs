using System.Collections;

namespace BV.Gameplay;

public interface ICombatPhase : IRaidNodeReader
{
    CombatArea GetCombatArea();
    RaidArenaData GetRaidArenaData();
}

/// <summary>Made from a raid's instance data, not read from the catalogue.</summary>
public sealed record CombatAreaRaidNodeParams(
    int raidArenaDataID, int combatAreaDataID, int arenaMonsterPatternID, int delayBeforeEndOfCombat,
    int localWaveIndex, int localRaidPartIndex) : IRaidNodeParams
{
    public Rational difficultyMultiplier { get; init; } = Rational.one;

    public string GetRaidNodeTypeName() => nameof(CombatAreaRaidNode);
}

/// <summary>The fight against one wave. It has no time limit, and ends a little after the last monster fell.</summary>
public sealed class CombatAreaRaidNode : RaidNode<CombatAreaRaidNodeParams>, ICombatPhase
{
    // An arena's first wave already stands there while the heroes prepare and travel, the two nodes before its fight.
    const int SpawnsNodesAhead = 2;

    CombatArea? combatArea;
    RaidArenaData arena;
    bool spawned;

    public CombatArea GetCombatArea() => combatArea ?? throw new InvalidOperationException("Initialize the node first.");
    public RaidArenaData GetRaidArenaData() => arena;

    public override void Initialize(IRaidNodeParams raidNodeParams)
    {
        base.Initialize(raidNodeParams);
        var catalogue = api.objectMapper;
        arena = catalogue.Require<RaidArenaData>(myParams.raidArenaDataID);
        combatArea = api.CreateObject<CombatArea>();
        combatArea.Initialize(
            catalogue.Require<CombatAreaData>(myParams.combatAreaDataID),
            catalogue.Require<AreaMonstersPattern>(myParams.arenaMonsterPatternID).combatCharacters ?? [],
            myParams.delayBeforeEndOfCombat);
        combatArea.ApplyDifficultyMultiplier(myParams.difficultyMultiplier);
    }

    public override bool ShouldBeNotifiedOnOtherNodeStart() => !spawned;

    public override void NotifyOnOtherNodeStart(IReadOnlyList<RaidNode> raidNodes, int currentNodeIndex, int myNodeIndex)
    {
        if (myNodeIndex - currentNodeIndex > SpawnsNodesAhead) return;
        if (raidNodes[currentNodeIndex] is IPreparationPhase or ITravelInWorldPhase) Spawn();
    }

    internal override void Retire()
    {
        base.Retire();
        GetCombatArea().UnregisterFromAllEvents();
    }

    protected override void OnStart()
    {
        if (!spawned)
        {
            // Later waves of an arena always come this way, and so the log tells one from the next.
            DebugLog("CombatAreaRaidNode.OnStart() combat area was not initialized.");
            Spawn();
        }
        api.Events.allEnemiesDied.AddListener(() => StartCustomRoutine(EndAfterDelay()), this);
        api.Events.combatPhaseStarted.Invoke(this);
        GetCombatArea().CombatBegins();
    }

    protected override void OnSkipping()
    {
        if (!IsActive()) return;
        foreach (var monster in GetCombatArea().characters.ToArray())
            if (!monster.isDead && !monster.IsTeamHero) monster.CheatKillCharacter(monster);
    }

    protected override void OnEnding() => api.Events.combatPhaseEnded.Invoke(this);

    protected override void OnDestroy()
    {
        base.OnDestroy();
        if (combatArea) combatArea.Destroy();
    }

    void Spawn()
    {
        GetCombatArea().InitCharacters();
        api.Events.combatAreaInitialized.Invoke(GetCombatArea());
        spawned = true;
    }

    IEnumerator EndAfterDelay()
    {
        var end = TickAfter(myParams.delayBeforeEndOfCombat);
        while (CurrentTick < end) yield return null;
        End();
    }
}
