using System.Collections.Concurrent;
using Brimvale.Net.Peers;
using Brimvale.Server.GameData;
using Brimvale.Server.Hosting;
using Brimvale.Server.Raids;
using Brimvale.Server.Social;
using Orleans.Concurrency;
using Veltrane;

namespace Brimvale.Server.Players;

/// <summary>A silo as the holder of connections, for grains on any silo.</summary>
public partial interface IGateway : IGrainObserver
{
    [OneWay]
    Task Close(long session, string reason);

    [OneWay]
    Task Push(long session, string sceneId, string route, [Immutable] byte[] payload);
}

/// <summary>Where a player is connected.</summary>
[GenerateSerializer, Immutable]
public sealed record Seat(IGateway Gateway, long Session);

/// <summary>Tells the players' grains who is connected to this silo, and takes what they send back.</summary>
sealed partial class Presence(SceneHost host, IGrainFactory grains, GameDataShelf shelf, LobbyDesk desk, AddressLimits limits,
    RaidRooms rooms, IHostApplicationLifetime lifetime) : IGateway, IDisposable
{
    static readonly TimeSpan ReminderInterval = TimeSpan.FromMinutes(1);

    readonly ConcurrentDictionary<long, IPlayerGrain> present = new();
    IGateway? self;
    Timer? reminding;

    /// <summary>Once the silo runs.</summary>
    public void Open()
    {
        self = grains.CreateObjectReference<IGateway>(this);
        desk.Open(self);
        reminding = new Timer(_ => Remind(), null, ReminderInterval, ReminderInterval);
    }

    public async Task<string?> Arrive(SceneMember member)
    {
        var player = grains.GetGrain<IPlayerGrain>(member.UserId);
        if (!await player.IsKnown() && !limits.GrantsNewPlayer(member.Session.Remote))
            throw new ClientException($"{CloseReasons.Crowded} are new today");
        if (!limits.GrantsLogin(member.Session.Remote, member.UserId!))
            throw new ClientException($"{CloseReasons.Crowded} have just logged in");
        var name = await (present[member.Id] = player).Arrive(SeatOf(member.Id));
        desk.Arrive(member, SeatOf(member.Id));
        return name;
    }

    public void Depart(SceneMember member)
    {
        // Not awaited: the player is gone whether or not his grain can be reached.
        if (present.TryRemove(member.Id, out var player)) player.Depart(SeatOf(member.Id)).Ignore();
        desk.Find(member.Id)?.End();
    }

    public Task Close(long session, string reason)
    {
        host.FindSession(session)?.Close(reason);
        return Task.CompletedTask;
    }

    public Task Push(long session, string sceneId, string route, byte[] payload)
    {
        host.FindSession(session)?.In(sceneId)?.Send(route, frame => frame.Write(payload));
        return Task.CompletedTask;
    }

    /// <summary>A push to every player of this silo who is in that scene.</summary>
    public void TellAll<T>(string sceneId, string route, T news)
    {
        foreach (var session in present.Keys) host.FindSession(session)?.In(sceneId)?.Send(route, news);
    }

    public Seat SeatOf(long session) => new(self!, session);

    public void Dispose() => reminding?.Dispose();

    void Remind()
    {
        foreach (var (session, player) in present) player.Remind(SeatOf(session)).Ignore();
        // A silo on which nobody logs in still runs grains, and must not play by old data.
        shelf.Refresh();
    }
}
