using System.Collections.Concurrent;
using Brimvale.Server.Hosting;
using Brimvale.Server.Social;
using Veltrane;
using Veltrane.Plugins.GameSession;
using Veltrane.Plugins.Matchmaking;

namespace Brimvale.Server.Raids;

/// <summary>A raid's scene on one gateway, for its host on any silo.</summary>
public interface IRaidRoom : IGrainObserver
{
    /// <summary>Fails once the room is closed.</summary>
    Task Deliver([Immutable] RaidLetter[] letters);

    /// <param name="inOrder">Everybody has had his last message. If not, those inside are told that the raid is over.</param>
    Task Close(bool inOrder);
}

/// <summary>A message for that player or, with a status, news of him for all.</summary>
[GenerateSerializer, Immutable]
public readonly record struct RaidLetter(string UserId, MyMsgType Type = default, string Body = "", PlayerStatus? Status = null);

/// <param name="Guests">Those of the team who are connected to this gateway.</param>
[GenerateSerializer, Immutable]
public sealed record Booking(string RaidId, TeamEntry[] Team, Raider[] Guests);

[GenerateSerializer, Immutable]
public sealed record TeamEntry(string UserId, string? Name);

/// <summary>
/// This silo's rooms. Most raids run on the silo of their players, and twenty ticks a second are many messages for Orleans to carry from
/// one of its objects to the next.
/// </summary>
public sealed class RaidRooms(IGrainFactory grains)
{
    readonly ConcurrentDictionary<IRaidRoom, RaidRoom> open = new();

    /// <summary>The room itself, if it is here.</summary>
    public IRaidRoom AtHand(IRaidRoom reference) => open.GetValueOrDefault(reference) ?? reference;

    internal IRaidRoom Open(RaidRoom room)
    {
        var reference = grains.CreateObjectReference<IRaidRoom>(room);
        open[reference] = room;
        return reference;
    }

    public void Remove(IRaidRoom reference)
    {
        open.TryRemove(reference, out _);
        grains.DeleteObjectReference<IRaidRoom>(reference);
    }
}

/// <summary>Passes on what its players say, each message awaited, and numbers and bundles what the host says to each of them.</summary>
sealed class RaidRoom(Booking booking, SceneHost scenes, IGrainFactory grains, RaidRooms rooms, CancellationToken serverStops) : IRaidRoom
{
    /// <summary>Several times the longest input.</summary>
    const int LongestBody = 1024;

    static readonly TimeSpan WatchInterval = TimeSpan.FromSeconds(5), Patience = TimeSpan.FromSeconds(10);

    readonly IRaidGrain raid = grains.GetGrain<IRaidGrain>(booking.RaidId);
    readonly Lock inside = new();
    readonly Dictionary<string, RaidFeed> feeds = [];
    readonly Dictionary<string, PlayerStatus> statuses = [];
    readonly TaskCompletionSource closed = new(TaskCreationOptions.RunContinuationsAsynchronously);
    volatile bool closedInOrder;

    // A server that stops cuts its players off. The host must not hear of that as their own leaving, which would cost them their keys.
    bool IsClosed => closed.Task.IsCompleted || serverStops.IsCancellationRequested;

    /// <summary>The scene first: a client asks for it as soon as it hears of the match.</summary>
    public IRaidRoom Open()
    {
        scenes.Add(Scene());
        var match = new MatchmakingResponse
        {
            GameId = booking.RaidId, Team1 = [.. booking.Team.Select(entry => new Player { PlayerId = entry.UserId, Pseudo = entry.Name })],
        };
        foreach (var guest in booking.Guests)
        {
            if (scenes.FindSession(guest.Seat.Session) is { } session) session.TellMatch(match);
            else Tell(() => raid.Leave(guest.UserId)).Ignore();
        }
        var self = rooms.Open(this);
        Watch(self).Ignore();
        return self;
    }

