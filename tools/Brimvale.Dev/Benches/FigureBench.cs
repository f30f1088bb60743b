/*
 * Makes every monster and every hero set once and reports the triangles of the three copies of its
 * models beside the time it took. Run passes Measure a delegate instead of finished models, so
 * that the making falls within the timed span. Nothing is warmed up, so the order of the shelves
 * decides which figures bear the cost of compiling.
 */
using System.Diagnostics;
using Brimvale.Art.Figures;
using Brimvale.Engine.Geometry;

namespace Brimvale.Dev.Benches;

public static class FigureBench
{
    const double AimMilliseconds = 400;

    public static Probe Bench { get; } =
        new("figures", "", 1, "triangles of every monster and dressed hero, and the time to make it", Run);

    static Task Run(Aims aims, Arguments arguments)
    {
        aims.Note($"aim: {AimMilliseconds} ms each; the first ones also pay for compiling the sculptor");
        aims.Note($"{"",-20}{"full",8}{"light",8}{"shadow",8}{"ms",8}  light, by part");
        foreach (var name in MonsterShelf.Names) Measure(aims, name, () => [MonsterShelf.Kind(name).Body!]);
        // The part of a set's name before the first hyphen picks the hero whose default look wears
        // the set.
        foreach (var set in HeroShelf.Sets)
            Measure(aims, set, () => [.. (HeroLook.Default(set.Split('-')[0]) with { Set = set }).Models()]);
        return Task.CompletedTask;
    }

    static void Measure(Aims aims, string name, Func<Model[]> make)
    {
        long start = Stopwatch.GetTimestamp();
        var parts = make();
        double milliseconds = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        // A part without the asked copy counts as no triangles. The counting runs after the clock
        // is read.
        int Triangles(Func<Model, Mesh?> copy) => parts.Sum(part => copy(part)?.TriangleCount ?? 0);
        aims.ReportRow($"{name,-20}{Triangles(part => part.Full),8}{Triangles(part => part.Light),8}{Triangles(part => part.Shade),8}"
            + $"{milliseconds,8:0}  {string.Join(' ', parts.Select(part => part.Light.TriangleCount))}",
            $"{name} in {milliseconds:0} ms", $"at most {AimMilliseconds}", milliseconds <= AimMilliseconds);
    }
}
