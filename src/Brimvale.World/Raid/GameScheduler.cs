namespace BV.Gameplay;

/// <summary>
/// The world of one raid. It changes only in <see cref="InitializeGame"/> and <see cref="ProcessServerTick"/>, alike on the server and
/// on every client. A context keeps one scheduler for all its raids; <c>endGame</c> resets it.
/// </summary>
public sealed partial class GameScheduler : BVObject
{
    public enum Phase { InterCombat, Combat }

    public const int NoPlayer = -1;

    /// <summary>In the order of their creation, which is the order of work in every tick.</summary>
    sealed record Services(SpellFactory Spells, QTEManager Markers, EntityManager Entities, ProjectileHandler Projectiles);

    ARaidInstance? raid;

    // Outlive their raid's end, for whoever still looks.
    Services? services;

    public bool GameInitialized { get; private set; }
    public bool RaidStarted { get; private set; }

    /// <summary>Won or lost.</summary>
    public bool RaidFinished { get; private set; }

    public bool RaidFailed { get; private set; }
    public int CurrentTick { get; private set; }
    public Phase phase { get; private set; }

    /// <summary>The team as the server announced it. Set it before <see cref="InitializeGame"/>.</summary>
    public TeamMate[] teamMates { get; set; } = [];

    /// <summary>The role of the hero played on this device. The simulation's state never depends on it.</summary>
    public int playerCharacterID { get; set; } = NoPlayer;

    public StartGameVariables startGameVariables { get; private set; }
    public int ServerSeed => startGameVariables.serverSeed;
    public int RaidDifficulty => startGameVariables.raidDifficulty;

    /// <summary>By role.</summary>
    public Character[] Heroes { get; private set; } = [];

    /// <summary>Everybody who has entered the raid, the fallen too, in order of entering.</summary>
    public List<Character> CharacterList { get; } = [];

    public SpellFactory SpellFactory => Built.Spells;
    public QTEManager QTEManager => Built.Markers;
    public EntityManager EntityManager => Built.Entities;

    /// <summary>Outlives <c>endGame</c>, for the screens that show the score.</summary>
    public IRaidInstanceReader? RaidInstance => raid;

    public IRaidInstanceScheduler? RaidInstanceController => raid;
    public CombatArea? CurrentCombatArea => raid?.GetUpcomingCombatArea();

    Services Built => services ?? throw new InvalidOperationException("There is no raid yet: initialize the game first.");

    /// <exception cref="GameDataException">The catalogue cannot make that raid. Raise <c>endGame</c> to clear what was built.</exception>
    public void InitializeGame(StartGameVariables startGameVariables)
    {
        this.startGameVariables = startGameVariables;
        DebugLog($"[GameScheduler] startGameVariables: {startGameVariables}");

        services = new(
            api.CreateObject<SpellFactory>(), api.CreateObject<QTEManager>(), api.CreateObject<EntityManager>(),
            api.CreateObject<ProjectileHandler>());
        InitializeRaidInstance();

        Heroes = new Character[api.gameParameters.nbHeroes];
        for (var role = 0; role < Heroes.Length; role++) Heroes[role] = api.CreateObject<Character>();
        api.Events.heroesCreated.Invoke();

        var firstArea = CurrentCombatArea
            ?? throw new GameDataException($"The raid of counter {startGameVariables.raidCounterID} has no fight.");
        if (teamMates.Length != Heroes.Length || !Enumerable.Range(0, Heroes.Length).All(role => teamMates.Any(mate => mate?.role == role)))
            throw new GameDataException($"A raid needs one hero for each of its {Heroes.Length} roles.");
        foreach (var teamMate in teamMates) InitializeHero(teamMate, firstArea);

        api.Events.gameInitialization.Invoke();
        api.Events.gameInitialized.Invoke();
        GameInitialized = true;
    }

    /// <summary>The tick that lies so many milliseconds ahead, rounded down.</summary>
    public int TickAfter(int milliseconds) => CurrentTick + milliseconds.MilliToTick(api.gameParameters);

    public void AddCharacterToList(Character character)
    {
        if (CharacterList.Contains(character))
            DebugLogError($"Tried to add twice the same Character in GameScheduler (name: '{character.characterName}').");
        else CharacterList.Add(character);
    }

    public Character? FindCharacterByID(int characterID) =>
        Find("Character", characterID, static (character, id) => character.characterID == id);

    public Character? FindCharacterByDeckID(int deckID) =>
        Find("Deck", deckID, static (character, id) => DeckOf(character, id) is not null);

