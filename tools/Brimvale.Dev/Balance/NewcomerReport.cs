using Brimvale.Content.Authoring;

namespace Brimvale.Dev.Balance;

/// <summary>The first gates as a <see cref="Newcomer"/> meets them: alone, with the two team-mates that the gate provides.</summary>
public static class NewcomerReport
{
    /// <summary>The share of raids to be won with any career, in percent, by the gate's level. After these a player has to learn.</summary>
    static readonly int[] Least = [95, 85, 85, 70, 60, 50];

    public static Aim Print(ProvingGround ground, IEnumerable<Gate> gates)
    {
        var aim = new Aim("a newcomer wins the first gates with any career");
        Console.WriteLine($"\n== Newcomers: raids won, and their length, by one who casts late and at random; {ground.Raids} raids each");
        Console.WriteLine($"{"level",5}  {"gate",-22}{"aim",5}{string.Concat(Careers.All.Select(career => $"{career,12}"))}");
        foreach (var gate in gates.Where(gate => gate.Row.Level < Least.Length))
        {
            var least = Least[gate.Row.Level];
            var byCareer = Careers.Each(career => ground.Repeat(seed => Play(ground, gate, career, seed)));
            Console.WriteLine($"{gate.Row.Level,5}  {gate.Row.Name,-22}{least,4}%"
                + string.Concat(byCareer.Select(raids => $"{raids.WinPercent(),6:F0}%{RaidTallies.Clock(raids.SecondsToWin()),5}"))
                + aim.Judge(gate.Row.Name, byCareer.All(raids => raids.WinPercent() >= least)));
        }
        return aim;
    }

    static RaidTally Play(ProvingGround ground, Gate gate, CareerType career, int seed)
    {
        var hero = ground.Party(gate.Row.Level)[(int)career];
        hero.extraData = null;
        return ground.Play(gate.With(seed), [hero], api => new Newcomer(api, career, new Random(seed)).TakeOver());
    }
}
