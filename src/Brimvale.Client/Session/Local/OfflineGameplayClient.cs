using System.Net;
using Brimvale.Client.Session;
using Brimvale.Net.Peers;

namespace BV.Gameplay;

/// <summary>
/// Connects the <see cref="GameplayClient"/> to a server of local play: the one in this process, or else one on the local network.
/// </summary>
public sealed class OfflineGameplayClient : Singleton<OfflineGameplayClient>
{
    const float DiscoverySeconds = 30;

    Mailbox mailbox = new();
    Action<Letter> receive = null!;
    OfflineServerConnection? serverConnection;
    LanEndpoint? network;
    Routine? connecting;

    static GameplayClient Client =>
        GameplayClient.Instance ?? throw new InvalidOperationException($"No scene holds a {nameof(GameplayClient)}.");

    /// <param name="forcedIP">The server's address, if it is not in this process; empty: the first that announces itself.</param>
    public void StartClient(string forcedIP = "")
    {
        HangUp();
        Client.StartClient(serverConnection = new OfflineServerConnection());
        var own = OfflineGameplayServer.Instance;
        Client.SkipKey = own?.SkipKey ?? "";
        if (own != null) own.Accept(mailbox);
        else this.StopAndStartCoroutine(ref connecting, Connect(forcedIP == "" ? null : IPAddress.Parse(forcedIP)));
    }

    public void StopClient()
    {
        HangUp();
        GameplayClient.Instance?.StopClient();
    }

    protected override void OnCreate()
    {
        if (Exists && Instance != this)
        {
            EngineLog.Error("Multiple instances of OfflineGameplayClient.");
            Node.Destroy();
        }
        else base.OnCreate();
    }

    protected override void OnEnable()
    {
        receive = Receive;
        this.Listen(SingletonBVAPI.Events.onClientDisconnected, HangUp);
    }

    protected override void Step() => mailbox.Deliver(receive);

    protected override void OnDisable()
    {
        if (serverConnection != null) StopClient();
    }

    IEnumerator Connect(IPAddress? address)
    {
        var port = SingletonBVAPI.API.gameParameters.serverPortNumber;
        if (Open(address == null ? new PeerOptions { Port = port, HearsAnnouncements = true } : new PeerOptions()) is not { } endpoint)
            yield break;
        if (address == null)
        {
            EngineLog.Info("[Client] Start Discovery");
            var limit = Wait.RealSeconds(DiscoverySeconds);
            yield return Wait.While(() => endpoint.Announcer == null && limit.KeepWaiting);
            address = endpoint.Announcer;
        }
        if (address != null)
        {
            EngineLog.Info($"[Client] Connecting to server ({address}:{port})");
            var attempt = endpoint.Connect(new IPEndPoint(address, port));
            yield return attempt;
            if (attempt.IsCompletedSuccessfully) yield break;
        }
        Client.Abandon(RaidTrouble.ConnectionLost);
    }

    LanEndpoint? Open(PeerOptions options)
    {
        try
        {
            return network = new LanEndpoint(mailbox, options);
        }
        catch (IOException taken)
        {
            Client.Abandon(RaidTrouble.ConnectionLost, taken);
            return null;
        }
    }

    void Receive(Letter letter)
    {
        if (serverConnection is not { } channel) return;
        channel.Link ??= letter.Link;
        if (channel.Link == letter.Link) Client.HandleMessage(letter.Type, new GameplayMessage(letter.Body, channel));
    }

    void HangUp()
    {
        this.DestroyCoroutine(ref connecting);
        serverConnection?.Close();
        network?.Dispose();
        // What is still on its way belongs to the old connection.
        (serverConnection, network, mailbox) = (null, null, new Mailbox());
    }
}
