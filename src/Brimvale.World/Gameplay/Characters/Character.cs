using System.Globalization;

namespace BV.Gameplay;

/// <summary>
/// A hero or a monster of a raid. Only game events drive it, and the order in which it hears them, raises its own
/// and draws from its generator is part of the rules: every participant must arrive at the same state.
/// </summary>
public sealed partial class Character : GPObject, IPhysicalPresenceEntity
{
    public enum Team { Hero, Enemy }

    public enum CombatState { Idle, AutoAttack, CastingSpell }

    /// <summary>The role of every monster; a hero's is the number of its career.</summary>
    public const int MonsterRole = -1;

    const int SeedStride = 401;

    // Set by Initialize, before the character hears its first event.
    GameScheduler scheduler = null!;
    EntityManager entities = null!;
    CoreEventHolder events = null!;
    GameParameters rules = null!;
    CombatArea area = null!;
    ThreatSystem threats = null!;
    Rand rand = null!;

    PhysicalPresence presence;
    string? lastDebugString;

    public int characterID { get; private set; }
    public string DisplayName { get; set; } = "";
    public string characterName { get; set; } = "";
    public int characterRole { get; set; }
    public int displayedCharacterLevel { get; set; }
    public int characterLevel { get; private set; }
    public int behaviourID { get; set; }
    public CharacterParameters characterParameters { get; private set; } = null!;
    public Stats characterStats { get; private set; } = null!;
    public CombatState combatState { get; private set; }

    /// <summary>Handed over by whoever builds the character, right after <see cref="Initialize"/>.</summary>
    public CharacterDeck combatDeck { get; private set; } = null!;

    /// <summary>Monsters have none.</summary>
    public CharacterDeck? itemsDeck { get; private set; }

    /// <summary>A monster that lay dead when its fight ended. It hears nothing any more and never changes again.</summary>
    public bool HasLeftTheRaid { get; private set; }

    int Now => scheduler.CurrentTick;
    bool InCombat => scheduler.phase == GameScheduler.Phase.Combat;

    public void Initialize(CombatArea combatArea, Vector3i localPosition, CharacterParameters characterParameters,
        GPEquipmentSet? equipmentSet, int characterLevel, int characterRole, string? extraDataStr)
    {
        var baseStats = BaseStatsOf(characterParameters);
        scheduler = api.gameScheduler;
        entities = api.gameScheduler.EntityManager;
        events = api.Events;
        rules = api.gameParameters;
        scheduler.AddCharacterToList(this);
        ReadExtraData(extraDataStr);

        this.characterParameters = characterParameters;
        characterID = characterParameters.randomID ? api.GetNextCharacterID() : characterParameters.fixedID;
        rand = new Rand(scheduler.ServerSeed - SeedStride * characterID, 0, 1000);
        this.characterRole = characterRole;
        this.characterLevel = displayedCharacterLevel = characterLevel;
        behaviourID = characterParameters.behaviourID;
        SetName(characterParameters.characterName);

        presence = new PhysicalPresence(localPosition, Vector3i.zero, characterParameters.radius, characterParameters.height);
        area = combatArea;
        worldGamePositionIP = api.CreateObject<Vector3iInterpolable>();
        worldGamePositionIP.Initialize(RecordOf(worldGamePosition), Vector3iInterpolable.Mode.Interpolate);
        entities.ReferenceEntity(this);

        characterStats = new Stats(this, baseStats, equipmentSet, api);
        threats = new ThreatSystem(this, baseStats.aggroThreatPercentage);
        Subscribe();
    }

    public void SetName(string name) => DisplayName = characterName = name;
    public void SetDisplayedCharacterLevel(int level) => displayedCharacterLevel = level;
    public void SetItemsDeck(CharacterDeck deck) => itemsDeck = deck;

    public void SetCombatDeck(CharacterDeck deck)
    {
        combatDeck = deck;
        (deck as CoolDownDeck)?.SetCoolDownReductionPercent(characterStats.CoolDownReduction);
    }

    /// <summary>The tutorial's change of career: full health and no effects; identifier, place, decks and target stay.</summary>
    public void CheatSetCharacterParametersAndEquipmentSet(CharacterParameters newCharacterParameters, GPEquipmentSet? newEquipmentSet)
    {
        var baseStats = BaseStatsOf(newCharacterParameters);
        characterParameters = newCharacterParameters;
        characterStats = new Stats(this, baseStats, newEquipmentSet, api);
        threats.SetAggroThreatPercentage(baseStats.aggroThreatPercentage);
    }

