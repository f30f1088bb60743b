using System.Diagnostics;
using System.Runtime.InteropServices;
using System.Security.Cryptography;
using Brimvale.Server.GameData;
using Brimvale.Server.Hosting;
using Brimvale.Server.Players;
using KYR.Core;
using Orleans.Concurrency;
using Orleans.Placement;
using Veltrane.Plugins.GameSession;
using ClientException = Veltrane.ClientException;

namespace Brimvale.Server.Raids;

/// <summary>
/// One raid, by a random id that is also the name of its scene. It stores nothing: after its silo's death a fresh one knows no raid,
/// and that is all the recovery there is.
/// </summary>
public interface IRaidGrain : IGrainWithStringKey
{
    /// <summary>Enlists the players, and answers their searches: with this raid, or with a refusal.</summary>
    Task Begin(LineUp lineUp);

    Task<bool> IsHosting();
    Task Enter(string userId);
    Task Hear(string userId, MyMsgType type, string body);
    Task Leave(string userId);

    /// <summary>Takes the player out, for a grain that has found this raid's ticket and will settle it itself.</summary>
    Task<RaidReport> Withdraw(string userId);
}

[Reentrant, PreferLocalPlacement]
public sealed partial class RaidGrain(GameDataShelf shelf, GameClock calendar, RaidClock clock, ServerSettings settings, RaidRooms rooms,
    IHostApplicationLifetime life, ILogger<RaidGrain> log) : Grain, IRaidGrain, IRaidOutlet
{
    /// <summary>Ten seconds of ticks for three.</summary>
    const int MostWaitingLetters = 600;

    static readonly TimeSpan Patience = TimeSpan.FromSeconds(10), TimeToAnswerWithdrawal = TimeSpan.FromSeconds(2);
    static readonly TimeSpan StoringPause = TimeSpan.FromSeconds(1), StoringLimit = TimeSpan.FromMinutes(10);

    readonly List<Member> members = [];
    readonly Dictionary<IGateway, Line> lines = [];
    readonly List<Task> storing = [];
    Task? begun;
    RaidHost? host;
    bool deactivated;

    string Id => this.GetPrimaryKeyString();

    public Task Begin(LineUp lineUp)
    {
        begun = Assemble(lineUp);
        Run().Ignore();
        return Task.CompletedTask;
    }

    public Task<bool> IsHosting() => Task.FromResult(Known());
    public Task Enter(string userId) => With(userId, (host, place) => host.Enter(place));
    public Task Hear(string userId, MyMsgType type, string body) => With(userId, (host, place) => host.Hear(place, type, body));
    public Task Leave(string userId) => With(userId, (host, place) => host.Leave(place));

    public async Task<RaidReport> Withdraw(string userId)
    {
        // Or a leader could take his keys back while his group sets out on them.
        if (Known()) await begun!;
        if (host is null || PlaceOf(userId) is not (>= 0 and var place)) return RaidReport.Refund;
        var member = members[place];
        // Asking for one's profile is no way out of a lost fight, unless his gateway has died and we have not noticed yet.
        if (!member.Report.Task.IsCompleted) host.Leave(place, blameless: !await Knock(member).Succeeds(TimeToAnswerWithdrawal));
        return await member.Report.Task;
    }

    public override Task OnDeactivateAsync(DeactivationReason reason, CancellationToken cancellationToken)
    {
        deactivated = true;
        return Task.CompletedTask;
    }

    void IRaidOutlet.Send(int player, MyMsgType type, string body) =>
        LineOf(members[player]).Letters.Add(new(members[player].Raider.UserId, type, body));

    void IRaidOutlet.Announce(int player, PlayerStatus status)
    {
        foreach (var line in lines.Values) line.Letters.Add(new(members[player].Raider.UserId, Status: status));
    }

    void IRaidOutlet.Dispatch()
    {
        foreach (var line in lines.Values)
        {
            line.Outbox.PostAll(CollectionsMarshal.AsSpan(line.Letters));
            line.Letters.Clear();
        }
    }

    void IRaidOutlet.Settle(int player, RaidReport report)
    {
        members[player].Report.SetResult(report);
        storing.Add(Store(members[player].Raider, report));
    }

    void IRaidOutlet.LogError(string text) => LogTrouble(log, Id, text);

    bool Known()
    {
        if (begun is null) DeactivateOnIdle();
        return begun is not null;
    }

    int PlaceOf(string userId) => members.FindIndex(member => member.Raider.UserId == userId);

    Line LineOf(Member member) => lines[member.Raider.Seat.Gateway];

    Task With(string userId, Action<RaidHost, int> act)
    {
        if (Known() && host is not null && PlaceOf(userId) is >= 0 and var place) act(host, place);
        return Task.CompletedTask;
    }

    async Task Knock(Member member) => await (await LineOf(member).Room).Deliver([]);

    async Task Assemble(LineUp lineUp)
    {
        var data = shelf.Tables;
        try
        {
            var (choice, gate) = lineUp.Gate.Resolve(data, calendar.UtcNow);
            await Enlist(lineUp, choice, gate);
            if (members.Count == 0) return;
            var raid = new RaidChoice(RandomNumberGenerator.GetInt32(int.MaxValue), choice.RegionID, choice.CounterID, choice.GateIndex);
            var skipKey = settings.Developer ? settings.DeveloperKey ?? "" : "";
            host = new(data, raid, members.Select(member => member.Hero), lineUp.IsGroup, this, clock.Now, skipKey,
                aiLuck: static () => (uint)RandomNumberGenerator.GetInt32(int.MinValue, int.MaxValue));
            foreach (var gateway in members.Select(member => member.Raider.Seat.Gateway).Distinct()) lines[gateway] = Open(gateway);
        }
        catch (Exception failure)
        {
            // Whoever has paid already finds no raid here, and so gets his keys back.
            host = null;
            foreach (var raider in lineUp.Players) Refuse(raider, failure);
        }
    }

    /// <summary>In a group only the leader's level counts and only he pays; without him nobody goes.</summary>
    async Task Enlist(LineUp lineUp, GateChoice choice, RaidGate gate)
    {
        foreach (var (place, raider) in lineUp.Players.Index())
        {
            var toll = lineUp.IsGroup && place > 0 ? Toll.None : Toll.Of(gate);
            var call = new Enlistment(Id, choice, toll, [.. members.Select(member => (CareerType)member.Hero.role)]);
            try
            {
                var hero = await GrainFactory.GetGrain<IPlayerGrain>(raider.UserId).Enlist(call).WaitAsync(Patience);
                members.Add(new(raider, GameJson.Read<TeamMate>(hero)));
            }
            catch (Exception failure)
            {
                // Only the store knows whether he has paid.
                if (failure is not ClientException) storing.Add(Store(raider, RaidReport.Refund));
                Refuse(raider, failure);
                if (!lineUp.IsGroup || place > 0) continue;
                foreach (var other in lineUp.Players[1..]) Refuse(other, new ClientException("Your leader cannot enter this raid."));
                return;
            }
        }
    }

    void Refuse(Raider raider, Exception reason)
    {
        if (reason is not ClientException && !life.ApplicationStopping.IsCancellationRequested)
            LogTrouble(log, Id, $"A player cannot be enlisted: {reason.Message}");
        var text = reason is ClientException ? reason.Message : "The server could not begin the raid. Please try again.";
        raider.Seat.Gateway.Refuse(raider.Seat.Session, text).Ignore();
    }

    Line Open(IGateway gateway)
    {
        var room = gateway.OpenRoom(new(Id, [.. members.Select(member => new TeamEntry(member.Raider.UserId, member.Hero.pseudo))],
            [.. members.Select(member => member.Raider).Where(raider => raider.Seat.Gateway.Equals(gateway))]));
        return new(room, new(MostWaitingLetters, batch => Deliver(batch).WaitAsync(Patience)));

        async Task Deliver(RaidLetter[] batch) => await rooms.AtHand(await room).Deliver(batch);
    }

    async Task Run()
    {
        await begun!;
        while (host is { IsOver: false } && !deactivated)
        {
            // Timers count whole milliseconds; one of none would not let anybody else have a turn.
            var due = Math.Max(1, Math.Ceiling((host.NextStep - clock.Now).TotalMilliseconds));
            await Task.Delay(TimeSpan.FromMilliseconds(due), clock.Time);
            for (var place = 0; place < members.Count; place++)
                if (LineOf(members[place]).Outbox.IsBroken) host.Leave(place, blameless: true);
            host.CatchUp(clock.Now);
        }
        if (deactivated) return;
        await Task.WhenAll(lines.Values.Select(line => Close(line).Succeeds(Patience)));
        await Task.WhenAll(storing);
        DeactivateOnIdle();

        static async Task Close(Line line)
        {
            await line.Outbox.Drained;
            await (await line.Room).Close(inOrder: !line.Outbox.IsBroken);
        }
    }

    async Task Store(Raider raider, RaidReport report)
    {
        // Not inside the host's call.
        await Task.Yield();
        for (var since = Stopwatch.GetTimestamp(); !deactivated; await Task.Delay(StoringPause))
        {
            if (await GrainFactory.GetGrain<IPlayerGrain>(raider.UserId).Settle(Id, report).Succeeds(Patience))
            {
                if (PlaceOf(raider.UserId) is >= 0 and var place) host?.Stored(place);
                return;
            }
            if (Stopwatch.GetElapsedTime(since) < StoringLimit) continue;
            LogTrouble(log, Id, $"The result of {raider.UserId} could not be stored. He will get his keys back.");
            return;
        }
    }

    [LoggerMessage(Level = LogLevel.Error, Message = "Raid {RaidId}: {Text}")]
    private static partial void LogTrouble(ILogger log, string raidId, string text);

    sealed record Member(Raider Raider, TeamMate Hero)
    {
        public TaskCompletionSource<RaidReport> Report { get; } = new(TaskCreationOptions.RunContinuationsAsynchronously);
    }

    /// <summary>The way to the raid's scene on one gateway.</summary>
    sealed record Line(Task<IRaidRoom> Room, Outbox<RaidLetter> Outbox)
    {
        /// <summary>What the host is saying just now.</summary>
        public List<RaidLetter> Letters { get; } = [];
    }
}
