using BV;
using KYR.Core;
using Veltrane.Plugins.GameSession;

namespace Brimvale.Server.Raids;

/// <summary>What a <see cref="RaidHost"/> has to say. None of these may call it back before it returns.</summary>
public interface IRaidOutlet
{
    /// <param name="body">With its aliases applied.</param>
    void Send(int player, MyMsgType type, string body);

    void Announce(int player, PlayerStatus status);

    /// <summary>Once for each player. Answer with <see cref="RaidHost.Stored"/>.</summary>
    void Settle(int player, RaidReport report);

    void LogError(string text);

    /// <summary>Nothing more follows for now, so all that was said can leave together.</summary>
    void Dispatch()
    {
    }
}

/// <summary>
/// One raid from its line-up to its players' results, around a <see cref="GameplayServer"/> with full authority. Players go by their
/// place in the line-up. It never waits, and knows the time only as it is handed in. One call at a time.
/// </summary>
public sealed partial class RaidHost
{
    const int MostStepsAtOnce = 8, MostErrors = 3;

    static readonly TimeSpan TimeToEnter = TimeSpan.FromSeconds(10), TimeToStore = TimeSpan.FromSeconds(10);

    /// <summary>How long who is ready waits for the others: twice what the slowest machine needs to load an arena.</summary>
    static readonly TimeSpan TimeToGetReady = TimeSpan.FromSeconds(40);

    // Some fights can be neither won nor lost.
    static readonly TimeSpan LongestRaid = TimeSpan.FromHours(1);

    readonly BVAPI api;
    readonly GameplayServer server;
    readonly IRaidOutlet outlet;
    readonly Participant[] players;
    readonly MessageWriter writer = new();
    readonly TimeSpan opened, stepLength;
    readonly bool isGroup;
    TimeSpan? decided;
    int errors, stepsOfWaiting;

    /// <param name="heroes">Of a group the leader stands first.</param>
    /// <param name="skipKey">Empty: nobody may skip.</param>
    /// <param name="aiLuck">Null: whoever knows the seed knows what the AI will do.</param>
    public RaidHost(GameTables data, RaidChoice choice, IEnumerable<TeamMate> heroes, bool isGroup, IRaidOutlet outlet, TimeSpan now,
        string skipKey = "", Func<uint>? aiLuck = null)
    {
        using var log = CoreDebug.Divert(Complain);
        this.isGroup = isGroup;
        this.outlet = outlet;
        opened = now;
        NextStep = now;
        stepLength = TimeSpan.FromSeconds(1) / data.Parameters.ticksPerSecond;
        players = [.. heroes.Select((hero, place) => new Participant(this, place, hero))];
        api = new(data.Parameters, data.Catalogue, data.Misc);
        server = api.CreateObject<GameplayServer>();
        server.ResetServer(choice.Seed, choice.RegionID, choice.CounterID, choice.GateIndex, skipKey, aiLuck);
    }

    public GameScheduler World => api.gameScheduler;

    /// <summary>When <see cref="CatchUp"/> is due.</summary>
    public TimeSpan NextStep { get; private set; }

    /// <summary>Nobody is left to whom anything could be said.</summary>
    public bool IsOver => Array.TrueForAll(players, player => player.IsGone);

    /// <summary>Who comes after the start, or a second time, is sent away.</summary>
    public void Enter(int place) => Do(() =>
    {
        var player = players[place];
        if (player.IsGone) player.SayGoodbye();
        else if (player.HasEntered) Dismiss(player);
        else Admit(player);
    });

    /// <summary>Of what a client says, the host takes its readiness, its farewell, the four inputs and a question about a hash.</summary>
    public void Hear(int place, MyMsgType type, string body) => Do(() =>
    {
        var player = players[place];
        if (type == MyMsgType.Disconnect) Dismiss(player);
        else if (type is MyMsgType.PlayerReady or MyMsgType.CharacterChangingTarget or MyMsgType.CastingSpell
            or MyMsgType.InteractionWithQTE or MyMsgType.CharacterSimpleCommand or MyMsgType.Error)
        {
            if (type == MyMsgType.PlayerReady && IsWaiting && !player.IsReady)
            {
                player.IsReady = true;
                outlet.Announce(place, PlayerStatus.Ready);
            }
            Feed(player, type, body);
        }
    });

    /// <param name="blameless">It is the server that has lost him, so he gets his keys back.</param>
    public void Leave(int place, bool blameless = false) => Do(() =>
    {
        players[place].IsBlameless |= blameless;
        Dismiss(players[place]);
    });

    /// <summary>His result is safe, so he may see it. No farewell follows: his game is some ticks behind, and would miss the end.</summary>
    public void Stored(int place)
    {
        if (players[place] is not { IsGone: false, Outcome: { } outcome } player) return;
        player.IsGone = true;
        outlet.Send(place, MyMsgType.ServerTick, outcome);
        outlet.Dispatch();
    }

