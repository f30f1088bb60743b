namespace BV;

public enum CastStage
{
    None,

    /// <summary>On its way to the server and back.</summary>
    Wished,
    Begun,

    /// <summary>Completed or interrupted.</summary>
    Finished,

    /// <summary>It never began, or its deck is no longer the player's.</summary>
    Dropped,
}

/// <summary>
/// The one cast, of a spell or a potion, that the player's hero has under way. Who shows it hears <c>playerCastChanged</c> and reads
/// the stage here: the simulation knows a cast only once it begins, and nothing ever tells of a wish that the server has refused.
/// </summary>
public sealed class PlayerCast : Component
{
    /// <summary>
    /// So long after its time a cast has not begun because it was refused. Should the line have been that slow, it still counts
    /// from its beginning.
    /// </summary>
    const int PatienceMilliseconds = 1000;

    int wishTick;

    /// <summary>Under way, or over.</summary>
    public SpellCast Latest { get; private set; }

    public CastStage Stage { get; private set; }

    /// <summary>0: no cast is under way.</summary>
    public int castingSpellEndTick { get; private set; }

    public bool IsUnderWay => Stage is CastStage.Wished or CastStage.Begun;

    static CoreEventHolder Events => SingletonBVAPI.Events;
    static GameParameters Rules => SingletonBVAPI.API.gameParameters;
    static int Now => SingletonBVAPI.API.gameScheduler.CurrentTick;
    static Character? Hero => Player.Instance?.myCharacter;

    public bool IsUnderWayFrom(CharacterDeck? deck) => IsUnderWay && Latest.deck == deck;

    protected override void OnEnable()
    {
        this.Listen(Events.playerWantsToCastSpell, OnPlayerWantsToCastSpell);
        this.Listen(Events.castingSpell, OnCastingSpell);
        this.Listen(Events.finishedCastingSpell, cast => Follow(cast, CastStage.Finished));
        this.Listen(Events.combatPhaseEnded, DropWish);
        this.Listen(Events.characterDied, character => { if (character == Hero) DropWish(); });
        this.Listen(Events.playerChangedRoleInRaid, Drop);
        this.Listen(Events.playerChangedDeckInRaid, Drop);
    }

    protected override void Step()
    {
        if (Now > wishTick + Rules.standardActionTickDelay + PatienceMilliseconds.MilliToTick(Rules)) DropWish();
    }

    void OnPlayerWantsToCastSpell(SpellCast cast)
    {
        if (Stage == CastStage.Begun) return;
        wishTick = Now;
        Follow(cast, CastStage.Wished);
    }

    /// <summary>That of a hero who fell meanwhile waits for his resurrection, or for the end of the fight.</summary>
    void OnCastingSpell(SpellCast cast)
    {
        if (Hero is { isDead: false }) Follow(cast, CastStage.Begun);
    }

    void Follow(SpellCast cast, CastStage stage)
    {
        if (Hero?.IsOwnerOfCharacterDeck(cast.deck) != true) return;
        if ((cast.deck, cast.spellIndex) != (Latest.deck, Latest.spellIndex)) Drop();
        Latest = cast;
        Enter(stage);
    }

    void DropWish()
    {
        if (Stage == CastStage.Wished) Drop();
    }

    void Drop()
    {
        if (IsUnderWay) Enter(CastStage.Dropped);
    }

    void Enter(CastStage stage)
    {
        Stage = stage;
        castingSpellEndTick = stage switch
        {
            CastStage.Wished => Now + Rules.standardActionTickDelay + DurationOf(Latest),
            CastStage.Begun => Now + DurationOf(Latest),
            _ => 0,
        };
        Events.playerCastChanged.Invoke(Latest);
    }

    static int DurationOf(SpellCast cast) => Hero is { } hero && cast.deck.GetSpell(cast.spellIndex) is { } spell
        ? hero.GetSpellCastDuration(spell, cast.deck.GetSpellRank(cast.spellIndex)).MilliToTick(Rules)
        : 0;
}
