using Brimvale.Dev.Benches;

namespace Brimvale.Dev.Commands;

/// <summary>Takes the figures that stand in docs/performance.md. A bench returns 0 when its aims are met.</summary>
public static class BenchCommand
{
    static readonly DevCommand[] Benches =
    [
        CodecBench.Bench,
        FightBench.Bench,
        FigureBench.Bench,
        FrameBench.Bench,
        ArenaBench.Bench,
        RoundTripBench.Bench,
        CrowdBench.Bench,
        RaidsBench.Bench,
        RaidsBench.Embedded,
        PauseBench.Bench,
        StartBench.Bench,
        LoopBench.Bench,
    ];

    public static DevCommand Command { get; } = new(
        "bench",
        $"[{string.Join('|', Benches.Select(bench => bench.Name))}]",
        "Measures speed and allocation against the aims of docs/performance.md; without a name, all of it.",
        Run)
    {
        Details = string.Concat(Benches.Select(bench => $"\n  {bench.Name} {bench.Usage}".TrimEnd() + $"\n      {bench.Summary}")),
    };

    static int Run(Arguments arguments)
    {
        var chosen = arguments.Words.Count == 0 ? Benches : [.. arguments.Words.Select(Find)];
        var missed = 0;
        foreach (var bench in chosen)
        {
            Console.WriteLine($"\n== {bench.Name}: {bench.Summary}");
            if (bench.Run(arguments) != 0) missed++;
        }
        return missed == 0 ? 0 : 1;
    }

    static DevCommand Find(string name) =>
        Array.Find(Benches, bench => bench.Name == name) ?? throw new UsageException($"There is no bench \"{name}\".");
}