    /// <summary>What the raid's state hash covers: a change of one letter here parts this game from its peers and its recordings.</summary>
    public string GetDebugString()
    {
        var text = lastDebugString ?? $"'{GetSimpleDescription()},\n{characterStats}'";
        if (HasLeftTheRaid) lastDebugString = text;
        return text;
    }

    public string GetSimpleDescription()
    {
        var role = characterRole < 0 ? nameof(Team.Enemy) : ((CareerType)characterRole).ToString();
        return string.Create(CultureInfo.InvariantCulture,
            $"{this}, {team}, {role}, {combatState}, {ticksSinceLastAutoAttack}, {presence}");
    }

    public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"[{characterID}] {characterName}");

    protected override void OnDestroy()
    {
        base.OnDestroy();
        // It may never have been initialized, if the raid could not be built.
        api.gameScheduler.EntityManager.DereferenceEntity(this);
    }

    CharacterBaseStats BaseStatsOf(CharacterParameters parameters) =>
        api.objectMapper.Require<CharacterBaseStats>(parameters.GetCharacterBaseStatsID());

    void Subscribe()
    {
        using var context = api.eventSystem.Context(this);
        events.tickUpdate.AddListener(TickUpdate);
        events.projectileAttackHits.AddListener(OnProjectileAttackHits);
        events.characterChangedTarget.AddListener(OnCharacterChangedTarget);
        events.characterDied.AddListener(OnCharacterDied);
        events.castingSpell.AddListener(OnCharacterCastingSpell);
        events.characterTakesActiveSpell.AddListener(OnCharacterTakesActiveSpell);
        events.combatPhaseStarted.AddListener(OnCombatPhaseStarted);
        events.combatPhaseEnded.AddListener(OnCombatPhaseEnded);
        // Only thieves listen. A rule for whoever is hurt belongs where he takes the hit, in Character.Stats.Hits.cs.
        if (!characterStats.LifeSteal.IsZero() || !characterStats.ManaSteal.IsZero())
            events.characterTakesDamage.AddListener(OnCharacterTakesDamage);
    }

    void TickUpdate(int currentTick)
    {
        if (!scheduler.RaidStarted || scheduler.RaidFinished) return;
        characterStats.TickUpdate();
        threats.TickUpdate(currentTick);
        if (isDead) return;

        if (InCombat) FixedUpdateCombat();
        else if (!IsTeamEnemy) TickCastingSpellJob();
        worldGamePositionIP.UpdateConreteValue(RecordOf(worldGamePosition));
    }

    void FixedUpdateCombat()
    {
        CombatMovement();
        switch (combatState)
        {
            case CombatState.Idle: FixedUpdateIdle(); break;
            case CombatState.AutoAttack: FixedUpdateAutoAttack(); break;
            case CombatState.CastingSpell: FixedUpdateCastingSpell(); break;
        }
    }

    void ChangeCombatStateTo(CombatState state)
    {
        StopPriorityMovement();
        combatState = state;
        events.characterChangedCombatState.Invoke(this);
    }

    void OnCombatPhaseStarted(ICombatPhase combatAreaPhase)
    {
        area = combatAreaPhase.GetCombatArea();
        if (IsTeamHero) presence.position = area.GetHeroLocalStartPosition(characterRole);
        InstantMoveToWorldPosition(worldGamePosition);
    }

    void OnCombatPhaseEnded(ICombatPhase combatAreaPhase)
    {
        InterruptCastingSpell();
        StopPriorityMovement();
        currentTarget = null;
        if (IsTeamHero) ResurectCharacterIfNeeded();
        characterStats.ClearAllMaluses();
        if (IsTeamEnemy && isDead) LeaveTheRaid();
    }

    // An endless raid leaves thousands of bodies behind; none of them may cost time in a later fight, or turn up in it.
    void LeaveTheRaid()
    {
        HasLeftTheRaid = true;
        StopAllRoutines();
        UnregisterFromAllEvents();
        combatDeck.Destroy();
        entities.Bury(this);
    }
}
