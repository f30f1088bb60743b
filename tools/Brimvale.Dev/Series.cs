using System.Diagnostics;
using System.Text.Json;
using Brimvale.Dev.Benches;

namespace Brimvale.Dev;

/// <summary>
/// Probes one after the other, and at the end a table of what they found. Each has a process of its own, started as by hand, so that none
/// suffers from what another leaves behind, and one that breaks or hangs does not stop the rest.
/// </summary>
static class Series
{
    /// <summary>The file to which a probe of a series adds its findings. <c>./dev</c> builds nothing while it is set.</summary>
    const string FindingsVariable = "BRIMVALE_FINDINGS";

    /// <summary>A probe has hung when it takes so many times as long as usual, and a little more.</summary>
    const int Patience = 3;

    const int MostShown = 6;

    static readonly string Dev = Path.GetFullPath("../../../../dev", AppContext.BaseDirectory);

    public static string About(double minutes) => minutes < 1.5 ? "about a minute" : $"about {minutes:F0} minutes";

    public static int Run(string command, IReadOnlyList<Probe> probes, IEnumerable<string> options)
    {
        var minutes = probes.Sum(probe => probe.Minutes);
        Console.WriteLine($"{string.Join(", ", probes.Select(probe => probe.Name))}: {About(minutes)} on a quiet machine, "
            + $"until {DateTime.Now.AddMinutes(minutes):HH:mm}.");
        var whole = Stopwatch.StartNew();
        var rows = new List<string>();
        var bad = new List<string>();
        foreach (var (index, probe) in probes.Index())
        {
            Console.WriteLine($"\n== {DateTime.Now:HH:mm}, {index + 1} of {probes.Count}: {probe.Name}, {About(probe.Minutes)}");
            Console.WriteLine($"{probe.Summary}\n");
            var watch = Stopwatch.StartNew();
            var findings = Start(command, probe, options);
            var missed = findings.FindAll(finding => !finding.Met);
            rows.Add($"{probe.Name,-12}{Clock(watch),5}  {findings.Count - missed.Count,3} of {findings.Count,2} aims met"
                + (missed is [] ? "" : "  MISSED"));
            rows.AddRange(missed.Take(MostShown).Select(finding => $"    {finding.Result} (aim: {finding.Aim})"));
            if (missed.Count > MostShown) rows.Add($"    and {missed.Count - MostShown} more, above");
            if (missed is not []) bad.Add(probe.Name);
        }
        Console.WriteLine($"\n== All in {Clock(whole)}\n{string.Join('\n', rows)}\n");
        Console.WriteLine(bad is [] ? "All aims are met." : $"Not all aims are met. Once more: ./dev {command} {string.Join(' ', bad)}");
        return bad is [] ? 0 : 1;
    }

    /// <summary>In the probe's own process.</summary>
    public static void Follow(Probe probe, Aims aims)
    {
        if (Environment.GetEnvironmentVariable(FindingsVariable) is not { } file) return;
        aims.Reported += finding => File.AppendAllText(file, JsonSerializer.Serialize(finding) + '\n');
        AppDomain.CurrentDomain.UnhandledException +=
            (_, thrown) => aims.Report($"{thrown.ExceptionObject}".Split('\n')[0], "a proper end", met: false);
        new Thread(() =>
        {
            var minutes = Patience * (probe.Minutes + 1);
            Thread.Sleep(TimeSpan.FromMinutes(minutes));
            aims.Report($"still at it after {minutes} minutes", "a proper end", met: false);
            Environment.Exit(1);
        })
        { IsBackground = true }.Start();
    }

    static string Clock(Stopwatch watch) => $"{(int)watch.Elapsed.TotalMinutes}:{watch.Elapsed.Seconds:00}";

    static List<Finding> Start(string command, Probe probe, IEnumerable<string> options)
    {
        using var scratch = new Scratch();
        var file = scratch["findings"];
        using var process = Process.Start(new ProcessStartInfo(Dev, [command, probe.Name, .. options])
        {
            Environment = { [FindingsVariable] = file },
        })!;
        process.WaitForExit();
        var lines = File.Exists(file) ? File.ReadAllLines(file) : [];
        var findings = lines.Select(line => JsonSerializer.Deserialize<Finding>(line)!).ToList();
        // Killed, or it lacks something that ./dev should have brought.
        if (process.ExitCode != 0 && findings.TrueForAll(finding => finding.Met))
            findings.Add(new($"it ended with code {process.ExitCode}, and says why above", "a proper end", Met: false));
        return findings;
    }
}
