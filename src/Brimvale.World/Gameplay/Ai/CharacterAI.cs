using KYR.Core;

namespace BV.Gameplay;

/// <summary>
/// Plays a monster, or a hero without a player, where the raid's server runs. It never changes the simulation:
/// like a player it only says what it wants, and the server turns that into inputs of coming ticks.
/// </summary>
public sealed partial class CharacterAI : GPObject
{
    private const int SeedStride = 747;

    /// <summary>A state owns its subscriptions and the routines that it starts; both end when it is left.</summary>
    private abstract class State(CharacterAI ai)
    {
        protected CharacterAI Ai => ai;
        protected Character Me => ai._me;
        protected Rand Rand => ai._rand;
        protected CoreEventHolder Events => ai.api.Events;
        protected GameParameters Rules => ai.api.gameParameters;
        protected int Now => ai.api.gameScheduler.CurrentTick;

        public abstract void Enter();

        /// <summary>Once a tick, in a fight and while the character lives.</summary>
        public virtual void Step() { }

        protected int TickAfterRandomDelay(int shortest, int longest) => ai.api.gameScheduler.TickAfter(Rand.Next(shortest, longest));
    }

    private sealed class IdleState(CharacterAI ai) : State(ai)
    {
        private Character? _askedFor;

        public override void Enter() => _askedFor = null;

        public override void Step()
        {
            if (_askedFor is { isDead: false } || Ai.FindBestTarget()?.GetCharacter() is not { } best) return;
            _askedFor = best;
            Ai.ChangeCharacterTarget(best);
        }
    }

    private readonly State _idle, _preparation, _combat;
    private State? _state;
    private Character _me = null!;
    private Rand _rand = null!;

    // The character has chosen its next target by the time the AI hears of a death, so the AI remembers whom it was fighting.
    private Character? _opponent;

    public CharacterAI() => (_idle, _preparation, _combat) = (new IdleState(this), new PreparationPhaseState(this), new CombatState(this));

    /// <summary>Milliseconds. Each reading is a new draw.</summary>
    private int delayBetweenAttacks => _rand.Next();

    public void Initialize(Character character)
    {
        _me = character;
        var seed = api.gameScheduler.ServerSeed + SeedStride * character.characterID;
        _rand = new Rand(seed, character.AIAttackMinDelay, character.AIAttackMaxDelay);

        using var context = api.eventSystem.Context(this);
        api.Events.tickUpdate.AddListener(TickUpdate);
        api.Events.combatPhaseStarted.AddListener(_ => ChangeState(_idle));
        api.Events.preparationPhaseStarted.AddListener(_ => ChangeState(_preparation));
        api.Events.preparationPhaseEnded.AddListener(_ => ChangeState(_idle));
        api.Events.characterChangedTarget.AddListener(OnCharacterChangedTarget);
        api.Events.characterDied.AddListener(OnCharacterDied);
        api.Events.playerChangedRoleInRaid.AddListener(OnPlayerChangedRoleInRaid);
    }

    public IThreatTarget? FindBestTarget() => _me.GetBestTarget();

    public void ChangeCharacterTarget(Character newTarget) =>
        api.Events.characterAIWantsToChangeTarget.Invoke(new CharacterTarget(_me, newTarget, api.gameScheduler.CurrentTick));

    protected override void OnDestroy()
    {
        base.OnDestroy();
        LeaveState();
    }

    private void ChangeState(State state)
    {
        // A raise that had begun still reaches an AI that was destroyed in the middle of it.
        if (state == _state || !Allocated) return;
        LeaveState();
        _state = state;
        state.Enter();
    }

    private void LeaveState()
    {
        StopAllRoutines();
        if (_state is not null) api.eventSystem.UnregisterFromAllEvents(_state);
        _state = null;
    }

    private void TickUpdate(int currentTick)
    {
        if (api.gameScheduler.phase == GameScheduler.Phase.Combat && !_me.isDead) _state?.Step();
    }

    private void OnCharacterChangedTarget(CharacterTarget change)
    {
        if (change.character != _me) return;
        if (_opponent is not { isDead: true }) _opponent = _me.currentTarget is { isDead: false } living ? living : null;
        ChangeState(_combat);
    }

    private void OnCharacterDied(Character character)
    {
        if (character == _me && _me.IsTeamEnemy) Destroy();
        else if (character == _me || character == _opponent) ChangeState(_idle);
        if (character == _opponent) _opponent = null;
    }

    private void OnPlayerChangedRoleInRaid()
    {
        if (_me.isPlayer) Destroy();
    }
}
