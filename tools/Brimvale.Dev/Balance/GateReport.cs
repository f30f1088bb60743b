using Brimvale.Content.Authoring;
using Brimvale.Content.Game;
using BV.Gameplay;

namespace Brimvale.Dev.Balance;

/// <summary>Every gate, played by AI heroes with the level and the equipment that a player has there.</summary>
public static class GateReport
{
    private const int ShortestSeconds = 120, LongestSeconds = 240;

    /// <summary>The share of raids to be won, in percent, in a region's first, second and last raid.</summary>
    public static (int Least, int Most) AimOf(Gate gate) => Array.IndexOf(gate.Region.Counters, gate.Counter) switch
    {
        0 => (85, 95),
        1 => (70, 85),
        _ => (50, 70),
    };

    /// <returns>How many aims were missed.</returns>
    public static int Print(ProvingGround ground, IEnumerable<Gate> gates)
    {
        Console.WriteLine($"\n== Gates: {ground.Raids} raids each; aim for a won raid's length {Clock(ShortestSeconds)} to {Clock(LongestSeconds)}");
        Console.WriteLine($"{"level",5}  {"gate",-22}{"won",5}  {"aim",-7}{"length",7}{"deaths",8}{"stalled",9}");
        var missed = 0;
        List<RaidTally> all = [];
        foreach (var gate in gates)
        {
            var raids = ground.Repeat(seed => ground.Play(gate.With(seed), ground.Party(gate.Row.Level)));
            var (won, aim) = (raids.WinPercent(), AimOf(gate));
            var seconds = raids.Where(raid => raid.Won).Select(raid => raid.Seconds).DefaultIfEmpty().Average();
            var stalled = raids.Count(raid => raid.Outcome.Result == RaidResult.Unfinished);
            var holds = won >= aim.Least && won <= aim.Most && seconds is >= ShortestSeconds and <= LongestSeconds && stalled == 0;
            if (!holds) missed++;
            Console.WriteLine($"{gate.Row.Level,5}  {gate.Row.Name,-22}{won,4:F0}%  {$"{aim.Least}-{aim.Most}",-7}{Clock(seconds),7}"
                + $"{raids.Average(raid => raid.Deaths),8:F1}{stalled,9}{(holds ? "" : "  MISSED")}");
            all.AddRange(raids);
        }
        PrintSpells(ground, all);
        return missed;
    }

    /// <summary>How far heroes of some levels get in the endless raid. It has no aim to miss: it is meant to be lost.</summary>
    public static void PrintEndless(ProvingGround ground)
    {
        var counter = Picnic.Region.Counters().Single();
        Console.WriteLine($"\n== {counter.counterName}: waves fought, and how long it took; {Picnic.LegendaryScore} waves make a legend");
        Console.WriteLine($"{"level",5}{string.Concat(counter.raidGates.Select(gate => $"{gate.gateName,18}"))}");
        var brief = ground with { Raids = Math.Max(1, ground.Raids / 10) };
        foreach (var level in (int[])[Picnic.OpensAtLevel, 10, 20, Growth.LastLevel])
        {
            var days = counter.raidGates
                .Select((_, gate) => brief.Repeat(seed => brief.Play(new(seed, Picnic.Region.raidRegionID, counter.raidMapID, gate), brief.Party(level))))
                .Select(raids => $"{raids.Average(raid => raid.Outcome.Score),10:F1}{Clock(raids.Average(raid => raid.Seconds)),8}");
            Console.WriteLine($"{level,5}{string.Concat(days)}");
        }
    }

    private static void PrintSpells(ProvingGround ground, List<RaidTally> raids)
    {
        Console.WriteLine("\n== What the heroes did in those raids: shares of all damage and of all healing and shields");
        Console.WriteLine($"{"",8}{"",-20}{"casts a raid",13}{"damage",8}{"healing",9}{"both, a mana",14}");
        var sources = raids.SelectMany(raid => raid.Deeds).ToLookup(entry => entry.Key, entry => entry.Value);
        var (damage, healing) = (sources.Sum(all => all.Sum(deeds => deeds.Damage)), sources.Sum(all => all.Sum(deeds => deeds.Healing)));
        foreach (var source in sources.OrderBy(source => (source.Key.Role, source.Key.SpellID)))
        {
            var (dealt, healed, mana) = (source.Sum(deeds => deeds.Damage), source.Sum(deeds => deeds.Healing), source.Sum(deeds => deeds.Mana));
            if (dealt + healed + mana == 0) continue;
            var name = source.Key.SpellID == 0 ? "(automatic attack)" : ground.Catalogue.Require<Spell>(source.Key.SpellID).spellName;
            Console.WriteLine($"{Careers.All[source.Key.Role],-8}{name,-20}{source.Average(deeds => deeds.Casts),13:F1}"
                + $"{100.0 * dealt / damage,7:F1}%{100.0 * healed / healing,8:F1}%{(mana == 0 ? "" : $"{(double)(dealt + healed) / mana:F1}"),14}");
        }
    }

    private static string Clock(double seconds) => $"{(int)seconds / 60}:{(int)seconds % 60:00}";
}
