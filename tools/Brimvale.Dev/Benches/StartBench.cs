/*
 * Launches the game repeatedly as a child process on a scratch home folder and times each start
 * until the ready line appears in its output. Run first fills that home with preferences and a
 * player, makes one start that is not counted, then judges the median of the rest. Start owns its
 * process and ends it before returning.
 */
using System.Diagnostics;
using Brimvale.Server;
using Veltrane;

namespace Brimvale.Dev.Benches;

/// <summary>The real <c>./play</c>, with its own server and in its own window, until the home page takes taps.</summary>
public static class StartBench
{
    const int DefaultRuns = 5;
    const double AimSeconds = 4;

    /// <summary>The first start may have to build the game.</summary>
    static readonly TimeSpan Patience = TimeSpan.FromMinutes(5);

    /// <summary>This program lies in artifacts/bin/PROJECT/release.</summary>
    static readonly string Play = Path.GetFullPath("../../../../play", AppContext.BaseDirectory);

    public static Probe Bench { get; } = new(
        "start", "[--runs N] [--log]", 1, "from a second ./play to a home page that takes taps", Run);

    static async Task Run(Aims aims, Arguments arguments)
    {
        using var scratch = new Scratch();
        using (var preferences = PreferenceStore.Open(scratch["preferences"]))
        {
            Preferences.Shared = preferences;
            GameLoader.gdprSigned = true;
        }
        // The server lives only for this statement. It is gone before the game starts on the same
        // store file.
        await using (var server = await GameServer.Start(new() { WebPort = 0, GamePort = 0, Store = scratch[ServerSettings.StoreFile] }))
            await NamedPlayer.New.Make(server.Url, DeviceIdentifierLogin.IdentityIn(scratch[""]));
        // The time is dropped, since this start may include a build.
        await Start(scratch[""], log: false);

        List<double> seconds = [];
        for (var run = 0; run < (arguments.Number("runs") ?? DefaultRuns); run++)
            seconds.Add(await Start(scratch[""], arguments.Has("log")));
        var median = seconds.Percentile(50);
        aims.Report($"home page after {median:F2} s (from {seconds.Min():F2} to {seconds.Max():F2})",
            $"under {AimSeconds} s", median < AimSeconds);
    }

    static async Task<double> Start(string home, bool log)
    {
        using var patience = new CancellationTokenSource(Patience);
        var watch = Stopwatch.StartNew();
        using var game = Process.Start(new ProcessStartInfo(Play, ["--verbose"])
        {
            RedirectStandardOutput = true, Environment = { ["BRIMVALE_HOME"] = home, ["BRIMVALE_SERVER"] = "" },
        })!;
        try
        {
            // A null line means the output has closed without the ready line, which leads to the
            // exception below. When patience runs out, the read itself throws.
            while (await game.StandardOutput.ReadLineAsync(patience.Token) is { } line)
            {
                if (log) Console.WriteLine($"{watch.Elapsed.TotalSeconds,6:F2} {line}");
                if (line == GameStart.ReadyLine) return watch.Elapsed.TotalSeconds;
            }
            throw new InvalidOperationException("The game ended before its menu opened.");
        }
        finally
        {
            // The whole tree goes, as the script may have started further processes, and the wait
            // keeps one run from overlapping the next. It takes no token from patience, which may
            // already have run out.
            game.Kill(entireProcessTree: true);
            await game.WaitForExitAsync(CancellationToken.None);
        }
    }
}
