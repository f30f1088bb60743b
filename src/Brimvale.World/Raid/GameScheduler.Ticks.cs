/*
 * Advances the raid world by server ticks. OnClientTimeUpdated takes waiting ticks from the queue
 * until the world has caught up with the client's clock, and hands each to ProcessServerTick,
 * which schedules the inputs, runs commands and server events, ticks the raid and compares state
 * hashes. Inputs wait in routines until their tick is due, then raise events on api.Events. The
 * first hash mismatch keeps this world's state text, which CompareWith later sets against the
 * server's.
 */
using System.Collections;
using static BV.Gameplay.ServerEvent;

namespace BV.Gameplay;

// The only door through which server ticks enter the world. An input that names somebody or something unknown is dropped, alike everywhere.
public sealed partial class GameScheduler
{
    readonly Queue<ServerTick> waitingTicks = new();

    // As it was after FirstDesynchronisedTick, until the server's is there to compare it with.
    string? stateInDoubt;

    /// <summary>The first tick after which this world's hash was not the server's. null: they have always agreed.</summary>
    public int? FirstDesynchronisedTick { get; private set; }

    /// <summary>
    /// Needs an initialized raid. The hash is compared last, so that it covers what the tick's
    /// inputs, events and update handlers changed.
    /// </summary>
    public void ProcessServerTick(ServerTick serverTick)
    {
        // The local holds on to one raid for the whole tick, even if a handler changes the field.
        var raid = this.raid ?? throw new InvalidOperationException("Initialize the game before processing its ticks.");
        // Set before anything else, because the scheduled waits and the log lines below read it.
        CurrentTick = serverTick.currentTick;

        foreach (var input in serverTick.characterTargetInputs ?? []) Schedule(input.inputTick, input, ChangeTarget);
        foreach (var input in serverTick.castingSpellsInputs ?? []) Schedule(input.inputTick, input, Cast);
        foreach (var input in serverTick.interactionWithQTEInputs ?? []) Schedule(input.inputTick, input, TapMarker);
        // Commands act at once; the standard action delay applies to the three kinds of input
        // above.
        foreach (var command in serverTick.characterSimpleCommandInputs ?? []) Execute(command, raid);
        foreach (var serverEvent in serverTick.events ?? []) Apply(serverEvent.eventType, raid);

        raid.Tick();
        api.Events.tickUpdate.Invoke(CurrentTick);
        api.Events.lateTickUpdate.Invoke(CurrentTick);

        if (serverTick.serverHash is { } serverHash) CompareWith(serverHash);
    }

    /// <summary>
    /// Once <c>worldDesynchronised</c> was raised: logs which values the server had otherwise after that tick. Its first answer counts.
    /// </summary>
    public void CompareWith(StateMessage servers)
    {
        // Ignores an answer when no state is in doubt, when it is for another tick or when it
        // carries no state.
        if (stateInDoubt is not { } own || servers.tick != FirstDesynchronisedTick || servers.state is not { } theirs) return;
        stateInDoubt = null;
        DebugLogError($"[GameScheduler] Tick[{servers.tick}] What differs:\n{StateDifference.Between(theirs, own)}");
    }

    /// <summary>
    /// Walks the characters and builds the whole text on each call.
    /// </summary>
    public string HashCurrentState() => HashOf(DescribeState());

    /// <summary>The text that is hashed. Where two hashes differ, <see cref="StateDifference"/> tells why.</summary>
    public string DescribeState() => string.Concat(Enumerable.Reverse(CharacterList).Select(character => character.GetDebugString()));

    /// <summary>
    /// A world without characters has an empty text, whose hash is the fixed "0".
    /// </summary>
    internal static string HashOf(string state) => state == "" ? "0" : StateHash.Of(state);

    // Ticks start at 0, as CurrentTick does, so the world stands one tick ahead of the client's clock.
    void OnClientTimeUpdated(int clientTick)
    {
        if (waitingTicks.Count == 0)
        {
            // Logged on an empty queue even if the loop below would have had nothing to do.
            DebugLogError("[GameScheduler] ClientTimeUpdated occured but no tick was available in GameScheduler.");
            return;
        }
        // With CurrentTick 5 and clientTick 7 this makes three passes; if ticks 6, 7 and 8 are
        // waiting, the world ends at 8. GameInitialized is tested before each pass, since
        // processing a tick may change it.
        for (var tick = CurrentTick; tick <= clientTick && GameInitialized; tick++)
        {
            if (!waitingTicks.TryDequeue(out var serverTick))
            {
                // The ticks still missing are made up on a later call, which starts again from
                // CurrentTick.
                DebugLogError("[GameScheduler] Tried to unqueue more server ticks than available.");
                return;
            }
            ProcessServerTick(serverTick);
        }
    }

    // An input that is already due acts at once. The others act in the late pass, of those due together the last one first.
    void Schedule<TInput>(int inputTick, TInput input, Action<TInput> act) =>
        StartCustomRoutine(WaitForTickBeforeAction(inputTick + api.gameParameters.standardActionTickDelay, input, act));

