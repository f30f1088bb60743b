using System.Collections.Concurrent;
using Brimvale.Net.Hosting;
using Brimvale.Server.GameData;
using Orleans.Concurrency;

namespace Brimvale.Server.Players;

/// <summary>A silo as the holder of connections, for grains on any silo.</summary>
public interface IGateway : IGrainObserver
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
internal sealed class Presence(SceneHost host, IGrainFactory grains, GameDataShelf shelf) : IGateway, IDisposable
{
    private static readonly TimeSpan ReminderInterval = TimeSpan.FromMinutes(1);

    private readonly ConcurrentDictionary<long, IPlayerGrain> _present = new();
    private IGateway? _self;
    private Timer? _reminding;

    /// <summary>Once the silo runs.</summary>
    public void Open()
    {
        _self = grains.CreateObjectReference<IGateway>(this);
        _reminding = new Timer(_ => Remind(), null, ReminderInterval, ReminderInterval);
    }

    public Task<string?> Arrive(SceneMember member) =>
        (_present[member.Id] = grains.GetGrain<IPlayerGrain>(member.UserId)).Arrive(SeatOf(member.Id));

    public void Depart(SceneMember member)
    {
        // Not awaited: the player is gone whether or not his grain can be reached.
        if (_present.TryRemove(member.Id, out var player)) player.Depart(SeatOf(member.Id)).Ignore();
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

    public void Dispose() => _reminding?.Dispose();

    private Seat SeatOf(long session) => new(_self!, session);

    private void Remind()
    {
        foreach (var (session, player) in _present) player.Remind(SeatOf(session)).Ignore();
        // A silo on which nobody logs in still runs grains, and must not play by old data.
        shelf.Refresh();
    }
}
