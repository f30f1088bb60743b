using System.Diagnostics;
using Brimvale.Dev.Benches;
using KYR.Online;
using Npgsql;
using Veltrane;
using Veltrane.Plugins.Authentication;
using Veltrane.Plugins.RaidGroupNs.Dto;

namespace Brimvale.Dev.Online;

/// <summary>Two servers on one PostgreSQL: players move between them, mingle and raid across them, and then each dies in turn.</summary>
public sealed class SilosTrial(int players, string database)
{
    const int RaidingGroups = 8, RaidTicks = 100;

    static readonly TimeSpan Patience = TimeSpan.FromSeconds(10), Mingle = TimeSpan.FromSeconds(12), Recovery = TimeSpan.FromSeconds(30);

    string[] NewSettings() => [$"--Postgres={database}", $"--SiloPort={ServerProcess.FreePort()}"];

    public async Task Run(Aims aims)
    {
        // One after the other: the lobby wakes with the first silo, and stays there.
        using var lobbySilo = await StartSilo();
        using var second = await StartSilo();
        using var troop = await MoveOver([lobbySilo.Url, second.Url], aims);

        var all = new Mingling(troop, database);
        await all.Run(Mingle);
        var wrong = await all.Settle();
        aims.Report($"{players} players at random among friends and groups: {all}, {wrong} lists wrong", "none", wrong == 0);
        await RaidAcross(all, onSecond: [.. troop.Where((_, index) => index % 2 == 0).Select(bot => bot.Login.UserId!)], aims);
        var complaints = lobbySilo.Log.Concat(second.Log).Count(line => line.Contains(" error:", StringComparison.Ordinal));
        aims.Report($"{complaints} errors in the servers' logs until then", "none", complaints == 0);

        List<Bot> staying = [.. troop.Where((_, index) => index % 2 == 1)], lost = [.. troop.Except(staying)];
        await Spare(lobbySilo.Url, aims, () => Recover("a gateway killed, its players gone", new(staying, database), aims, () =>
        {
            second.Dispose();
            lost.ForEach(bot => bot.Dispose());
            return [];
        }));

        using var third = await StartSilo();
        using var back = await Bot.Enter(lost.Count, index => new Bot(third.Url, lost[index].Identity));
        Troop everybody = [.. troop.Select((bot, index) => index % 2 == 0 ? back[index / 2] : bot)];
        foreach (var bot in everybody)
            bot.Client.DependencyResolver.Resolve<ClientConfiguration>().ServerEndpoints =
                [lobbySilo.Url.AbsoluteUri, third.Url.AbsoluteUri];
        await using var earners = new Earners(everybody, pause: TimeSpan.FromSeconds(1));
        all = new(everybody, database);
        await Recover("the lobby's silo killed", all, aims, () =>
        {
            lobbySilo.Dispose();
            return all.Groups;
        });
        var atWork = await earners.AllAtWork();
        aims.Report($"meanwhile {earners}", "none lost", atWork && earners.Wrong == 0);

        await all.Run(Mingle / 2);
        wrong = await all.Settle();
        aims.Report($"with the new lobby: {all}, {wrong} lists wrong", "none", wrong == 0 && all.Groups.Count > 0);
        await KeepOut(aims);
    }

    /// <summary>A server that knows where the others are, but not their certificate. It makes one of its own, as anybody could.</summary>
    async Task KeepOut(Aims aims)
    {
        await using (var source = NpgsqlDataSource.Create(database))
        await using (var hide = source.CreateCommand("DELETE FROM cluster_certificate")) await hide.ExecuteNonQueryAsync();
        using var stranger = new ServerProcess(ServerProcess.FreePort(), NewSettings());
        await Task.WhenAny(stranger.Ready, Task.Delay(Recovery));
        // He tries until the others declare him dead, which ends his process: sometimes within this time.
        var cameIn = stranger.Ready.IsCompletedSuccessfully;
        var refused = stranger.Log.Any(line => line.Contains("certificate was rejected", StringComparison.Ordinal));
        aims.Report($"a server without the cluster's certificate {(cameIn ? "came in" : "was kept out")}", "kept out", refused && !cameIn);
    }

