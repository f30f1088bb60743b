using System.Diagnostics;
using Brimvale.Art.Figures;
using Brimvale.Engine.Geometry;

namespace Brimvale.Dev.Benches;

public static class FigureBench
{
    const double AimMilliseconds = 400;

    public static DevCommand Bench { get; } =
        new("figures", "", "Triangles of every monster and dressed hero, and the time to make it.", Run);

    static int Run(Arguments arguments)
    {
        Console.WriteLine($"aim: {AimMilliseconds} ms each; the first ones also pay for compiling the sculptor");
        Console.WriteLine($"{"",-20}{"full",8}{"light",8}{"shadow",8}{"ms",8}  light, by part");
        double[] times =
        [
            .. MonsterShelf.Names.Select(name => Measure(name, () => [MonsterShelf.Kind(name).Body!])),
            .. HeroShelf.Sets.Select(set => Measure(set, () => [.. (HeroLook.Default(set.Split('-')[0]) with { Set = set }).Models()])),
        ];
        return times.Max() <= AimMilliseconds ? 0 : 1;
    }

    static double Measure(string name, Func<Model[]> make)
    {
        long start = Stopwatch.GetTimestamp();
        var parts = make();
        double milliseconds = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        int Triangles(Func<Model, Mesh?> copy) => parts.Sum(part => copy(part)?.TriangleCount ?? 0);
        Console.WriteLine($"{name,-20}{Triangles(part => part.Full),8}{Triangles(part => part.Light),8}{Triangles(part => part.Shade),8}"
            + $"{milliseconds,8:0}  {string.Join(' ', parts.Select(part => part.Light.TriangleCount))}");
        return milliseconds;
    }
}
