using Brimvale.Dev.Benches;
using Brimvale.Dev.Online;

namespace Brimvale.Dev.Commands;

/// <summary>Client and server on loopback, mostly in bad luck. The tests run short versions.</summary>
public static class TrialCommand
{
    public static DevCommand Command { get; } = new(
        "trial",
        "road|loss|kill|fuzz|silos|profile|weeks|analytics|monkey [--players N] [--seconds N] [--kills N] [--silos] [--raids N] "
        + "[--days N] [--requests N] [--seed N]",
        "Tries whole games in online raids or with analytics, or client and server with a bad network, a killed server, rubbish, "
        + "or two silos on PostgreSQL. \"weeks\" plays new players' first fourteen days, an hour each; "
        + "\"monkey\" presses whatever there is.",
        Run);

    static int Run(Arguments arguments)
    {
        var players = arguments.Number("players") ?? 50;
        var duration = TimeSpan.FromSeconds(arguments.Number("seconds") ?? 60);
        return Aims.Run(arguments.Word(0, "The trial's name") switch
        {
            "road" => Road,
            "loss" => Loss,
            "kill" => new KillTrial(players, arguments.Number("kills") ?? 12, Silos.Database(arguments)).Run,
            "profile" => new ProfileTrial(
                arguments.Number("days") ?? 15, arguments.Number("requests") ?? 400, arguments.Number("seed") ?? Random.Shared.Next()).Run,
            // A silent link is lost after ten seconds, and forgotten after ten more.
            "fuzz" => new FuzzTrial(duration, settling: TimeSpan.FromSeconds(25)).Run,
            "weeks" => new WeeksTrial(arguments.Number("days") ?? 14, arguments.Number("seed") ?? 1, WeeksTrial.Everybody).Run,
            "monkey" => new MonkeyTrial(arguments.Number("seed") ?? Random.Shared.Next(), duration).Run,
            "analytics" => AnalyticsTrial.WithNamedBucket,
            "silos" => new SilosTrial(arguments.Number("players") ?? 200, Silos.Postgres).Run,
            var name => throw new UsageException($"There is no trial \"{name}\"."),
        });

        async Task Loss(Aims aims)
        {
            await new LossTrial(players, duration).Run(aims);
            await new RaidLossTrial(arguments.Number("raids") ?? 6).Run(aims);
        }
    }

    static async Task Road(Aims aims)
    {
        await new RoadTrial(recordsAsMaps: false, asGroup: false).Run(aims);
        await new RoadTrial(recordsAsMaps: true, asGroup: true).Run(aims);
    }
}
