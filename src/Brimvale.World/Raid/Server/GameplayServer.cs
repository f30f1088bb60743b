using System.Collections;

namespace BV.Gameplay;

/// <summary>
/// The lockstep authority of one raid: it hands out the roles, and in every fixed step turns the inputs that arrived into one numbered
/// tick for all players. With full authority it runs the simulation in its context, which no client may share. Relay-only
/// (<see cref="isDebug"/>), it shares the context of the one local client and reads that client's world.
/// </summary>
public sealed partial class GameplayServer : BVObject
{
    public enum ServerState { Stopped, Started, GameStarting, WaitingPlayersReady, InRaid, Finished }

    const int SecondsToGetReady = 60;

    // A client is some ticks behind when it finds that its own hash is another, and by then there may be a new one.
    const int KeptStates = 2;

    readonly List<ConnectedClient> clients = [];
    readonly InputBuffer inputs = new();
    readonly Queue<(int Tick, string State)> hashedStates = new(KeptStates);
    StartGameVariables variables;
    InputReferee? referee;
    string skipKey = "";
    Func<uint>? aiLuck;
    int tick, nextMessageID, ticksSinceHash, remarks;
    bool outcomeAnnounced;

    /// <summary>Hears all that goes out to the players: the start message and every tick. That is enough to replay the raid.</summary>
    public event Action<GPMessageBase>? Announced;

    /// <summary>Relay only. Set it before the server starts.</summary>
    public bool isDebug { get; set; }

    public ServerState state { get; private set; }
    public bool serverStarted => state != ServerState.Stopped;

    GameScheduler World => api.gameScheduler;

    /// <param name="secretKey">What a command to skip a node must carry. Empty: nobody may skip.</param>
    /// <param name="aiLuck">Null: the AI's choices follow from the seed. Every player is told that, and could rehearse the raid.</param>
    /// <exception cref="GameDataException">The catalogue has no such counter.</exception>
    public void ResetServer(int serverSeed, int raidRegionID, int raidCounterID, int raidGateIndex, string secretKey = "",
        Func<uint>? aiLuck = null)
    {
        if (serverStarted)
        {
            DebugLogWarning("Tried to start an already started Gameplay Server.");
            return;
        }
        api.objectMapper.Require<RaidCounter>(raidCounterID);
        ResetData();
        variables = variables with
        {
            serverSeed = serverSeed,
            raidRegionID = raidRegionID,
            raidCounterID = raidCounterID,
            raidGateIndex = raidGateIndex,
        };
        skipKey = secretKey;
        this.aiLuck = aiLuck;
        state = ServerState.Started;
        DebugLog("[Server] Started.");
    }

    public void FinishServer()
    {
        state = ServerState.Finished;
        StopAllRoutines();
        DebugLog("[Server] Finished.");
    }

    /// <summary>Ends a running raid as lost, for everybody alike.</summary>
    public void DeclareDefeat() => AnnounceOutcome(ServerEvent.raidFailed);

    public void StopServer()
    {
        ResetData();
        api.eventSystem.UnregisterFromAllEvents(this);
        if (!isDebug) api.Events.endGame.Invoke();
        DebugLog("[Server] Stopped.");
    }

    public T CreateGPMessage<T>() where T : GPMessageBase, new() => new() { messageID = nextMessageID++ };

    protected override void BVObjectUpdate()
    {
        ExecuteCustomRoutines();
        if (state == ServerState.InRaid) ProduceTick();
    }

    protected override void OnDestroy()
    {
        StopServer();
        base.OnDestroy();
    }

    void ResetData()
    {
        state = ServerState.Stopped;
        StopAllRoutines();
        variables.ResetVariables();
        referee?.Destroy();
        tick = 0;
        nextMessageID = 0;
        remarks = 0;
        skipKey = "";
        outcomeAnnounced = false;
        referee = null;
        ticksSinceHash = api.gameParameters.serverStateHashFrequency;
        inputs.Clear();
        hashedStates.Clear();
        clients.Clear();
    }

    IEnumerator StartRaid()
    {
        ListenToTheWorld();
        if (!isDebug)
        {
            referee = api.CreateObject<InputReferee>();
            DebugLog("[ServerSimulation] Calling gameScheduler.InitializeGame");
            World.InitializeGame(variables);
        }
        while (!World.GameInitialized) yield return null;

        state = ServerState.WaitingPlayersReady;
        DebugLog("[Server] Waiting for clients to be ready.");
        // The minute is counted in fixed steps, so a host that stalls drops nobody for it.
        var stepsLeft = SecondsToGetReady * api.gameParameters.ticksPerSecond;
        while (clients.Exists(client => client.IsLate))
        {
            yield return null;
            if (stepsLeft-- <= 0) clients.FindAll(client => client.IsLate).ForEach(Drop);
        }
        if (state == ServerState.Finished) yield break;
        yield return null;

        DebugLog("[Server] Starting Raid!");
        state = ServerState.InRaid;
        StartCustomRoutine(LeadThroughNodes(World.RaidInstance!));
    }

