/*
 * Shows gallery exhibits in a window and judges their frame times, the share before drawing, the
 * slowest frame and, on still pages, the allocated bytes. Run goes through all exhibits once for
 * each run, and runs[index] collects the Figures that Measure returns for the exhibit at that
 * index. Report then takes the median of each figure over the runs and holds it against the
 * exhibit's aim. Measure must warm up and lift the frame limit before it starts to count.
 */
using System.Diagnostics;
using Brimvale.Dev.Gallery;

namespace Brimvale.Dev.Benches;

/// <summary>
/// The cost of a frame of every exhibit that has an aim. The exhibits take turns, so that a busy spell of the machine hits all alike.
/// </summary>
public static class FrameBench
{
    const int DefaultRuns = 6, DefaultFrames = 90;

    /// <summary>In fewer, a page has not found out what of it stands still.</summary>
    const int WarmUpFrames = 90;

    const double WindowAimMilliseconds = 1000;

    /// <summary>Even on a still page the play time is sent now and then, and a list grows.</summary>
    const double MostBytesAtRest = 1000;

    public static Probe Bench { get; } = new(
        "frames", "[--only NAME] [--runs N] [--frames N] [--size WxH]", 5, "frames in the window, limiter off, median of the runs", Run);

    /// <summary>
    /// Medians of a run's frames. <paramref name="Own"/> is without drawing; <paramref name="Processor"/> sums all threads.
    /// </summary>
    sealed record Figures(double Frame, double Own, double Slowest, double Bytes, double LongestPause, double Processor);

    static Task Run(Aims aims, Arguments arguments)
    {
        var only = arguments.Text("only");
        // Without a name, only exhibits with an aim are shown. With one, every match is shown,
        // even those that have nothing to be judged by.
        var exhibits = Wing.Matching(only ?? "*").Where(exhibit => only is not null || exhibit.Aim is not null).ToList();
        using var faults = new FaultWatch();
        var opening = Stopwatch.StartNew();
        using var window = new Window("Brimvale", arguments.Size("size") ?? (720, 1280));
        aims.Report($"window up in {opening.ElapsedMilliseconds} ms, {Screen.Width} × {Screen.Height}, "
            + (Window.IsSoftwareRendered ? "software rendering" : "graphics card"),
            $"at most {WindowAimMilliseconds} ms", opening.Elapsed.TotalMilliseconds <= WindowAimMilliseconds);

        var runs = exhibits.ConvertAll(_ => new List<Figures>());
        for (var run = 0; run < (arguments.Number("runs") ?? DefaultRuns); run++)
            foreach (var (index, exhibit) in exhibits.Index()) runs[index].Add(Measure(exhibit, window, arguments));

        aims.Note($"{"ms",-22} {"frame",6} {"range",11} {"aim",4} {"own",6} {"aim",4} {"slowest",8} {"gc pause",9} {"bytes",7}"
            + $" {"cpu",6}");
        foreach (var (index, exhibit) in exhibits.Index()) Report(aims, exhibit, runs[index]);
        faults.Report(aims);
        return Task.CompletedTask;
    }

    /// <summary>
    /// One run of one exhibit. Processor time covers all threads of the process, while the bytes
    /// are those of this thread only.
    /// </summary>
    static Figures Measure(Exhibit exhibit, Window window, Arguments arguments)
    {
        exhibit.Open(arguments);
        // Puts the system that notes when drawing begins into the frame loop; without it there
        // would be no own time.
        var drawing = FrameLoop.Use<DrawingStart>();
        // Skips to 90 frames before the exhibit's moment, and the warm-up then plays up to it, so
        // counting starts at about exhibit.Seconds. If that is less than 90 frames away, nothing
        // is skipped.
        var opened = Time.RealNow;
        while (Time.RealNow < opened + exhibit.Seconds - WarmUpFrames * Stepping.FrameSeconds) Stepping.Skip();
        for (var i = 0; i < WarmUpFrames; i++) window.Step(Stepping.FrameSeconds);
        window.Capture().Dispose();
        // Otherwise the wait for the next frame would be counted as frame time.
        Time.TargetFrameRate = 0;

        var count = arguments.Number("frames") ?? DefaultFrames;
        // Both arrays are made before the allocation counter is read, so they don't show up in the
        // bytes of a frame.
        var frames = new double[count];
        var own = new double[count];
        var longestPause = TimeSpan.Zero;
        var processor = Environment.CpuUsage.TotalTime;
        var allocated = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < count; i++)
        {
            var paused = GC.GetTotalPauseDuration();
            var start = Stopwatch.GetTimestamp();
            window.Step(Stepping.FrameSeconds);
            frames[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            // From the start of the step to the time stamp that DrawingStart took during this same
            // step.
            own[i] = Stopwatch.GetElapsedTime(start, drawing.Timestamp).TotalMilliseconds;
            // The total pause only grows, so its difference over one step is the time the
            // collector held this frame; the longest is kept.
            longestPause = TimeSpan.FromTicks(Math.Max(longestPause.Ticks, (GC.GetTotalPauseDuration() - paused).Ticks));
        }
        allocated = GC.GetAllocatedBytesForCurrentThread() - allocated;
        return new Figures(Median(frames), Median(own), frames.Max(), allocated / (double)count, longestPause.TotalMilliseconds,
            (Environment.CpuUsage.TotalTime - processor).TotalMilliseconds / count);
    }

    static void Report(Aims aims, Exhibit exhibit, List<Figures> runs)
    {
        // Each figure gets its own median, so a row may join values from different runs.
        double Of(Func<Figures, double> figure) => Median(runs.Select(figure));
        var frame = Of(run => run.Frame);
        var own = Of(run => run.Own);
        var bytes = Of(run => run.Bytes);
        var slowest = Of(run => run.Slowest);
        var aim = exhibit.Aim;
        // A comparison with null is false, so a limit that the aim leaves out can't be missed, and
        // an exhibit without an aim is always met. Bytes count only for pages marked as still.
        var missed = frame > aim?.Milliseconds || own > aim?.OwnMilliseconds || (aim is { Still: true } && bytes > MostBytesAtRest)
            || slowest > aim?.SlowestMilliseconds;
        var range = $"{runs.Min(run => run.Frame):0.0}-{runs.Max(run => run.Frame):0.0}";
        aims.ReportRow($"{exhibit.Name,-22} {frame,6:0.0} {range,11} {aim?.Milliseconds,4} {own,6:0.00} {aim?.OwnMilliseconds,4} "
            + $"{slowest,8:0.0} {runs.Max(run => run.LongestPause),9:0.0} {bytes,7:0} {Of(run => run.Processor),6:0}",
            $"{exhibit.Name}: {frame:0.0} ms, {own:0.00} of our own, slowest {slowest:0.0}, {bytes:0} B",
            $"{aim}", !missed);
    }

    /// <summary>
    /// The mean of the two middle values: for 90 frames those at index 44 and 45, for an odd count
    /// the same one twice. Needs at least one value.
    /// </summary>
    static double Median(IEnumerable<double> values)
    {
        double[] sorted = [.. values.Order()];
        return (sorted[(sorted.Length - 1) / 2] + sorted[sorted.Length / 2]) / 2;
    }

    /// <summary>
    /// Only takes the time when its Draw is called. Its order places it at the backdrop; a later
    /// place would count drawing as our own time.
    /// </summary>
    sealed class DrawingStart : FrameSystem
    {
        public long Timestamp { get; private set; }
        public override SystemOrder Order => SystemOrder.Backdrop;
        protected override void Draw() => Timestamp = Stopwatch.GetTimestamp();
    }
}