    /// <summary>Takes the steps that are due. After a long stall the raid has simply stood still.</summary>
    public void CatchUp(TimeSpan now)
    {
        for (var steps = 0; NextStep <= now && steps < MostStepsAtOnce; steps++, NextStep += stepLength) Do(() => Step(now));
        if (NextStep <= now) NextStep = now + stepLength;
    }

    /// <summary>For the players to load their arenas.</summary>
    bool IsWaiting => server.state is GameplayServer.ServerState.GameStarting or GameplayServer.ServerState.WaitingPlayersReady;

    void Step(TimeSpan now)
    {
        if (World.RaidFinished)
        {
            if (now - (decided ??= now) >= TimeToStore) Array.ForEach(players, Dismiss);
            return;
        }
        if (now - opened >= TimeToEnter)
            foreach (var player in players)
                if (!player.HasEntered) Dismiss(player);
        // Counted in steps, so a host that stalls drops nobody for it.
        if (IsWaiting && Array.Exists(players, player => player.Waits) && ++stepsOfWaiting * stepLength >= TimeToGetReady)
            foreach (var player in players)
                if (!player.IsReady) Dismiss(player);
        if (World.CurrentTick * stepLength >= LongestRaid) server.DeclareDefeat();
        api.StepObjects();
    }

    // Heroes come from stored profiles, so the host says for each client what a client of a local raid says for itself.
    void Admit(Participant player)
    {
        player.HasEntered = true;
        outlet.Announce(player.Place, PlayerStatus.Connected);
        Feed(player, MyMsgType.Connect, "");
        Feed(player, MyMsgType.PlayerData, new PlayerDataMessage { teamMate = player.Hero }.Serialize());
        if (server.GetTeamMates()[player.Hero.role] is { } admitted)
        {
            // No client may call its hero a developer's, but this server may.
            admitted.extraData = player.Hero.extraData;
            return;
        }
        Complain($"The stored hero {player.Hero} cannot be built from this game data.");
        Dismiss(player);
    }

    void Dismiss(Participant player)
    {
        if (player.IsGone) return;
        player.IsGone = true;
        player.HasKeptOthersWaiting = player is { HasEntered: true, IsReady: false } && Array.Exists(players, other => other.Waits);
        if (player.HasEntered) player.SayGoodbye();
        outlet.Announce(player.Place, PlayerStatus.Disconnected);
        Feed(player, MyMsgType.Disconnect, "");
    }

    void Feed(Participant player, MyMsgType type, string body) => server.HandleMessage(type, new(body, player));

    /// <summary>Whatever changes the raid goes through here, and is followed by what is due then: its start, or results.</summary>
    void Do(Action change)
    {
        using var log = CoreDebug.Divert(Complain);
        try
        {
            change();
            if (!IsOver && Array.TrueForAll(players, player => player.HasEntered || player.IsGone)) server.StartGame();
        }
        catch (Exception failure)
        {
            outlet.LogError($"The raid cannot go on: {failure}");
            server.FinishServer();
            foreach (var player in players) player.IsBlameless = true;
            Array.ForEach(players, Dismiss);
        }
        foreach (var player in players)
        {
            if (player.IsReported || ReportOn(player) is not { } report) continue;
            player.IsReported = true;
            outlet.Settle(player.Place, report);
        }
        outlet.Dispatch();
    }

    void Complain(string text)
    {
        if (errors++ < MostErrors) outlet.LogError(text);
    }

    sealed class Participant(RaidHost host, int place, TeamMate hero) : AbstractGameplayChannel
    {
        public int Place => place;
        public TeamMate Hero => hero;
        public bool HasEntered { get; set; }

        /// <summary>His arena is loaded.</summary>
        public bool IsReady { get; set; }

        /// <summary>For the others, until the first tick.</summary>
        public bool Waits => IsReady && !HasBegun && !IsGone;

        /// <summary>He was never ready while somebody else was.</summary>
        public bool HasKeptOthersWaiting { get; set; }

        /// <summary>He got the first tick.</summary>
        public bool HasBegun { get; private set; }

        /// <summary>He has left, or was sent his last message.</summary>
        public bool IsGone { get; set; }

        public bool IsBlameless { get; set; }
        public bool IsReported { get; set; }

        /// <summary>The tick that decides the raid. It is held back until his result is stored.</summary>
        public string? Outcome { get; private set; }

        public override string uniqueID { get; } = $"{place}";

        public override string GetChannelInfos() => $"the {(CareerType)hero.role}";
        public override void Close() => host.Dismiss(this);

        public override void SendMessage(MyMsgType msgType, GPMessageBase message)
        {
            var isTick = msgType == MyMsgType.ServerTick;
            HasBegun |= isTick;
            if (isTick && host.World.RaidFinished) Outcome = host.writer.Write(message);
            else host.outlet.Send(place, msgType, host.writer.Write(message));
        }

        public void SayGoodbye() => host.outlet.Send(place, MyMsgType.Disconnect, "");
    }
}