    /// <summary>Each player is made on one silo and then logs in on the other: those of even index on the second.</summary>
    async Task<Troop> MoveOver(Uri[] silos, Aims aims)
    {
        using var before = await Bot.Enter(players, index => new Bot(silos[index % 2]));
        await Task.WhenAll(before.Select(async (bot, index) =>
            await (await bot.Get<ProfileService>()).SwitchCareer((CareerType)(index % Career.AllTypes.Count))));
        var gold = await Task.WhenAll(before.Select(bot => bot.EarnOneGold()));
        var dismissals = before.Select(Dismissal).ToArray();
        var after = await Bot.Enter(players, index => new Bot(silos[1 - index % 2], before[index].Identity));

        var seen = (await Task.WhenAll(after.Select(bot => bot.Enter())))
            .Where((profile, index) => profile.Inventory!.SoftCurrency == gold[index]).Count();
        aims.Report($"{seen} of {players} players found their hero and his gold on the other silo", "all", seen == players);
        await Task.WhenAny(Task.WhenAll(dismissals), Task.Delay(Patience));
        var dismissed = dismissals.Count(dismissal => dismissal.IsCompleted && dismissal.Result == AuthenticationService.LoggedInElsewhere);
        aims.Report($"{dismissed} earlier logins were ended by the later one, across silos", "all", dismissed == players);
        var refused = (await Task.WhenAll(after.Select(SecondProfileIsRefused))).Count(refusal => refusal);
        aims.Report($"{refused} were refused a second hero there, with the reason", "all", refused == players);
        return after;
    }

    /// <summary>Groups with members on both silos set out, and play the beginning of their raids.</summary>
    static async Task RaidAcross(Mingling crowd, HashSet<string> onSecond, Aims aims)
    {
        var groups = crowd.Groups.Where(group => group.Members.DistinctBy(onSecond.Contains).Count() == 2).Take(RaidingGroups).ToList();
        var sound = (await Task.WhenAll(groups.Select(Raid))).Count(wasSound => wasSound);
        aims.Report($"{sound} of {groups.Count} groups across both silos played {RaidTicks} ticks of one raid, with equal hashes", "all",
            sound == groups.Count && sound > 0);

        async Task<bool> Raid(RaidGroup group)
        {
            var members = group.Members.ConvertAll(id => crowd.Players.First(player => player.Id == id));
            await members[0].Groups.SetRaidInfo(Packaged.FirstRaid);
            await members[0].Groups.StartGroup();
            var raids = members.ConvertAll(member => new BotRaid(member.Bot));
            foreach (var raid in raids) raid.TickArrived += _ => { if (raid.World.CurrentTick == RaidTicks) raid.Quit(); };
            await Task.WhenAll(raids.Select(raid => raid.Play(Packaged.Gates[0]))).WaitAsync(Recovery);
            await members[0].Groups.LeaveGroup();
            return raids.TrueForAll(raid => raid.RaidId == raids[0].RaidId && raid.World.CurrentTick >= RaidTicks && raid.Errors is []);
        }
    }

    /// <summary>Raids and a group on one silo must not notice what happens to another.</summary>
    static async Task Spare(Uri silo, Aims aims, Func<Task> misfortune)
    {
        using var leader = await LobbyBot.Enter(silo, "Leader", CareerType.Knight);
        using var member = await LobbyBot.Enter(silo, "Member", CareerType.Cook);
        await leader.Lead(member);
        using var raiders = await Bot.Enter(RaidingGroups, _ => new Bot(silo));
        var raids = raiders.ConvertAll(bot => new BotRaid(bot));
        var ends = raids.ConvertAll(raid => raid.Play(Packaged.Gates[0]));
        await Task.WhenAll(raids.Select(raid => raid.Begun)).WaitAsync(Recovery);

        await misfortune();

        var ticks = raids.ConvertAll(raid => raid.World.CurrentTick);
        await Task.WhenAny(Task.WhenAll(ends), Task.Delay(Patience / 2));
        var spared = raids.Where((raid, index) => raid.World.RaidFinished || raid.World.CurrentTick > ticks[index]).Count();
        aims.Report($"on the other silo {spared} of {raids.Count} raids went on, and a group {(member.Group is null ? "ended" : "stayed")}",
            "all", spared == raids.Count && member.Group is not null);
    }

    /// <param name="kill">Gives the groups that cannot outlive it.</param>
    static async Task Recover(string what, Mingling crowd, Aims aims, Func<List<RaidGroup>> kill)
    {
        var watch = new Stopwatch();
        var ended = new List<RaidGroup>();
        await crowd.Run(Mingle / 2, () =>
        {
            ended = kill();
            watch.Start();
        });
        var wrong = await crowd.Settle(ended);
        aims.Report($"{what}: after {watch.Elapsed.TotalSeconds:F0} s {wrong} lists wrong", "none within 30 s",
            wrong == 0 && watch.Elapsed <= Recovery);
    }

    Task<ServerProcess> StartSilo() => ServerProcess.Start(ServerProcess.FreePort(), NewSettings());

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
