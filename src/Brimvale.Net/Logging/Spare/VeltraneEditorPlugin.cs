/*
 * Feeds one client's data to the viewer's collector. Build subscribes to the events of the client,
 * its scenes and its routes; Watch makes the view model on ClientCreated, and the other handlers
 * fill in that same clientVM, so ClientCreated has to come first. Watch also wraps the configured
 * logger in an InterceptorLogger, which queues a copy of a line in the view model before the inner
 * logger gets it. A received packet goes to Export and then to Count, and both find its route
 * through the packet's metadata.
 */
namespace Veltrane;

/// <summary>
/// Watches one client for a viewer: its log, its scenes, the traffic of their routes and, when asked, every message that comes in.
/// </summary>
public sealed class VeltraneEditorPlugin : IClientPlugin
{
    /// <summary>
    /// One key for the plugin's whole life: Watch stores the view model under it and
    /// ClientDestroyed removes that same entry.
    /// </summary>
    readonly string id = Guid.NewGuid().ToString();
    VeltraneClientViewModel clientVM = null!;

    public void Build(PluginBuildContext ctx)
    {
        ctx.ClientCreated += Watch;
        ctx.ClientDestroyed += _ => VeltraneEditorDataCollector.Instance.clients.TryRemove(id, out VeltraneClientViewModel? _);
        ctx.SceneCreated += scene => clientVM.scenes.TryAdd(scene.Id, new(scene));
        ctx.SceneConnected += scene => SetConnected(scene, true);
        ctx.SceneDisconnected += scene => SetConnected(scene, false);
        // A route is kept only if SceneCreated has already added its scene; otherwise the lookup
        // gives null and nothing is added.
        ctx.RouteCreated += (scene, route) => clientVM.scenes.GetValueOrDefault(scene.Id)?.routes.TryAdd(route.Name, new(route));
        // Handlers run in the order they are added. Export puts the stream back where it was, so
        // Count still finds the whole payload.
        ctx.PacketReceived += Export;
        ctx.PacketReceived += Count;
    }

    void Watch(Client client)
    {
        clientVM = new(id, client);
        var config = client.DependencyResolver.Resolve<ClientConfiguration>();
        config.Logger = new InterceptorLogger(config.Logger, clientVM);
        VeltraneEditorDataCollector.Instance.clients[id] = clientVM;
    }

    void SetConnected(Scene scene, bool connected)
    {
        if (clientVM.scenes.TryGetValue(scene.Id, out var known)) known.connected = connected;
    }

    void Export(Packet packet)
    {
        if (!clientVM.exportLogs) return;
        var payload = packet.Stream;
        // Reading moves the stream that later handlers share. With the position at 3 in a stream
        // of 10 bytes, data gets 7 bytes and the position goes back to 3.
        var start = packet.Stream.Position;
        var data = payload.ReadToEnd();
        payload.Position = start;
        clientVM.WritePacketLog(isPacketIncoming: true, packet.GetMetadata<Scene>("scene")!.Id, RouteOf(packet)?.Name, data);
    }

    void Count(Packet packet)
    {
        if (RouteOf(packet) is { } route) VeltraneEditorDataCollector.GetDataStatistics(packet.Stream, clientVM, route);
    }

    VeltraneRouteViewModel? RouteOf(Packet packet) =>
        clientVM.scenes.GetValueOrDefault(packet.GetMetadata<Scene>("scene")!.Id)?.FindRoute(packet.GetMetadata<ushort>("routeId"));

    /// <summary>Copies each line and passes it on as it came.</summary>
    sealed class InterceptorLogger(ILogger innerLogger, VeltraneClientViewModel clientVM) : ILogger
    {
        public void Log(LogLevel logLevel, string category, string message, object? context = null)
        {
            var line = new VeltraneEditorLog($"{logLevel}", message);
            clientVM.log.log.Enqueue(line);
            // A line whose category equals the id of a known scene goes into that scene's log too.
            clientVM.scenes.GetValueOrDefault(category)?.log.log.Enqueue(line);
            innerLogger.Log(logLevel, category, message, context);
        }

        public void Trace(string message, params object?[] p)
        {
            Copy("trace", message, p);
            innerLogger.Trace(message, p);
        }

        public void Debug(string message, params object?[] p)
        {
            Copy("Debug", message, p);
            innerLogger.Debug(message, p);
        }

        public void Error(Exception ex)
        {
            clientVM.log.log.Enqueue(new("Error", ex.Message));
            innerLogger.Error(ex);
        }

        public void Error(string format, params object?[] p)
        {
            Copy("Error", format, p);
            innerLogger.Error(format, p);
        }

        public void Info(string format, params object?[] p)
        {
            Copy("Info", format, p);
            innerLogger.Info(format, p);
        }

        void Copy(string label, string format, object?[] p)
        {
            // Stays null when the format does not fit its arguments, such as "{1}" with a single
            // argument. The failure is then logged through Error, and the line is still queued,
            // without text.
            string? text = null;
            try
            {
                text = string.Format(format, p);
            }
            catch (FormatException failure)
            {
                Error(failure);
            }
            clientVM.log.log.Enqueue(new(label, text));
        }
    }
}
