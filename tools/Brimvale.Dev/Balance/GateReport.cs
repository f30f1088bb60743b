/*
 * Plays many raids per gate with simulated heroes and prints tables of how they went. Print judges
 * the length at each gate, gathers the tallies of all gates and hands them to PrintSpells for the
 * shares of each spell; the Aim it returns tells the caller which gates missed. PrintEndless
 * stands apart, with fewer raids and no aim.
 */
using Brimvale.Content.Authoring;
using Brimvale.Content.Game;
using static Brimvale.Dev.Balance.RaidTallies;

namespace Brimvale.Dev.Balance;

/// <summary>How long three careful friends fight at every gate, and what each spell does there.</summary>
public static class GateReport
{
    /// <summary>
    /// Shown as minutes, 1:50 to 4:20. Both ends still meet the aim.
    /// </summary>
    const int ShortestSeconds = 110, LongestSeconds = 260;

    public static Aim Print(ProvingGround ground, IEnumerable<Gate> gates)
    {
        Console.WriteLine(
            $"\n== Gates: {ground.Raids} raids each; aim for a won raid's length {Clock(ShortestSeconds)} to {Clock(LongestSeconds)}");
        Console.WriteLine($"{"level",5}  {"gate",-22}{"won",5}{"length",8}{"deaths",8}{"stalled",9}");
        var length = new Aim("a raid takes about two to four minutes, and none stalls");
        List<RaidTally> all = [];
        foreach (var gate in gates)
        {
            var raids = ground.Repeat(seed => ground.Play(gate, seed, Career.AllTypes, Skill.Careful));
            var won = raids.WinPercent();
            var seconds = raids.SecondsToWin();
            var stalled = raids.Count(raid => raid.Outcome.Result == RaidResult.Unfinished);
            // A single stalled raid misses the aim, however good the length of the won ones.
            var marks = length.Judge(gate.Row.Name, seconds is >= ShortestSeconds and <= LongestSeconds && stalled == 0);
            Console.WriteLine($"{gate.Row.Level,5}  {gate.Row.Name,-22}{won,4:F0}%{Clock(seconds),8}"
                + $"{raids.Average(raid => raid.Deaths),8:F1}{stalled,9}{marks}");
            // Spells are measured over all gates together, so the tallies are kept until the loop
            // ends.
            all.AddRange(raids);
        }
        PrintSpells(ground, all);
        return length;
    }

    /// <summary>How far heroes of some levels get in the endless raid. It has no aim to miss: it is meant to be lost.</summary>
    public static void PrintEndless(ProvingGround ground)
    {
        // Single throws unless the region has exactly one counter.
        var counter = Picnic.Region.Counters().Single();
        Console.WriteLine($"\n== {counter.counterName}: waves fought, and how long it took; {Picnic.LegendaryScore} waves make a legend");
        Console.WriteLine($"{"level",5}{string.Concat(counter.raidGates.Select(gate => $"{gate.gateName,18}"))}");
        // A tenth of the raids, but at least one: 200 become 20, and 5 would round down to 0 and
        // become 1.
        var brief = ground with { Raids = Math.Max(1, ground.Raids / 10) };
        foreach (var level in (int[])[Picnic.OpensAtLevel, 10, 20, Growth.LastLevel])
        {
            // The gate is its position in the counter's list, not an ID.
            var days = counter.raidGates
                .Select((_, gate) => brief.Repeat(seed => brief.Play(new(seed, Picnic.Region.raidRegionID, counter.raidMapID, gate),
                    brief.Party(level))))
                .Select(raids => $"{raids.Average(raid => raid.Outcome.Score),10:F1}{Clock(raids.Average(raid => raid.Seconds)),8}");
            Console.WriteLine($"{level,5}{string.Concat(days)}");
        }
    }

    /// <summary>Each spell is measured in the raids that it took part in: the AI carries some for a few early levels only.</summary>
    static void PrintSpells(ProvingGround ground, List<RaidTally> all)
    {
        Console.WriteLine(
            "\n== Damage by spell: shares of the group's mana, damage, and healing and shields, in the raids where it was cast");
        Console.WriteLine($"{"",28}{"raids",7}{"casts a raid",14}{"mana",8}{"damage",8}{"healing",9}");
        // One entry for each pair of raid and source, so a source's averages leave out raids
        // without it. Cast in 3 of 10 raids with shares of 10, 20 and 30%, a spell shows 3 raids
        // and 20%.
        var raidsBySource = all
            .SelectMany(raid => raid.Deeds.Keys, (raid, source) => (Raid: raid, Source: source))
            .ToLookup(entry => entry.Source, entry => entry.Raid);
        foreach (var raids in raidsBySource.OrderBy(raids => (raids.Key.Role, raids.Key.SpellID)))
        {
            var source = raids.Key;
            var mana = raids.Average(raid => raid.ShareOf(source, deeds => deeds.Mana));
            var damage = raids.Average(raid => raid.ShareOf(source, deeds => deeds.Damage));
            var healing = raids.Average(raid => raid.ShareOf(source, deeds => deeds.Healing));
            // A source that neither cost mana nor did damage or healing gets no row.
            if (mana + damage + healing == 0) continue;

            // ID 0 stands for the automatic attack and must not reach the catalogue, where Require
            // looks up a spell.
            var name = source.SpellID == 0 ? "(automatic attack)" : ground.Catalogue.Require<Spell>(source.SpellID).spellName;
            // The role number doubles as the index into the list of careers.
            Console.WriteLine(
                $"{Careers.All[source.Role],-8}{name,-20}{raids.Count(),7}{raids.Average(raid => raid.Deeds[source].Casts),14:F1}"
                    + $"{mana,7:F1}%{damage,7:F1}%{healing,8:F1}%");
        }
    }
}
