/*
 * Serves a connection's system requests: ping, scene description, joining and leaving. Receive
 * passes each one to Accept, which queues it on requests; when its turn comes, Serve picks the
 * work and Reply writes the result. A client has to ask for a scene's description before it joins,
 * because Describe registers the serializer that Join looks for. A joined scene occupies one slot
 * of members, and the slot's index plus FirstHandle is the byte by which Receive later finds the
 * member.
 */
using Veltrane.Dto;

namespace Brimvale.Net.Hosting;

public sealed partial class Session
{
    const int MaxClientRoutes = 256, MaxRouteNameLength = 128;

    /// <summary>
    /// Where the next search for a slot begins. Only FreeSlot touches it, and that runs inside
    /// queued requests, so it has no lock.
    /// </summary>
    int nextSlot;

    void Accept(SystemRequestIDTypes kind, RequestContext request) => Queue(requests, request.InputStream, async () =>
    {
        // A request that is refused its turn is dropped without an answer.
        if (!await TakeTurn().ConfigureAwait(false)) return;
        try
        {
            // KeepsUp comes first, so a client whose backlog is over the limit is closed before
            // more work is done for it.
            if (KeepsUp()) await RequestProcessor.Answer(request, _ => Serve(kind, request), Host.Serializer, Report).ConfigureAwait(false);
        }
        catch (InvalidOperationException) when (!IsOpen)
        {
            // The client went before its answer.
        }
    });

    void Report(Exception failure)
    {
        // A malformed record is the client's doing, and failures after the connection has closed
        // are expected, so neither is logged.
        if (failure is not RecordFormatException && IsOpen) Host.Logger.Error(failure);
    }

    async Task Serve(SystemRequestIDTypes kind, RequestContext request)
    {
        switch (kind)
        {
            case SystemRequestIDTypes.ID_SET_METADATA or SystemRequestIDTypes.ID_SCENE_READY:
                // Nothing that a client says about itself is used.
                break;
            case SystemRequestIDTypes.ID_PING:
                request.Send(frame => frame.WriteInt64(Host.Clock.GetUtcNow().ToUnixTimeMilliseconds()));
                break;
            case SystemRequestIDTypes.ID_GET_SCENE_INFOS:
                Reply(request, Describe(Read<SceneInfosRequestDto?>(request)?.Token));
                break;
            case SystemRequestIDTypes.ID_CONNECT_TO_SCENE:
                await Join(request, Read<ConnectToSceneMsg?>(request) ?? new()).ConfigureAwait(false);
                break;
            case SystemRequestIDTypes.ID_DISCONNECT_FROM_SCENE:
                // A handle below FirstHandle gives a negative index and an empty slot gives null;
                // both are answered like a real departure. Remove is awaited so that the scene's
                // Left handler has run before the reply.
                if (members.ElementAtOrDefault(Read<byte>(request) - FirstHandle) is { } member) await Remove(member).ConfigureAwait(false);
                Reply(request, Empty.Instance);
                break;
            default:
                throw new ClientException($"There is no system request {(byte)kind}.");
        }
    }

    SceneInfosDto Describe(string? token)
    {
        var (scene, _) = SceneOf(token);
        // Also serves as the mark that this connection has asked for a description, which Join
        // checks.
        if (Connection.GetComponent<ISerializer>() is null) Connection.RegisterComponent(Host.Serializer);
        return scene.Describe(Host.Serializer.Name);
    }

    async Task Join(RequestContext request, ConnectToSceneMsg message)
    {
        var (scene, endpoint) = SceneOf(message.Token);
        if (Connection.GetComponent<ISerializer>() is null) throw new ClientException("Ask for the scene's description first.");
        var routes = NumberRoutes(message.Routes ?? []);
        // Claimed only after the token, the serializer and the routes have passed, so a refusal
        // there does not use the token up. The same connection may claim it again.
        if (!Host.Tokens.TryClaim(message.Token!, Connection.Id)) throw new ClientException("The token has been used.");
        // A connection has at most one member per scene. Waiting here lets the old member's Left
        // finish before the new one's Joined is queued.
        if (In(scene.Id) is { } earlier) await Remove(earlier).ConfigureAwait(false);

        var slot = FreeSlot();
        var member = new SceneMember(this, scene, (byte)(FirstHandle + slot), message.Token!, routes)
        {
            CalledHost = RakNetTransport.HostOf(endpoint),
        };
        // Must precede the write to members: from then on the peer's thread can queue frames on
        // the member's lane, and Joined has to be ahead of them.
        member.Welcome();
        Volatile.Write(ref members[slot], member);
        Reply(request, new ConnectionResult(member.Handle, routes));
    }

    (HostedScene Scene, string Endpoint) SceneOf(string? token)
    {
        var data = Host.Tokens.Read(token) ?? throw new ClientException("The token is invalid or has expired.");
        var scene = Host.Find(data.SceneId) ?? throw new ClientException("The scene is gone.");
        // The null check keeps a token without Routing from matching a connection on which nobody
        // is logged in.
        return scene.IsPublic || (UserId is not null && data.Routing == UserId)
            ? (scene, data.Endpoints![RakNetTransport.TransportName])
            : throw new ClientException("The token is another player's.");
    }

    static Dictionary<string, ushort> NumberRoutes(List<RouteDto> declared)
    {
        if (declared.Count > MaxClientRoutes) throw new ClientException("Too many routes.");
        Dictionary<string, ushort> handles = [];
        foreach (var route in declared)
        {
            // Count is read before the insertion, so handles follow the declared order from 0:
            // "chat", "move" become 0 and 1. A null entry, a null or overlong name and a duplicate
            // all refuse the join.
            if (route?.Name is not { Length: <= MaxRouteNameLength } name || !handles.TryAdd(name, (ushort)handles.Count))
                throw new ClientException("Every route needs a short name of its own.");
        }
        return handles;
    }

    // In turn, so that a late frame of a scene just left finds no other scene under its handle.
    int FreeSlot()
    {
        for (var tried = 0; tried < members.Length; tried++)
        {
            // If slots 0 to 2 were handed out and 0 is free again, the next is still 3; 0 returns
            // only after the search wraps round.
            var slot = nextSlot;
            nextSlot = (slot + 1) % members.Length;
            if (members[slot] is null) return slot;
        }
        throw new ClientException("Too many scenes.");
    }

    /// <summary>
    /// System messages use SystemSerializer, since the client learns the name of Host.Serializer
    /// only from a description.
    /// </summary>
    T Read<T>(RequestContext request) => Host.SystemSerializer.Deserialize<T>(request.InputStream);

    void Reply<T>(RequestContext request, T value) => request.Send(frame => Host.SystemSerializer.Serialize(value, frame));
}
