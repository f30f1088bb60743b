using static Veltrane.PacketPriority;

namespace Veltrane;

/// <summary>Typed messages and remote calls: all that a service needs of its scene.</summary>
public static partial class SceneExtensions
{
    extension(Scene scene)
    {
        public ILogger Logger => scene.DependencyResolver.Resolve<ILogger>();

        private bool IsUnattended => scene.DependencyResolver.Resolve<ClientConfiguration>().Unattended;

        /// <summary>To the game's main thread; without a game it runs at once.</summary>
        public void Post(Action action)
        {
            if (scene.IsUnattended) action();
            else MainThread.Post(action);
        }

        /// <summary>Into the game's log, if there is a game.</summary>
        public void Log(LogLevel level, string line)
        {
            if (!scene.IsUnattended) GameLog.Write(level, line);
        }

        public RemoteCall Call(string route) => new(scene, route, arguments: null);

        public void Send<T>(string route, T data) => scene.SendPacket(route, scene.Writer(data));

        public IObservable<T> OnMessage<T>(string route) => scene.OnMessage(route).Select(packet => packet.ReadObject<T>());
        public IDisposable AddRoute<T>(string route, Action<T> handler) => scene.OnMessage<T>(route).Subscribe(handler);

        public void AddProcedure(string route, Func<RequestContext<IScenePeer>, Task> handler, bool ordered = false) =>
            scene.RpcService().AddProcedure(route, handler, ordered);

        /// <summary>Each subscription makes one call and hears all of its replies.</summary>
        public IObservable<Packet<IScenePeer>> Rpc(string route, Action<Stream> writer, PacketPriority priority = MEDIUM_PRIORITY) =>
            scene.RpcService().Rpc(route, writer, priority);

        public IObservable<TResult> Rpc<TResult>(string route, PacketPriority priority = MEDIUM_PRIORITY) =>
            scene.Rpc(route, Frames.Nothing, priority).Select(packet => packet.ReadObject<TResult>());

        public IObservable<TResult> Rpc<TData, TResult>(string route, TData data, PacketPriority priority = MEDIUM_PRIORITY) =>
            scene.Rpc(route, scene.Writer(data), priority).Select(packet => packet.ReadObject<TResult>());

        /// <summary>The last reply of the call; a call that ends without any fails.</summary>
        public Task<Packet<IScenePeer>> RpcTask(string route, Action<Stream>? writer = null, PacketPriority priority = MEDIUM_PRIORITY,
            CancellationToken cancellationToken = default) =>
            Read(scene, scene.Rpc(route, writer ?? Frames.Nothing, priority), packet => packet, cancellationToken);

        public Task<T> RpcTask<T>(string route, Action<Stream>? writer = null, PacketPriority priority = MEDIUM_PRIORITY,
            CancellationToken cancellationToken = default) =>
            Read(scene, scene.Rpc(route, writer ?? Frames.Nothing, priority), packet => packet.ReadObject<T>(), cancellationToken);

        public Task<TResult> RpcTask<TData, TResult>(string route, TData data, PacketPriority priority = MEDIUM_PRIORITY,
            CancellationToken cancellationToken = default) =>
            scene.RpcTask<TResult>(route, scene.Writer(data), priority, cancellationToken);

        /// <summary>Succeeds with or without replies. A call that cannot be made throws here, not in the task.</summary>
        public Task RpcVoid(string route, Action<Stream> writer, PacketPriority priority = MEDIUM_PRIORITY,
            CancellationToken cancellationToken = default) =>
            new AwaitedCall(scene.Rpc(route, writer, priority)).LastReply(scene.RpcService().CallTimeout, cancellationToken);

        internal async Task<bool> RpcFirst(string route, Action<Stream> writer) =>
            await new AwaitedCall(scene.Rpc(route, writer), onlyFirst: true).LastReply(scene.RpcService().CallTimeout, default)
                .ConfigureAwait(false) is not null;

        public Task RpcVoid<T>(
            string route, T data, PacketPriority priority = MEDIUM_PRIORITY, CancellationToken cancellationToken = default) =>
            scene.RpcVoid(route, scene.Writer(data), priority, cancellationToken);

        private Action<Stream> Writer<T>(T data) => stream => scene.Host.Serializer().Serialize(data, stream);

        private RpcService RpcService() =>
            scene.DependencyResolver.Resolve<RpcService>() ?? throw new NotSupportedException("RPC plugin not available.");
    }

    static async Task<T> Read<T>(Scene scene, IObservable<Packet<IScenePeer>> call, Func<Packet<IScenePeer>, T> read,
        CancellationToken token)
    {
        var reply = await new AwaitedCall(call).LastReply(scene.RpcService().CallTimeout, token).ConfigureAwait(false);
        return read(reply ?? throw new InvalidOperationException("Sequence contains no elements."));
    }

    sealed class AwaitedCall : IObserver<Packet<IScenePeer>>
    {
        // The caller's continuation must not hold up the packets behind the reply.
        readonly TaskCompletionSource end = new(TaskCreationOptions.RunContinuationsAsynchronously);
        readonly IDisposable subscription;
        Packet<IScenePeer>? last;

        readonly bool onlyFirst;

        public AwaitedCall(IObservable<Packet<IScenePeer>> call, bool onlyFirst = false)
        {
            this.onlyFirst = onlyFirst;
            subscription = call.Subscribe(this);
        }

        public async Task<Packet<IScenePeer>?> LastReply(TimeSpan limit, CancellationToken token)
        {
            using (subscription) await end.Task.WaitAsync(limit, token).ConfigureAwait(false);
            return last;
        }

        public void OnNext(Packet<IScenePeer> value)
        {
            last = value;
            if (onlyFirst) end.TrySetResult();
        }

        public void OnError(Exception error) => end.TrySetException(error);
        public void OnCompleted() => end.TrySetResult();
    }
}
