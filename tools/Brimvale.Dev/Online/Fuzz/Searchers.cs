using System.Diagnostics;
using Brimvale.Dev.Benches;
using KYR.Online;

namespace Brimvale.Dev.Online;

/// <summary>Throw-away players search all over the world, as often as they may. Nobody else's wish must wait for theirs.</summary>
static class Searchers
{
    const int Count = 500, Wishes = 40;
    const double MostMilliseconds = 50;

    static readonly TimeSpan Pause = TimeSpan.FromMilliseconds(250);

    public static async Task Run(ServerProcess server, Aims aims)
    {
        using var witness = await LobbyBot.Enter(server.Url, "Witness", CareerType.Cook);
        using var crowd = await Bot.Enter(Count, _ => new Bot(server.Url));
        var before = await TimeWishes(witness);
        var searches = 0;
        var done = false;
        var searching = crowd.Select((bot, index) => Task.Run(async () =>
        {
            var matchmaker = await bot.Client.Scenes.GetService<MatchmakingService>(Protocol.MatchmakerScene);
            for (var gate = index; !Volatile.Read(ref done); gate++, Interlocked.Increment(ref searches))
            {
                var raid = Packaged.Gates[gate % Packaged.Gates.Count].AsRequest;
                await matchmaker.FindMatch("", null, [], new() { MatchMakingParamsDTO = raid });
            }
        })).ToList();
        var meanwhile = await TimeWishes(witness);
        Volatile.Write(ref done, true);
        await Task.WhenAll(searching);

        aims.Report($"{searches} searches of {Count} throw-away players: another's wish takes {meanwhile:F0} ms (before {before:F0})",
            $"under {MostMilliseconds}", meanwhile < MostMilliseconds);
    }

    static async Task<double> TimeWishes(LobbyBot witness)
    {
        List<double> milliseconds = [];
        while (milliseconds.Count < Wishes)
        {
            var start = Stopwatch.GetTimestamp();
            await witness.Groups.CreateGroup();
            milliseconds.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            await witness.Groups.LeaveGroup();
            await Task.Delay(Pause);
        }
        return milliseconds.Percentile(50);
    }
}
