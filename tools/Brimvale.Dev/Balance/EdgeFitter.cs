namespace Brimvale.Dev.Balance;

/// <summary>Finds the Edge and the team-mates' lead to write down for each gate after the rules or the numbers have changed.</summary>
public static class EdgeFitter
{
    /// <summary>In percent. Three careful friends come first, and then one among AI heroes.</summary>
    const int FriendsWin = 95, AloneWins = 85;

    /// <summary>At a region's last gate the team-mates must not win for somebody who only watches.</summary>
    const int MostWonIdly = 18;

    /// <summary>In tenths of a level.</summary>
    const int WidestStep = 16;

    const int LowestLead = -8, HighestLead = 4;

    public static void Print(ProvingGround ground, IEnumerable<Gate> gates)
    {
        Console.WriteLine($"{"level",5}  {"gate",-22}{"Edge",6}{"fitted",8}{"friends",9}{"lead",6}");
        foreach (var gate in gates)
        {
            var (edge, won) = FitEdge(ground, gate);
            var lead = FitLead(With(ground, gate, edge), gate);
            Console.WriteLine($"{gate.Row.Level,5}  {gate.Row.Name,-22}{gate.Row.Edge,6}{edge,8}{won,8:F0}%{lead,6}");
        }
    }

    /// <summary>From the written edge in ever smaller steps, up while the friends win often enough.</summary>
    static (int Edge, double Won) FitEdge(ProvingGround ground, Gate gate)
    {
        var edge = gate.Row.Edge;
        var won = FriendsAt(edge);
        for (var step = WidestStep; step > 0; step /= 2) won = FriendsAt(edge += won >= FriendsWin ? step : -step);
        return (edge, won);

        double FriendsAt(int edge) => Won(With(ground, gate, edge), gate, Career.AllTypes, Skill.Careful, lead: null);
    }

    /// <summary>The highest at which nobody wins idly, or elsewhere the lowest at which nobody is held up.</summary>
    static int FitLead(ProvingGround ground, Gate gate)
    {
        var (low, high) = (Math.Max(LowestLead, -gate.Row.Level), HighestLead);
        while (high - low > 1)
        {
            var lead = low + (high - low) / 2;
            var isStrong = gate.IsLastOfRegion
                ? Career.AllTypes.Any(career => Won(ground, gate, [career], Skill.Idle, lead) > MostWonIdly)
                : Career.AllTypes.All(career => Won(ground, gate, [career], Skill.Careful, lead) >= AloneWins);
            if (isStrong) high = lead;
            else low = lead;
        }
        return gate.IsLastOfRegion ? low : high;
    }

    static double Won(ProvingGround ground, Gate gate, IEnumerable<CareerType> careers, Skill skill, int? lead) =>
        ground.Repeat(seed => ground.Play(gate, seed, careers, skill, lead)).WinPercent();

    static ProvingGround With(ProvingGround ground, Gate gate, int edge)
    {
        var catalogue = new ObjectMapper();
        foreach (var wave in gate.Counter.WavesOf(gate.Index, edge)) catalogue.Put(wave.monstersPatternID, wave.GenerateDataObject());
        foreach (var (id, entry) in ground.Tables.Catalogue) catalogue.TryAdd(id, entry);
        return ground with { Catalogue = catalogue };
    }
}
