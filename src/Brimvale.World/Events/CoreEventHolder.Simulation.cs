namespace KYR.Core;

// The events of a raid. The order in which listeners subscribed to them is the order of the simulation's work.
public partial class CoreEventHolder
{
    // The session
    public readonly CoreEvent onClientConnected = new(coreEventSystem);
    public readonly CoreEvent onClientDisconnected = new(coreEventSystem);
    public readonly IntEvent onClientRoleGiven = new(coreEventSystem); // the role, or -1 when it is taken
    public readonly ServerTickEvent onServerTickReceived = new(coreEventSystem);
    public readonly IntEvent clientTimeUpdated = new(coreEventSystem); // the client's tick
    public readonly IntEvent worldDesynchronised = new(coreEventSystem); // the first tick after which the server's hash was another
    public readonly StartGameEvent startGame = new(coreEventSystem);
    public readonly CoreEvent endGame = new(coreEventSystem);

    // Every processed tick, in this order
    public readonly IntEvent tickUpdate = new(coreEventSystem); // the tick's number
    public readonly IntEvent lateTickUpdate = new(coreEventSystem); // the tick's number

    // Building the raid
    public readonly CoreEvent heroesCreated = new(coreEventSystem);
    public readonly CoreEvent playerCreated = new(coreEventSystem);
    public readonly CoreEvent playerChangedRoleInRaid = new(coreEventSystem);
    public readonly CoreEvent playerChangedDeckInRaid = new(coreEventSystem);
    public readonly CharacterEvent characterInitialized = new(coreEventSystem);
    public readonly CoreEvent gameInitialization = new(coreEventSystem);
    public readonly CoreEvent gameInitialized = new(coreEventSystem);
    public readonly StringEvent onFTUEStep = new(coreEventSystem);

    // The raid and its phases
    public readonly CoreEvent raidStarted = new(coreEventSystem);
    public readonly CoreEvent raidFinished = new(coreEventSystem);
    public readonly CoreEvent raidFailed = new(coreEventSystem);
    public readonly CombatPhaseEvent combatPhaseStarted = new(coreEventSystem);
    public readonly CombatPhaseEvent combatPhaseEnded = new(coreEventSystem);
    public readonly CombatAreaEvent combatAreaInitialized = new(coreEventSystem);
    public readonly RaidNodeEvent raidNodeStarted = new(coreEventSystem);
    public readonly RaidNodeEvent raidNodeEnded = new(coreEventSystem);
    public readonly PreparationPhaseEvent preparationPhaseStarted = new(coreEventSystem);
    public readonly PreparationPhaseEvent preparationPhaseEnded = new(coreEventSystem);
    public readonly MoveOutOfCombatPhaseEvent moveOutOfCombatPhaseStarted = new(coreEventSystem);
    public readonly MoveOutOfCombatPhaseEvent moveOutOfCombatPhaseEnded = new(coreEventSystem);
    public readonly TravelInWorldPhaseEvent travelInWorldPhaseStarted = new(coreEventSystem);
    public readonly TravelInWorldPhaseEvent travelInWorldPhaseEnded = new(coreEventSystem);
    public readonly TeleportCharactersPhaseEvent teleportCharactersPhaseStarted = new(coreEventSystem);
    public readonly TeleportCharactersPhaseEvent teleportCharactersPhaseEnded = new(coreEventSystem);
    public readonly CoreEvent podiumDisplayed = new(coreEventSystem);

    // Fingers on the fight
    public readonly CoreEvent firstFingerTouchedEarly = new(coreEventSystem);
    public readonly CoreEvent firstFingerTouchedLate = new(coreEventSystem);
    public readonly CoreEvent firstFingerReleased = new(coreEventSystem);
    public readonly CoreEvent secondFingerTouched = new(coreEventSystem);
    public readonly CoreEvent secondFingerReleased = new(coreEventSystem);

    // Targets. A wish changes nothing: it travels to the server and comes back in a tick
    public readonly CharacterTargetEvent playerTargetAutoChanged = new(coreEventSystem);
    public readonly CharacterTargetEvent playerWantsToChangeTarget = new(coreEventSystem);
    public readonly CharacterTargetEvent characterAIWantsToChangeTarget = new(coreEventSystem);

