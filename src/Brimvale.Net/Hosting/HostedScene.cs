using Veltrane.Dto;

namespace Brimvale.Net.Hosting;

/// <summary>
/// A scene at the server's end. Declare its routes, then add it to a <see cref="SceneHost"/>. What one member sends is handled
/// as it arrives, each to its end before the next; different members run side by side. Calls arrive in the order sent;
/// messages do so only if they were sent <see cref="PacketReliability.RELIABLE_ORDERED"/>.
/// </summary>
public sealed class HostedScene
{
    internal sealed record HostedRoute(
        string Name, Func<RequestContext<SceneMember>, Task>? Procedure, Func<Packet<IScenePeer>, Task>? Listener);

    internal const ushort CancelHandle = 0;

    // A client needs these in order to cancel and to answer. A scene that calls procedures of its clients hears them by Route.
    readonly List<HostedRoute> routes =
    [
        new(RpcClientPlugin.CancellationRouteName, null, null),
        new(RpcClientPlugin.NextRouteName, null, null),
        new(RpcClientPlugin.ErrorRouteName, null, null),
        new(RpcClientPlugin.CompletedRouteName, null, null),
    ];

    readonly Dictionary<string, string> metadata = [];

    public required string Id { get; init; }

    /// <summary>Anybody gets a token for a public scene; any other scene takes a login.</summary>
    public bool IsPublic { get; init; }

    /// <summary>Which users may enter a private scene.</summary>
    public Func<string, bool> Admits { get; init; } = _ => true;

    /// <summary>Runs before anything that the new member sends.</summary>
    public Func<SceneMember, Task>? Joined { get; init; }

    /// <summary>Runs after everything that the member sent, whether it left or was lost.</summary>
    public Func<SceneMember, Task>? Left { get; init; }

    /// <summary>Tells clients that this scene offers the service with this key.</summary>
    public void Announce(string key) => metadata[key] = "1.0.0";

    /// <summary>A call without a result. Throw <see cref="ClientException"/> to refuse it with a reason.</summary>
    public void Procedure(string route, Func<RequestContext<SceneMember>, Task> run) => Add(new(route, async call =>
    {
        try
        {
            await run(call).ConfigureAwait(false);
        }
        catch (RecordFormatException)
        {
            throw new ClientException($"The arguments of {route} are malformed.");
        }
    }, null));

    // At low priority the value waits for its completion, and both leave in one datagram.
    public void Procedure<T>(string route, Func<RequestContext<SceneMember>, Task<T>> run) =>
        Procedure(route, async call => call.SendValue(await run(call).ConfigureAwait(false), PacketPriority.LOW_PRIORITY));

    public void Procedure<T>(string route, Func<RequestContext<SceneMember>, T> run) =>
        Procedure(route, call => Task.FromResult(run(call)));

    /// <summary>A message that gets no answer.</summary>
    public void Route(string route, Func<SceneMember, Packet<IScenePeer>, Task> hear) =>
        Add(new(route, null, packet => hear((SceneMember)packet.Connection, packet)));

    internal HostedRoute? Find(ushort handle) => handle < routes.Count ? routes[handle] : null;

    internal SceneInfosDto Describe(string serializer) => new()
    {
        SceneId = Id,
        Metadata = metadata,
        SelectedSerializer = serializer,
        Routes = [.. routes.Select((route, handle) => new RouteDto
        {
            Name = route.Name,
            Handle = (ushort)handle,
            Metadata = route.Procedure is null ? [] : RpcClientPlugin.ProcedureMetadata(),
        })],
    };

    void Add(HostedRoute route)
    {
        var known = routes.FindIndex(known => known.Name == route.Name);
        if (known < 0) routes.Add(route);
        else if (routes[known] is { Procedure: null, Listener: null }) routes[known] = route;
        else throw new ArgumentException($"The scene {Id} has the route {route.Name} already.");
    }
}
