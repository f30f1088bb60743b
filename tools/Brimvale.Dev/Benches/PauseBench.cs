/*
 * Opens the gallery's raid exhibit in a window and drives it by hand, each step moving the game on
 * by a thirtieth of a second. Run times every step, reads the runtime's total pause time around
 * each pass and gathers the steps in a list. From that list come the median and the slowest steps,
 * and the verdicts judge the longest pause and whether the raid lasted the wanted time.
 */
using System.Diagnostics;
using Brimvale.Dev.Gallery;

namespace Brimvale.Dev.Benches;

/// <summary>Five minutes of the endless raid in the window, looking for what a player would feel as a stutter.</summary>
public static class PauseBench
{
    const int FramesASecond = 30, DefaultSeconds = 300, StepsShown = 5;

    /// <summary>Drawing allocates next to nothing, and in software takes nearly all the time.</summary>
    const int DrawnEvery = 6;

    /// <summary>Half a frame: one that is late by less is not seen.</summary>
    const double AimMilliseconds = 16;

    public static Probe Bench { get; } = new("pauses", "[--seconds N]", 5, "collections and slow steps in a long raid", Run);

    static Task Run(Aims aims, Arguments arguments)
    {
        using var faults = new FaultWatch();
        using var window = new Window("Brimvale", (720, 1280));
        Wing.Matching("raid").Single().Open(new Arguments(["--gate", "daily", "--level", "30", "--phase", "travel"]));

        var frames = (arguments.Number("seconds") ?? DefaultSeconds) * FramesASecond;
        var world = SingletonBVAPI.API.gameScheduler;
        var collections = GC.CollectionCount(0);
        var allocated = GC.GetTotalAllocatedBytes();
        var longestPause = 0.0;
        var steps = new List<(double Milliseconds, int Tick)>(frames);
        while (steps.Count < frames && !world.RaidFinished)
        {
            var paused = GC.GetTotalPauseDuration();
            FrameLoop.WaitForWorkers(TimeSpan.FromMinutes(1));
            // The clock starts after the wait and is read before the redraw, so a step's time
            // holds neither. The pause total spans all three.
            var start = Stopwatch.GetTimestamp();
            FrameLoop.Step(1f / FramesASecond);
            steps.Add((Stopwatch.GetElapsedTime(start).TotalMilliseconds, world.CurrentTick));
            if (steps.Count % DrawnEvery == 0) window.Redraw();
            // The difference covers a whole pass, so several short collections within one pass add
            // up to one figure.
            longestPause = Math.Max(longestPause, (GC.GetTotalPauseDuration() - paused).TotalMilliseconds);
        }

        var slowest = steps.OrderByDescending(step => step.Milliseconds).ToList();
        aims.Note($"{world.RaidInstance!.GetCurrentScore()} waves, one frame in {DrawnEvery} drawn");
        aims.Note(
            $"{(GC.GetTotalAllocatedBytes() - allocated) / 1e6:0} MB allocated, {GC.CollectionCount(0) - collections} collections");
        // Sorted slowest first, so of 9000 steps index 90 is the one that a hundredth of them
        // exceed.
        aims.Note($"steps: median {slowest[slowest.Count / 2].Milliseconds:0.00} ms, "
            + $"one in a hundred over {slowest[slowest.Count / 100].Milliseconds:0.0} ms, slowest "
            + string.Join(", ", slowest.Take(StepsShown).Select(step => $"{step.Milliseconds:0} (tick {step.Tick})")));
        aims.Report($"longest pause {longestPause:0.0} ms", $"at most {AimMilliseconds} ms", longestPause <= AimMilliseconds);
        // A raid that finishes early ends the loop short of its frames and misses this aim.
        aims.Report($"{steps.Count / FramesASecond} s of raid", $"{frames / FramesASecond} s", steps.Count == frames);
        faults.Report(aims);
        return Task.CompletedTask;
    }
}
