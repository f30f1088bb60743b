using System.Security.Cryptography;
using System.Text;
using System.Text.Json;

namespace BV.Gameplay;

// What clients send. None of it is trusted: a player steers its own hero and nothing else.
public sealed partial class GameplayServer
{
    const int RoleRefused = -1;

    // Far more than fingers can do; the rest of a flood is dropped.
    const int MostInputsInATick = 16;

    // A command's text goes out to every player.
    const int LongestCommandText = 256;

    // The state of some ninety characters. The wire refuses a message of more than 128 KB, and that ends the raid for all.
    const int LongestState = 1 << 16;

    // How far from the arena's centre a cast may be aimed, in radii: a finger dragged beyond the rim stays well within it.
    const int FarthestAim = 2;

    // In seconds: a new target waits for the end of the hero's cast.
    const int LongestCast = 10;

    // What clients can make one raid write to the log.
    const int MostRemarks = 32;

    /// <summary>A message that cannot be read costs its sender the connection, and nobody else anything.</summary>
    public void HandleMessage(MyMsgType msgType, GameplayMessage message)
    {
        if (!serverStarted) return;
        var client = clients.FindLast(known => known.networkClient?.uniqueID == message.connection.uniqueID);
        try
        {
            Dispatch(msgType, message, client);
        }
        catch (JsonException malformed)
        {
            Remark(DebugLogWarning, $"[Server] Dropping {message.connection}, whose {msgType} message cannot be read: {malformed.Message}");
            if (client is not null) Drop(client);
        }
    }

    /// <summary>Adds a hero without a channel, which is ready at once and hears nothing.</summary>
    public void ForceAddClient(TeamMate teamMate)
    {
        if (!IsRole(teamMate.role)) throw new ArgumentException($"There is no role {teamMate.role}.", nameof(teamMate));
        clients.Add(new ConnectedClient(null) { teamMate = teamMate, isReady = true });
    }

    bool IsRole(int role) => role >= 0 && role < api.gameParameters.nbHeroes;

    void Remark(Action<string> log, string text)
    {
        if (remarks < MostRemarks) log(++remarks < MostRemarks ? text : $"{text} (No more of this raid's clients will be logged.)");
    }

    void Drop(ConnectedClient client)
    {
        OnClientDisconnected(client);
        client.networkClient?.Close();
    }

    void Dispatch(MyMsgType msgType, GameplayMessage message, ConnectedClient? client)
    {
        switch (msgType)
        {
            case MyMsgType.Connect: OnClientConnected(client, message.connection); break;
            case MyMsgType.Disconnect: OnClientDisconnected(client); break;
            case MyMsgType.Error: OnError(client, message); break;
            case MyMsgType.PlayerData: OnReceivePlayerData(client, message); break;
            case MyMsgType.StartGame: OnStartGame(client); break;
            case MyMsgType.PlayerReady: OnPlayerReady(client); break;
            case MyMsgType.CharacterChangingTarget or MyMsgType.CastingSpell
                or MyMsgType.InteractionWithQTE or MyMsgType.CharacterSimpleCommand:
                // A relay's only player may have changed roles since, as the tutorial makes him do.
                if (state == ServerState.InRaid && client is { isObserver: true } && client.InputsThisTick++ < MostInputsInATick)
                    OnInput(msgType, message, World.Heroes[isDebug ? World.playerCharacterID : client.characterID]);
                break;
            default: Remark(DebugLog, $"[Server] Received non-handled message type: {msgType}"); break;
        }
    }

    void OnClientConnected(ConnectedClient? known, AbstractGameplayChannel channel)
    {
        if (known is not null)
        {
            Remark(DebugLogWarning, $"[Server] Client already Connected tried to reconnect to server. {channel.GetChannelInfos()}");
            return;
        }
        clients.Add(new ConnectedClient(channel));
        Remark(DebugLog, $"[Server] New Client Connected to server. {channel.GetChannelInfos()}");
    }

    void OnClientDisconnected(ConnectedClient? client)
    {
        if (client is null || !clients.Remove(client)) return;
        Remark(DebugLog, $"[Server] Client Disconnected from server. {client.networkClient}");
        if (!client.isObserver || state is ServerState.Started or ServerState.Finished) return;
        if (!clients.Exists(other => other.isObserver))
        {
            DebugLog("[Server] No players connected, aborting Raid.");
            FinishServer();
        }
        else if (!isDebug) HandToAI(World.Heroes[client.characterID]);
    }

    // Other errors come without a body.
    void OnError(ConnectedClient? client, GameplayMessage message)
    {
        Remark(DebugLog, "[Server] Error:");
        if (client is not { isObserver: true, HasAskedForState: false } || message.message == "") return;
        client.HasAskedForState = true;
        var asked = message.ReadMessage<StateMessage>().tick;
        if (hashedStates.FirstOrDefault(hashed => hashed.Tick == asked).State is not { Length: <= LongestState } state) return;
        var answer = CreateGPMessage<StateMessage>();
        answer.tick = asked;
        answer.state = state;
        Send(client, MyMsgType.Error, answer);
    }

