using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using Brimvale.Client.Startup;
using Brimvale.Dev.Benches;
using Brimvale.Dev.Online;
using KYR.Online;

namespace Brimvale.Dev.Commands;

/// <summary>The game's start without a window, in a folder of its own.</summary>
public static class LoginCommand
{
    const string GreetingKey = "Greeting", Greeting = "Fresh bread at the mill!";
    const int MostSeconds = 15;

    public static DevCommand Command { get; } = new(
        "login",
        "",
        "Logs in to the game's own server and to one in another process, updates the game data, and meets servers that will not do.",
        _ => Run(new Aims(Console.Out)));

    static int Run(Aims aims)
    {
        using (var scratch = new Scratch())
        using (var run = new OnlineRun(scratch["home"], server: null))
        {
            var watch = Stopwatch.StartNew();
            var server = run.Await(() => LocalServer.Start(scratch.GameData));
            aims.Note($"== The server in the game's process, at {server.Url} after {watch.Elapsed.TotalSeconds:F1} s");
            Visit(aims, run, scratch);
        }

        using (var scratch = new Scratch())
        {
            using (var server = Serve(scratch))
            {
                aims.Note($"\n== brimvale-server in another process, at {server.Url}");
                using (var run = new OnlineRun(scratch["home"], server.Url)) Visit(aims, run, scratch);

                aims.Note("\n== Servers that will not do");
                scratch.SetMisc("ServerMaintenanceNotification", """{"maintenanceDate":"01/01/2020 00:00:00"}""");
                MeetRefusal(aims, "in maintenance", server.Url, OnlineStartResult.Maintenance);
            }
            using (var old = Serve(scratch, "--GameVersion=57")) MeetRefusal(aims, "too old", old.Url, OnlineStart.OldServer);
        }
        MeetRefusal(aims, "not there", new Uri($"http://127.0.0.1:{ServerProcess.FreePort()}/"), OnlineStart.Unreachable);
        using var silent = new TcpListener(IPAddress.Loopback, 0);
        silent.Start();
        MeetRefusal(aims, "silent", new Uri($"http://{silent.LocalEndpoint}/"), OnlineStart.Unreachable);
        return aims.ExitCode;
    }

    static ServerProcess Serve(Scratch scratch, params string[] settings) =>
        ServerProcess.Start(ServerProcess.FreePort(),
            [$"--Store={scratch["store.db"]}", $"--GameData={scratch.GameData}", .. settings]).GetAwaiter().GetResult();

    static void Visit(Aims aims, OnlineRun run, Scratch scratch)
    {
        var watch = Stopwatch.StartNew();
        var first = run.Start();
        aims.Report(first.Message ?? $"logged in and loaded the game data in {watch.Elapsed.TotalSeconds:F1} s", "a new player",
            first is { Succeeded: true, Hero: null });
        if (!first.Succeeded) return;

        run.Await(async () => await (await OnlineServices.Get<ProfileService>()).CreateProfile("Maple", CareerType.Cook));
        scratch.SetMisc(GreetingKey, Greeting);
        run.Services.CleanServices();
        var hero = run.Start().Hero;
        aims.Report("made a profile, changed a file on the server, and started again", "the hero is there", hero is not null);
        if (hero is null) return;

        var data = run.Services.GameAssetsServices!.Tables;
        aims.Note($"  {hero.Name}, a {hero.CurrentActiveCareerType} of level {hero.GlobalLevel + 1}: {hero.Inventory.SoftCurrency} gold, "
            + $"{hero.Inventory.HardCurrency} crystal, chests: {hero.Inventory.GetNbChests()}");
        aims.Note(
            $"  spells: {Names(hero.ActiveCareer!.SpellsDeck)}; potions: "
            + $"{Names(hero.ActiveCareer.ItemsDeck.Select(potion => potion.spellID))}");
        aims.Note($"  {GameTables.MiscFile} holds: {string.Join(", ", data.Misc.keyValuePairs.Keys)}");
        aims.Report($"  {GreetingKey} = \"{data.Misc.SafeGetValue(GreetingKey)}\"",
            "downloaded", data.Misc.SafeGetValue(GreetingKey) == Greeting);

        string Names(IEnumerable<int> spells) => string.Join(", ", spells.Select(id => data.Catalogue.Require<Spell>(id).spellName));
    }

    static void MeetRefusal(Aims aims, string kind, Uri server, string expected)
    {
        using var scratch = new Scratch();
        using var run = new OnlineRun(scratch["home"], server);
        var watch = Stopwatch.StartNew();
        var message = run.Start().Message;
        aims.Report($"{kind}, {watch.Elapsed.TotalSeconds:F1} s: \"{message}\"", $"within {MostSeconds} s",
            message == expected && watch.Elapsed.TotalSeconds < MostSeconds);
    }
}
