/*
 * Gathers the probes of the separate benches into one command, through Probe.Command. A new bench
 * has to be added to this list before the command can run it.
 */
using Brimvale.Dev.Benches;

namespace Brimvale.Dev.Commands;

/// <summary>Takes the figures that stand in docs/performance.md.</summary>
public static class BenchCommand
{
    public static DevCommand Command { get; } = Probe.Command(
        "bench",
        "Measures speed and allocation against the aims of docs/performance.md; without a name, all of it.",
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
        LoopBench.Bench);
}
