namespace BV.Gameplay;

/// <summary>
/// Plays a monster, or a hero without a player, where the raid's server runs. It never changes the simulation:
/// like a player it only says what it wants, and the server turns that into inputs of coming ticks.
/// </summary>
public sealed partial class CharacterAI : GPObject
{
    const int SeedStride = 747;

    /// <summary>A state owns its subscriptions and the routines that it starts; both end when it is left.</summary>
    abstract class State(CharacterAI ai)
    {
        protected CharacterAI Ai => ai;
        protected Character Me => ai.me;
        protected Rand Rand => ai.rand;
        protected CoreEventHolder Events => ai.api.Events;
        protected GameParameters Rules => ai.api.gameParameters;
        protected int Now => ai.api.gameScheduler.CurrentTick;

        public abstract void Enter();

        /// <summary>Once a tick, in a fight and while the character lives.</summary>
        public virtual void Step() { }

        protected int TickAfterRandomDelay(int shortest, int longest) => ai.api.gameScheduler.TickAfter(Rand.Next(shortest, longest));
    }

    sealed class IdleState(CharacterAI ai) : State(ai)
    {
        Character? askedFor;

        public override void Enter() => askedFor = null;

        public override void Step()
        {
            if (askedFor is { isDead: false } || Ai.FindBestTarget()?.GetCharacter() is not { } best) return;
            askedFor = best;
            Ai.ChangeCharacterTarget(best);
        }
    }

    readonly State idle, preparation, combat;
    State? state;
    Character me = null!;
    Rand rand = null!;

    // The character has chosen its next target by the time the AI hears of a death, so the AI remembers whom it was fighting.
    Character? opponent;

    public CharacterAI()
    {
        idle = new IdleState(this);
        preparation = new PreparationPhaseState(this);
        combat = new CombatState(this);
    }

    /// <summary>Milliseconds. Each reading is a new draw.</summary>
    int delayBetweenAttacks => rand.Next();

    /// <param name="luck">Null: its choices follow from the raid's seed.</param>
    public void Initialize(Character character, Func<uint>? luck = null)
    {
        me = character;
        var seed = api.gameScheduler.ServerSeed + SeedStride * character.characterID;
        rand = new Rand(seed, character.AIAttackMinDelay, character.AIAttackMaxDelay) { Source = luck };

        using var context = api.eventSystem.Context(this);
        api.Events.tickUpdate.AddListener(TickUpdate);
        api.Events.combatPhaseStarted.AddListener(_ => ChangeState(idle));
        api.Events.preparationPhaseStarted.AddListener(_ => ChangeState(preparation));
        api.Events.preparationPhaseEnded.AddListener(_ => ChangeState(idle));
        api.Events.characterChangedTarget.AddListener(OnCharacterChangedTarget);
        api.Events.characterDied.AddListener(OnCharacterDied);
        api.Events.playerChangedRoleInRaid.AddListener(OnPlayerChangedRoleInRaid);
    }

    /// <summary>For a hero whose player has gone: the phase under way has begun without the AI.</summary>
    public void TakeOver(Character hero, bool stillPreparing, Func<uint>? luck)
    {
        Initialize(hero, luck);
        var fighting = api.gameScheduler.phase == GameScheduler.Phase.Combat && !me.isDead;
        if (fighting && me.currentTarget is { isDead: false } target) opponent = target;
        ChangeState(stillPreparing ? preparation : opponent is null ? idle : combat);
    }

    public IThreatTarget? FindBestTarget() => me.GetBestTarget();

    public void ChangeCharacterTarget(Character newTarget) =>
        api.Events.characterAIWantsToChangeTarget.Invoke(new CharacterTarget(me, newTarget, api.gameScheduler.CurrentTick));

    protected override void OnDestroy()
    {
        base.OnDestroy();
        LeaveState();
    }

    void ChangeState(State state)
    {
        // A raise that had begun still reaches an AI that was destroyed in the middle of it.
        if (state == this.state || !Allocated) return;
        LeaveState();
        this.state = state;
        state.Enter();
    }

    void LeaveState()
    {
        StopAllRoutines();
        if (state is not null) api.eventSystem.UnregisterFromAllEvents(state);
        state = null;
    }

    void TickUpdate(int currentTick)
    {
        if (api.gameScheduler.phase == GameScheduler.Phase.Combat && !me.isDead) state?.Step();
    }

    void OnCharacterChangedTarget(CharacterTarget change)
    {
        if (change.character != me) return;
        if (opponent is not { isDead: true }) opponent = me.currentTarget is { isDead: false } living ? living : null;
        ChangeState(combat);
    }

    void OnCharacterDied(Character character)
    {
        if (character == me && me.IsTeamEnemy) Destroy();
        else if (character == me || character == opponent) ChangeState(idle);
        if (character == opponent) opponent = null;
    }

    void OnPlayerChangedRoleInRaid()
    {
        if (me.isPlayer) Destroy();
    }
}
