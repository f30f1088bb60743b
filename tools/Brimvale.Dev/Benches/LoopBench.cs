/*
 * Plays rounds from the home page to a raid's camp and back in one window, and judges the two
 * waits and the growth of heap, textures and listeners. In Run, the local Time starts a step and
 * runs the window until a condition holds, so each step relies on the state the last one reached.
 * Holdings.Now takes stock at the end of each round, when the game is home again. After the last
 * round, Report judges the waits and Compare the holdings.
 */
using System.Diagnostics;
using System.Reflection;
using System.Runtime.InteropServices;
using Brimvale.Dev.Gallery;
using BV.UI;

namespace Brimvale.Dev.Benches;

/// <summary>
/// Rounds from the home page through an online raid and back, in the window and in real time. The raid itself is skipped.
/// </summary>
public static class LoopBench
{
    /// <summary>
    /// MostTextures is the highest texture name that is asked about; textures with higher names are
    /// not counted.
    /// </summary>
    const int DefaultRounds = 20, SettlingSeconds = 5, MostTextures = 20_000;
    const double CampAimSeconds = 3, HomeAimSeconds = 2, GrowthAim = 0.1;

    public static Probe Bench { get; } = new(
        "loop", "[--rounds N] [--log]", 2,
        "from a chosen gate to its camp, from the raid's end to the home page, and what stays behind", Run);

    delegate byte GlIsTexture(uint id);

    /// <summary>What a game that leaks would have more of after each round.</summary>
    sealed record Holdings(long Heap, int Textures, int Listeners)
    {
        /// <summary>
        /// Loaded when Holdings is first used. OpenGL answers only on a thread with a current
        /// context, so Now has to be called while the window is open, on its thread.
        /// </summary>
        static readonly GlIsTexture IsTexture = Marshal.GetDelegateForFunctionPointer<GlIsTexture>(
            NativeLibrary.GetExport(NativeLibrary.Load("libGL.so.1"), "glIsTexture"));

        /// <summary>
        /// The full collection comes first, so the heap figure leaves out garbage that merely waits
        /// for its turn. Textures are counted by asking for each name from 1 upwards.
        /// </summary>
        public static Holdings Now() => new(
            GC.GetTotalMemory(forceFullCollection: true), Enumerable.Range(1, MostTextures).Count(id => IsTexture((uint)id) != 0),
            typeof(CoreEventHolder).GetFields().Select(field => field.GetValue(SingletonBVAPI.Events)).OfType<CoreEventBase>()
                .Sum(ListenersOf));

        public override string ToString() => $"heap {Heap / 1e6:F1} MB, {Textures} textures, {Listeners} listeners";

        /// <summary>
        /// Reads the non-public property Chain by its name, so renaming it breaks this only at run
        /// time. An event without listeners has null there and counts as 0.
        /// </summary>
        static int ListenersOf(CoreEventBase happening) => happening.GetType()
            .GetProperty("Chain", BindingFlags.NonPublic | BindingFlags.Instance)!.GetValue(happening) is Delegate chain
                ? chain.GetInvocationList().Length
                : 0;
    }

    static Task Run(Aims aims, Arguments arguments)
    {
        var rounds = arguments.Number("rounds") ?? DefaultRounds;
        using var faults = new FaultWatch();
        // Tell comes first in the chain, and whatever sink was set before still gets each line.
        if (arguments.Has("log")) EngineLog.Sink = Tell + EngineLog.Sink;
        using var window = new Window("Brimvale", (720, 1280)) { IsInHurry = () => GameLoadingJob.IsRunning };
        Install.OpenMenuAs(NamedPlayer.Rich);
        // All that a player who looks round on his home page gives the game time for.
        Time(static () => { }, () => Engine.Time.RealNow > SettlingSeconds && !FrameLoop.IsPreparing);

        var toCamp = new List<double>();
        var toHome = new List<double>();
        var held = new List<Holdings>();
        while (held.Count < rounds)
        {
            // The request is sent within the timed span. The camp counts as reached only when the
            // loading screen is gone too, not as soon as the raid has started.
            toCamp.Add(Time(() => SingletonBVAPI.Events.matchMakingRequested.Invoke(Packaged.FirstRaid),
                () => RunningGame.World.RaidStarted && LoadingScreen.Instance!.IsHidden));
            // This time is dropped: it only brings the game to the end screen, which the next step
            // closes.
            Time(LocalRaids.SkipNodes, static () => Find.First<Screen_EndRaid>() is not null);
            // Home counts as reached once the loading screen no longer takes taps, which can be
            // before it is hidden.
            toHome.Add(Time(() => Find.First<Screen_EndRaid>()!.CloseScreen(),
                () => GameStart.MetaGameLoaded && LoadingScreen.Instance is { TakesTaps: false }));
            // Waits for the loading screen to go, so that every round is counted in the same
            // state, and outside the measured way home.
            Time(static () => { }, static () => LoadingScreen.Instance!.IsHidden);
            held.Add(Holdings.Now());
            aims.Note($"{held.Count,2}: camp after {toCamp[^1]:F2} s, home after {toHome[^1]:F2} s; {held[^1]}");
        }

        Report("from the gate to the camp", toCamp, CampAimSeconds);
        Report("from the end screen to the home page", toHome, HomeAimSeconds);
        Compare("heap", static holdings => holdings.Heap);
        Compare("textures", static holdings => holdings.Textures);
        Compare("listeners", static holdings => holdings.Listeners);
        faults.Report(aims);
        return Task.CompletedTask;

        static void Tell(LogLine line) =>
            Console.WriteLine($"{Engine.Time.RealNow,7:F2} {EngineLog.WithoutTags(line.Text).Split('\n')[0]}");

        // Seconds from just before begin until reached holds, with the window running in between.
        // A closed window ends the bench with an exception, since the condition was never met.
        double Time(Action begin, Func<bool> reached)
        {
            var start = Stopwatch.GetTimestamp();
            begin();
            if (!window.Run(reached)) throw new InvalidOperationException("The window was closed.");
            return Stopwatch.GetElapsedTime(start).TotalSeconds;
        }

        void Report(string way, List<double> seconds, double aim)
        {
            // For an even count this is the lower of the two middle values: with 20 rounds, the
            // tenth shortest.
            var median = seconds.Percentile(50);
            aims.Report($"{way}: {median:F2} s (from {seconds.Min():F2} to {seconds.Max():F2})", $"under {aim} s", median < aim);
        }

        // Caches fill up and are swept every minute or so, so peaks are compared.
        void Compare(string what, Func<Holdings, long> amount)
        {
            // With 20 rounds a third is 6, so rounds 9 to 14 are held against 15 to 20, and the
            // first 8 are left out as settling in. Below three rounds there is nothing to compare
            // and no line is reported.
            var third = held.Count / 3;
            if (third == 0) return;
            var (before, after) = (held[^(2 * third)..^third].Max(amount), held[^third..].Max(amount));
            // A share of the earlier peak: from 50 to 55 is 0.1 and just meets the aim. A fall is
            // negative and meets it as well.
            var growth = (after - before) / (double)before;
            aims.Report($"most {what} in the last third of the rounds, beside the second: {growth:+0.0%;-0.0%;0%}",
                $"at most {GrowthAim:0%}", growth <= GrowthAim);
        }
    }
}