    public CharacterDeck? FindCharacterDeckByID(int deckID) => FindCharacterByDeckID(deckID) is { } owner ? DeckOf(owner, deckID) : null;

    public IPhysicalPresenceEntity? FindPhysicalEntityByID(int entityID) => EntityManager.GetEntityByID(entityID);

    public Character? GetNewHeroTargetForCharacter(Character character)
    {
        foreach (var hero in Heroes)
            if (!hero.isDead && character.CanTarget(hero)) return hero;
        return null;
    }

    internal static CharacterDeck? DeckOf(Character character, int deckID) =>
        character.combatDeck.DeckID == deckID ? character.combatDeck : character.itemsDeck?.DeckID == deckID ? character.itemsDeck : null;

    protected override void Awake()
    {
        base.Awake();
        using var registering = api.eventSystem.Context(this);
        CoreEventHolder events = registering;
        events.onServerTickReceived.AddListener(waitingTicks.Enqueue);
        events.clientTimeUpdated.AddListener(OnClientTimeUpdated);
        events.raidStarted.AddListener(() => RaidStarted = true);
        events.raidFinished.AddListener(() => RaidFinished = true);
        events.raidFailed.AddListener(() => RaidFinished = RaidFailed = true);
        events.characterDied.AddListener(OnCharacterDied);
        events.combatPhaseStarted.AddListener(_ => phase = Phase.Combat);
        events.combatPhaseEnded.AddListener(_ => phase = Phase.InterCombat);
        events.lateTickUpdate.AddListener(_ => ExecuteCustomRoutines());
        events.endGame.AddListener(ResetData);
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        ResetData();
        raid?.Destroy();
        raid = null;
        teamMates = [];
        Heroes = [];
    }

    void ResetData()
    {
        phase = Phase.InterCombat;
        GameInitialized = RaidStarted = RaidFinished = RaidFailed = false;
        CurrentTick = 0;
        FirstDesynchronisedTick = null;
        stateInDoubt = null;
        if (services is var (spells, markers, entities, projectiles))
            foreach (var service in (ReadOnlySpan<APIObject>)[spells, markers, projectiles, entities]) service.Destroy();
        waitingTicks.Clear();
        CharacterList.Clear();
        StopAllRoutines();
    }

    void InitializeRaidInstance()
    {
        this.raid?.Destroy();
        this.raid = null;

        var entry = startGameVariables.InstanceEntry(api.objectMapper);
        var parameters = entry.Data(api.objectMapper).GenerateRaidInstanceParams(api.objectMapper);
        ARaidInstance raid = parameters is EndlessRaidInstanceParams
            ? api.CreateObject<EndlessRaidInstance>()
            : api.CreateObject<FixedRaidInstance>();
        raid.Initialize(parameters);
        this.raid = raid;
    }

    void InitializeHero(TeamMate teamMate, CombatArea area)
    {
        var hero = Heroes[teamMate.role];
        hero.Initialize(
            area,
            area.GetHeroLocalStartPosition(teamMate.role),
            teamMate.characterParameters ?? throw new GameDataException($"The hero of role {teamMate.role} has no character parameters."),
            teamMate.equipmentSet ?? new GPEquipmentSet(),
            teamMate.playerLevel,
            teamMate.role,
            teamMate.extraData);
        hero.SetName(teamMate.pseudo ?? "");
        hero.SetDisplayedCharacterLevel(teamMate.careerLevel);

        var spells = api.CreateObject<CoolDownDeck>();
        spells.Initialize(teamMate.combatDeck);
        hero.SetCombatDeck(spells);
        var items = api.CreateObject<ItemsDeck>();
        items.Initialize(teamMate.itemsDeck);
        hero.SetItemsDeck(items);

        api.Events.characterInitialized.Invoke(hero);
    }

    // PERF: the heroes, then the newest first, so that the fallen of earlier waves come last.
    Character? Find(string kind, int id, Func<Character, int, bool> matches)
    {
        for (var i = 0; i < Heroes.Length && i < CharacterList.Count; i++)
            if (matches(CharacterList[i], id)) return CharacterList[i];
        for (var i = CharacterList.Count - 1; i >= Heroes.Length; i--)
            if (matches(CharacterList[i], id)) return CharacterList[i];
        DebugLogWarning($"Did not find {kind} ID {id}");
        return null;
    }

    void OnCharacterDied(Character character)
    {
        if (Array.TrueForAll(Heroes, static hero => hero.isDead)) api.Events.allHeroesDied.Invoke();
    }
}