    /// <summary>
    /// With inputTick 40 and a delay of 3, the action runs at the first check where CurrentTick is
    /// 43 or more.
    /// </summary>
    IEnumerator WaitForTickBeforeAction<TInput>(int actionTick, TInput input, Action<TInput> act)
    {
        while (CurrentTick < actionTick) yield return null;
        // The identifiers are resolved only now, so an input is judged by who exists when it acts,
        // not when it arrived.
        act(input);
    }

    void ChangeTarget(CharacterTargetInput input)
    {
        // Both characters must be found, or no event is raised.
        if (FindCharacterByID(input.characterID) is { } character && FindCharacterByID(input.targetID) is { } target)
            api.Events.characterChangedTarget.Invoke(new(character, target));
    }

    void Cast(CastingSpellInput input)
    {
        // The deck and the slot must exist, or the cast is dropped.
        if (FindCharacterDeckByID(input.characterDeckID) is not { } deck || !deck.HasSlot(input.spellIndex)) return;
        // An unknown target does not stop the cast: as with NoTarget, the target is null and the
        // event still carries targetPosition.
        var target = input.targetCharacterID == CastingSpellInput.NoTarget ? null : FindCharacterByID(input.targetCharacterID);
        api.Events.castingSpell.Invoke(new(deck, target, input.targetPosition, input.spellIndex));
    }

    void TapMarker(InteractionWithQTEInput input)
    {
        // Needs both the entity that bears the marker and the character who taps it.
        if (FindPhysicalEntityByID(input.entityID) is { } entity && FindCharacterByID(input.interactionCharacterID) is { } character)
            api.Events.characterInteractsWithQTE.Invoke(new(input.QTEID, entity, character));
    }

    void Execute(CharacterSimpleCommandInput input, ARaidInstance raid)
    {
        switch (input.command)
        {
            // Concerns the whole raid, so characterID is not looked at.
            case CharacterSimpleCommandInput.SkipCurrentNodeCommand:
                DebugLog("Skipping current RaidNode.");
                raid.SkipCurrentNode();
                break;
            case CharacterSimpleCommandInput.ReadyUpCommand:
                // An unknown character is passed over without a log entry.
                if (FindCharacterByID(input.characterID) is { } character) api.Events.characterReadyInPreparation.Invoke(character);
                break;
            default:
                DebugLogError($"Tried to execute unknown CharacterSimpleCommandInput: {input}");
                break;
        }
    }

    void Apply(EventType serverEvent, ARaidInstance raid)
    {
        switch (serverEvent)
        {
            case EventType.RaidStarted:
                LogTick("Raid Started!");
                api.Events.raidStarted.Invoke();
                break;
            case EventType.RaidFailed:
                LogTick("Raid Failed!");
                // Listeners hear of the failure before End is called on the raid.
                api.Events.raidFailed.Invoke();
                raid.End();
                break;
            case EventType.RaidFinished:
                LogTick("Raid Finished!");
                api.Events.raidFinished.Invoke();
                break;
            case EventType.BeginRaidInstance:
                LogTick("BeginRaidInstance!");
                raid.Start();
                break;
            case EventType.BeginRaidNode:
                LogTick("BeginRaidNode!");
                BeginNextNode(raid);
                break;
            case EventType.SkipRaidNode:
                LogTick("SkipRaidNode!");
                raid.SkipCurrentNode();
                break;
            // An unknown type is only logged; the rest of the tick goes on.
            default:
                LogTick($"Received unknown event type: {(int)serverEvent}");
                break;
        }
    }

    void BeginNextNode(ARaidInstance raid)
    {
        // A node that is still active is skipped first, so the next one does not start on top of
        // it.
        if (raid.CurrentNodeIsActive)
        {
            DebugLogError($"[GameScheduler] Tick[{CurrentTick}] Current node of raid instance is still active "
                + "while BeginRaidNode command is executed! Skipping current node before starting the next one..");
            raid.SkipCurrentNode();
        }
        raid.StartNextNode();
    }

    void CompareWith(string serverHash)
    {
        // Described once and hashed from that same text, so the state kept below is exactly the
        // one whose hash differed.
        var state = DescribeState();
        var hash = HashOf(state);
        if (hash == serverHash) return;
        DebugLogError($"[GameScheduler] Tick[{CurrentTick}] Client <-> Server desynchronisation detected!\n"
            + $"Server Hash: {serverHash}\nClient Hash: {hash}");
        // Later mismatches are logged above but neither replace the kept state nor raise the event
        // again.
        if (FirstDesynchronisedTick is not null) return;
        // The tick and the state are stored before the event, so a listener that answers at once
        // through CompareWith finds both.
        FirstDesynchronisedTick = CurrentTick;
        stateInDoubt = state;
        api.Events.worldDesynchronised.Invoke(CurrentTick);
    }

    void LogTick(string what) => DebugLog($"Tick[{CurrentTick}] {what}");
}
