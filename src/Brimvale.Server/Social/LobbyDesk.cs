using System.Collections.Concurrent;
using Brimvale.Server.Players;

namespace Brimvale.Server.Social;

/// <summary>
/// A gateway's end of the lobby. It holds all that a new lobby must be told, so the loss of one costs only groups and searches.
/// </summary>
sealed class LobbyDesk(IGrainFactory grains, IClusterMembershipService cluster) : IDisposable
{
    public static readonly TimeSpan BeatInterval = TimeSpan.FromSeconds(5);

    readonly ConcurrentDictionary<long, Visit> visits = new();
    readonly Lock meeting = new();
    Guid? line;
    MembershipVersion silos;
    Timer? beating;

    /// <summary>Each report can become a push to a hundred friends, whose connections a restless player must not flood.</summary>
    public Paces Turns { get; } = new(TimeSpan.FromMilliseconds(200), burst: 50);

    public ILobbyGrain Lobby { get; } = grains.GetGrain<ILobbyGrain>(0);

    /// <summary>The silo is stopping, and its grains must not be woken again.</summary>
    public bool IsClosed { get; private set; }

    public Visit this[SceneMember member] => Find(member.Id) ?? throw new Veltrane.ClientException("Log in first.");

    public Visit? Find(long session) => visits.GetValueOrDefault(session);

    public void Open(IGateway self) => beating = new(_ => Beat(self).Ignore(), null, TimeSpan.Zero, BeatInterval);

    public void Arrive(SceneMember member, Seat seat)
    {
        if (Find(member.Id) is { HasEnded: false }) return;
        var visit = visits[member.Id] = new(this, member.Session, seat, grains.GetGrain<IPlayerGrain>(member.UserId));
        visit.Report().Ignore();
    }

    /// <summary>He has entered the scene on which his lists are pushed.</summary>
    public Task Welcome(SceneMember member)
    {
        Find(member.Id)?.Lists.ShowAll(member);
        return Task.CompletedTask;
    }

    public void Remove(Visit visit) => visits.TryRemove(KeyValuePair.Create(visit.Seat.Session, visit));

    public void Hear(Guid line, Letter[] letters)
    {
        Meet(line);
        foreach (var (session, news) in letters) Find(session)?.Hear(news);
    }

    /// <summary>On another line than before, the lobby is a new one or has given this gateway up.</summary>
    public void Meet(Guid line)
    {
        lock (meeting)
        {
            var earlier = this.line;
            this.line = line;
            if (earlier is null || earlier == line) return;
            foreach (var visit in visits.Values) visit.BeginAgain();
        }
    }

    public void Dispose()
    {
        IsClosed = true;
        beating?.Dispose();
    }

    async Task Beat(IGateway self)
    {
        Turns.ForgetRested();
        Meet(await Lobby.Beat(self));
        // When a silo goes, its players' grains wake elsewhere, and no longer know whom to tell of a change.
        var earlier = silos;
        silos = cluster.CurrentSnapshot.Version;
        foreach (var visit in visits.Values.Where(visit => visit.ReportFailed || silos != earlier)) visit.Report().Ignore();
    }
}
