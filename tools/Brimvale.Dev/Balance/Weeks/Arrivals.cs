namespace Brimvale.Dev.Balance;

/// <summary>The heroes with whom three friends come to each gate for the first time, had they won every raid on their way.</summary>
public sealed class Arrivals
{
    const int Companies = 12;

    /// <summary>By company and gate.</summary>
    readonly Dictionary<Gate, TeamMate[]>[] heroes = new Dictionary<Gate, TeamMate[]>[Companies];

    public Arrivals(GameTables tables) => Parallel.For(0, Companies, seed =>
    {
        Dictionary<Gate, TeamMate[]> met = [];
        var company = new Company(tables, [.. Career.AllTypes], seed, (gate, party) => met.TryAdd(gate, party) || true);
        while (met.Count < Gate.All.Count) company.Play();
        heroes[seed] = met;
    });

    /// <summary>In the careers' order; another seed may bring another company.</summary>
    public TeamMate[] At(Gate gate, int seed) => heroes[(int)((uint)seed % Companies)][gate];
}
