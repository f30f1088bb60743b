using System.Diagnostics;
using Brimvale.Dev.Benches;

namespace Brimvale.Dev.Online;

/// <summary>He sets out with two strangers and never gets ready. That must cost him his keys, and them less than a minute.</summary>
static class Loiterer
{
    const int Levels = 10;

    static readonly TimeSpan LongestWait = TimeSpan.FromMinutes(1), Patience = TimeSpan.FromMinutes(2);
    static readonly RaidChoice Gate = Packaged.KeyGate;

    public static async Task Run(ServerProcess server, Aims aims)
    {
        using var party = await Party.Enter(server.Url, server.Port, _ => null);
        await Task.WhenAll(party.Members.Select(bot => bot.Grow(Levels, developerKey: null)));
        var idler = party.Members[^1];
        var before = await idler.Keys();

        var raids = party.Members.Select(bot => new BotRaid(bot) { GetsReady = bot != idler }).ToList();
        var plays = raids.ConvertAll(raid => raid.Play(Gate));
        await Task.WhenAll(raids.Select(raid => raid.Started)).WaitAsync(Patience);
        var watch = Stopwatch.StartNew();
        await raids[0].Begun.WaitAsync(Patience);
        var waited = watch.Elapsed;
        raids.ForEach(raid => raid.Quit());
        await Task.WhenAll(plays).WaitAsync(Patience);

        // Loading his profile settles whatever is still open.
        await idler.Enter();
        var lost = before - await idler.Keys();
        aims.Report($"who never got ready held two strangers up for {waited.TotalSeconds:F0} s and lost {lost} keys",
            "under 60 s, the toll", waited < LongestWait && lost == Packaged.Of(Gate).requiredKeys);
    }
}