    void OnReceivePlayerData(ConnectedClient? client, GameplayMessage message)
    {
        if (state > ServerState.Started) Remark(DebugLogWarning, "[Server] PlayerData Received, but Server is not expecting it.");
        else if (client is null) Remark(DebugLogError, "[Server] Unknown client sent PlayerData, discarding request.");
        else GiveRole(client, message.ReadMessage<PlayerDataMessage>().teamMate);
    }

    void GiveRole(ConnectedClient client, TeamMate? wanted)
    {
        var free = wanted is not null && IsRole(wanted.role)
            && !clients.Exists(other => other != client && other.characterID == wanted.role);
        client.teamMate = free ? TeamMateCheck.Admit(wanted!, api.objectMapper) : null;

        var answer = CreateGPMessage<IntMessage>();
        answer.value = client.teamMate?.role ?? RoleRefused;
        Send(client, MyMsgType.GivenRole, answer);
        if (client.isPlayer) Remark(DebugLog, "[Server] PlayerData Recieved and accepted!");
    }

    void OnStartGame(ConnectedClient? client)
    {
        Remark(DebugLog, "[Server] receive gpMessage OnStartGame");
        if (client is not { isPlayer: true }) Remark(DebugLogError, "[Server] Unknown client tried to start the game, aborting request.");
        else StartGame();
    }

    // A relay's own client is ready a step before the server notices that the world stands, so GameStarting counts too.
    void OnPlayerReady(ConnectedClient? client)
    {
        if (state is not (ServerState.GameStarting or ServerState.WaitingPlayersReady))
            Remark(DebugLogWarning, "[Server] A client tried to ready up but the Server was not expecting it, discarding request.");
        else if (client is null) Remark(DebugLogWarning, "[Server] Unknown client tried to ready up, discarding request.");
        else if (!client.isObserver) Remark(DebugLogWarning, "[Server] Unknown player tried to ready up, discarding request.");
        else
        {
            client.isReady = true;
            Remark(DebugLog, $"[Server] Client ({client.networkClient}) is now ready.");
        }
    }

    // A relay has no referee: its world runs behind its ticks, and its only player is in this process.
    void OnInput(MyMsgType msgType, GameplayMessage message, Character hero)
    {
        switch (msgType)
        {
            case MyMsgType.CharacterChangingTarget:
                var aim = message.ReadMessage<CharacterTargetMessage>().characterTargetInput;
                if (aim.characterID != hero.characterID) break;
                if (referee?.AdmitAim(aim) == false) return;
                inputs.AddCharacterTargetInput(aim with { inputTick = Recent(aim.inputTick, secondsAhead: LongestCast) });
                return;
            case MyMsgType.CastingSpell:
                var cast = message.ReadMessage<CastingSpellMessage>().castingSpellInput;
                if (GameScheduler.DeckOf(hero, cast.characterDeckID) is not { } deck) break;
                if (referee?.AdmitCast(hero, deck, cast) == false) return;
                inputs.AddCastingSpellInput(cast with { inputTick = Recent(cast.inputTick), targetPosition = Near(cast.targetPosition) });
                return;
            case MyMsgType.InteractionWithQTE:
                var tap = message.ReadMessage<InteractionWithQTEMessage>().interactionWithQTEInput;
                if (tap.interactionCharacterID != hero.characterID) break;
                if (referee?.AdmitTap(tap) != false) inputs.AddInteractionWithQTEInput(tap with { inputTick = Recent(tap.inputTick) });
                return;
            default:
                var command = message.ReadMessage<CharacterSimpleCommandMessage>().characterSimpleCommand;
                if (command.characterID != hero.characterID) break;
                OnSimpleCommand(command, hero);
                return;
        }
        Remark(DebugLogWarning, $"[Server] The player of hero {hero.characterID} sent a {msgType} for somebody else, discarding request.");
    }

    /// <summary>An input counts as made at most a second before now, and not far after it.</summary>
    int Recent(int inputTick, int secondsAhead = 1) =>
        Math.Clamp(inputTick, tick - api.gameParameters.ticksPerSecond, tick + secondsAhead * api.gameParameters.ticksPerSecond);

    // On the ground and by the arena. The distance to a point far enough away wraps around and passes for in range;
    // a hero who leapt there would be out of every monster's reach, and the fight could never end for the others.
    Vector3i Near(Vector3i point)
    {
        var reach = FarthestAim * (World.CurrentCombatArea?.radius ?? 0);
        return new(Math.Clamp(point.x, -reach, reach), 0, Math.Clamp(point.z, -reach, reach));
    }

    void OnSimpleCommand(CharacterSimpleCommandInput input, Character hero)
    {
        var hasKey = IsSkipKey(input.extraData);
        var skips = input.command == CharacterSimpleCommandInput.SkipCurrentNodeCommand;
        if (skips && !hasKey)
        {
            Remark(DebugLogWarning, $"Character {input.characterID} tried to use command {input.command} with an invalid secret key.");
            return;
        }
        if (!skips && (input.command != CharacterSimpleCommandInput.ReadyUpCommand || referee?.AdmitReady(hero) == false)) return;

        // Clients put the key into every command, and it must not reach the others.
        if (hasKey || input.extraData?.Length > LongestCommandText) input.extraData = null;
        inputs.AddCharacterSimpleCommandInput(input);
    }

    bool IsSkipKey(string? key) =>
        skipKey.Length > 0 && CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes(key ?? ""), Encoding.UTF8.GetBytes(skipKey));
}