    // Life and death
    public readonly CharacterEvent characterDied = new(coreEventSystem);
    public readonly CharacterEvent characterResurected = new(coreEventSystem);
    public readonly CoreEvent allEnemiesDied = new(coreEventSystem);
    public readonly CoreEvent allHeroesDied = new(coreEventSystem);

    // Movement
    public readonly CharacterEvent characterStartedMovingForward = new(coreEventSystem);
    public readonly CharacterEvent characterStartedMovingBackward = new(coreEventSystem);
    public readonly CharacterEvent characterStoppedMoving = new(coreEventSystem);
    public readonly CharacterEvent characterChangedCombatState = new(coreEventSystem);

    // Attacks and effects
    public readonly CharacterProjectileAttackEvent characterAutoAttack = new(coreEventSystem);
    public readonly CharacterProjectileAttackEvent characterSendsProjectileAttack = new(coreEventSystem);
    public readonly CharacterProjectileAttackEvent projectileAttackHits = new(coreEventSystem);
    public readonly CharacterHitEvent characterTakesDamage = new(coreEventSystem); // raised before the test for death
    public readonly CharacterHitEvent characterTakesHeal = new(coreEventSystem);
    public readonly CharacterTauntEvent characterTakesTaunt = new(coreEventSystem);
    public readonly CharacterActiveSpellEvent characterTakesActiveSpell = new(coreEventSystem);
    public readonly CharacterActiveSpellEvent characterLosesActiveSpell = new(coreEventSystem);
    public readonly CharacterTargetEvent characterChangedTarget = new(coreEventSystem);
    public readonly CharacterMovementEvent characterTeleportation = new(coreEventSystem);

    // Casting
    public readonly SpellCastEvent playerWantsToCastSpell = new(coreEventSystem);
    public readonly SpellCastEvent playerCastChanged = new(coreEventSystem); // how far it has come stands in the view's PlayerCast
    public readonly SpellCastEvent characterAIWantsToCastSpell = new(coreEventSystem);
    public readonly SpellCastEvent castingSpell = new(coreEventSystem);
    public readonly SpellCastEvent finishedCastingSpell = new(coreEventSystem);
    public readonly SpellSequenceParamsEvent characterStartsSpellSequence = new(coreEventSystem);
    public readonly SpellInDeckEvent spellCasted = new(coreEventSystem);
    public readonly SpellInDeckEvent spellCastCanceled = new(coreEventSystem);
    public readonly SpellInDeckEvent spellChanged = new(coreEventSystem);
    public readonly SpellInDeckEvent itemQuantityChanged = new(coreEventSystem);
    public readonly SpellInDeckEvent spellCoolDownStarted = new(coreEventSystem);
    public readonly SpellInDeckEvent spellCoolDownEnded = new(coreEventSystem);

    // Commands
    public readonly IntEvent playerWantsToSendSimpleCommand = new(coreEventSystem); // the command's code
    public readonly CharacterEvent playerWantsToBeReadyInPreparation = new(coreEventSystem);
    public readonly CharacterEvent characterAIWantsToBeReadyInPreparation = new(coreEventSystem);
    public readonly CharacterEvent characterReadyInPreparation = new(coreEventSystem);

    // Timed tap markers
    public readonly QTEParamsEvent QTECreated = new(coreEventSystem);
    public readonly QTEParamsEvent QTEDestroyed = new(coreEventSystem);
    public readonly QTEInteractionParamsEvent playerWantsToInteractWithQTE = new(coreEventSystem);
    public readonly QTEInteractionParamsEvent characterAIWantsToInteractWithQTE = new(coreEventSystem);
    public readonly QTEInteractionParamsEvent characterInteractsWithQTE = new(coreEventSystem);

    // Areas of effect
    public readonly AOEEntityEvent aoeCreated = new(coreEventSystem);
    public readonly AOEEntityEvent aoeDestroyed = new(coreEventSystem);

    // Every fixed step, in this order. These are not tied to processed ticks
    public readonly CoreEvent bvObjectUpdate = new(coreEventSystem);
    public readonly CoreEvent bvObjectRoutinesUpdate = new(coreEventSystem);
    public readonly CoreEvent bvObjectLateUpdate = new(coreEventSystem);
    public readonly CoreEvent bvObjectRoutinesLateUpdate = new(coreEventSystem);
}
