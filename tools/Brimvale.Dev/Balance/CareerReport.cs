using Brimvale.Content.Authoring;

namespace Brimvale.Dev.Balance;

/// <summary>
/// Whether a group is better off without a career. A group cannot take two of one career, so "without" means an empty place.
/// </summary>
public static class CareerReport
{
    public static Aim Print(ProvingGround ground, IEnumerable<Gate> gates)
    {
        Console.WriteLine("\n== Careers: raids won without one of them");
        Console.WriteLine($"{"gate",-22}{"all three",10}{string.Concat(Careers.All.Select(career => $"{$"no {career}",11}"))}");
        var aim = new Aim("no group is better off without one of its careers");
        foreach (var gate in gates)
        {
            var whole = Won(null);
            var without = Careers.Each(career => Won(career));
            Console.WriteLine($"{gate.Row.Name,-22}{whole,9:F0}%{string.Concat(without.Select(won => $"{won,10:F0}%"))}"
                + aim.Judge(gate.Row.Name, without.Max() < whole));

            double Won(CareerType? absent) => ground.Repeat(seed => Play(ground, gate, seed, absent)).WinPercent();
        }
        return aim;
    }

    /// <summary>An absent hero brings no potions, and falls in the first tick of every fight.</summary>
    static RaidTally Play(ProvingGround ground, Gate gate, int seed, CareerType? absent)
    {
        var party = ground.Party(gate.Row.Level);
        if (absent is null) return ground.Play(gate.With(seed), party);
        party[(int)absent].itemsDeck = new([]);
        return ground.Play(gate.With(seed), party, api => api.Events.tickUpdate.AddListener(_ =>
        {
            var world = api.gameScheduler;
            if (world.phase == GameScheduler.Phase.Combat && world.Heroes[(int)absent] is { isDead: false } hero)
                hero.CheatKillCharacter(hero);
        }, api));
    }
}
