using System.Collections.Concurrent;
using Brimvale.Net.Peers;
using Brimvale.Net.Tasks;

namespace Brimvale.Net.Hosting;

/// <summary>One client in one scene, as the server sees it.</summary>
public sealed class SceneMember : IScenePeer
{
    /// <summary>What fits one datagram behind the scene's and the route's handle. Sending more unreliably throws.</summary>
    public const int MaxUnreliablePayload = IPeerLink.MaxUnreliableBytes - sizeof(byte) - sizeof(ushort);

    readonly Dictionary<string, ushort> clientRoutes;
    readonly ConcurrentDictionary<ushort, CancellationTokenSource> calls = new(concurrencyLevel: 1, capacity: 3);
    readonly SerialQueue lane;
    volatile bool gone;

    internal SceneMember(Session session, HostedScene scene, byte handle, string token, Dictionary<string, ushort> clientRoutes)
    {
        Session = session;
        Scene = scene;
        Handle = handle;
        Token = token;
        this.clientRoutes = clientRoutes;
        lane = new SerialQueue(session.Host.Logger.Error);
    }

    public Session Session { get; }
    public HostedScene Scene { get; }
    public long Id => Session.Connection.Id;

    /// <summary>The token that it entered with; no other connection can have used it.</summary>
    public string Token { get; }

    /// <summary>The name or address under which this client reaches the server, as our own token gave it.</summary>
    public required string CalledHost { get; init; }

    /// <summary>Who is calling. This, and never an argument, says whose profile a call may touch.</summary>
    public string UserId => Session.UserId ?? throw new ClientException("Log in first.");

    internal byte Handle { get; }

    /// <summary>How often it has tried to log in with its token.</summary>
    internal int Logins { get; set; }

    public T? GetComponent<T>() where T : class => Session.Connection.GetComponent<T>();

    /// <summary>Pushes one record, in order with the replies to calls.</summary>
    public void Send<T>(string route, T data) => Send(route, frame => this.Serializer().Serialize(data, frame));

    /// <summary>Does nothing if the client has gone or does not listen on this route.</summary>
    public void Send(string route, Action<Stream> writer, PacketPriority priority = PacketPriority.MEDIUM_PRIORITY,
        PacketReliability reliability = PacketReliability.RELIABLE_ORDERED)
    {
        if (gone || !clientRoutes.TryGetValue(route, out var routeHandle) || !Session.KeepsUp()) return;
        try
        {
            Session.Connection.SendToScene(Handle, routeHandle, writer, priority, reliability);
        }
        catch (InvalidOperationException) when (!Session.IsOpen)
        {
            // It went at this very moment.
        }
    }

    internal void Welcome()
    {
        if (Scene.Joined is { } joined) lane.Add(() => joined(this));
    }

    /// <summary>On the peer's thread, so that a cancellation does not queue up behind its own call.</summary>
    internal void Receive(Stream frame)
    {
        var handle = frame.ReadUInt16();
        var route = Scene.Find(handle);
        if (handle == HostedScene.CancelHandle) calls.GetValueOrDefault(frame.ReadUInt16())?.CancelAsync();
        else if (route?.Listener is { } listener) Session.Queue(lane, frame, () => Hear(listener, frame));
        else if (route?.Procedure is { } procedure) Accept(route.Name, procedure, frame);
    }

    /// <summary>What the client sent before it left is still carried out, unanswered, unless it had to wait for its turn.</summary>
    internal Task Leave()
    {
        gone = true;
        foreach (var call in calls.Values) call.CancelAsync();
        var done = new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously);
        if (Scene.Left is { } left) lane.Add(() => left(this));
        lane.Add(() => Task.FromResult(done.TrySetResult()));
        return done.Task;
    }

    void Accept(string route, Func<RequestContext<SceneMember>, Task> procedure, Stream frame)
    {
        var id = frame.ReadUInt16();
        var cancellation = new CancellationTokenSource();
        if (!calls.TryAdd(id, cancellation)) return;
        Session.Queue(lane, frame, async () =>
        {
            if (await Session.TakeTurn().ConfigureAwait(false))
            {
                var call = new RequestContext<SceneMember>(this, id, ordered: true, frame, cancellation.Token);
                await call.Run(route, procedure, Session.Host.Logger).ConfigureAwait(false);
            }
            calls.TryRemove(id, out _);
        });
    }

    async Task Hear(Func<Packet<IScenePeer>, Task> listener, Stream frame)
    {
        try
        {
            await listener(new Packet<IScenePeer>(this, frame)).ConfigureAwait(false);
        }
        catch (Exception failure) when (failure is RecordFormatException or EndOfStreamException or ClientException)
        {
            // The sender's fault, and there is no reply in which to tell it.
        }
    }
}
