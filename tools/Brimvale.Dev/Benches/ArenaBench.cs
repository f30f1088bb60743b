/*
 * Builds each arena once for each render profile and reports a row with its triangles, meshes,
 * wall time and processor time. Run does it all in turn, and the header line and the rows share
 * their column widths, so a change to one needs the same change in the other. Only the wall time
 * is judged.
 */
using System.Diagnostics;
using Brimvale.Art.Arenas;
using Brimvale.Engine.Rendering;

namespace Brimvale.Dev.Benches;

/// <summary>What each arena is made of and how long it takes to build; <c>bench frames --only 'arena-*'</c> times their drawing.</summary>
public static class ArenaBench
{
    const double AimMilliseconds = 1000;

    public static Probe Bench { get; } = new("arenas", "", 1, "triangles and building time of the arenas", Run);

    static Task Run(Aims aims, Arguments arguments)
    {
        aims.Note($"{"",-22} {"triangles",9} {"meshes",6} {"ms",6} {"aim",5} {"cpu ms",7}");
        foreach (var profile in Enum.GetValues<RenderProfile>())
            foreach (var arena in Arena.All)
            {
                var clock = Stopwatch.StartNew();
                // Processor time of the whole process, so a build that spreads over several
                // threads can show more of it than wall time. It is read again only after the
                // triangles are summed, so that sum is in it.
                var cpu = Environment.CpuUsage.TotalTime;
                var pieces = arena.Build(profile).Pieces;
                var milliseconds = clock.ElapsedMilliseconds;
                aims.ReportRow(
                    $"{$"{arena.Name} {profile}",-22} {pieces.Sum(piece => piece.Mesh.TriangleCount),9} {pieces.Count,6} "
                    + $"{milliseconds,6} {AimMilliseconds,5} {(Environment.CpuUsage.TotalTime - cpu).TotalMilliseconds,7:0}",
                    $"{arena.Name} {profile} in {milliseconds} ms", $"at most {AimMilliseconds}", milliseconds <= AimMilliseconds);
            }
        return Task.CompletedTask;
    }
}
