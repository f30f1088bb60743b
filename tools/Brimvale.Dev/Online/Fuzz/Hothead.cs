using System.Diagnostics;
using Brimvale.Dev.Benches;
using Brimvale.Net.Login;
using KYR.Online;
using Veltrane;

namespace Brimvale.Dev.Online;

/// <summary>Asks, as fast as he can, for what he will not get and for what takes much room, and logs in anew to be heard sooner.</summary>
sealed class Hothead(ServerProcess server) : IVandal
{
    const int Calls = 400, AtOnce = 100, EachSecond = 20;

    static readonly TimeSpan Stay = TimeSpan.FromSeconds(3), Visit = Stay / 3;
    static readonly UserDataDTO Growing = new() { KeyValues = { [""] = new string('\u0001', 4000) } };

    int hotheads, answered, stored;

    public async Task Round()
    {
        using var identity = InstallIdentity.CreateNew();
        hotheads++;
        for (var watch = Stopwatch.StartNew(); watch.Elapsed < Stay;)
        {
            using var bot = new Bot(server.Url, identity);
            await bot.Enter();
            var transactions = await bot.Get<PlayerTransactionService>();
            var assets = await bot.Get<GameAssetsServices>();
            if (await (await bot.Get<UserDataService>()).SetUserData(Growing)) stored++;
            for (var i = 0; i < Calls; i += 2)
            {
                _ = Count(transactions.OpenInventoryChest(-1), watch);
                _ = Count(assets.GetMetafilesFromDB(Protocol.GameDataBranch, []), watch);
            }
            await Task.Delay(Visit);
        }

        async Task Count(Task call, Stopwatch watch)
        {
            await call.ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
            // His leaving ends the rest, and a timer can wake him some milliseconds early.
            if (call.Exception?.InnerException is not DisconnectedException && watch.Elapsed < Stay) Interlocked.Increment(ref answered);
        }
    }

    public Task Report(Aims aims)
    {
        var most = AtOnce + EachSecond * (int)Stay.TotalSeconds;
        aims.Report($"players with {Calls} calls at once had {answered / hotheads} of them judged in {Stay.TotalSeconds} s; "
            + $"{stored} stored data that grows", $"at most {most}, and none", answered <= most * hotheads && stored == 0);
        return Task.CompletedTask;
    }
}
