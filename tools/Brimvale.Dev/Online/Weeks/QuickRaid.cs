using Brimvale.Dev.Balance;
using Brimvale.Server;
using Brimvale.Server.Players;
using Brimvale.Server.Raids;
using Veltrane.Plugins.GameSession;

namespace Brimvale.Dev.Online;

/// <summary>
/// A raid on the player's own ticket, by the server's own host. Nobody watches it, so its ticks wait for neither clock nor wire,
/// and a stand-in plays the hero.
/// </summary>
sealed class QuickRaid : IRaidOutlet
{
    static readonly TimeSpan Step = TimeSpan.FromSeconds(1) / Packaged.Tables.Parameters.ticksPerSecond;

    readonly RaidHost host;
    RaidReport? report;

    QuickRaid(RaidChoice choice, TeamMate hero, Skill skill, Random dice)
    {
        var now = TimeSpan.Zero;
        host = new(Packaged.Tables, choice, [hero], isGroup: false, this, now);
        skill.Play(host.World.api, (CareerType)hero.role, dice);
        host.Enter(0);
        host.Hear(0, MyMsgType.PlayerReady, "");
        while (report is null) host.CatchUp(now += Step);
    }

    public bool IsWon => report!.Victory is not null;
    public TimeSpan Length => host.World.CurrentTick * Step;

    public static async Task<QuickRaid> Play(GameServer server, string userId, RaidChoice wanted, Skill skill, Random dice)
    {
        var id = $"{Guid.NewGuid():N}";
        var player = server.Grains.GetGrain<IPlayerGrain>(userId);
        var (choice, gate) = GateChoice.Of(wanted.AsRequest).Resolve(Packaged.Tables, server.Clock.UtcNow);
        var hero = GameJson.Read<TeamMate>(await player.Enlist(new(id, choice, Toll.Of(gate), Taken: [])));
        var raid = new QuickRaid(wanted with { GateIndex = choice.GateIndex }, hero, skill, dice);
        await player.Settle(id, raid.report!);
        return raid;
    }

    void IRaidOutlet.Send(int player, MyMsgType type, string body) { }
    void IRaidOutlet.Announce(int player, PlayerStatus status) { }
    void IRaidOutlet.Settle(int player, RaidReport report) => this.report = report;
    void IRaidOutlet.LogError(string text) => throw new InvalidOperationException(text);
}
