using System.Text.Json;
using KYR.Online;

namespace BV.Gameplay;

/// <summary>
/// The client's end of a raid, over whatever channel it is given: it releases the server's ticks strictly in order,
/// and turns the player's wishes into messages.
/// </summary>
public sealed partial class GameplayClient : Singleton<GameplayClient>
{
    /// <summary>The server waits a minute for slow players before its first tick; from then on it sends one in every step.</summary>
    const float SecondsUntilFirstTick = 90, SecondsBetweenTicks = 15;

    /// <summary>From then on the picture stands still, and the player should know why.</summary>
    const float SecondsUntilSilence = 1.5f;

    const int MostWaitingTicks = 4096;

    readonly Dictionary<MyMsgType, Action<GameplayMessage>> handlers = [];
    readonly Dictionary<int, ServerTick> earlyTicks = [];
    AbstractGameplayChannel? serverConnection;
    int nextTick;
    float? tickDue;
    bool saidGoodbye;

    public bool started { get; private set; }

    /// <summary>Why the last raid ended before its time; null if it did not, or the player left it.</summary>
    public RaidTrouble? Trouble { get; private set; }

    protected override string ErrorIfInstanceExists => "Multiple instances of GameplayNetworkClient.";

    /// <summary>On such a player the host hangs up in the end.</summary>
    bool KeepsOthersWaiting
    {
        get
        {
            if (nextTick > 0 || !OnlineServicesInterface.Exists) return false;
            var online = OnlineServicesInterface.Instance;
            return online.Matchmaking.Company?.WaitsFor(online.GetUserId()!) == true;
        }
    }

    static GameScheduler World => SingletonBVAPI.API.gameScheduler;
    static CoreEventHolder Events => SingletonBVAPI.Events;

    public void StartClient(AbstractGameplayChannel serverConnection)
    {
        if (started) EngineLog.Error("[GameplayClient] GameplayNetworkClient already started!!!");
        ResetClient();
        this.serverConnection = serverConnection;
        started = true;
        Trouble = null;
        RegisterHandler(MyMsgType.Connect, OnConnected);
        RegisterHandler(MyMsgType.Disconnect, OnDisconnected);
        RegisterHandler(MyMsgType.GivenRole, OnGivenRole);
        RegisterHandler(MyMsgType.StartGame, OnStartGame);
        RegisterHandler(MyMsgType.ServerTick, OnServerTick);
        RegisterHandler(MyMsgType.Error, message => World.CompareWith(message.ReadMessage<StateMessage>()));
    }

    public void RegisterHandler(MyMsgType msgType, Action<GameplayMessage> handler) => handlers[msgType] = handler;

    /// <summary>On the main thread. A message that cannot be read ends the raid.</summary>
    public void HandleMessage(MyMsgType msgType, GameplayMessage message)
    {
        if (msgType != MyMsgType.ServerTick) EngineLog.Info($"[Client] Received message type: {msgType}");
        try
        {
            if (handlers.TryGetValue(msgType, out var handler)) handler(message);
            else EngineLog.Info($"[Client] Received non-handled message type: {msgType}");
        }
        catch (JsonException malformed)
        {
            Abandon(RaidTrouble.Unreadable, malformed);
        }
    }

    public void SendMessageToServer(MyMsgType msgType, GPMessageBase message) => serverConnection?.SendMessage(msgType, message);

    public void DisconnectFromServer()
    {
        saidGoodbye = true;
        SendMessageToServer(MyMsgType.Disconnect, new IntMessage());
    }

    public void StopClient()
    {
        var wasStarted = started;
        ResetClient();
        if (wasStarted && SingletonBVAPI.IsReady) Events.onClientDisconnected.Invoke();
    }

    /// <summary>Leaves a raid that cannot go on, and keeps the reason for the screen that the player returns to.</summary>
    public void Abandon(RaidTrouble trouble, Exception? cause = null)
    {
        var line = $"[Client] Leaving the raid: {trouble.Text} {cause}";
        if (trouble.IsFault) CoreDebug.LogError(line);
        else EngineLog.Warning(line);
        Trouble ??= trouble;
        DisconnectFromServer();
        StopClient();
    }

    // Game time, so that neither a pause nor a machine that slept counts as the server's silence.
    protected override void Step()
    {
        // A finished raid owes no more ticks, also once its world has been cleared and no longer says that it is finished.
        if (tickDue is not null && World.RaidFinished) tickDue = float.PositiveInfinity;
        // The tutorial's raid waits for its player, however long he reads.
        if (BVObjectScheduler.Instance is { AutoUpdate: false }) tickDue += Time.Delta;
        OnlineConnectionState.Instance?.RaidIsSilent = Time.Now > tickDue - SecondsBetweenTicks + SecondsUntilSilence;
        if (Time.Now > tickDue) Abandon(RaidTrouble.ConnectionLost);
    }

    protected override void OnDisable()
    {
        if (started) EngineLog.Error("Disabling active Client OMG don't do that!");
    }

    protected override void OnQuit()
    {
        DisconnectFromServer();
        started = false;
    }

    void ResetClient()
    {
        serverConnection = null;
        started = false;
        nextTick = 0;
        tickDue = null;
        saidGoodbye = false;
        handlers.Clear();
        earlyTicks.Clear();
        SingletonBVAPI.UnregisterFromAllEvents(this);
    }

    void OnConnected(GameplayMessage message)
    {
        EngineLog.Info("[Client] Connected to server.".InGreen());
        Events.onClientConnected.Invoke();
    }

    void OnDisconnected(GameplayMessage message)
    {
        EngineLog.Info("[Client] Disconnected from server.".InRed());
        if (!saidGoodbye && !World.RaidFinished) Trouble ??= KeepsOthersWaiting ? RaidTrouble.TooLate : RaidTrouble.ConnectionLost;
        StopClient();
    }

    void OnGivenRole(GameplayMessage message)
    {
        var role = message.ReadMessage<IntMessage>().value;
        EngineLog.Info($"[Client] Role received: {role}");
        Events.onClientRoleGiven.Invoke(role);
    }

    void OnStartGame(GameplayMessage message)
    {
        // A second start would build a second raid into the same world.
        if (tickDue is not null) return;
        var start = message.ReadMessage<StartGameMessage>();
        World.teamMates = start.teamMates ?? [];
        tickDue = Time.Now + SecondsUntilFirstTick;
        ListenToThePlayer();
        Events.startGame.Invoke(start.startGameVariables);
    }

    void OnServerTick(GameplayMessage message)
    {
        var arrived = message.ReadMessage<ServerTick>();
        if (arrived.currentTick >= nextTick) earlyTicks[arrived.currentTick] = arrived;
        while (earlyTicks.Remove(nextTick, out var tick))
        {
            nextTick++;
            if (tickDue is not null) tickDue = Time.Now + SecondsBetweenTicks;
            Events.onServerTickReceived.Invoke(tick);
        }
        if (earlyTicks.Count > MostWaitingTicks) Abandon(RaidTrouble.ConnectionLost);
    }
}
