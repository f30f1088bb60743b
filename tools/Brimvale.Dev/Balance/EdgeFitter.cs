namespace Brimvale.Dev.Balance;

/// <summary>Finds the Edge to write into each gate's row after the rules or the numbers have changed.</summary>
public static class EdgeFitter
{
    /// <summary>Tenths of a level, either way. A gate that needs more than this needs other waves.</summary>
    const int Widest = 96;

    /// <summary>In percent, by the gate's level: three who are still finding the buttons do as well as one among the AI's heroes.</summary>
    static readonly int[] NewcomersWin = [98, 97, 96, 96, 96, 96];

    /// <summary>Whoever never learns wins about half of the raids, and good friends are in danger only at a region's last gate.</summary>
    const int SlowWin = 50, FriendsWin = 82;

    public static void Print(ProvingGround ground, IEnumerable<Gate> gates)
    {
        Console.WriteLine($"{"level",5}  {"gate",-22}{"Edge",6}{"fitted",8}{"won",6}");
        foreach (var gate in gates)
        {
            var (edge, won) = Fit(ground, gate);
            Console.WriteLine($"{gate.Row.Level,5}  {gate.Row.Name,-22}{gate.Row.Edge,6}{edge,8}{won,5:F0}%");
        }
    }

    /// <summary>Walks away from the written edge in growing strides until the aim is passed, then halves the gap.</summary>
    static (int Edge, double Won) Fit(ProvingGround ground, Gate gate)
    {
        var aim = gate.IsForNewcomers ? NewcomersWin[gate.Row.Level] : gate.IsLastOfRegion ? FriendsWin : SlowWin;
        Dictionary<int, double> tried = [];
        var harder = WonAt(gate.Row.Edge) > aim;
        var near = gate.Row.Edge;
        var stride = harder ? 1 : -1;
        while (Math.Abs(near + stride) <= Widest && WonAt(near + stride) > aim == harder)
        {
            near += stride;
            stride *= 2;
        }
        for (stride /= 2; stride != 0; stride /= 2)
            if (WonAt(near + stride) > aim == harder) near += stride;
        var best = tried.MinBy(entry => Math.Abs(entry.Value - aim));
        return (best.Key, best.Value);

        double WonAt(int edge) => tried.TryGetValue(edge, out var won) ? won : tried[edge] = Try(ground, gate, edge);
    }

    static double Try(ProvingGround ground, Gate gate, int edge)
    {
        var catalogue = new ObjectMapper();
        foreach (var wave in gate.Counter.WavesOf(gate.Index, edge)) catalogue.Put(wave.monstersPatternID, wave.GenerateDataObject());
        foreach (var (id, entry) in ground.Catalogue) catalogue.TryAdd(id, entry);
        var changed = ground with { Catalogue = catalogue };
        return gate.IsForNewcomers ? Won(Skill.Slow, Career.AllTypes)
            : gate.IsLastOfRegion ? Won(Skill.Aims, Career.AllTypes)
            : Career.AllTypes.Min(career => Won(Skill.Slow, [career]));

        double Won(Skill skill, IReadOnlyList<CareerType> careers) =>
            changed.Repeat(seed => changed.Play(gate, seed, careers, skill)).WinPercent();
    }
}