    IEnumerator LeadThroughNodes(IRaidInstanceReader raid)
    {
        inputs.AddServerEvent(ServerEvent.raidStarted);
        inputs.AddServerEvent(ServerEvent.beginRaidInstance);
        var announcedAt = tick;
        while (!outcomeAnnounced)
        {
            // A relay's world runs behind its ticks: it must have heard of the current node before it is asked about it.
            var worldKnows = World.CurrentTick > announcedAt;
            if (worldKnows && raid.IsFinished) AnnounceOutcome(ServerEvent.raidFinished);
            else if (worldKnows && !raid.CurrentNodeIsActive)
            {
                inputs.AddServerEvent(ServerEvent.beginRaidNode);
                announcedAt = tick;
            }
            yield return null;
        }
    }

    // A raid has one outcome, whatever else happens in its last ticks.
    void AnnounceOutcome(ServerEvent outcome)
    {
        if (outcomeAnnounced) return;
        outcomeAnnounced = true;
        inputs.AddServerEvent(outcome);
        StartCustomRoutine(FinishInTwoSteps());
    }

    IEnumerator FinishInTwoSteps()
    {
        yield return null;
        yield return null;
        FinishServer();
    }

    void ProduceTick()
    {
        var tick = CreateGPMessage<ServerTick>();
        tick.currentTick = this.tick;
        inputs.MoveInto(tick);
        foreach (var client in clients) client.InputsThisTick = 0;

        // What the AI decides meanwhile lands in the empty buffer, and goes out with the next tick.
        if (!isDebug)
        {
            World.ProcessServerTick(tick);
            if (ticksSinceHash++ >= api.gameParameters.serverStateHashFrequency)
            {
                var state = World.DescribeState();
                tick.serverHash = GameScheduler.HashOf(state);
                ticksSinceHash = 0;
                if (hashedStates.Count == KeptStates) hashedStates.Dequeue();
                hashedStates.Enqueue((this.tick, state));
            }
        }
        this.tick++;
        SendToObservers(MyMsgType.ServerTick, tick);
    }

    void SendToObservers(MyMsgType msgType, GPMessageBase message)
    {
        for (var i = clients.Count - 1; i >= 0; i--)
            if (clients[i].isObserver) Send(clients[i], msgType, message);
        Announced?.Invoke(message);
    }

    // Whoever has missed a message can never catch up; the others must still get theirs.
    void Send(ConnectedClient client, MyMsgType msgType, GPMessageBase message)
    {
        try
        {
            client.SendMessage(msgType, message);
        }
        catch (Exception failure)
        {
            Remark(DebugLogWarning, $"[Server] Dropping {client.networkClient}, who cannot be reached: {failure.Message}");
            Drop(client);
        }
    }

    // The AI lives on the server alone. Its decisions travel as ordinary inputs, so every client applies them in the same tick.
    void ListenToTheWorld()
    {
        using var registering = api.eventSystem.Context(this);
        CoreEventHolder events = registering;
        events.characterInitialized.AddListener(AttachAI);
        events.characterAIWantsToChangeTarget.AddListener(wish => inputs.AddCharacterTargetInput(CharacterTargetInput.Of(wish)));
        events.characterAIWantsToCastSpell.AddListener(wish =>
        {
            // A leaver's last cast stands in for the AI's, or the two could spend the same potion or mana.
            if (referee?.HasCastUnderWay(wish.deck) != true) inputs.AddCastingSpellInput(CastingSpellInput.Of(wish));
        });
        events.characterAIWantsToBeReadyInPreparation.AddListener(hero =>
            OnSimpleCommand(new(tick, hero.characterID, CharacterSimpleCommandInput.ReadyUpCommand), hero));
        events.characterAIWantsToInteractWithQTE.AddListener(wish =>
            inputs.AddInteractionWithQTEInput(InteractionWithQTEInput.Of(wish, World.CurrentTick)));
        events.allHeroesDied.AddListener(DeclareDefeat);
    }

    void AttachAI(Character character)
    {
        if (character.characterID >= 0 && !character.IsHeroAI()) return;
        api.CreateObject<CharacterAI>().Initialize(character, aiLuck);
        DebugLog($"[Server] Initializing AI for Character {character.characterID}");
    }

    // A team is lost without any one of its three. The hero's extra data stays as it is: the clients need not know.
    void HandToAI(Character hero)
    {
        if (!hero.IsHeroAI()) api.CreateObject<CharacterAI>().TakeOver(hero, stillPreparing: referee!.Awaits(hero), aiLuck);
    }
}
