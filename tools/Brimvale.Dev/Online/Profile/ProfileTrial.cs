using System.Collections.Concurrent;
using Brimvale.Dev.Benches;
using Brimvale.Server;
using KYR.Online;
using Veltrane;

namespace Brimvale.Dev.Online;

/// <summary>
/// The real client, without a window, lives through many days of the server's calendar with a hasty player. Answers come late, and
/// the game restarts, also in the middle of his requests. Whenever all is quiet, both ends must hold the same profile.
/// </summary>
/// <param name="seed">Of the player's choices. Loot and daily offers are the server's own luck.</param>
public sealed class ProfileTrial(int days, int requestsADay, int seed)
{
    const int LongestBurst = 12, ShownFaults = 5;

    /// <summary>The hero is made at six, and his keys come back every five minutes. No half day may last until one does.</summary>
    static readonly TimeSpan Morning = new(6, 3, 0), Afternoon = new(14, 11, 0);

    readonly Random dice = new(seed);
    readonly Accounts accounts = new();
    readonly List<string> differences = [];
    readonly ConcurrentQueue<string> serverErrors = new();
    int day, comparisons, lateAnswers, refusedChanges, softRestarts, hardRestarts;

    public async Task Run(Aims aims)
    {
        // First, for a run that breaks off.
        aims.Note($"seed {seed}");
        using var scratch = new Scratch();
        await using var server = await GameServer.Start(
            new() { WebPort = 0, GamePort = 0, Store = scratch["store.db"], Developer = true, DeveloperKey = NamedPlayer.DeveloperKey },
            NoteServerError);
        await server.MoveClock(server.Clock.UtcNow.Date.AddDays(1).AddHours(6) - server.Clock.UtcNow);
        using var game = new TrialGame(scratch["home"], server);
        var player = new HastyPlayer(dice, accounts);
        game.Started += () => accounts.ListenTo(SingletonBVAPI.Events);

        game.Launch();
        game.CreateHero();
        game.PassTimeUntil(Morning);
        for (day = 1; day <= days; day++) Live(game, player);

        aims.Note($"{days} days: {player.Requests} requests ({player.Doubled} doubled), {lateAnswers} times late answers, "
            + $"{softRestarts} soft and {hardRestarts} hard restarts");
        aims.Note($"granted: {accounts.Summary}");
        aims.Report($"{refusedChanges} changes that the client kept and the server refused", "some", refusedChanges > 0);
        Report(aims, $"client and server compared {comparisons} times", "always equal", differences);
        Report(aims, $"balances, and keys (up to {accounts.Keys})", "no debt, none lost", accounts.BadBalances);
        Report(aims, $"{accounts.Rewards} rewards and single purchases", "each paid once", accounts.BadPayments);
        Report(aims, "exceptions in the client, errors in the server", "none", [.. game.Exceptions, .. serverErrors]);
        Report(aims, "kinds of request that were never granted", "none", [.. accounts.NeverGranted]);
    }

    static void Report(Aims aims, string subject, string aim, List<string> faults)
    {
        aims.Report($"{subject}: {faults.Count} faults", aim, faults is []);
        foreach (var fault in faults.Take(ShownFaults)) aims.Note($"  {fault}");
    }

    void NoteServerError(LogLevel level, string line)
    {
        if (level <= LogLevel.Error) serverErrors.Enqueue(line);
    }

    void Live(TrialGame game, HastyPlayer player)
    {
        accounts.Day = day;
        // As the shop's page does when it finds yesterday's offers.
        game.Await(OnlineServicesInterface.Instance.Shop.RefreshClientShop);
        if (day % 2 == 1) Overdraw(game);
        for (var half = 1; half <= 2; half++)
        {
            game.Await(() => Spoils.Give(dice));
            Restart(game, hard: dice.Next(2) == 0, accounts.Rebase);
            for (var end = player.Requests + requestsADay / 2; player.Requests < end;) Burst(game, player);
            if (half == 2) OnlineRun.Do(player.ClaimAllRewards);
            Compare(game);
            if (half == 2) accounts.CloseDay();
            game.PassTimeUntil(half == 1 ? Afternoon : Morning);
            if (half == 1) Compare(game);
        }
    }

    /// <summary>The server takes his gold unseen, and so refuses what the client allows and keeps. A hard restart must mend that.</summary>
    void Overdraw(TrialGame game)
    {
        game.Await(() => Spoils.Give(dice));
        Restart(game, hard: false);
        game.Await(() => OnlineServices.AddSoftCurrency(-int.MaxValue, NamedPlayer.DeveloperKey));
        var ranks = Ranks(Holdings.OfClient());
        OnlineRun.Do(HastyPlayer.UpgradeAllSpells);
        game.Settle();
        var shown = Ranks(Holdings.OfClient()) - ranks;
        var stored = Ranks(game.Await(Holdings.OfServer)) - ranks;
        if (stored != 0) accounts.BadPayments.Add($"{stored} spell ranks came without gold on day {day}");
        refusedChanges += shown;
        Restart(game, hard: true, accounts.Rebase);
        Compare(game);

        static int Ranks(Holdings holdings) => holdings.Hero.SpellRanks!.Values.Sum();
    }

    void Burst(TrialGame game, HastyPlayer player)
    {
        var luck = dice.Next(100);
        game.HoldsAnswers = luck < 20;
        for (var left = dice.Next(LongestBurst); left >= 0; left--)
        {
            OnlineRun.Do(player.Request);
            game.Step(frames: dice.Next(3));
        }
        if (game.HoldsAnswers)
        {
            lateAnswers++;
            // Often beyond the time at which the game reports a failure.
            game.Wait(seconds: dice.Next(1, 25));
        }
        // Calls that were cut off may have been carried out or not, so the accounts begin anew.
        if (luck is < 2 or >= 98) Restart(game, hard: true, accounts.Rebase);
        game.HoldsAnswers = false;
        if (luck is (>= 2 and < 5) or (>= 95 and < 98)) Restart(game, hard: false);
        Compare(game);
    }

    void Restart(TrialGame game, bool hard, Action? then = null)
    {
        if (hard) game.Launch();
        else game.Reload();
        _ = hard ? hardRestarts++ : softRestarts++;
        then?.Invoke();
    }

    void Compare(TrialGame game)
    {
        game.Settle();
        var (ours, theirs) = (Holdings.OfClient(), game.Await(Holdings.OfServer));
        comparisons++;
        accounts.Audit(theirs);
        var found = ours.DifferencesTo(theirs);
        if (game.AnnouncedKeys != ours.Keys) found.Add($"keys on screen: {game.AnnouncedKeys}, in the model {ours.Keys}");
        if (found is []) return;

        differences.Add($"on day {day}: {string.Join("; ", found)}");
        // Or one fault would be counted at every later look.
        Restart(game, hard: true, accounts.Rebase);
    }
}
