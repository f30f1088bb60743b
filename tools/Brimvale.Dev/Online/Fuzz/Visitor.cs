using System.Diagnostics;
using Brimvale.Dev.Benches;
using Brimvale.Net.Login;

namespace Brimvale.Dev.Online;

/// <summary>No vandal at all: a player who must get in, again and again, while the others are at work.</summary>
sealed class Visitor(ServerProcess server) : IVandal
{
    static readonly TimeSpan Pause = TimeSpan.FromMilliseconds(200);

    readonly InstallIdentity identity = InstallIdentity.CreateNew();
    readonly List<double> milliseconds = [];
    int failed;

    public async Task Round()
    {
        using var bot = new Bot(server.Url, identity);
        var watch = Stopwatch.StartNew();
        Task login = bot.Login.Login();
        await login.ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
        milliseconds.Add(watch.Elapsed.TotalMilliseconds);
        if (!login.IsCompletedSuccessfully) failed++;
        await Task.Delay(Pause);
    }

    public Task Report(Aims aims)
    {
        aims.Report(
            $"{milliseconds.Count} logins meanwhile (median {milliseconds.Percentile(50):F0} ms, longest {milliseconds.Max():F0} ms), "
                + $"{failed} failed", "all get in", failed == 0);
        return Task.CompletedTask;
    }
}
