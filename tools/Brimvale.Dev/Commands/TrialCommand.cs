using Brimvale.Dev.Balance;
using Brimvale.Dev.Online;

namespace Brimvale.Dev.Commands;

/// <summary>What takes too long for the tests, which run short versions.</summary>
public static class TrialCommand
{
    public static DevCommand Command { get; } = Probe.Command(
        "trial",
        "Tries client and server together, mostly in bad luck; without a name, in every way. "
        + "Before landing a change of server, network or profile, run them all.",
        new("road", "", 2, "whole games go into online raids and back, alone and in threes", async (aims, _) =>
        {
            await new RoadTrial(recordsAsMaps: false, asGroup: false).Run(aims);
            await new RoadTrial(recordsAsMaps: true, asGroup: true).Run(aims);
        }),
        new("analytics", "", 1, "a player's round arrives in a real store", (aims, _) => AnalyticsTrial.WithNamedBucket(aims)),
        new("monkey", "[--seconds N] [--seed N]", 1, "presses whatever there is, on a server that is late, gone or stingy",
            (aims, arguments) => new MonkeyTrial(Seed(arguments), Duration(arguments)).Run(aims)),
        // A silent link is lost after ten seconds, and forgotten after ten more.
        new("fuzz", "[--seconds N]", 9, "rubbish, forgers and cheats, beside honest players",
            (aims, arguments) => new FuzzTrial(Duration(arguments), settling: TimeSpan.FromSeconds(25)).Run(aims)),
        new("loss", "[--players N] [--seconds N] [--raids N]", 4, "calls and raids on bad lines", async (aims, arguments) =>
        {
            await new LossTrial(Players(arguments), Duration(arguments)).Run(aims);
            await new RaidLossTrial(arguments.Number("raids") ?? 6).Run(aims);
        }),
        new("silos", "[--players N]", 2, "two servers on one PostgreSQL, which die in turn",
            (aims, arguments) => new SilosTrial(arguments.Number("players") ?? 200, Silos.Postgres).Run(aims)),
        new("kill", "[--players N] [--kills N] [--silos]", 3, "a server that is killed while players earn, buy, raid and make friends",
            (aims, arguments) => new KillTrial(Players(arguments), arguments.Number("kills") ?? 12, Silos.Database(arguments)).Run(aims)),
        new("weeks", "[--days N] [--lives N] [--seed N]", 5, "new players' first ten days, alone and as three friends", (aims, arguments) =>
            new WeeksTrial(arguments.Number("days") ?? 10, arguments.Number("lives") ?? 20, arguments.Number("seed") ?? 1,
                Skill.Masher, Skill.Careful, Skill.Sensible).Run(aims)),
        new("profile", "[--days N] [--requests N] [--seed N]", 10, "a hasty player's fifteen days: game and server hold the same",
            (aims, arguments) =>
                new ProfileTrial(arguments.Number("days") ?? 15, arguments.Number("requests") ?? 400, Seed(arguments)).Run(aims)));

    static int Players(Arguments arguments) => arguments.Number("players") ?? 50;

    static TimeSpan Duration(Arguments arguments) => TimeSpan.FromSeconds(arguments.Number("seconds") ?? 60);

    static int Seed(Arguments arguments) => arguments.Number("seed") ?? Random.Shared.Next();
}
