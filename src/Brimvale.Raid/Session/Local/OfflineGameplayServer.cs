using System.Net;
using System.Security.Cryptography;
using Brimvale.Net.Peers;

namespace BV.Gameplay;

/// <summary>
/// A raid's server inside the game's own process. With full authority it simulates in a context of its own; as a mere relay it shares
/// the client's, whose <see cref="BVObjectScheduler"/> then steps it. This game's client reaches it in memory, others over the network.
/// </summary>
public sealed partial class OfflineGameplayServer : Singleton<OfflineGameplayServer>
{
    const int SkipKeyLength = 32;

    readonly HashSet<LocalLink> links = [];
    Mailbox mailbox = new();
    Action<Letter>? receive;
    LanEndpoint? network;

    /// <summary>null while it is stopped.</summary>
    public GameplayServer? server { get; private set; }

    /// <summary>Relay only.</summary>
    public bool isDebug { get; private set; }

    /// <summary>Opens no socket: the raid is for this game's player alone. A relay never opens one.</summary>
    public bool IsPrivate { get; set; }

    /// <summary>Drawn anew for each raid, and known to no other process.</summary>
    public string SkipKey { get; private set; } = "";

    /// <summary>What the scene shows of the server, if anything.</summary>
    public Node[] uiObjects { get; set; } = [];

    /// <summary>Counts from the next start.</summary>
    public void SetIsDebug(bool isDebug) => this.isDebug = isDebug;

    /// <param name="forcedIP">Where to listen; empty: on every address of this device.</param>
    /// <param name="serverSeed">0: any.</param>
    /// <exception cref="GameDataException">There is no such raid.</exception>
    /// <exception cref="IOException">The port is taken.</exception>
    public void StartServer(MatchMakingParamsDTO matchMakingParams, string forcedIP = "", int serverSeed = 0)
    {
        if (server is not null) return;
        var client = SingletonBVAPI.API;
        var context = isDebug ? client : new BVAPI(client.gameParameters, client.objectMapper, client.miscGameDatasDictionary);
        client.objectMapper.Require<RaidCounter>(matchMakingParams.RaidCounterID);
        mailbox = new Mailbox();
        if (!isDebug && !IsPrivate) Listen(forcedIP, client.gameParameters.serverPortNumber);

        SkipKey = RandomNumberGenerator.GetHexString(SkipKeyLength);
        server = context.CreateObject<GameplayServer>();
        server.isDebug = isDebug;
        var seed = serverSeed != 0 ? serverSeed : Random.Shared.Next();
        server.ResetServer(seed, matchMakingParams.RaidRegionID, matchMakingParams.RaidCounterID, matchMakingParams.RaidGateID, SkipKey);
        EngineLog.Info("[Server] Started!".InCyan());
    }

    public void StopServer()
    {
        if (server is null) return;
        server.Destroy();
        foreach (var link in links) link.Close();
        links.Clear();
        // Those who knocked and were not yet heard.
        mailbox.Deliver(static letter => letter.Link.Close());
        network?.Dispose();
        server = null;
        network = null;
        EngineLog.Info("[Server] Stopped.".InCyan());
    }

    public void ForceAddClient(TeamMate teamMate) =>
        (server ?? throw new InvalidOperationException("Start the server first.")).ForceAddClient(teamMate);

    public void DisableServerUI()
    {
        foreach (var shown in uiObjects) shown.Active = false;
    }

    /// <summary>Connects a client of this process.</summary>
    public void Accept(Mailbox client) => MemoryLink.Join(mailbox, client);

    protected override void FixedStep()
    {
        Step();
        network?.IsInviting = server is { state: GameplayServer.ServerState.Started };
        if (server is { isDebug: false }) Serve(static running => running.api.StepObjects());
    }

    protected override void Step() => mailbox.Deliver(receive ??= TransfertMessageToServer);

    protected override void OnDisable() => StopServer();

    void Listen(string address, int port)
    {
        var options = new PeerOptions
        {
            Port = port, MaxIncoming = SingletonBVAPI.API.gameParameters.nbHeroes, HearsAnnouncements = true,
        };
        network = new LanEndpoint(mailbox, address == "" ? options : options with { Address = IPAddress.Parse(address) });
    }

    void TransfertMessageToServer(Letter letter)
    {
        if (server is null) letter.Link.Close();
        else if (letter.Type == MyMsgType.Connect) links.Add(letter.Link);
        else if (letter.Type == MyMsgType.Disconnect && links.Remove(letter.Link)) letter.Link.Close();
        Serve(running => running.HandleMessage(
            letter.Type, new GameplayMessage(letter.Body, new OfflineClientConnection { Link = letter.Link })));
    }

    /// <summary>A server that has failed hangs up, so that no player is left before a raid that stands still.</summary>
    void Serve(Action<GameplayServer> work)
    {
        try
        {
            if (server is not null) work(server);
        }
        catch (Exception failure)
        {
            EngineLog.Error($"[Server] The raid cannot go on: {failure}");
            StopServer();
        }
    }
}
