using System.Collections.Concurrent;
using static Veltrane.RpcClientPlugin;

namespace Veltrane;

/// <summary>The calls of one scene: those this client made, and the procedures the server is running here.</summary>
public sealed class RpcService(Scene scene, TimeSpan callTimeout)
{
    sealed class Request(IObserver<Packet<IScenePeer>> observer)
    {
        public IObserver<Packet<IScenePeer>> Observer => observer;
        public bool HasValue { get; set; }
        public bool HasCompleted { get; set; }
    }

    readonly ConcurrentDictionary<ushort, Request> pending = new(concurrencyLevel: 1, capacity: 7);
    readonly ConcurrentDictionary<ushort, CancellationTokenSource> running = new(concurrencyLevel: 1, capacity: 1);
    readonly Lock reservation = new();
    ushort _currentRequestId;

    public ushort PendingRequests => (ushort)pending.Count;

    /// <summary>How long the task of a call waits. An observed call may last as long as its scene.</summary>
    public TimeSpan CallTimeout => callTimeout;

    public IObservable<Packet<IScenePeer>> Rpc(string route, Action<Stream> writer, PacketPriority priority) =>
        Observable.Create<Packet<IScenePeer>>(observer => Call(route, writer, priority, new Request(observer)));

    public void AddProcedure(string route, Func<RequestContext<IScenePeer>, Task> handler, bool ordered) =>
        scene.AddRoute(route, packet => _ = Run(route, packet.Stream.ReadUInt16(), packet, handler, ordered), ProcedureMetadata());

    internal void Next(Packet<IScenePeer> packet)
    {
        var id = packet.Stream.ReadUInt16();
        if (!pending.TryGetValue(id, out var request)) return;
        request.HasValue = true;
        try
        {
            request.Observer.OnNext(packet);
        }
        finally
        {
            if (request.HasCompleted) Finish(id);
        }
    }

    internal void Error(Packet<IScenePeer> packet)
    {
        if (pending.TryRemove(packet.Stream.ReadUInt16(), out var request))
            request.Observer.OnError(
                new ClientException(packet.Serializer().ReadErrorText(packet.Stream) ?? "The call failed without a reason."));
    }

    internal void Complete(Packet<IScenePeer> packet)
    {
        var valueSent = packet.Stream.ReadUInt8() != 0;
        var id = packet.Stream.ReadUInt16();
        if (!pending.TryGetValue(id, out var request)) return;
        request.HasCompleted = true;
        // A peer that answers unordered can have its completion overtake its value.
        if (request.HasValue || !valueSent) Finish(id);
    }

    internal void Cancel(Packet<IScenePeer> packet) => running.GetValueOrDefault(packet.Stream.ReadUInt16())?.Cancel();

    internal void Disconnected()
    {
        foreach (var source in running.Values) source.Cancel();
        foreach (var id in pending.Keys)
        {
            try
            {
                if (pending.TryRemove(id, out var request))
                    request.Observer.OnError(new DisconnectedException(scene.EndReason ?? Scene.LeftReason));
            }
            catch (Exception failure)
            {
                // One observer's fault must not leave the other calls waiting.
                Logger.Error(failure);
            }
        }
    }

    ILogger Logger => scene.DependencyResolver.Resolve<ILogger>();

    DisposableAction Call(string route, Action<Stream> writer, PacketPriority priority, Request request)
    {
        var remote = scene.FindRemoteRoute(route)
            ?? throw new ArgumentException($"The target route ({route}) does not exist on the remote host.");
        if (remote.Metadata.GetValueOrDefault(PluginName) != RpcClientPlugin.Version)
            throw new InvalidOperationException(
                $"The target remote route ({route}) does not support the plugin RPC version {RpcClientPlugin.Version}");

        var entry = KeyValuePair.Create(Reserve(request), request);
        try
        {
            scene.SendPacket(route, frame =>
            {
                frame.WriteUInt16(entry.Key);
                writer(frame);
            }, priority, PacketReliability.RELIABLE_ORDERED);
        }
        catch
        {
            pending.TryRemove(entry);
            throw;
        }
        return new DisposableAction(() =>
        {
            if (pending.TryRemove(entry) && !request.HasCompleted) SendCancel(entry.Key);
        });
    }

    ushort Reserve(Request request)
    {
        lock (reservation)
        {
            for (var tried = 0; tried < ushort.MaxValue; tried++)
                if (pending.TryAdd(++_currentRequestId, request)) return _currentRequestId;
            _currentRequestId++;
            throw new InvalidOperationException("Too many requests in progress, unable to start a new one.");
        }
    }

    void SendCancel(ushort id)
    {
        try
        {
            // In order, so that it cannot arrive before its call.
            scene.SendPacket(CancellationRouteName, frame => frame.WriteUInt16(id), reliability: PacketReliability.RELIABLE_ORDERED);
        }
        catch (InvalidOperationException)
        {
            // The scene has just gone, and the call with it.
        }
    }

    void Finish(ushort id)
    {
        if (pending.TryRemove(id, out var request)) request.Observer.OnCompleted();
    }

    async Task Run(string route, ushort id, Packet<IScenePeer> packet, Func<RequestContext<IScenePeer>, Task> handler, bool ordered)
    {
        // Never disposed: it has no timer, and a cancellation may come at the very moment the procedure ends.
        var source = new CancellationTokenSource();
        if (!running.TryAdd(id, source)) return;
        try
        {
            var call = new RequestContext<IScenePeer>(packet.Connection, id, ordered, new SubStream(packet.Stream, closesParent: false),
                source.Token);
            await call.Run(route, handler, Logger).ConfigureAwait(false);
        }
        finally
        {
            running.TryRemove(id, out _);
        }
    }
}
