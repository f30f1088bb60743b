/*
 * Links GameplayClient to a raid server through one mailbox, which a memory link or a network
 * socket fills. StartClient joins a server running in this process directly; otherwise the Connect
 * coroutine opens a socket, searches if no address was given, and connects. Step delivers the mail
 * to Receive, which passes it on to GameplayClient. HangUp clears all of this before a new start,
 * on a stop and when onClientDisconnected fires.
 */
using System.Net;
using Brimvale.Net.Peers;

namespace BV.Gameplay;

/// <summary>
/// Connects the <see cref="GameplayClient"/> to a server of local play: the one in this process, or else one on the local network.
/// </summary>
public sealed class OfflineGameplayClient : Singleton<OfflineGameplayClient>
{
    const float DiscoverySeconds = 20, SecondsBetweenQuestions = 1;

    Mailbox mailbox = new();
    Action<Letter>? receive;
    OfflineServerConnection? serverConnection;
    LanEndpoint? network;
    Routine? connecting;

    protected override string ErrorIfInstanceExists => "Multiple instances of OfflineGameplayClient.";

    static GameplayClient Client =>
        GameplayClient.Instance ?? throw new InvalidOperationException($"No scene holds a {nameof(GameplayClient)}.");

    /// <param name="forcedIP">The server's address, if none runs in this process; empty: the first that answers a search.</param>
    public void StartClient(string forcedIP = "")
    {
        HangUp();
        // Comes before any attempt to connect: StartClient resets Trouble, and would wipe the
        // reason if Connect had already failed.
        Client.StartClient(serverConnection = new OfflineServerConnection());
        var own = OfflineGameplayServer.Instance is { server: not null } running ? running : null;
        Client.SkipKey = own?.SkipKey ?? "";
        if (own is not null) own.Accept(mailbox);
        else this.StopAndStartCoroutine(ref connecting, Connect(forcedIP == "" ? null : IPAddress.Parse(forcedIP)));
    }

    public void StopClient()
    {
        // GameplayClient.StopClient may raise onClientDisconnected and so run HangUp again, which
        // then finds no connection left to close.
        HangUp();
        GameplayClient.Instance?.StopClient();
    }

    protected override void OnEnable() => this.Listen(SingletonBVAPI.Events.onClientDisconnected, HangUp);

    protected override void Step() => mailbox.Deliver(receive ??= Receive);

    protected override void OnDisable()
    {
        if (serverConnection is not null) StopClient();
    }

    IEnumerator Connect(IPAddress? address)
    {
        var port = SingletonBVAPI.API.gameParameters.serverPortNumber;
        if (Open() is not { } endpoint) yield break;
        var server = address is null ? null : new IPEndPoint(address, port);
        if (server is null)
        {
            EngineLog.Info("[Client] Start Discovery");
            // Asks about once a second for 20 seconds. An answer after 3.2 seconds cuts the fourth
            // pause short.
            for (var limit = Wait.RealSeconds(DiscoverySeconds); endpoint.Found is null && limit.KeepWaiting;)
            {
                endpoint.Search(port);
                var pause = Wait.RealSeconds(SecondsBetweenQuestions);
                yield return Wait.While(() => endpoint.Found is null && pause.KeepWaiting);
            }
            server = endpoint.Found;
        }
        if (server is null)
        {
            // Abandon can reach HangUp through onClientDisconnected, which disposes the endpoint
            // and destroys this very coroutine, so nothing may follow but its end.
            Client.Abandon(RaidTrouble.NobodyAnswers);
            yield break;
        }
        yield return ConnectToServer(endpoint, server);
    }

    static IEnumerator ConnectToServer(LanEndpoint endpoint, IPEndPoint serverAddress)
    {
        EngineLog.Info($"[Client] Connecting to server ({serverAddress})");
        var attempt = endpoint.Connect(serverAddress);
        yield return attempt;
        // Success needs no step here: the endpoint posts a Connect letter, from which Receive
        // takes the link.
        if (!attempt.IsCompletedSuccessfully) Client.Abandon(RaidTrouble.ConnectionLost);
    }

    /// <summary>At any free port: this device may have a server at the known one.</summary>
    LanEndpoint? Open()
    {
        try
        {
            return network = new LanEndpoint(mailbox, new PeerOptions { HearsAnnouncements = true });
        }
        catch (IOException taken)
        {
            Client.Abandon(RaidTrouble.ConnectionLost, taken);
            return null;
        }
    }

    void Receive(Letter letter)
    {
        // A letter can end the raid in the middle of a delivery; Deliver still hands over the rest
        // of the old mailbox, which is dropped here.
        if (serverConnection is not { } channel) return;
        // The first letter brings the link; until then, whatever the channel sends goes nowhere.
        channel.Link ??= letter.Link;
        if (channel.Link == letter.Link) Client.HandleMessage(letter.Type, new GameplayMessage(letter.Body, channel));
    }

    void HangUp()
    {
        this.DestroyCoroutine(ref connecting);
        serverConnection?.Close();
        network?.Dispose();
        // What is still on its way belongs to the old connection.
        serverConnection = null;
        network = null;
        // Closing a memory link puts a Disconnect into the old mailbox. Delivered after a restart,
        // its link would be adopted by the new channel and end the new raid.
        mailbox = new Mailbox();
    }
}
