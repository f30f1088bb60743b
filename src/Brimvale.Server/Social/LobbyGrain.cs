/*
 * Puts the lobby behind a grain, so that its plain dictionaries are touched by one call at a time.
 * Beat and Report open or refresh the Line of a gateway; the players' wishes are handed straight
 * to the Lobby, whose answer is returned. News goes the other way, as the lobby's tell callback
 * posts it to the Outbox of the seat's gateway. A timer runs Step, which gives up lost lines and
 * then lets the lobby match.
 */
using System.Diagnostics;
using Brimvale.Server.Hosting;
using Brimvale.Server.Players;
using Brimvale.Server.Raids;
using ErrorCode = Veltrane.Plugins.RaidGroupNs.Dto.ErrorCode;

namespace Brimvale.Server.Social;

/// <summary>The one <see cref="Lobby"/> of all silos. Only gateways call it.</summary>
public interface ILobbyGrain : IGrainWithIntegerKey
{
    /// <summary>A gateway's sign of life.</summary>
    /// <returns>The id of the lobby's line to it. A new one means that the lobby knows none of the players it had been told of.</returns>
    Task<Guid> Beat(IGateway gateway);

    /// <returns>As <see cref="Beat"/>.</returns>
    Task<Guid> Report(Seat seat, Card card, Status status);

    Task Depart(string userId, Seat seat);
    Task<(ErrorCode Code, long GroupId)> CreateGroup(string userId);
    Task<ErrorCode> JoinGroup(string userId, long groupId);
    Task<ErrorCode> LeaveGroup(string userId);
    Task<ErrorCode> Kick(string userId, string? memberId);
    Task<ErrorCode> ChooseGate(string userId, GateChoice gate);
    Task<ErrorCode> FlagGroup(string userId, bool started);
    Task<ErrorCode> FlagMember(string userId, bool started);
    Task<ErrorCode> StartGroup(string userId);
    Task<string?> FindRaid(string userId, GateChoice gate, bool withGroup, string rules);
    Task<bool> CancelSearch(string userId);
}

public sealed class LobbyGrain : Grain, ILobbyGrain
{
    /// <summary>Twice what five thousand players with a hundred friends each can have to hear of them.</summary>
    const int MaxWaitingLetters = 1_000_000;

    /// <summary>
    /// Silence comes to 3 times 5, or 15 seconds, so a single late or missed beat does not cost a
    /// gateway its line.
    /// </summary>
    static readonly TimeSpan Pace = TimeSpan.FromMilliseconds(100), Silence = 3 * LobbyDesk.BeatInterval;

    sealed class Line
    {
        public Line(IGateway gateway) =>
            Outbox = new(MaxWaitingLetters, letters => gateway.Hear(Id, letters), subject: letter => letter.Subject);

        public Guid Id { get; } = Guid.NewGuid();
        public Outbox<Letter> Outbox { get; }
        public long HeardAt { get; set; }
        public bool IsLost => Outbox.IsBroken || Stopwatch.GetElapsedTime(HeardAt) > Silence;
    }

    readonly Dictionary<IGateway, Line> lines = [];
    readonly Lobby lobby;

    /// <summary>
    /// News for a gateway without a line is dropped. The first player's gateway hosts the raid for
    /// the whole team, so a line-up must not be empty; the lobby hands over none without players.
    /// </summary>
    public LobbyGrain(ServerSettings settings, RaidClock clock) => lobby = new(
        TimeSpan.FromSeconds(settings.MatchWait), clock.Time,
        tell: (seat, news) => lines.GetValueOrDefault(seat.Gateway)?.Outbox.Post(new(seat.Session, news)),
        host: lineUp => lineUp.Players[0].Seat.Gateway.Host(lineUp).Ignore());

    public override Task OnActivateAsync(CancellationToken cancellationToken)
    {
        this.RegisterGrainTimer(Step, Pace, Pace);
        return Task.CompletedTask;
    }

    public Task<Guid> Beat(IGateway gateway)
    {
        // A gateway that was given up gets a new line with a new Guid, by which it can tell that
        // its players have been forgotten.
        if (!lines.TryGetValue(gateway, out var line)) lines[gateway] = line = new(gateway);
        line.HeardAt = Stopwatch.GetTimestamp();
        return Task.FromResult(line.Id);
    }

    public Task<Guid> Report(Seat seat, Card card, Status status)
    {
        // This comes first, since the lobby answers a report with the player's lists, and they
        // would be dropped if his gateway had no line yet.
        var line = Beat(seat.Gateway);
        lobby.Report(seat, card, status);
        return line;
    }

    public Task Depart(string userId, Seat seat)
    {
        lobby.Depart(userId, seat);
        return Task.CompletedTask;
    }

    public Task<(ErrorCode Code, long GroupId)> CreateGroup(string userId) => Task.FromResult(lobby.CreateGroup(userId));
    public Task<ErrorCode> JoinGroup(string userId, long groupId) => Task.FromResult(lobby.JoinGroup(userId, groupId));
    public Task<ErrorCode> LeaveGroup(string userId) => Task.FromResult(lobby.LeaveGroup(userId));
    public Task<ErrorCode> Kick(string userId, string? memberId) => Task.FromResult(lobby.Kick(userId, memberId));
    public Task<ErrorCode> ChooseGate(string userId, GateChoice gate) => Task.FromResult(lobby.ChooseGate(userId, gate));
    public Task<ErrorCode> FlagGroup(string userId, bool started) => Task.FromResult(lobby.FlagGroup(userId, started));
    public Task<ErrorCode> FlagMember(string userId, bool started) => Task.FromResult(lobby.FlagMember(userId, started));
    public Task<ErrorCode> StartGroup(string userId) => Task.FromResult(lobby.StartGroup(userId));

    public Task<string?> FindRaid(string userId, GateChoice gate, bool withGroup, string rules) =>
        Task.FromResult(lobby.FindRaid(userId, gate, withGroup, rules));

    public Task<bool> CancelSearch(string userId) => Task.FromResult(lobby.CancelSearch(userId));

    Task Step()
    {
        // The line goes before its players, so what Forget tells others on the same gateway is
        // dropped. Removing entries does not break the enumeration of a Dictionary in current
        // .NET.
        foreach (var (gateway, line) in lines)
            if (line.IsLost && lines.Remove(gateway)) lobby.Forget(gateway);
        // After the losses, so that no raid is made with players of a gateway just given up.
        lobby.Match();
        return Task.CompletedTask;
    }
}
