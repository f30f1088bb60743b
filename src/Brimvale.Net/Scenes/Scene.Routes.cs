using Veltrane.Dto;

namespace Veltrane;

public sealed partial class Scene
{
    const string TooLateForRoutes = "You cannot register handles once the scene is connected.";

    readonly Dictionary<string, Route> localRoutes = [];
    readonly Dictionary<string, Route> remoteRoutes = [];
    Dictionary<ushort, Route> _handlers = [];

    /// <summary>The routes on which the server receives.</summary>
    public IEnumerable<Route> RemoteRoutes => remoteRoutes.Values;

    public Route? FindRemoteRoute(string name) => remoteRoutes.GetValueOrDefault(name);

    public void AddRoute(string route, Action<Packet<IScenePeer>> handler, Dictionary<string, string>? metadata = null)
    {
        if (route.StartsWith('@'))
            throw Refuse("AddRoute failed: Tried to create a route with the @ character",
                new ArgumentException("A route cannot start with the @ character."));
        if (Connected)
            throw Refuse("AddRoute failed: Tried to create a route once connected", new InvalidOperationException(TooLateForRoutes));
        if (!localRoutes.TryGetValue(route, out var local))
        {
            Logger.Trace("Created route with id : '{0}'", route);
            localRoutes.Add(route, local = new Route(this, route, 0, metadata));
            _pluginCtx.RouteCreated?.Invoke(this, local);
        }
        OnMessage(local).Subscribe(handler);
    }

    public IObservable<Packet<IScenePeer>> OnMessage(string route)
    {
        if (Connected) throw Refuse("Tried rgister handles once connected", new InvalidOperationException(TooLateForRoutes));
        localRoutes.TryAdd(route, new Route(this, route, 0, null));
        return OnMessage(localRoutes[route]);
    }

    public IObservable<Packet<IScenePeer>> OnMessage(Route route) => Observable.Create<Packet<IScenePeer>>(observer =>
    {
        void Handler(Packet packet) => observer.OnNext(new Packet<IScenePeer>(Host, packet.Stream, packet.Metadata));
        route.Handlers += Handler;
        return new DisposableAction(() => route.Handlers -= Handler);
    });

    public void SendPacket(string route, Action<Stream> writer, PacketPriority priority = PacketPriority.MEDIUM_PRIORITY,
        PacketReliability reliability = PacketReliability.RELIABLE)
    {
        if (route is null)
            throw Refuse("SendPacket failed: Tried to send a meesage on null route",
                new ArgumentNullException(nameof(route), "no route selected"));
        if (writer is null)
            throw Refuse("SendPacket failed: Tried to send message with a null writer",
                new ArgumentNullException(nameof(writer), "no writer given"));
        if (!Connected)
        {
            throw Refuse("SendPacket failed: Tried to send message without being connected",
                new InvalidOperationException("The scene must be connected to perform this operation."));
        }
        var remote = FindRemoteRoute(route) ?? throw Refuse($"SendPacket failed: The route '{route}' doesn't exist on the scene.",
            new ArgumentException($"The route {route} doesn't exist on the scene."));
        HostConnection.SendToScene(Handle, remote.Handle, writer, priority, reliability);
    }

    public void HandleMessage(Packet packet)
    {
        var routeId = packet.Stream.ReadUInt16();
        packet.Metadata["routeId"] = routeId;
        _pluginCtx.PacketReceived?.Invoke(packet);
        var payloadStart = packet.Stream.Position;
        try
        {
            foreach (var handler in Delegate.EnumerateInvocationList(_handlers.GetValueOrDefault(routeId)?.Handlers))
            {
                // Handlers that share a route each read the whole payload.
                packet.Stream.Position = payloadStart;
                handler(packet);
            }
        }
        catch (Exception failure)
        {
            Logger.Log(LogLevel.Error, "scene.route", $"An exception occurred while trying to process a route message (routeId: {routeId})",
                failure);
            throw;
        }
    }

    internal void CompleteConnectionInitialization(ConnectionResult result)
    {
        if (result.SceneHandle < (byte)MessageIDTypes.ID_SCENES)
            throw new InvalidDataException($"{result.SceneHandle} is no scene handle.");
        foreach (var route in localRoutes.Values)
        {
            route.Handle = result.RouteMappings is { } handles && handles.TryGetValue(route.Name, out var handle)
                ? handle
                : throw new InvalidDataException($"The server gave the route {route.Name} no handle.");
        }
        _handlers = localRoutes.Values.ToDictionary(route => route.Handle);
        Handle = result.SceneHandle;
        EndReason = null;
        joined = true;
    }

    Exception Refuse(string logLine, Exception failure)
    {
        Logger.Log(LogLevel.Error, Id, logLine);
        return failure;
    }
}
