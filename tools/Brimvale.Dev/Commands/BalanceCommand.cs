using Brimvale.Dev.Balance;

namespace Brimvale.Dev.Commands;

/// <summary>Balances by playing; docs/content.md says how to read the tables. It fails when an aim is missed.</summary>
public static class BalanceCommand
{
    const int RaidsAGate = 300;

    /// <summary>Spells are told apart by differences of a few points, which takes more raids.</summary>
    const int TimesAsManyForSpells = 5;

    /// <summary>By level: a crowd, a choir of casters and a boss's court, which a whole group wins.</summary>
    static readonly int[] CareerGates = [9, 14, 16];

    /// <summary>
    /// By level: tanks, a crowd, casters, a boss alone and one with a court, all late enough for every spell to be known.
    /// </summary>
    static readonly int[] SpellGates = [21, 22, 23, 24, 26];

    static readonly string[] Tables = ["players", "gates", "endless", "careers", "spells", "loot"];

    public static DevCommand Command { get; } = new(
        "balance",
        $"[{string.Join('|', Tables)}|fit] [--level N] [--raids N] [--seed N] [--threads N]",
        "Plays every gate with people of five kinds, alone and as three friends, and prints win rates, lengths and what each spell and "
        + "career is worth. \"fit\" proposes each gate's Edge, and its team-mates' lead.",
        Run);

    static int Run(Arguments arguments)
    {
        CoreDebug.SetLogFunction(null);
        CoreDebug.SetLogWarningFunction(null);
        var tables = Packaged.Tables;
        var ground = new ProvingGround(
            tables, tables.Catalogue, arguments.Number("raids") ?? RaidsAGate,
            arguments.Number("threads") ?? Environment.ProcessorCount, arguments.Number("seed") ?? 1);
        var level = arguments.Number("level");
        var gates = Gate.All.Where(gate => level is null || gate.Row.Level == level).ToList();
        if (gates.Count == 0 || ground.Raids < 1 || ground.Threads < 1)
            throw new UsageException("There is nothing to play with these numbers.");

        List<Aim> aims = [];
        foreach (var table in arguments.Words.Count == 0 ? Tables : arguments.Words)
        {
            switch (table)
            {
                case "gates": aims.Add(GateReport.Print(ground, gates)); break;
                case "players": aims.AddRange(PlayersReport.Print(ground, gates)); break;
                case "endless": GateReport.PrintEndless(ground); break;
                case "careers": aims.Add(CareerReport.Print(ground, At(CareerGates))); break;
                case "spells":
                    aims.Add(SpellReport.Print(ground with { Raids = ground.Raids * TimesAsManyForSpells }, At(SpellGates)));
                    break;
                case "loot": aims.AddRange(LootReport.Print(tables)); break;
                case "fit": EdgeFitter.Print(ground, gates); break;
                default: throw new UsageException($"There is no table \"{table}\".");
            }
        }
        if (aims.Count > 0) Console.WriteLine($"\n== Aims\n{string.Join('\n', aims)}");
        return aims.TrueForAll(aim => aim.IsMet) ? 0 : 1;
    }

    static List<Gate> At(int[] levels) => [.. Gate.All.Where(gate => levels.Contains(gate.Row.Level))];
}
