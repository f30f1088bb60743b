using System.Diagnostics;
using Brimvale.Dev.Benches;

namespace Brimvale.Dev.Online;

/// <summary>
/// A silo is killed again and again while players earn gold, raid, buy and make friends as fast as they can. Nobody tells them to log
/// in again.
/// </summary>
/// <param name="players">Half of them raid; the others share the rest.</param>
/// <param name="database">Null: one server. Otherwise two, which die in turn.</param>
/// <param name="reconnectDelay">Null: the game's own.</param>
public sealed class KillTrial(int players, int kills, string? database = null, TimeSpan? reconnectDelay = null)
{
    const int LongestLifeMilliseconds = 1500;

    /// <summary>More than a raider can spend between two kills.</summary>
    const int KeysForEachKill = 30;

    public async Task Run(Aims aims)
    {
        var key = NamedPlayer.DeveloperKey;
        using var silos = await Silos.Start(database, $"--DeveloperKey={key}", "--MatchWait=1");
        using Troop earning = await Enter(players / 6), buying = await Enter(players / 6), raiding = await Enter(players / 2),
            befriending = await Enter(2 * Math.Max(1, players / 12));
        await using Toilers earners = new Earners(earning, key: key), buyers = await Buyers.Start(buying, key),
            raiders = await Raiders.Start(raiding, key, (kills + 1) * KeysForEachKill), friends = new Befrienders(befriending);
        Toilers[] all = [earners, raiders, buyers, friends];

        List<double> secondsAway = [];
        await AllAtWork();
        for (var kill = 1; kill <= kills; kill++)
        {
            await Task.Delay(AWhile());
            await silos.Restart(kill % silos.All.Count, falseStart: kill % 3 == 0 ? AWhile() : null);
            var watch = Stopwatch.StartNew();
            if (await AllAtWork()) secondsAway.Add(watch.Elapsed.TotalSeconds);
        }

        aims.Note($"{players} players on {silos.All.Count} silo(s), {kills} kills under load and {kills / 3} during a start");
        aims.Report($"gold: {earners}", "none lost", earners.Wrong == 0);
        aims.Report($"victories, each paid once for one key: {raiders}", "none lost", raiders.Wrong == 0);
        aims.Report($"purchases, price and goods together: {buyers}", "none lost", buyers.Wrong == 0);
        aims.Report($"friendships, on both lists: {friends}", "none lost", friends.Wrong == 0);
        aims.Report(
            $"all were back at work by themselves {secondsAway.Count} times, at most "
            + $"{secondsAway.DefaultIfEmpty().Max():F1} s after the server",
            "every time", secondsAway.Count == kills);

        Task<Troop> Enter(int count) => Bot.Enter(Math.Max(1, count),
            _ => silos.NewBot(config => config.ReconnectDelay = reconnectDelay ?? config.ReconnectDelay));

        async Task<bool> AllAtWork() => !(await Task.WhenAll(all.Select(toilers => toilers.AllAtWork()))).Contains(false);
    }

    static TimeSpan AWhile() => TimeSpan.FromMilliseconds(Random.Shared.Next(LongestLifeMilliseconds));
}