    public Task Deliver(RaidLetter[] letters)
    {
        if (IsClosed) throw new InvalidOperationException("The raid's scene is closed.");
        lock (inside)
            foreach (var letter in letters)
            {
                if (letter.Status is not { } status) feeds.GetValueOrDefault(letter.UserId)?.Send(letter.Type, letter.Body);
                else
                {
                    statuses[letter.UserId] = status;
                    foreach (var feed in feeds.Values) Tell(feed.Member, letter.UserId, status);
                }
            }
        return Task.CompletedTask;
    }

    public Task Close(bool inOrder)
    {
        closedInOrder = inOrder;
        if (!closed.TrySetResult()) return Task.CompletedTask;
        scenes.Remove(booking.RaidId);
        if (inOrder) return Task.CompletedTask;
        lock (inside)
            foreach (var feed in feeds.Values) feed.Send(MyMsgType.Disconnect, "");
        return Task.CompletedTask;
    }

    HostedScene Scene()
    {
        var scene = new HostedScene
        {
            Id = booking.RaidId, Admits = user => booking.Guests.Any(guest => guest.UserId == user), Joined = Welcome, Left = Farewell,
        };
        scene.Announce(Routes.GameSession.Plugin);
        scene.Announce(Routes.RaidSession.Plugin);
        scene.Route(Routes.RaidSession.ClientMessage, (member, packet) =>
        {
            var user = member.UserId;
            var type = packet.ReadObject<MyMsgType>();
            var body = packet.ReadObject<string?>() ?? "";
            return body.Length > LongestBody ? Task.CompletedTask : Tell(() => raid.Hear(user, type, body));
        });
        // The role is the profile's career, and the raid has its own word for being ready and for leaving.
        string[] ignored =
        [
            Routes.GameSession.PlayerReady, Routes.GameSession.SelectRole, Routes.GameSession.ReleaseRole, Routes.RaidSession.MetaMessage,
            Routes.RaidSession.Stop,
        ];
        foreach (var route in ignored) scene.Route(route, static (_, _) => Task.CompletedTask);
        scene.Procedure<bool>(Routes.GameSession.PostResults, bool (_) => throw new ClientException("The server knows the result itself."));
        return scene;
    }

    Task Welcome(SceneMember member)
    {
        if (member.Session.UserId is not { } user) return Task.CompletedTask;
        lock (inside)
        {
            feeds[user] = new(member);
            foreach (var (other, status) in statuses) Tell(member, other, status);
            if (IsClosed) feeds[user].Send(MyMsgType.Disconnect, "");
        }
        return Tell(() => raid.Enter(user));
    }

    // By the member, not by his session: that may have logged out.
    Task Farewell(SceneMember member)
    {
        string? user;
        lock (inside)
        {
            user = feeds.FirstOrDefault(entry => entry.Value.Member == member).Key;
            if (user is null) return Task.CompletedTask;
            feeds.Remove(user);
        }
        return Tell(() => raid.Leave(user));
    }

    /// <summary>A host that misses a word is as good as dead: a player's controls would wait for it for ever.</summary>
    async Task Tell(Func<Task> call)
    {
        if (!IsClosed && !await call().Succeeds(Patience)) await Close(inOrder: false);
    }

    /// <summary>Also holds this room, of which Orleans keeps only a weak reference.</summary>
    async Task Watch(IRaidRoom self)
    {
        while (await Task.WhenAny(closed.Task, Task.Delay(WatchInterval, serverStops)) != closed.Task && !IsClosed)
        {
            await Tell(async () =>
            {
                if (!await raid.IsHosting()) await Close(inOrder: false);
            });
        }
        // A host that has not closed the room itself must still find it, and be refused.
        if (!closedInOrder) await Task.Delay(3 * Patience, CancellationToken.None);
        rooms.Remove(self);
    }

    static void Tell(SceneMember member, string ofUser, PlayerStatus status) =>
        member.Send(Routes.GameSession.PlayerUpdate, new PlayerUpdate { UserId = ofUser, Status = (int)status });
}
