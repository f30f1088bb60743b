/*
 * Measures how often each Skill wins at each gate, and judges the shares against fixed limits.
 * Print plays the raids through the ProvingGround, prints a row for each gate and collects the
 * verdicts in three aims. PrintWaiting adds a fourth, from the first raid only: Waiting listens to
 * the ticks of a raid and counts those in which the hero has no spell to cast.
 */
using Brimvale.Content.Authoring;

namespace Brimvale.Dev.Balance;

/// <summary>
/// Every gate as people of each <see cref="Skill"/> meet it, with the heroes that they have by then: alone, with the two team-mates that
/// the gate provides, and as three friends.
/// </summary>
public static class PlayersReport
{
    /// <summary>The rest of the table needs no more than a third of the raids.</summary>
    const int Share = 3;

    const int LeastWon = 33, MostWonIdly = 25, LongestWait = 33;

    static readonly Skill[] OfFriends = [Skill.Masher, Skill.Careful, Skill.Sensible];

    public static Aim[] Print(ProvingGround ground, IEnumerable<Gate> gates)
    {
        var friends = new Aim($"careful people win {LeastWon} % of the time or more, as three friends and alone with any career");
        var idleness = new Aim($"an idle hero wins a region's last gate at most {MostWonIdly} % of the time, with any career");
        var aiming = new Aim("there three friends who play well win at least as often as three who press at random");
        // At least one raid, or a small run would leave nothing to count: 100 raids become 33, and
        // 2 become 1 instead of 0.
        var brief = ground with { Raids = Math.Max(1, ground.Raids / Share) };
        Console.WriteLine($"\n== Players: raids won in percent, {brief.Raids} each, at a region's last gate {ground.Raids}; "
            + "alone as knight/wizard/cook, and as three friends");
        Console.WriteLine($"{"level",5}  {"gate",-21}{string.Concat(Enum.GetValues<Skill>().Select(skill => $"{skill,13}"))}  "
            + string.Concat(OfFriends.Select(skill => $"{$"3 {skill}",11}")));
        foreach (var gate in gates)
        {
            var here = gate.IsLastOfRegion ? ground : brief;
            // Skills come in the same order as in the heading, which keeps the columns under their
            // names; each holds one percentage per career.
            var alone = Enum.GetValues<Skill>().ToDictionary(skill => skill, skill => Careers.Each(career => Won([career], skill)));
            var together = OfFriends.ToDictionary(skill => skill, skill => Won(Career.AllTypes, skill));

            // The lowest figure decides, so one weak career fails the gate even if the three
            // friends win it easily.
            var marks = friends.Judge(gate.Row.Name, Math.Min(together[Skill.Careful], alone[Skill.Careful].Min()) >= LeastWon);
            if (gate.IsLastOfRegion)
            {
                marks += idleness.Judge(gate.Row.Name, alone[Skill.Idle].Max() <= MostWonIdly)
                    + aiming.Judge(gate.Row.Name, together[Skill.Sensible] >= together[Skill.Masher]);
            }
            Console.WriteLine($"{gate.Row.Level,5}  {gate.Row.Name,-21}"
                + string.Concat(alone.Values.Select(careers => $"{string.Join('/', careers.Select(percent => $"{percent:F0}")),13}")) + "  "
                + string.Concat(together.Values.Select(percent => $"{percent,11:F0}")) + marks);

            // Repeat derives its seeds from the ground alone, so at one gate all skills and
            // careers meet the same seeds and their shares can be compared.
            double Won(IEnumerable<CareerType> careers, Skill skill) =>
                here.Repeat(seed => here.Play(gate, seed, careers, skill)).WinPercent();
        }
        return [friends, idleness, aiming, PrintWaiting(brief)];
    }

    /// <summary>How much of his first fights a new hero who presses every button at once spends without one that is lit.</summary>
    static Aim PrintWaiting(ProvingGround ground)
    {
        var aim = new Aim("a new hero waits for a spell in at most a third of his first raid");
        foreach (var career in Careers.All)
        {
            var waits = ground.Repeat(seed => Waiting(ground, career, seed)).Average();
            Console.WriteLine($"In the first raid a {career} has no spell ready for {waits:F0} % of the fights"
                + aim.Judge($"{career}", waits <= LongestWait));
        }
        return aim;
    }

    /// <summary>
    /// Gives the percentage for one raid. The counters belong to this call, so raids that run in
    /// parallel do not mix.
    /// </summary>
    static double Waiting(ProvingGround ground, CareerType career, int seed)
    {
        var (ticks, waiting) = (0, 0);
        ground.Play(Gate.All[0], seed, [career], Skill.Masher, prepare: api => api.Events.tickUpdate.AddListener(_ =>
        {
            var world = api.gameScheduler;
            // Camps and the time after his death are left out, as neither says anything about
            // waiting for a spell.
            if (world.phase != GameScheduler.Phase.Combat || world.Heroes[(int)career] is not { isDead: false } hero) return;
            ticks++;
            var deck = hero.combatDeck;
            // A tick spent casting counts as fight but not as waiting. Ready means that the deck
            // allows the spell and the mana covers its cost at the current rank; target and
            // distance are not asked.
            if (!hero.IsCastingSpell() && !Enumerable.Range(0, deck.DeckLength).Any(slot =>
                deck.CanBeCasted(slot) && hero.mana >= deck.GetSpell(slot)!.GetManaCostAtRank(deck.GetSpellRank(slot)))) waiting++;
        }, api));
        // 150 waiting ticks of 600 give 25. The lower bound of 1 turns a raid without any counted
        // tick into 0 instead of a division by zero.
        return 100.0 * waiting / Math.Max(1, ticks);
    }
}
