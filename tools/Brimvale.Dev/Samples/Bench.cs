/*
 * Measures frame times with different sets of features and prints what each one adds. Every round
 * goes through the whole table, forty frames a row, and the best round of a row counts. The first
 * row is the yardstick for the differences, and the last two are special cases found by their
 * position, so new rows belong between the first and the empty frame. The renderer's features are
 * changed on the way and end as All.
 */
using System.Diagnostics;
using Brimvale.Engine.Rendering;
using Raylib_cs;

namespace Brimvale.Dev.Samples;

/// <summary>What each feature costs: frame time with all of them less the time without it, best of several rounds.</summary>
public static class Bench
{
    public static void Run(Renderer renderer, Stage stage, Camera3D camera, Action<float> update)
    {
        (string Name, Features Features)[] runs =
        [
            ("everything", Features.All), ("shadow map", Features.All & ~Features.Shadows), ("outlines", Features.All & ~Features.Outlines),
            ("figures, all passes", Features.All & ~Features.Figures), ("stone and trunks", Features.All & ~Features.Scenery), ("foliage", Features.All & ~Features.Foliage),
            ("ground", Features.All & ~Features.Ground), ("effects", Features.All & ~Features.Effects), ("empty frame", Features.None), ("with glow pass", Features.All),
        ];
        var best = new double[runs.Length];
        var facts = new string[runs.Length];
        // Any measured time is below this, so the first round always sets the best.
        Array.Fill(best, double.MaxValue);
        var target = Raylib.LoadRenderTexture(Raylib.GetScreenWidth(), Raylib.GetScreenHeight());
        using var finish = new Finish(Raylib.GetScreenWidth(), Raylib.GetScreenHeight());
        var times = new double[40];
        var whole = new List<double>();
        // Rounds are the outer loop, so that a slow spell of the machine is spread over several
        // rows instead of spoiling one.
        for (int round = 0; round < 5; round++)
            for (int run = 0; run < runs.Length; run++)
            {
                renderer.Features = runs[run].Features;
                long bytes = GC.GetAllocatedBytesForCurrentThread();
                for (int i = 0; i < times.Length; i++)
                {
                    long start = Stopwatch.GetTimestamp();
                    renderer.Time += 1 / 60f;
                    update(1 / 60f);
                    // Only the last row draws into the texture first and then brings it to the
                    // window through the finish.
                    if (run == runs.Length - 1)
                    {
                        renderer.Draw(stage, camera, target);
                        finish.Prepare(target.Texture);
                        Raylib.BeginDrawing();
                        finish.Draw(target.Texture, new(0, 0, target.Texture.Width, target.Texture.Height), toWindow: true);
                    }
                    else
                    {
                        Raylib.BeginDrawing();
                        renderer.Draw(stage, camera);
                    }
                    // Inside the measured span, so waiting for the screen, if the window is set to
                    // it, counts as frame time.
                    Raylib.EndDrawing();
                    times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
                }
                bytes = GC.GetAllocatedBytesForCurrentThread() - bytes;
                Array.Sort(times);
                // The first round is left out as a warm-up, which leaves 4 x 40 = 160 frames.
                if (run == 0 && round > 0) whole.AddRange(times);
                // Of forty sorted times this is the eleventh, a quarter of the way up, so single
                // hitches do not matter.
                best[run] = Math.Min(best[run], times[times.Length / 4]);
                facts[run] = $"{renderer.Triangles,7} triangles {renderer.DrawCalls,3} draws {bytes / times.Length,4} bytes";
            }
        for (int run = 0; run < runs.Length; run++)
        {
            // The full and the empty frame show their own time, the rest their distance from the
            // full one. The glow pass is added rather than taken away, so its difference is
            // negative: 8.0 against 9.5 ms prints 1.5.
            double cost = run is 0 || run == runs.Length - 2 ? best[run] : Math.Abs(best[0] - best[run]);
            Console.WriteLine($"{runs[run].Name,-20} {cost,5:0.0} ms   (frame {best[run],5:0.0} ms, {facts[run]})");
        }
        renderer.Features = Features.All;
        whole.Sort();
        // With 160 frames these are the sorted entries 80 and 152, the latter with the eight
        // slowest from there on.
        Console.WriteLine($"all frames with everything: median {whole[whole.Count / 2]:0.0} ms, slowest twentieth from {whole[whole.Count * 19 / 20]:0.0} ms");
    }
}
