using System.Diagnostics;
using Brimvale.Dev.Benches;
using KYR.Online;
using Veltrane;
using Veltrane.Plugins.Authentication;

namespace Brimvale.Dev.Online;

/// <summary>Two servers on one PostgreSQL: players move between them, and then one of them dies.</summary>
public sealed class SilosTrial(int players, string database)
{
    /// <summary>Set by scripts/with-postgres.</summary>
    public const string DatabaseVariable = "BRIMVALE_TRIAL_POSTGRES";

    static readonly TimeSpan Patience = TimeSpan.FromSeconds(10);

    public async Task Run(Aims aims)
    {
        var silos = await Task.WhenAll(StartSilo(), StartSilo());
        using ServerProcess first = silos[0], second = silos[1];

        using var before = await Bot.Enter(players, index => new Bot(silos[index % 2].Url));
        var gold = await Task.WhenAll(before.Select(bot => bot.EarnOneGold()));
        var dismissals = before.Select(Dismissal).ToArray();
        using var after = await Bot.Enter(players, index => new Bot(silos[1 - index % 2].Url, before[index].Identity));

        var seen = (await Task.WhenAll(after.Select(bot => bot.Enter())))
            .Where((profile, index) => profile.Inventory!.SoftCurrency == gold[index]).Count();
        aims.Report($"{seen} of {players} players found their hero and his gold on the other silo", "all", seen == players);
        await Task.WhenAny(Task.WhenAll(dismissals), Task.Delay(Patience));
        var dismissed = dismissals.Count(dismissal => dismissal.IsCompleted && dismissal.Result == AuthenticationService.LoggedInElsewhere);
        aims.Report($"{dismissed} earlier logins were ended by the later one, across silos", "all", dismissed == players);
        var refused = (await Task.WhenAll(after.Select(SecondProfileIsRefused))).Count(refusal => refusal);
        aims.Report($"{refused} were refused a second hero there, with the reason", "all", refused == players);

        await using var earners = new Earners(after, pause: TimeSpan.FromMilliseconds(50));
        await earners.AllAtWork();
        foreach (var bot in after)
            bot.Client.DependencyResolver.Resolve<ClientConfiguration>().ServerEndpoints = [first.Url.AbsoluteUri, second.Url.AbsoluteUri];
        first.Dispose();
        var watch = Stopwatch.StartNew();
        var back = await earners.AllAtWork();
        aims.Report($"one silo killed, all on the other after {watch.Elapsed.TotalSeconds:F0} s: {earners}", "none lost",
            back && earners.Wrong == 0);
    }

    Task<ServerProcess> StartSilo() =>
        ServerProcess.Start(ServerProcess.FreePort(), $"--Postgres={database}", $"--SiloPort={ServerProcess.FreePort()}");

    static Task<string> Dismissal(Bot bot)
    {
        var reason = new TaskCompletionSource<string>();
        bot.Client.OnDisconnected += why => reason.TrySetResult(why);
        return reason.Task;
    }

    static async Task<bool> SecondProfileIsRefused(Bot bot)
    {
        try
        {
            await (await bot.Get<ProfileService>()).CreateProfile("Twin", CareerType.Cook);
            return false;
        }
        catch (ClientException refusal)
        {
            return refusal.Message.Contains("already", StringComparison.Ordinal);
        }
    }
}
